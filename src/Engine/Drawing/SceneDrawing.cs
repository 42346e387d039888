using Raylib_cs;

namespace Murrel;

/// <summary>Draws what a camera sees: shadows, solid shapes with their outlines, then everything else from back to front.</summary>
internal static partial class SceneDrawing
{
    static readonly Color Ink = new(0.169f, 0.110f, 0.071f), Glass = new(0.953f, 0.902f, 0.769f, 0.5f);
    static readonly QuadList Quads = new();
    static readonly List<(int UpTo, MeshRenderer? Shape)> Steps = [];

    /// <summary>Materials take the slots below it.</summary>
    const int OpeningSlot = 12;

    /// <summary>How much goes of what can be looked through, and of its ink. The rest turns to glass, so it still tells where it is.</summary>
    const float Opened = 0.7f, OpenedInk = 0.1f;

    /// <summary>So far that no line lies across a joint, where one part only just looks out of the other.</summary>
    const float InkBehind = 0.0001f;

    /// <summary>Pixels of the target for one of a picture 1080 lines high.</summary>
    static float _unit;

    /// <summary>Holds where the shapes that are drawn now can be looked through.</summary>
    static CardSurface? _opening;

    /// <summary>Solid shapes are drawn in this order.</summary>
    enum Turn { Plain, Highlighted, LookedThrough }

    public static void Draw(Camera camera, View view, CardSurface target)
    {
        var light = Find.First<KeyLight>();
        if (light != null && view.Solid.Count > 0 && light.Shadows && Quality.Present.Shadows > 0) ShadowMap.Draw(light, view, camera);
        else ShadowMap.Forget();

        _unit = target.Height / 1080f;
        Card.DrawOn(target, target.Width, target.Height);
        if (!camera.Clears) Rlgl.ColorMask(false, false, false, false);
        Card.ClearColor(camera.Background);
        if (!camera.Clears) Rlgl.ColorMask(true, true, true, true);

        ShaderProgram.NextPass();
        var toPicture = camera.WorldToPicture;
        // A highlight lies over the world and under its own shapes, so that it goes round them and not along their inner edges.
        bool lit = FindHighlighted(view);
        _contoured = null;
        var through = camera.Orthographic ? null : LookThrough.Present;
        if (through != null)
            foreach (var shape in through.Shapes) shape.LookedThroughIn = view.Number;
        DrawSolids(view, toPicture, target, light, Turn.Plain);
        if (lit)
        {
            DrawHighlights(view, toPicture, target);
            DrawSolids(view, toPicture, target, light, Turn.Highlighted);
            DrawContours(view, toPicture, target);
        }
        if (through != null) DrawLookedThrough(through, camera, view, toPicture, target, light);
        DrawOthers(camera, view, toPicture, target, light);
    }

    static bool FindHighlighted(View view)
    {
        bool any = false;
        foreach (var highlight in Highlight.All)
        {
            if (!highlight.IsShown) continue;
            any = true;
            foreach (var shape in highlight.Shapes) shape.HighlightedIn = view.Number;
            foreach (var shape in highlight.Joined) shape.HighlightedIn = view.Number;
        }
        return any;
    }

    /// <summary>With their outlines. A highlighted shape is drawn by itself, also when it is combined with others.</summary>
    static void DrawSolids(View view, Matrix4x4 toPicture, CardSurface target, KeyLight? light, Turn turn)
    {
        Card.Mode(blend: false, testDepth: true, writeDepth: true, Faces.Front);
        DrawDue(view, toPicture, light, turn);
        if (turn == Turn.Plain) DrawCombined(view, toPicture, light);
        DrawInk(view, toPicture, target, turn);
    }

    /// <summary>After all that can be seen through them.</summary>
    static void DrawLookedThrough(LookThrough through, Camera camera, View view, Matrix4x4 toPicture, CardSurface target, KeyLight? light)
    {
        // While the picture beside still knows only what is behind them.
        bool isOpen = FindSeen(through, view, toPicture, target);

        // They look the same from as far away as they are, but hide what stands nearer than they do by a quarter of that way.
        const float Nearer = 0.75f;
        if (through.IsWhole) toPicture.M43 += camera.Projection.M43 * (1 / Nearer - 1);

        // First how far away they are, or one part would be seen through the other.
        Card.Mode(blend: false, testDepth: true, writeDepth: true, Faces.Front);
        Rlgl.ColorMask(false, false, false, false);
        DrawDue(view, toPicture, light, Turn.LookedThrough);
        Rlgl.ColorMask(true, true, true, true);

        _opening = isOpen ? target.Beside : null;
        ShaderProgram.NextPass();
        Card.Mode(blend: true, testDepth: true, writeDepth: false, Faces.Front);
        DrawDue(view, toPicture, light, Turn.LookedThrough);
        DrawInk(view, toPicture, target, Turn.LookedThrough);
        _opening = null;
        ShaderProgram.NextPass();
    }

    static void DrawDue(View view, in Matrix4x4 toPicture, KeyLight? light, Turn turn)
    {
        foreach (var shape in view.Solid)
            if (IsDue(shape, view, turn)) DrawShape(shape, toPicture, light);
    }

    static void DrawInk(View view, in Matrix4x4 toPicture, CardSurface target, Turn turn)
    {
        if (turn == Turn.Plain) DrawEdges(view, toPicture, target);
        var program = UseOutline(toPicture, target, writeDepth: true);
        program.Set("Behind", InkBehind);
        program.Set("Ink", Ink);
        SetOpening(program, OpenedInk, Color.Clear);
        program.Set("GoneAt", Quality.Present.outlinesWithin);
        foreach (var shape in view.Solid)
        {
            if (!shape.IsInked || !IsDue(shape, view, turn) || turn == Turn.Plain && !shape.IsFigure) continue;
            program.Set("Pixels", shape.LineWidth * _unit);
            DrawTriangles(shape, program);
        }
    }

    static void DrawEdges(View view, in Matrix4x4 toPicture, CardSurface target)
    {
        var program = EdgeLines.Begin(toPicture, target);
        bool any = false;
        foreach (var shape in view.Solid)
        {
            if (!shape.IsInked || shape.IsFigure || !IsPlain(shape, view)) continue;
            any = true;
            if (shape.IsCombined) continue;
            program.Set("Wide", shape.LineWidth);
            DrawTriangles(shape, program);
        }
        program.Set("Wide", 1f);
        InkCombined(view, program);
        EdgeLines.End(toPicture, target, Ink, any);
    }

    static bool IsDue(MeshRenderer shape, View view, Turn turn) => TurnOf(shape, view) == turn && (turn != Turn.Plain || !shape.IsCombined);

    static bool IsPlain(MeshRenderer shape, View view) => shape.SeenIn == view.Number && TurnOf(shape, view) == Turn.Plain;

    static Turn TurnOf(MeshRenderer shape, View view) => shape.LookedThroughIn == view.Number ? Turn.LookedThrough
        : shape.HighlightedIn == view.Number ? Turn.Highlighted : Turn.Plain;

    static void DrawCombined(View view, Matrix4x4 toPicture, KeyLight? light)
    {
        foreach (var combined in CombinedShapes.All)
            combined.Draw(r => IsPlain(r, view), byMaterial: true,
                m => Prepare(m, toPicture, Matrix4x4.Identity, light).Set("RoomShare", 1f));
    }

    static void InkCombined(View view, ShaderProgram program)
    {
        program.Set("ToWorld", Matrix4x4.Identity);
        foreach (var combined in CombinedShapes.All) combined.Draw(r => IsPlain(r, view) && r.IsInked, byMaterial: false, _ => { });
    }

    static void DrawHighlights(View view, in Matrix4x4 toPicture, CardSurface target)
    {
        var program = UseOutline(toPicture, target, writeDepth: false);
        program.Set("GoneAt", QualityLevel.Everywhere);
        foreach (var highlight in Highlight.All)
        {
            if (!highlight.IsShown || highlight.IsContour) continue;
            program.Set("Ink", highlight.Present);
            program.Set("Behind", highlight.IsWhole ? -0.001f : 0.0001f);
            foreach (var shape in highlight.Shapes)
            {
                if (shape.SeenIn != view.Number) continue;
                program.Set("Pixels", (highlight.Width + shape.LineWidth) * _unit);
                DrawTriangles(shape, program);
            }
        }
    }

    static ShaderProgram UseOutline(in Matrix4x4 toPicture, CardSurface target, bool writeDepth)
    {
        Card.Mode(blend: true, testDepth: true, writeDepth, Faces.Back);
        var program = ShaderProgram.Use("outline");
        program.Set("ToPicture", toPicture);
        program.Set("PictureSize", new Vector2(target.Width, target.Height));
        program.Set("Opened", 0f);
        Wind.GiveTo(program);
        return program;
    }

    static void DrawTriangles(MeshRenderer renderer, ShaderProgram program)
    {
        var mesh = renderer.Shape!;
        program.Set("ToWorld", renderer.ToWorld);
        Card.DrawMesh(mesh.Layout, 0, renderer.DrawnCorners);
    }

    static void DrawShape(MeshRenderer renderer, in Matrix4x4 toPicture, KeyLight? light)
    {
        var mesh = renderer.Shape!;
        var toWorld = renderer.ToWorld;
        for (int i = 0; i < renderer.DrawnParts; i++)
        {
            var (first, count) = mesh.Parts[i];
            if (count == 0) continue;
            // People and things stay in full colour in a dark corner.
            var program = Prepare(renderer.UsedMaterial(i), toPicture, toWorld, light);
            program.Set("RoomShare", renderer.IsFigure ? 0.3f : 1f);
            Card.DrawMesh(mesh.Layout, first, count);
        }
    }

    static ShaderProgram Prepare(Material? material, in Matrix4x4 toPicture, in Matrix4x4 toWorld, KeyLight? light)
    {
        var program = ShaderProgram.Use(material == null ? "lit" : material.ShaderName);
        program.Set(material);
        program.Set("ToPicture", toPicture);
        program.Set("ToWorld", toWorld);
        SetLight(program, light);
        return program;
    }

    static void SetLight(ShaderProgram program, KeyLight? light)
    {
        if (!program.IsFirstOfPass()) return;
        program.Set("Grain", _unit);
        SetOpening(program, Opened, Glass);
        Wind.GiveTo(program);
        program.Set("Spares", light == null ? 0 : light.Spares);
        program.Set("Bleach", light == null ? Color.Clear : light.Bleach);
        program.Set("ToLight", light == null ? Vector3.UnitY : -light.Object.Forward);
        program.Set("LightColor", light == null ? Vector3.One : Rgb(light.Color));
        program.Set("Ambient", light == null ? Vector3.One : Rgb(light.Ambient));
        program.Set("Shade", light == null ? Color.Clear : light.Shade);
        RoomLight.GiveTo(program, light == null ? 0 : light.Rooms);
        ShadowMap.GiveTo(program);
    }

    static void SetOpening(ShaderProgram program, float opened, Color glass)
    {
        program.Set("Opened", _opening == null ? 0f : opened);
        if (_opening == null) return;
        program.Set("Visible", _opening.Texture, OpeningSlot);
        program.Set("Around", _around);
        program.Set("Glass", glass);
    }

    static Vector3 Rgb(Color c) => new(c.R, c.G, c.B);

    /// <summary>All that is to be drawn without a card, too: atlases that are missing are asked for here.</summary>
    public static void Gather(Camera camera, View view)
    {
        Quads.Clear();
        Steps.Clear();
        foreach (var seen in view.Others)
        {
            if (seen.Renderer is MeshRenderer shape)
            {
                if (shape.Shape != null) Steps.Add((Quads.Cut(), shape));
            }
            else seen.Renderer.AddQuads(Quads, camera);
        }
        Steps.Add((int.MaxValue, null));
    }

    /// <summary>Sprites are gathered into as few calls as possible; see-through shapes stand between them.</summary>
    static void DrawOthers(Camera camera, View view, in Matrix4x4 toPicture, CardSurface target, KeyLight? light)
    {
        Gather(camera, view);
        Quads.Upload();

        // Without solid shapes nothing can hide anything.
        bool test = view.Solid.Count > 0;
        int from = 0;
        foreach (var (upTo, shape) in Steps)
        {
            Card.Mode(blend: true, testDepth: test, writeDepth: false);
            Quads.Draw(toPicture, from, upTo);
            from = upTo;
            if (shape == null) continue;
            if (shape.StaysWhole) DrawDepth(shape, toPicture, light);
            Card.Mode(blend: true, testDepth: test, writeDepth: false, Faces.Front);
            DrawShape(shape, toPicture, light);
            if (shape.StaysWhole) DrawPaleOutline(shape, toPicture, target);
        }
    }

    /// <summary>How far away it is, or its back would be seen through its front.</summary>
    static void DrawDepth(MeshRenderer shape, in Matrix4x4 toPicture, KeyLight? light)
    {
        Card.Mode(blend: false, testDepth: true, writeDepth: true, Faces.Front);
        Rlgl.ColorMask(false, false, false, false);
        DrawShape(shape, toPicture, light);
        Rlgl.ColorMask(true, true, true, true);
    }

    static void DrawPaleOutline(MeshRenderer shape, in Matrix4x4 toPicture, CardSurface target)
    {
        var program = UseOutline(toPicture, target, writeDepth: false);
        program.Set("Behind", 0.0001f);
        program.Set("Ink", Ink.WithAlpha(0.6f));
        program.Set("GoneAt", QualityLevel.Everywhere);
        program.Set("Pixels", 4 * _unit);
        DrawTriangles(shape, program);
    }
}
