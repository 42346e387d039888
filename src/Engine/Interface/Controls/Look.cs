namespace Murrel;

/// <summary>How a control looks in one of its states: another tint of its image, another sprite, or both.</summary>
public sealed class Look
{
    public Color color = Color.White;
    public Sprite? sprite;
}
