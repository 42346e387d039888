namespace Ostrel.MurrelKovrel.Scavenge;

/// <summary>
/// The looks of a wall or a tall piece, which get out of the way when <see cref="ClearView"/> says so. Walls, and what hangs on them, sink into
/// the floor to knee height, and their shade fades. Whatever stands by itself turns see-through. What the player can run into are the
/// colliders of the object above, which stay.
/// </summary>
public sealed class Cutaway : Component
{
    /// <summary>How much is left of a piece that is see-through.</summary>
    const float Left = 0.4f;

    /// <summary>How high the rest of a wall is, in metres.</summary>
    const float KneeHeight = 0.45f;

    /// <summary>How fast the wall sinks and rises, and how fast it rises before a player who is about to run into it, in seconds.</summary>
    [Data] float _seconds = 0.15f, _secondsAhead = 0.08f;

    /// <summary>What shows that it has been cut. Only there while it is not at its full height.</summary>
    [Data] SceneObject? _cut;

    /// <summary>Whether it hangs on the wall behind it, and sinks with that.</summary>
    [Data] bool _hangs;

    readonly List<(SpriteRenderer Sprite, float Alpha)> _sprites = [];
    List<MeshRenderer> _shapes = [];
    Vector3 _home;

    /// <summary>0 when it stands, 1 when it is out of the way.</summary>
    public float Sunk { get; private set; }

    public bool Hangs => _hangs;

    /// <summary>A piece that doesn't sink turns see-through.</summary>
    public bool Sinks => IsWall || _hangs;

    /// <summary>The room that it takes at its full height.</summary>
    public Bounds Standing { get; private set; } = Bounds.None;

    /// <summary>What the player can run into.</summary>
    public IReadOnlyList<Collider> Solid { get; private set; } = [];

    public bool IsWall { get; private set; }

    /// <summary>It can be pushed about.</summary>
    public bool IsLoose { get; private set; }

    /// <summary>Whether it lies on that line at its present height.</summary>
    public bool Hides(Vector3 eye, Vector3 point)
    {
        if (Sinks) return ClearView.Crosses(eye, point, new(Standing.Min + Position - _home, Standing.Max + Position - _home));
        if (Sunk > 0 || !ClearView.Crosses(eye, point, Standing)) return false;
        var corners = new List<Vector3>();
        AddTriangles(corners);
        return CoveredView.Hide(corners, eye, point);
    }

    /// <summary>Adds all that is drawn of it, as <see cref="MeshRenderer.AddTriangles"/> does.</summary>
    public void AddTriangles(List<Vector3> to)
    {
        foreach (var shape in _shapes) shape.AddTriangles(to);
    }

    /// <summary>Moves it on by one frame.</summary>
    /// <param name="isAhead">It rises before a player who is about to run into it.</param>
    public void Move(bool down, bool isAhead)
    {
        if (IsLoose) Measure();
        if (Sunk == (down ? 1 : 0)) return;
        Show(Math.Clamp(Sunk + (down ? 1 : -1) * Clock.Step / (isAhead ? _secondsAhead : _seconds), 0, 1));
    }

    /// <summary>Puts it back at once.</summary>
    public void Stand()
    {
        if (Sunk > 0) Show(0);
    }

    void Show(float sunk)
    {
        Sunk = sunk;
        float share = Sinks ? 1 - Sunk : 1 - (1 - Left) * Sunk;
        foreach (var (sprite, alpha) in _sprites) sprite.Alpha = alpha * share;
        if (!Sinks)
        {
            Fade(share);
            return;
        }
        if (_cut != null) _cut.Active = Sunk > 0;
        float depth = Math.Max(0, Standing.Max.Y - KneeHeight);
        Position = _home - Vector3.UnitY * depth * Sunk * (2 - Sunk);
    }

    protected override void Start()
    {
        _home = Position;
        _shapes = Object.GetAllBelow<MeshRenderer>();
        Measure();
        var piece = Object.Parent;
        if (piece == null) return;
        Solid = piece.GetAll<Collider>();
        IsWall = piece.Layer == Engine.Current.Content.Program.Layers[HouseTags.WallLayer];
        IsLoose = piece.Get<Body>() != null;
        // What is painted on a piece fades with it. When it sinks, so does its shade on the floor beside it.
        var sprites = Sinks ? piece.Children.Where(part => part != Object).Select(part => part.Get<SpriteRenderer>()!).Where(shade => shade != null)
            : Object.GetAllBelow<SpriteRenderer>();
        foreach (var sprite in sprites) _sprites.Add((sprite, sprite.Alpha));
    }

    void Measure()
    {
        Standing = Bounds.None;
        foreach (var shape in _shapes) Standing = Standing.With(shape.Bounds);
    }

    void Fade(float share)
    {
        foreach (var shape in _shapes)
        {
            shape.StaysWhole = true;
            // With the materials that it shares it is drawn together with others again.
            if (share == 1) shape.SharedMaterials = shape.SharedMaterials;
            else
                foreach (var material in shape.Materials) material.Set("_Color", material.ColorOf("_Color").WithAlpha(share));
        }
    }

    protected override void Check(Report report)
    {
        if (Object.GetBelow<Collider>(inactive: true) != null)
            report.Fault("A collider would sink with it. Put that on an object beside it.");
    }
}
