using System.Runtime.InteropServices;
using Raylib_cs;

namespace Murrel;

/// <summary>
/// The graphics card. Everything drawn goes through here; main thread only. There is none without a window.
/// </summary>
internal static unsafe class Card
{
    /// <summary>Corners that one buffer of quads holds: as many as a two-byte index can name.</summary>
    public const int BufferCorners = 65536;

    static uint _quadIndices;
    static uint _wholePicture;

    public static bool Ready { get; private set; }

    /// <summary>Nothing is drawn for the screen. A test rests the card between the pictures that it looks at.</summary>
    public static bool Resting { get; set; }

    /// <summary>How often a card has been started. What was made on an earlier one is gone.</summary>
    public static int Times { get; private set; }

    /// <summary>The window has been opened.</summary>
    public static void Start()
    {
        var indices = new ushort[BufferCorners / 4 * 6];
        for (int quad = 0; quad < BufferCorners / 4; quad++)
        {
            int at = quad * 6, corner = quad * 4;
            indices[at] = (ushort)corner;
            indices[at + 1] = (ushort)(corner + 1);
            indices[at + 2] = (ushort)(corner + 2);
            indices[at + 3] = (ushort)corner;
            indices[at + 4] = (ushort)(corner + 2);
            indices[at + 5] = (ushort)(corner + 3);
        }
        fixed (ushort* first = indices) _quadIndices = Rlgl.LoadVertexBufferElement(first, indices.Length * sizeof(ushort), false);

        _wholePicture = Rlgl.LoadVertexArray();
        Rlgl.EnableVertexArray(_wholePicture);
        float[] corners = [-1, -1, 3, -1, -1, 3];
        fixed (float* first = corners) _ = Rlgl.LoadVertexBuffer(first, corners.Length * sizeof(float), false);
        Rlgl.SetVertexAttribute(0, 2, Rlgl.FLOAT, false, 0, 0);
        Rlgl.EnableVertexAttribute(0);
        Rlgl.DisableVertexArray();
        // Raylib remembers the mode of an earlier window and would not set it again.
        Rlgl.SetBlendMode(BlendMode.Additive);
        Rlgl.SetBlendMode(BlendMode.AlphaPremultiply);
        Ready = true;
        Times++;
    }

    public static void End()
    {
        Ready = false;
        Rlgl.UnloadVertexBuffer(_quadIndices);
        Rlgl.UnloadVertexArray(_wholePicture);
    }

    /// <summary>The pixels may be followed by those of the <see cref="SmallerPictures"/>.</summary>
    public static uint NewTexture(int width, int height, ReadOnlySpan<byte> pixels)
    {
        uint id;
        bool smaller = pixels.Length > width * height * 4;
        int levels = smaller ? SmallerPictures.Levels(width, height) : 1;
        fixed (byte* first = pixels) id = Rlgl.LoadTexture(first, width, height, PixelFormat.UncompressedR8G8B8A8, levels);
        Rlgl.TextureParameters(id, Rlgl.TEXTURE_MAG_FILTER, Rlgl.TEXTURE_FILTER_LINEAR);
        Rlgl.TextureParameters(id, Rlgl.TEXTURE_MIN_FILTER, smaller ? Rlgl.TEXTURE_FILTER_LINEAR_MIP_NEAREST : Rlgl.TEXTURE_FILTER_LINEAR);
        Rlgl.TextureParameters(id, Rlgl.TEXTURE_WRAP_S, Rlgl.TEXTURE_WRAP_CLAMP);
        Rlgl.TextureParameters(id, Rlgl.TEXTURE_WRAP_T, Rlgl.TEXTURE_WRAP_CLAMP);
        return id;
    }

    public static void LetRepeat(uint texture)
    {
        Rlgl.TextureParameters(texture, Rlgl.TEXTURE_WRAP_S, Rlgl.TEXTURE_WRAP_REPEAT);
        Rlgl.TextureParameters(texture, Rlgl.TEXTURE_WRAP_T, Rlgl.TEXTURE_WRAP_REPEAT);
    }

    /// <summary>Buffer and layout for corners of quads; filled anew whenever it is used.</summary>
    public static (uint Layout, uint Buffer) NewCornerBuffer()
    {
        uint layout = Rlgl.LoadVertexArray();
        Rlgl.EnableVertexArray(layout);
        uint buffer = Rlgl.LoadVertexBuffer(null, BufferCorners * sizeof(DrawnCorner), true);
        Rlgl.SetVertexAttribute(0, 3, Rlgl.FLOAT, false, sizeof(DrawnCorner), 0);
        Rlgl.SetVertexAttribute(1, 2, Rlgl.FLOAT, false, sizeof(DrawnCorner), 12);
        Rlgl.SetVertexAttribute(2, 4, Rlgl.UNSIGNED_BYTE, true, sizeof(DrawnCorner), 20);
        for (uint i = 0; i < 3; i++) Rlgl.EnableVertexAttribute(i);
        Rlgl.EnableVertexBufferElement(_quadIndices);
        Rlgl.DisableVertexArray();
        return (layout, buffer);
    }

    public static void Fill(uint buffer, ReadOnlySpan<DrawnCorner> corners)
    {
        fixed (DrawnCorner* first = corners) Rlgl.UpdateVertexBuffer(buffer, first, corners.Length * sizeof(DrawnCorner), 0);
    }

    public static void DrawQuads(uint layout, int firstQuad, int count)
    {
        Rlgl.EnableVertexArray(layout);
        Rlgl.DrawVertexArrayElements(firstQuad * 6, count * 6, null);
        Count(count * 2);
    }

    public static (uint Layout, uint Buffer) NewMeshBuffer(ReadOnlySpan<MeshCorner> corners)
    {
        uint layout = Rlgl.LoadVertexArray();
        Rlgl.EnableVertexArray(layout);
        uint buffer;
        fixed (MeshCorner* first = corners) buffer = Rlgl.LoadVertexBuffer(first, corners.Length * sizeof(MeshCorner), false);
        Rlgl.SetVertexAttribute(0, 3, Rlgl.FLOAT, false, sizeof(MeshCorner), 0);
        Rlgl.SetVertexAttribute(1, 2, Rlgl.FLOAT, false, sizeof(MeshCorner), 12);
        Rlgl.SetVertexAttribute(2, 4, Rlgl.UNSIGNED_BYTE, true, sizeof(MeshCorner), 20);
        Rlgl.SetVertexAttribute(3, 3, Rlgl.FLOAT, false, sizeof(MeshCorner), 24);
        Rlgl.SetVertexAttribute(4, 3, Rlgl.FLOAT, false, sizeof(MeshCorner), 36);
        Rlgl.SetVertexAttribute(5, 2, Rlgl.FLOAT, false, sizeof(MeshCorner), 48);
        for (uint i = 0; i < 6; i++) Rlgl.EnableVertexAttribute(i);
        Rlgl.DisableVertexArray();
        return (layout, buffer);
    }

    public static void FreeBuffer((uint Layout, uint Buffer) made)
    {
        Rlgl.UnloadVertexArray(made.Layout);
        Rlgl.UnloadVertexBuffer(made.Buffer);
    }

    public static void DrawMesh(uint layout, int first, int count)
    {
        Rlgl.EnableVertexArray(layout);
        Rlgl.DrawVertexArray(first, count);
        Count(count / 3);
    }

    /// <summary>One triangle that covers the whole target.</summary>
    public static void DrawWholePicture()
    {
        Rlgl.EnableVertexArray(_wholePicture);
        Rlgl.DrawVertexArray(0, 3);
        Count(1);
    }

    static void Count(int triangles)
    {
        FrameCounts.DrawCalls++;
        FrameCounts.Triangles += triangles;
    }

    /// <summary>What follows is drawn on this; null is the window itself.</summary>
    public static void DrawOn(CardSurface? surface, int width, int height)
    {
        if (surface is null) Rlgl.DisableFramebuffer();
        else Rlgl.EnableFramebuffer(surface.Frame);
        Rlgl.Viewport(0, 0, width, height);
        Rlgl.DisableScissorTest();
    }

    /// <summary>Pixel by pixel, which is much faster than drawing the picture.</summary>
    public static void CopyToWindow(CardSurface picture)
    {
        const uint Reading = 0x8CA8, Drawing = 0x8CA9;
        const int Colors = 0x4000;
        Rlgl.DisableScissorTest();
        Rlgl.BindFramebuffer(Reading, picture.Frame);
        Rlgl.BindFramebuffer(Drawing, 0);
        rlBlitFramebuffer(0, 0, picture.Width, picture.Height, 0, 0, picture.Width, picture.Height, Colors);
        Rlgl.DisableFramebuffer();
    }

    /// <summary>The binding has forgotten the parameters.</summary>
    [DllImport("raylib")]
    static extern void rlBlitFramebuffer(int fromX, int fromY, int fromRight, int fromTop, int toX, int toY, int toRight, int toTop,
        int what);

    public static void ClearColor(Color c, bool depth = true)
    {
        Rlgl.ClearColor(Byte(c.R * c.A), Byte(c.G * c.A), Byte(c.B * c.A), Byte(c.A));
        if (depth) Rlgl.EnableDepthMask();
        else Rlgl.DisableDepthMask();
        Rlgl.ClearScreenBuffers();
    }

    /// <summary>How what is drawn meets what is there.</summary>
    public static void Mode(bool blend, bool testDepth, bool writeDepth, Faces faces = Faces.Both)
    {
        if (blend)
        {
            Rlgl.EnableColorBlend();
            Rlgl.SetBlendMode(BlendMode.AlphaPremultiply);
        }
        else Rlgl.DisableColorBlend();
        if (testDepth) Rlgl.EnableDepthTest();
        else Rlgl.DisableDepthTest();
        if (writeDepth) Rlgl.EnableDepthMask();
        else Rlgl.DisableDepthMask();
        if (faces == Faces.Both) Rlgl.DisableBackfaceCulling();
        else
        {
            Rlgl.EnableBackfaceCulling();
            // Triangles are clockwise from outside, where the card expects anticlockwise: its back is our front.
            Rlgl.SetCullFace(faces == Faces.Front ? 0 : 1);
        }
    }

    public static void Clip(Rect? pixels)
    {
        if (pixels is not { } p)
        {
            Rlgl.DisableScissorTest();
            return;
        }
        int left = (int)MathF.Round(p.X), bottom = (int)MathF.Round(p.Y);
        Rlgl.EnableScissorTest();
        Rlgl.Scissor(left, bottom, Math.Max(0, (int)MathF.Round(p.Right) - left), Math.Max(0, (int)MathF.Round(p.Top) - bottom));
    }

    static byte Byte(float share) => (byte)(Math.Clamp(share, 0, 1) * 255 + 0.5f);
}

/// <summary>Which sides of triangles are drawn.</summary>
internal enum Faces
{
    Both,
    Front,
    Back,
}
