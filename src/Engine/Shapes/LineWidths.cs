namespace Murrel;

/// <summary>Gives the ink outlines of all shapes on its object and below another width.</summary>
public sealed class LineWidths : Component
{
    internal const float Usual = 3;

    /// <summary>Pixels of a picture 1080 lines high.</summary>
    [Data] float width = Usual;

    public float Width
    {
        get => width;
        set
        {
            width = value;
            foreach (var shape in Object.GetAllBelow<MeshRenderer>(inactive: true)) shape.LineWidth = width;
        }
    }

    protected internal override void Wake() => Width = width;
}
