namespace Ostrel.MurrelKovrel.Scavenge;

/// <summary>
/// The looks of a wall or a tall piece, which sink into the floor to knee height. <see cref="ClearView"/> decides when. What the player
/// can run into are the colliders of the object above, which stay, or are pushed about if that has a <see cref="Body"/>. The piece's shade
/// on the floor beside them fades as it sinks.
/// </summary>
public sealed class Cutaway : Component
{
    /// <summary>How high the rest of a wall is, in metres.</summary>
    [Data] float _kneeHeight = 0.45f;

    /// <summary>How fast the wall sinks and rises, and how fast it rises before a player who is about to run into it, in seconds.</summary>
    [Data] float _seconds = 0.15f, _secondsAhead = 0.08f;

    /// <summary>What shows that it has been cut. Only there while it is not at its full height.</summary>
    [Data] SceneObject? _cut;

    /// <summary>Whether it hangs on the wall behind it, and sinks with that.</summary>
    [Data] bool _hangs;

    readonly List<(SpriteRenderer Sprite, float Alpha)> _shades = [];
    List<MeshRenderer> _shapes = [];
    Vector3 _home;
    float _depth;
    bool _isLoose;

    /// <summary>0 when it stands, 1 when it is down.</summary>
    public float Sunk { get; private set; }

    public bool Hangs => _hangs;

    /// <summary>The room that it takes at its full height.</summary>
    public Bounds Standing { get; private set; } = Bounds.None;

    /// <summary>What the player can run into.</summary>
    public IReadOnlyList<Collider> Solid { get; private set; } = [];

    public bool IsWall { get; private set; }

    /// <summary>Whether it lies on that line at its present height.</summary>
    public bool Hides(Vector3 eye, Vector3 point) =>
        ClearView.Crosses(eye, point, new(Standing.Min - Vector3.UnitY * _depth, Standing.Max - Vector3.UnitY * _depth));

    /// <summary>Moves it on by one frame.</summary>
    /// <param name="isAhead">It rises before a player who is about to run into it.</param>
    public void Move(bool down, bool isAhead)
    {
        float sunk = Math.Clamp(Sunk + (down ? 1 : -1) * Clock.Step / (isAhead ? _secondsAhead : _seconds), 0, 1);
        // A loose piece can be pushed while it is down, and needs less depth when it falls.
        bool moves = sunk != Sunk || _isLoose && sunk > 0;
        if (moves) Object.LocalPosition = _home;
        if (_isLoose) Measure();
        if (!moves) return;
        Sunk = sunk;
        if (_cut != null) _cut.Active = Sunk > 0;
        foreach (var (sprite, alpha) in _shades) sprite.Alpha = alpha * (1 - Sunk);
        _depth = Math.Max(0, Standing.Max.Y - _kneeHeight) * Sunk * (2 - Sunk);
        if (_depth > 0) Position -= Vector3.UnitY * _depth;
    }

    protected override void Start()
    {
        _home = Object.LocalPosition;
        _shapes = Object.GetAllBelow<MeshRenderer>();
        Measure();
        var piece = Object.Parent;
        if (piece == null) return;
        Solid = piece.GetAll<Collider>();
        IsWall = piece.Layer == Engine.Current.Content.Program.Layers[HouseTags.WallLayer];
        _isLoose = piece.Get<Body>() != null;
        // That of a loose piece follows the piece's shape by itself.
        if (_isLoose) return;
        foreach (var part in piece.Children)
            if (part != Object && part.Get<SpriteRenderer>() is var shade && shade != null) _shades.Add((shade, shade.Alpha));
    }

    void Measure()
    {
        Standing = Bounds.None;
        foreach (var shape in _shapes) Standing = Standing.With(shape.Bounds);
    }

    protected override void Check(Report report)
    {
        if (Object.GetBelow<Collider>(inactive: true) != null)
            report.Fault("A collider would sink with it. Put that on an object beside it.");
    }
}
