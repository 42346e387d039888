namespace Murrel;

/// <summary>
/// Ink lines along all edges of what stands about. A second picture, with the distances of the first, holds where each surface faces and
/// how near it is; from that every pixel finds out by itself whether it lies on a line. So a line has no gaps where two parts touch.
/// </summary>
internal static class EdgeLines
{
    /// <summary>Wider lines would need more looks around each pixel. They go round a shape as its <c>outline</c>.</summary>
    public const float Widest = 3;

    /// <summary>The shapes are drawn with this, once more.</summary>
    public static ShaderProgram Begin(in Matrix4x4 toPicture, CardSurface target)
    {
        Card.DrawOn(target.Beside, target.Width, target.Height);
        Card.ClearColor(Color.Clear, depth: false);
        Card.Mode(blend: false, testDepth: true, writeDepth: false, Faces.Front);
        var program = ShaderProgram.Use("edges");
        program.Set("ToPicture", toPicture);
        Wind.GiveTo(program);
        program.Set("FromFar", HasPerspective(toPicture) ? 0f : 1f);
        return program;
    }

    /// <summary>Lays the lines over the picture. Sprites behind them are hidden by them.</summary>
    public static void End(in Matrix4x4 toPicture, CardSurface target, Color ink, bool any)
    {
        Card.DrawOn(target, target.Width, target.Height);
        if (!any) return;
        Card.Mode(blend: true, testDepth: true, writeDepth: true);
        var program = ShaderProgram.Use("ink");
        program.Set("Edges", target.Beside.Texture, 1);
        program.Set("Ink", ink);
        program.Set("Unit", target.Height / 1080f);
        program.Set("GoneAt", Quality.Present.outlinesWithin);
        var depth = new Vector3(toPicture.M13, toPicture.M23, toPicture.M33);
        if (HasPerspective(toPicture))
        {
            // Depth is a + b / w, and the picture of the edges holds 1 / w.
            var forward = new Vector3(toPicture.M14, toPicture.M24, toPicture.M34);
            float a = Vector3.Dot(depth, forward) / forward.LengthSquared(), b = toPicture.M43 - a * toPicture.M44;
            program.Set("FromFar", 0f);
            program.Set("ToDepth", new Vector2(a / 2 + 0.5f, b / 2));
        }
        else
        {
            program.Set("FromFar", depth.Length() / 2);
            program.Set("ToDepth", new Vector2(1, -1));
        }
        Card.DrawWholePicture();
    }

    static bool HasPerspective(in Matrix4x4 toPicture) => toPicture.M14 != 0 || toPicture.M24 != 0 || toPicture.M34 != 0;
}
