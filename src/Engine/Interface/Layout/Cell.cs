namespace Murrel;

/// <summary>
/// Says how much room its box gets in a group. -1 leaves it to what the box shows; a minimum wins over a smaller preferred size.
/// </summary>
public sealed class Cell : Widget
{
    [Data] float minWidth = -1, minHeight = -1, preferredWidth = -1, preferredHeight = -1, flexibleWidth = -1, flexibleHeight = -1;

    public float MinWidth { get => minWidth; set => Set(ref minWidth, value); }
    public float MinHeight { get => minHeight; set => Set(ref minHeight, value); }
    public float PreferredWidth { get => preferredWidth; set => Set(ref preferredWidth, value); }
    public float PreferredHeight { get => preferredHeight; set => Set(ref preferredHeight, value); }

    /// <summary>Share in the room that is left when all have their preferred size.</summary>
    public float FlexibleWidth { get => flexibleWidth; set => Set(ref flexibleWidth, value); }
    public float FlexibleHeight { get => flexibleHeight; set => Set(ref flexibleHeight, value); }

    internal Wants Over(Wants wants, Axis axis) => axis == Axis.Horizontal
        ? Over(wants, minWidth, preferredWidth, flexibleWidth)
        : Over(wants, minHeight, preferredHeight, flexibleHeight);

    protected internal override void Enable() => Box.Changed();

    protected internal override void Disable() => Box.Changed();

    /// <summary>What the box shows may ask for a minimum only as far as nothing else is authored.</summary>
    static Wants Over(Wants wants, float min, float preferred, float flexible) => new(
        min >= 0 ? min : preferred >= 0 ? MathF.Min(wants.Min, preferred) : wants.Min,
        preferred < 0 ? wants.Preferred : preferred,
        flexible < 0 ? wants.Flexible : flexible);

    void Set(ref float field, float value)
    {
        if (field == value) return;
        field = value;
        Box.Changed();
    }
}
