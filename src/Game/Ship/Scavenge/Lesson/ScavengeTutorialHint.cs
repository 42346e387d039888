namespace Ostrel.Tolvane.Scavenge;

public enum HintAlignment { Top, Middle, Bottom }

public sealed class ScavengeTutorialHint
{
    /// <summary>Seconds after the hint before it, or after the start of its task.</summary>
    public float Time;

    /// <summary>Seconds for which the text stays. The pictures stay until the next hint.</summary>
    public float Duration;

    public LocalizedText TextLoc;

    /// <summary>Beside the text.</summary>
    public Sprite? Sprite;

    /// <summary>Behind both.</summary>
    public Sprite? ScreenSprite;

    public HintAlignment alignment = HintAlignment.Middle;
}
