namespace Murrel;

/// <summary>Switches the highlights of its object on as soon as it is there.</summary>
public sealed class HighlightAtOnce : Component
{
    [Data] Color color = Color.White;
    [Data] float seconds;

    protected internal override void Start()
    {
        foreach (var highlight in Object.GetAll<Highlight>()) highlight.On(color, seconds);
    }
}
