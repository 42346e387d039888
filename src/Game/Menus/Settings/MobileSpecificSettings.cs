namespace Ostrel.MurrelKovrel.Menu;

/// <summary>For phones: landscape only, a screen that stays lit, and a frame rate that is high only where the player runs.</summary>
public sealed class MobileSpecificSettings : Component
{
    static readonly string[] FastScenes = ["scavenge", "challenge", "tutorial"];

    [Data] bool _changeTargetFrameRate;

    protected override void Start()
    {
        Handheld.Allowed.Clear();
        Handheld.Allowed.UnionWith([Orientation.LandscapeLeft, Orientation.LandscapeRight]);
        Handheld.Orientation = Orientation.Automatic;
        Handheld.SleepAfter = Handheld.Never;
        if (_changeTargetFrameRate && GameManager.Instance != null) GameManager.Instance.LoadingManager.OnLoadingFinished += SetFrameRate;
    }

    protected override void TearDown()
    {
        if (GameManager.Instance != null) GameManager.Instance.LoadingManager.OnLoadingFinished -= SetFrameRate;
    }

    void SetFrameRate(object? sender, LoadingEventArgs change) =>
        App.FrameRate = Array.Exists(FastScenes, word => change.LoadedSceneName.Contains(word, StringComparison.Ordinal)) ? 60 : 30;
}
