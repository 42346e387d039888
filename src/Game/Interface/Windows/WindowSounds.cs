namespace Ostrel.Tolvane;

/// <summary>Gives the window beside it a sound for coming and one for going. An empty path is silent.</summary>
public sealed class WindowSounds : Component
{
    [Data, SoundEvent] string _show = "event:/Console/Rise", _hide = "event:/Console/Sink";

    protected override void Wake()
    {
        var window = this.GetRequiredComponent<WindowView>()!;
        window.OnShown += () => Play(_show);
        window.OnHidden += () => Play(_hide);
    }

    static void Play(string sound)
    {
        if (sound.Length > 0) Sound.Play(sound);
    }
}
