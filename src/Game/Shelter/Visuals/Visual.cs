namespace Ostrel.Tolvane;

/// <summary>One look of a group. The <see cref="VisualsController"/> above switches its object on and off.</summary>
public class Visual : Component
{
    [Data] VisualId? _id;

    public VisualId? Id => _id;
}
