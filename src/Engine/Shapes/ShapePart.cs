using SkiaSharp;

namespace Murrel;

/// <summary>
/// One piece of a shape file. It has exactly one form; lengths are world units.
/// <code>
/// "box": [width, height, depth]         about its middle
/// "cylinder": [radius, height]          standing on its middle
/// "turned": [[radius, height], ...]     a profile from the foot up, turned about the upright axis
/// "extruded": "M0 0 L10 0 ..."          an SVG path, 100 units to one world unit, y down, about its middle in depth
/// "sheet": [width, height]              flat, facing the viewer of an unturned scene
/// </code>
/// </summary>
internal sealed class ShapePart
{
    public float[] box = [], cylinder = [], sheet = [];
    public float[][] turned = [];
    public string extruded = "";

    /// <summary>Thickness of an extruded path.</summary>
    public float depth = 0.1f;

    public Vector3 at;

    /// <summary>Degrees.</summary>
    public Vector3 rotation;

    /// <summary>Width, height and depth, each as a share of what the form has by itself.</summary>
    public Vector3 stretch = Vector3.One;

    /// <summary>
    /// On a turned profile: the heights at which its foot is cut off, as a hairline: pairs of degrees, from the front over the right, and
    /// height. Between them the line swings.
    /// </summary>
    public float[][] edge = [];

    /// <summary>Colour of a band round the foot of a turned profile, or along its edge, on the inner side; none unless given.</summary>
    public Color rim = Color.Clear;

    public Color color = Color.White;

    /// <summary>0 to 1: how far the colour shines by itself.</summary>
    public float glow;

    /// <summary>
    /// Degrees by which a full <see cref="Wind"/> turns it about the height of the shape's origin. What lies below that height hangs.
    /// </summary>
    public float sways;

    /// <summary>How far edges are cut off; a little unless given.</summary>
    public float bevel = -1;

    /// <summary>Metres that a picture covers on a box before it repeats. Without it the picture is stretched over each side.</summary>
    public float tile;

    /// <summary>Sides of round forms.</summary>
    public int sides = 20;

    /// <summary>Which of the renderer's materials it has.</summary>
    public int material;

    public void Build(ShapeBuilder shape, Written written)
    {
        int forms = (box.Length > 0 ? 1 : 0) + (cylinder.Length > 0 ? 1 : 0) + (turned.Length > 0 ? 1 : 0) + (extruded.Length > 0 ? 1 : 0)
            + (sheet.Length > 0 ? 1 : 0);
        if (forms != 1)
        {
            written.Fault("A part has one of \"box\", \"cylinder\", \"turned\", \"extruded\" and \"sheet\".");
            return;
        }
        if (turned.Length == 0 && (edge.Length > 0 || rim.A > 0))
            written.Fault("Only a turned profile has an \"edge\" or a \"rim\".");
        var place = Matrix4x4.CreateScale(stretch) * Matrix4x4.CreateFromQuaternion(Angles.ToRotation(rotation))
            * Matrix4x4.CreateTranslation(at);
        shape.Begin(place, color, glow, material, sways);
        if (box.Length == 3) shape.Box(new(box[0], box[1], box[2]), bevel, tile);
        else if (cylinder.Length == 2) shape.Turn(Cylinder(), Math.Max(3, sides));
        else if (turned.Length > 1 && turned.All(p => p.Length == 2)) Turn(shape, written);
        else if (sheet.Length == 2) shape.Sheet(new(sheet[0], sheet[1]));
        else if (extruded.Length > 0) Extrude(shape, written);
        else written.Fault("A box has three lengths, a cylinder and a sheet have two, a turned profile has pairs.");
    }

    List<Vector2> Cylinder()
    {
        float radius = cylinder[0], height = cylinder[1], cut = bevel >= 0 ? bevel : MathF.Min(0.015f, MathF.Min(radius, height) * 0.15f);
        return cut == 0 ? [new(radius, 0), new(radius, height)]
            : [new(radius - cut, 0), new(radius, cut), new(radius, height - cut), new(radius - cut, height)];
    }

    void Turn(ShapeBuilder shape, Written written)
    {
        Vector2[] profile = [.. turned.Select(p => new Vector2(p[0], p[1]))];
        bool rises = profile.Zip(profile.Skip(1)).All(step => step.First.Y < step.Second.Y);
        if (edge.Length > 0 && (!rises || edge.Any(p => p.Length != 2)))
            written.Fault("An edge has pairs of degrees and height, and goes round a profile that rises from point to point.");
        else shape.Turn(profile, Math.Max(3, sides), edge.Length > 0 ? new(edge) : null, rim.A > 0 ? rim : null);
    }

    void Extrude(ShapeBuilder shape, Written place)
    {
        using var path = SKPath.ParseSvgPathData(extruded);
        if (path is null)
        {
            place.Fault("The extruded path is no SVG path.");
            return;
        }
        foreach (var line in PathCorners.Of(path)) shape.Extrude(line, depth);
    }
}
