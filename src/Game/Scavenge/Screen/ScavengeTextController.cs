namespace Ostrel.MurrelKovrel.Scavenge;

/// <summary>A remark that the animator beside it brings in and takes away again, some of them by itself.</summary>
public sealed class ScavengeTextController : Component
{
    public const string SHOW_TEXT_PROPERTY_NAME = "Show", HIDE_TEXT_PROPERTY_NAME = "Hide";

    /// <summary>
    /// How long it takes to read, in seconds. Then it goes, since it may cover what is looked for; while he walks, after half of that. With 0
    /// its animator lets it go, or whoever has shown it.
    /// </summary>
    [Data] float _reading;

    Animator _animator;
    double _end = double.PositiveInfinity;

    /// <summary>For a remark whose words are only known in the run. Others have none here.</summary>
    public string Words
    {
        get;
        set => Object.GetBelow<Label>(inactive: true)!.Text = field = value;
    } = "";

    /// <summary>It can be read, if only for a moment more.</summary>
    public bool IsShown => Object.GetBelow<Label>() != null;

    static bool IsWalking => GlobalTools.GetThirdPersonController() is var runner && runner != null && runner.Way != default;

    public void ShowText()
    {
        _animator.Trigger(SHOW_TEXT_PROPERTY_NAME);
        if (_reading > 0) _end = Clock.Time + _reading;
    }

    public void HideText()
    {
        _animator.Trigger(HIDE_TEXT_PROPERTY_NAME);
        _end = double.PositiveInfinity;
    }

    public void ShowTextDelayed(float delay) => Later(delay, ShowText);

    protected override void Wake() => _animator = Object.Get<Animator>()!;

    protected override void Frame()
    {
        if (Clock.Time >= _end || Clock.Time >= _end - _reading / 2 && IsWalking) HideText();
    }
}
