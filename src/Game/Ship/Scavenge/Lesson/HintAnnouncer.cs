/*
 * Announce puts the text, its alignment and both pictures of a hint on screen and starts a timer
 * that hides only the text; _timeout keeps that timer so that the next call can stop it.
 */
namespace Ostrel.Tolvane.Scavenge;

/// <summary>Shows the hints of the lesson, each in place of the one before.</summary>
public sealed class HintAnnouncer : Component
{
    [Data] Label _hintText;
    [Data] Image _hintImage, _hintImageOnScreen;

    Routine? _timeout;

    public void Announce(ScavengeTutorialHint hint)
    {
        // A timer left running from a hint of 5 seconds, replaced after 3, would blank the new
        // text 2 seconds in.
        _timeout?.Stop();
        _hintText.Text = hint.TextLoc.IsEmpty ? "" : hint.TextLoc.Text;
        _hintText.SwitchedOn = true;
        _hintText.Align = hint.alignment switch
        {
            HintAlignment.Top => Align.UpperCenter,
            HintAlignment.Bottom => Align.LowerCenter,
            _ => Align.MiddleCenter,
        };
        Show(_hintImageOnScreen, hint.ScreenSprite);
        Show(_hintImage, hint.Sprite);
        _timeout = Run(TimingOut(hint.Duration));
    }

    static void Show(Image image, Sprite? sprite) => (image.Sprite, image.SwitchedOn) = (sprite, sprite != null);

    IEnumerator<Wait> TimingOut(float seconds)
    {
        yield return Wait.Seconds(seconds);
        _hintText.SwitchedOn = false;
    }
}
