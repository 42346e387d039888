namespace Murrel;

// Lines round what the finished picture shows of some shapes. They are found in the picture beside, so that no hidden part of a shape sticks
// out of what hides it.
internal static partial class SceneDrawing
{
    /// <summary>That the same surface, which has been drawn already, does not hide itself.</summary>
    const float Before = 0.00002f;

    static readonly List<MeshRenderer> Found = [];

    /// <summary>Pixels that the line round what is looked at through the others is wide.</summary>
    static float _around;

    /// <summary>Whose shapes the picture beside still shows.</summary>
    static Highlight? _contoured;

    static void DrawContours(View view, in Matrix4x4 toPicture, CardSurface target)
    {
        foreach (var highlight in Highlight.All)
        {
            if (!highlight.IsShown || !highlight.IsContour) continue;
            var shapes = highlight.Shapes;
            float around = highlight.Width * _unit;
            if (Area(shapes, view, toPicture, target, around) is not { } found) continue;
            BeginSeen(target);
            DrawSeen(shapes, view, toPicture, target, Color.White);
            Card.DrawOn(target, target.Width, target.Height);
            Card.Clip(found.Area);
            Card.Mode(blend: true, testDepth: true, writeDepth: true);
            var program = ShaderProgram.Use("contour");
            program.Set("Visible", target.Beside.Texture, 1);
            program.Set("Around", around);
            program.Set("Ink", highlight.Present);
            program.Set("Depth", found.Depth);
            Card.DrawWholePicture();
            Card.Clip(null);
            _contoured = highlight;
        }
    }

    /// <summary>Fills the picture beside with what is looked at. False if that is nothing.</summary>
    static bool FindSeen(LookThrough through, View view, in Matrix4x4 toPicture, CardSurface target)
    {
        if (through.Seen.Count == 0) return false;
        if (_contoured != null && _contoured.Present.A == 1 && through.Seen is [(var only, 1)] && only != null && only.GetBelow<Highlight>() == _contoured)
        {
            _around = _contoured.Width * _unit;
            return true;
        }
        BeginSeen(target);
        foreach (var (thing, share) in through.Seen)
        {
            if (thing == null) continue;
            var line = thing.GetBelow<Highlight>();
            bool hasLine = line != null && line.IsShown && line.IsContour;
            if (hasLine) _around = line!.Width * _unit;
            Highlight.CollectSolid(thing, Found);
            DrawSeen(Found, view, toPicture, target, new(share * (2 - share), hasLine ? line!.Present.A : 0, 0));
        }
        Found.Clear();
        Card.DrawOn(target, target.Width, target.Height);
        return true;
    }

    static void BeginSeen(CardSurface target)
    {
        Card.DrawOn(target.Beside, target.Width, target.Height);
        Card.ClearColor(Color.Clear, depth: false);
    }

    /// <summary>Colours the pixels in which the shapes or their ink are seen.</summary>
    static void DrawSeen(List<MeshRenderer> shapes, View view, in Matrix4x4 toPicture, CardSurface target, Color color)
    {
        var program = UseOutline(toPicture, target, writeDepth: false);
        program.Set("GoneAt", QualityLevel.Everywhere);
        program.Set("Ink", color);
        foreach (bool isInk in (ReadOnlySpan<bool>)[false, true])
        {
            Card.Mode(blend: false, testDepth: true, writeDepth: false, isInk ? Faces.Back : Faces.Front);
            program.Set("Behind", (isInk ? InkBehind : 0) - Before);
            foreach (var shape in shapes)
            {
                if (shape.SeenIn != view.Number || isInk && !shape.IsInked) continue;
                program.Set("Pixels", isInk ? shape.LineWidth * _unit : 0);
                DrawTriangles(shape, program);
            }
        }
    }

    /// <summary>
    /// The part of the picture that the shapes take, with their ink and so many pixels round it, and the depth just before them: sprites on
    /// the wall behind do not cover the line.
    /// </summary>
    static (Rect Area, float Depth)? Area(List<MeshRenderer> shapes, View view, in Matrix4x4 toPicture, CardSurface target, float around)
    {
        var bounds = Bounds.None;
        float ink = 0;
        foreach (var shape in shapes)
        {
            if (shape.SeenIn != view.Number) continue;
            bounds = bounds.With(shape.Bounds);
            ink = MathF.Max(ink, shape.LineWidth * _unit);
        }
        if (ink == 0) return null;
        const float Nearer = 0.15f;
        bounds = new(bounds.Min - new Vector3(Nearer), bounds.Max + new Vector3(Nearer));
        Vector2 size = new(target.Width, target.Height), least = size, most = default;
        float depth = 1;
        for (int i = 0; i < 8; i++)
        {
            var corner = Vector4.Transform(new Vector4(bounds.Min + bounds.Size * new Vector3(i & 1, i >> 1 & 1, i >> 2), 1), toPicture);
            if (corner.W <= 0) return (new(0, 0, size.X, size.Y), 0);
            var at = (new Vector2(corner.X, corner.Y) / corner.W + Vector2.One) / 2 * size;
            (least, most) = (Vector2.Min(least, at), Vector2.Max(most, at));
            depth = MathF.Min(depth, corner.Z / corner.W / 2 + 0.5f);
        }
        // The pen presses toward one side.
        var beyond = new Vector2((around + ink) * 1.25f + 1);
        (least, most) = (Vector2.Clamp(least - beyond, default, size), Vector2.Clamp(most + beyond, default, size));
        return (new(least.X, least.Y, most.X - least.X, most.Y - least.Y), Math.Max(0, depth));
    }
}
