/*
 * Holds a texture on the graphics card and makes the framebuffer for drawing into it only when
 * Frame is first read. Write and Read reach the texture directly, while Clear and Take first make
 * this surface the card's target. Beside lends this surface's depth buffer to a second one, so the
 * two stay tied until Release parts them.
 */
using Raylib_cs;

namespace Murrel;

/// <summary>Pixels on the graphics card.</summary>
internal sealed unsafe class CardSurface : Surface
{
    readonly bool _depth;
    uint _frame, _depthBuffer;
    CardSurface? _beside;

    public CardSurface(int width, int height, bool depth, ReadOnlySpan<byte> pixels) : base(width, height)
    {
        _depth = depth;
        Texture = Card.NewTexture(width, height, pixels);
    }

    public uint Texture { get; private set; }

    /// <summary>What is drawn with this goes into the texture.</summary>
    public uint Frame
    {
        get
        {
            if (_frame != 0) return _frame;
            _frame = Rlgl.LoadFramebuffer();
            Rlgl.FramebufferAttach(_frame, Texture, FramebufferAttachType.ColorChannel0, FramebufferAttachTextureType.Texture2D, 0);
            if (_depth)
            {
                _depthBuffer = Rlgl.LoadTextureDepth(Width, Height, true);
                Rlgl.FramebufferAttach(_frame, _depthBuffer, FramebufferAttachType.Depth, FramebufferAttachTextureType.Renderbuffer, 0);
            }
            return _frame;
        }
    }

    /// <summary>Another picture of the same size and with the same depths: what is hidden in this one is hidden in that.</summary>
    public CardSurface Beside
    {
        get
        {
            if (_beside != null) return _beside;
            _beside = new(Width, Height, depth: false, default);
            // Reading Frame is more than a test: it creates _depthBuffer, which is 0 until then
            // and could not be shared.
            if (_depth && Frame != 0)
                Rlgl.FramebufferAttach(_beside.Frame, _depthBuffer, FramebufferAttachType.Depth, FramebufferAttachTextureType.Renderbuffer,
                    0);
            return _beside;
        }
    }

    public override void Write(ReadOnlySpan<byte> pixels)
    {
        // Only the pointer is handed on, not the length, so pixels must hold Width * Height * 4
        // bytes: 16 for a surface of 2 by 2.
        fixed (byte* first = pixels) Rlgl.UpdateTexture(Texture, 0, 0, Width, Height, PixelFormat.UncompressedR8G8B8A8, first);
    }

    public override byte[] Read()
    {
        void* read = Rlgl.ReadTexturePixels(Texture, Width, Height, PixelFormat.UncompressedR8G8B8A8);
        byte[] pixels = new Span<byte>(read, Width * Height * 4).ToArray();
        // Raylib allocated this memory natively, so the garbage collector does not free it; the
        // managed copy has to be made before this.
        Raylib.MemFree(read);
        return pixels;
    }

    public override void Clear(Color color)
    {
        Card.DrawOn(this, Width, Height);
        Card.ClearColor(color);
    }

    public override void Take(Surface source, Material? through)
    {
        Card.DrawOn(this, Width, Height);
        // With blending off, the source replaces what was here, its transparency included, instead
        // of being laid over it.
        Card.Mode(blend: false, testDepth: false, writeDepth: false);
        ImagePass.Draw((CardSurface)source, through);
    }

    protected override void Release()
    {
        if (!Card.Ready) return;
        if (_beside != null)
        {
            // The depths are freed once, with this frame.
            Rlgl.FramebufferAttach(_beside.Frame, 0, FramebufferAttachType.Depth, FramebufferAttachTextureType.Renderbuffer, 0);
            _beside.Release();
        }
        // Frees the attached depth buffer too.
        if (_frame != 0) Rlgl.UnloadFramebuffer(_frame);
        Rlgl.UnloadTexture(Texture);
    }
}
