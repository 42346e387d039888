namespace Murrel;

/// <summary>
/// The root of a piece of interface: as large as the picture, in which 1920 x 1080 units always fit. Layers come from
/// program.json, back to front; inside a layer order number, load order of the scenes and place in the tree decide. Switched off
/// it neither shows nor takes hits; its components run on. A canvas below another one is an ordinary box that is drawn in a
/// turn of its own.
/// </summary>
public sealed class Canvas : Widget
{
    public const float Width = 1920, Height = 1080;

    static readonly List<Canvas> Whole = [];
    static List<string> _layers = [];
    static Vector2 _screen;

    [Data] string? layer;
    [Data] int order;

    /// <summary>Pixels of the picture in one canvas unit.</summary>
    public static float Scale => MathF.Min(Screen.Width / Width, Screen.Height / Height);

    /// <summary>A layer of the program; without one that of the canvas above.</summary>
    public string Layer
    {
        get
        {
            if (!string.IsNullOrEmpty(layer)) return layer;
            var above = Above;
            return above == null ? "" : above.Layer;
        }
        set => layer = value;
    }

    /// <summary>Higher is further in front. Without a layer of its own it counts from the canvas above.</summary>
    public int Order
    {
        get
        {
            var above = string.IsNullOrEmpty(layer) ? Above : null;
            return above == null ? order : above.Order + order;
        }
        set => order = value;
    }

    /// <summary>Lays out all canvases at once, also faded, covered and switched off ones. When this returns every size is final.</summary>
    public static void LayoutNow()
    {
        if (_screen != Screen.Size)
        {
            _screen = Screen.Size;
            foreach (var canvas in Whole) canvas.Cover();
        }
        Murrel.Layout.Run();
    }

    /// <summary>Fills a list, which is used again and again, with those that show and take hits, back to front.</summary>
    internal static void InOrder(List<Canvas> shown)
    {
        shown.Clear();
        Engine.Current.Index.Collect(shown);
        for (int i = shown.Count - 1; i >= 0; i--)
            if (!shown[i].Shows) shown.RemoveAt(i);
        shown.Sort(Compare);
    }

    static int Compare(Canvas a, Canvas b)
    {
        int layers = _layers.IndexOf(a.Layer).CompareTo(_layers.IndexOf(b.Layer));
        if (layers != 0) return layers;
        return a.Order != b.Order ? a.Order.CompareTo(b.Order) : Index.Compare(a, b);
    }

    /// <summary>This and all canvases above are switched on.</summary>
    bool Shows
    {
        get
        {
            for (Canvas? canvas = this; canvas != null; canvas = canvas.Above)
                if (!canvas.SwitchedOn) return false;
            return true;
        }
    }

    /// <summary>Is not part of another one.</summary>
    bool IsWhole => Above == null;

    Canvas? Above => Object.Parent == null ? null : Object.Parent.GetAbove<Canvas>();

    protected internal override void Filled()
    {
        if (IsWhole) Cover();
    }

    protected internal override void Wake()
    {
        if (IsWhole) Whole.Add(this);
    }

    protected internal override void Enable()
    {
        if (IsWhole) Cover();
    }

    protected internal override void TearDown() => Whole.Remove(this);

    protected internal override void Check(Report report)
    {
        if ((IsWhole || layer is not null) && !_layers.Contains(Layer))
            report.Fault($"There is no canvas layer \"{Layer}\".{Nearest.To(Layer, _layers)}", nameof(layer));
    }

    void Cover()
    {
        Box.Canvas = this;
        Box.Fill(Screen.Size / Scale, Screen.Size / 2, Scale);
    }

    [AtStart(-50)]
    static void Begin(Engine engine)
    {
        Whole.Clear();
        _screen = default;
        engine.BeforeAssets += () => _layers = engine.Content.Program["canvasLayers"]?.Read<List<string>>() ?? [];
        engine.At(Phase.Picture, LayoutNow);
    }
}
