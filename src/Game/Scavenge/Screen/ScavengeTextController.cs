namespace Ostrel.MurrelKovrel.Scavenge;

/// <summary>A remark that the animator beside it brings in and takes away again, some of them by itself.</summary>
public sealed class ScavengeTextController : Component
{
    public const string SHOW_TEXT_PROPERTY_NAME = "Show", HIDE_TEXT_PROPERTY_NAME = "Hide";

    Animator _animator;

    /// <summary>For a remark whose words are only known in the run. Others have none here.</summary>
    public string Words
    {
        get;
        set => Object.GetBelow<Label>(inactive: true)!.Text = field = value;
    } = "";

    public void ShowText() => _animator.Trigger(SHOW_TEXT_PROPERTY_NAME);

    public void HideText() => _animator.Trigger(HIDE_TEXT_PROPERTY_NAME);

    public void ShowTextDelayed(float delay) => Later(delay, ShowText);

    protected override void Wake() => _animator = Object.Get<Animator>()!;
}
