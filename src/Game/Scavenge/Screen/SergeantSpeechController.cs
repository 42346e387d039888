namespace Ostrel.MurrelKovrel.Scavenge;

/// <summary>The sergeant's speech box. One label holds the present line, the other the line that is on its way out.</summary>
public sealed class SergeantSpeechController : Component
{
    public const string SHOW_TEXT_PARAM_NAME = "Show", HIDE_TEXT_PARAM_NAME = "Hide", SWITCH_TEXT_PARAM_NAME = "Switch";

    [Data] Label _textShow, _textHide;
    [Data] Animator _animator;

    public void ShowText(string text)
    {
        bool replaces = _textShow.Object.ActiveInScene;
        if (replaces) _textHide.Text = _textShow.Text;
        _textShow.Text = text;
        _animator.Reset(HIDE_TEXT_PARAM_NAME);
        _animator.Trigger(replaces ? SWITCH_TEXT_PARAM_NAME : SHOW_TEXT_PARAM_NAME);
    }

    public void HideText()
    {
        _textHide.Text = _textShow.Text;
        _animator.Trigger(HIDE_TEXT_PARAM_NAME);
    }
}
