using Raylib_cs;

namespace Murrel;

/// <summary>
/// Quads that are drawn in the order in which they were added. Those that follow each other with the same texture, material and clip
/// are drawn by one call. Filling and drawing can be repeated; nothing is allocated once the list has its size.
/// </summary>
internal sealed class QuadList
{
    const int BufferSets = 3;

    static readonly List<(uint Layout, uint Buffer)>[] Buffers = [[], [], []];
    static readonly int[] Used = new int[BufferSets];
    static int _set;

    readonly List<Run> _runs = [];
    DrawnCorner[] _corners = new DrawnCorner[1024];
    int _count;

    record struct Run(Surface? Picture, Material? Material, Rect? Clip, int First, int Count);

    public int Runs => _runs.Count;

    public void Clear()
    {
        _runs.Clear();
        _count = 0;
    }

    /// <summary>Room for quads, four corners each, to be filled by the caller.</summary>
    public Span<DrawnCorner> Add(int quads, Surface? picture, Material? material = null, Rect? clip = null)
    {
        int corners = quads * 4;
        if (_count + corners > _corners.Length) Array.Resize(ref _corners, Math.Max(_corners.Length * 2, _count + corners));
        if (_runs.Count > 0 && _runs[^1] is var last && ReferenceEquals(last.Picture, picture) && ReferenceEquals(last.Material, material)
            && last.Clip == clip)
            _runs[^1] = last with { Count = last.Count + corners };
        else _runs.Add(new(picture, material, clip, _count, corners));
        var room = _corners.AsSpan(_count, corners);
        _count += corners;
        return room;
    }

    /// <summary>
    /// What is added from here on is drawn by a call of its own, even when it looks the same. Returns the number of that call.
    /// </summary>
    public int Cut()
    {
        _runs.Add(new(null, null, null, _count, 0));
        return _runs.Count;
    }

    /// <summary>Draws the runs from one number up to another. The target, its mode and the clips' origin are those of the caller.</summary>
    public void Draw(in Matrix4x4 toPicture, int from = 0, int to = int.MaxValue)
    {
        ShaderProgram? program = null;
        Material? material = null;
        to = Math.Min(to, _runs.Count);
        Rect? clip = null;
        for (int i = from; i < to; i++)
        {
            var run = _runs[i];
            if (run.Count == 0) continue;
            if (program is null || !ReferenceEquals(material, run.Material))
            {
                material = run.Material;
                program = ShaderProgram.Use(material == null ? "sprite" : material.ShaderName);
                program.Set(material);
                program.Set("ToPicture", toPicture);
                program.Set("ToWorld", Matrix4x4.Identity);
            }
            if (clip != run.Clip) Card.Clip(clip = run.Clip);
            program.Set("Picture", run.Picture is CardSurface s ? s.Texture : Rlgl.GetTextureIdDefault(), 0);
            DrawCorners(run.First, run.Count);
        }
        if (clip is not null) Card.Clip(null);
    }

    readonly List<(uint Layout, int First)> _uploaded = [];

    /// <summary>Sends all corners to the card. Before <see cref="Draw"/>, once for each filling.</summary>
    public void Upload()
    {
        _uploaded.Clear();
        for (int at = 0; at < _count; at += Card.BufferCorners)
        {
            var set = Buffers[_set];
            if (Used[_set] == set.Count) set.Add(Card.NewCornerBuffer());
            var (layout, buffer) = set[Used[_set]++];
            Card.Fill(buffer, _corners.AsSpan(at, Math.Min(Card.BufferCorners, _count - at)));
            _uploaded.Add((layout, at));
        }
    }

    /// <summary>The card may still be reading the buffers of the last frame, so each frame takes others.</summary>
    public static void NextFrame()
    {
        _set = (_set + 1) % BufferSets;
        Used[_set] = 0;
    }

    public static void FreeAll()
    {
        foreach (var set in Buffers)
        {
            foreach (var made in set) Card.FreeBuffer(made);
            set.Clear();
        }
        Array.Clear(Used);
    }

    void DrawCorners(int first, int count)
    {
        while (count > 0)
        {
            var (layout, start) = _uploaded[first / Card.BufferCorners];
            int here = Math.Min(count, start + Card.BufferCorners - first);
            Card.DrawQuads(layout, (first - start) / 4, here / 4);
            first += here;
            count -= here;
        }
    }
}
