/*
 * Renders the depth of the shapes that throw shadows, seen along the key light, into one square
 * texture. Draw lays a box round what the camera sees, or round the part before it, and fills the
 * texture; GiveTo then hands matrix and texture to the shader of the lit shapes. Forget only
 * lowers a flag, so GiveTo reports no shadows until the next Draw. Frame and texture are kept from
 * call to call and made anew when the quality's size changes.
 */
using Raylib_cs;

namespace Murrel;

/// <summary>How far the light comes, seen from the key light. Drawn anew for each camera that sees lit shapes.</summary>
internal static class ShadowMap
{
    /// <summary>Shapes this far outside the view still throw their shadows into it.</summary>
    const float Around = 40;

    static uint _frame, _depth;
    static int _size;
    static Matrix4x4 _toShadows;
    static bool _drawn;

    public static void Draw(KeyLight light, View view, Camera camera)
    {
        Prepare(Quality.Present.ShadowSize);
        var lit = Bounds.None;
        foreach (var shape in view.Solid) lit = lit.With(shape.Bounds);
        float radius = MathF.Min(lit.Size.Length() / 2, 60);
        var middle = lit.Center;
        var eye = camera.Position;
        float near = light.ShadowsWithin;
        // Clamping the eye to the lit bounds gives their nearest point, so the distance is 0
        // inside them. With near at 20, an eye within 10 of the bounds gets a box of radius 20
        // centred 14 ahead: from 6 behind to 34 in front, with finer pixels than the whole view
        // would have.
        if (!camera.Orthographic && radius > near && Vector3.Distance(eye, Vector3.Clamp(eye, lit.Min, lit.Max)) < near / 2)
            (radius, middle) = (near, Vector3.Clamp(eye + camera.Object.Forward * near * 0.7f, lit.Min, lit.Max));
        // Whole steps of a pixel, so that edges do not crawl when the camera moves.
        float pixel = radius * 2 / _size;
        var turn = Quaternion.Inverse(light.Object.Rotation);
        var center = Vector3.Transform(middle, turn);
        center = new(MathF.Round(center.X / pixel) * pixel, MathF.Round(center.Y / pixel) * pixel, center.Z);
        float depth = radius + Around;
        // Turns into the light's directions, moves the centre to 0, then scales: x and y within
        // the radius, and z within the radius plus Around, come to lie between -1 and 1.
        _toShadows = Matrix4x4.CreateFromQuaternion(turn) * Matrix4x4.CreateTranslation(-center)
            * Matrix4x4.CreateScale(1 / radius, 1 / radius, 1 / depth);

        // Frame and viewport stay set on return, so whoever draws next must choose its own.
        Rlgl.EnableFramebuffer(_frame);
        Rlgl.Viewport(0, 0, _size, _size);
        Card.ClearColor(Color.White);
        Card.Mode(blend: false, testDepth: true, writeDepth: true);
        var program = ShaderProgram.Use("depth");
        program.Set("ToPicture", _toShadows);
        Wind.GiveTo(program);
        foreach (var renderer in RendererList.InOrder())
        {
            // Combined shapes are left out here because the loop below draws them; otherwise they
            // would be drawn twice.
            if (renderer is not MeshRenderer { Shadow: true, IsSolid: true, IsCombined: false } shape) continue;
            program.Set("ToWorld", shape.ToWorld);
            Card.DrawMesh(shape.Shape!.Layout, 0, shape.DrawnCorners);
        }
        program.Set("ToWorld", Matrix4x4.Identity);
        foreach (var combined in CombinedShapes.All) combined.Draw(r => r.IsEnabled && r.Shadow, byMaterial: false, _ => { });
        _drawn = true;
    }

    /// <summary>What follows is drawn without shadows.</summary>
    public static void Forget() => _drawn = false;

    public static void GiveTo(ShaderProgram program)
    {
        // Written in both cases, so that -1 replaces the reach of an earlier camera.
        program.Set("ShadowReach", _drawn ? Quality.Present.Shadows - 1 : -1f);
        if (!_drawn) return;
        program.Set("ToShadows", _toShadows);
        program.Set("Shadows", _depth, 1);
    }

    public static void Free()
    {
        if (_size == 0) return;
        Rlgl.UnloadFramebuffer(_frame);
        Rlgl.UnloadTexture(_depth);
        _size = 0;
    }

    static void Prepare(int size)
    {
        // A size of 0 means that nothing is loaded. Free sets it to 0, so the new size is stored
        // only after that call.
        if (_size == size) return;
        Free();
        _size = size;
        _frame = Rlgl.LoadFramebuffer();
        _depth = Rlgl.LoadTextureDepth(size, size, false);
        Rlgl.FramebufferAttach(_frame, _depth, FramebufferAttachType.Depth, FramebufferAttachTextureType.Texture2D, 0);
    }
}
