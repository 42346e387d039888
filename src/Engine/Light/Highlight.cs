namespace Murrel;

/// <summary>
/// A coloured outline round the shapes of its object and below, outside their ink. An object may have several; each is switched on and
/// off by itself.
/// What stands in front hides it.
/// </summary>
public sealed class Highlight : Component
{
    internal static readonly List<Highlight> All = [];
    static readonly List<MeshRenderer> Found = [];

    [Data] float width = 4;

    /// <summary>What hangs on its object without being outlined, such as a lid. The outline does not lie over that either.</summary>
    [Data] SceneObject? joined;

    Color _color;
    float _share, _goal, _speed;

    /// <summary>Beyond the ink line, in pixels of a picture 1080 lines high.</summary>
    public float Width
    {
        get => width;
        set => width = value;
    }

    /// <summary>Nothing that lies close to it cuts it off, such as the ground on which the shapes stand.</summary>
    public bool IsWhole { get; set; }

    /// <summary>
    /// Goes round what is seen of the shapes, over whatever hides the rest and over its neighbours. For one that is alone in this, since it
    /// costs more.
    /// </summary>
    public bool IsContour { get; set; }

    /// <summary>False from <see cref="Off"/> on, even while it fades out.</summary>
    public bool IsOn => _goal > 0;

    internal bool IsShown => _share > 0;

    internal Color Present => _color.WithAlpha(_color.A * _share);

    /// <summary>All highlights share the list: it holds until the next one is asked.</summary>
    internal List<MeshRenderer> Shapes
    {
        get
        {
            CollectSolid(Object, Found);
            return Found;
        }
    }

    /// <summary>In the same list.</summary>
    internal List<MeshRenderer> Joined
    {
        get
        {
            Found.Clear();
            if (joined != null) CollectSolid(joined, Found);
            return Found;
        }
    }

    /// <summary>Fills the list with what an object and those below it show solidly.</summary>
    internal static void CollectSolid(SceneObject root, List<MeshRenderer> shapes)
    {
        shapes.Clear();
        root.Collect(shapes, inactive: false);
        shapes.RemoveAll(static r => !r.IsEnabled || !r.IsSolid);
    }

    public void On(Color color, float seconds = 0)
    {
        _color = color;
        Fade(1, seconds);
    }

    public void Off(float seconds = 0) => Fade(0, seconds);

    void Fade(float goal, float seconds)
    {
        _goal = goal;
        _speed = seconds > 0 ? 1 / seconds : float.PositiveInfinity;
        if (seconds <= 0) _share = goal;
    }

    protected internal override void Late()
    {
        if (_share == _goal) return;
        float way = _speed * Clock.Step;
        _share = _share < _goal ? MathF.Min(_share + way, _goal) : MathF.Max(_share - way, _goal);
    }

    protected internal override void Enable() => All.Add(this);

    protected internal override void Disable() => All.Remove(this);

    [AtStart(-100)]
    static void Begin()
    {
        All.Clear();
        Found.Clear();
    }
}
