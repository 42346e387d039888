namespace Ostrel.MurrelKovrel.Scavenge;

/// <summary>
/// Lets the looks of a wall or a tall piece sink into the floor, to knee height, while they stand between camera and player. What he can
/// run into are the colliders of the object above, which stay. While they lie ahead of him the looks stand at their full height, whatever
/// they hide, so that he never runs for an opening that is none. A piece that leans on a wall sinks with it,
/// unless it stands beyond him.
/// </summary>
public sealed class Cutaway : Component
{
    /// <summary>Metres between a piece and the wall that it leans on.</summary>
    const float Leaning = 0.1f;

    /// <summary>Metres above his feet at which the player runs into something.</summary>
    const float Waist = 0.85f;

    /// <summary>Metres above his feet. What hangs in the air can hide it alone.</summary>
    const float Head = 1.6f;

    /// <summary>How high the rest of a wall is, in metres, and how fast the wall sinks, in seconds.</summary>
    [Data] float _kneeHeight = 0.45f, _seconds = 0.15f;

    /// <summary>How long the view has to be clear before a wall rises again, in seconds.</summary>
    [Data] float _patience = 0.3f;

    /// <summary>In which it rises ahead of the player, without waiting.</summary>
    [Data] float _secondsAhead = 0.08f;

    /// <summary>
    /// How far beside and before the sight line it sinks, so that it is down by the time it would hide anything. A piece hides less than a
    /// wall, and is missed sooner.
    /// </summary>
    [Data] float _margin = 0.25f, _width = 1.1f, _widthOfPiece = 0.75f;

    /// <summary>What shows that it has been cut. Only there while it is not at its full height.</summary>
    [Data] SceneObject? _cut;

    /// <summary>That the piece leans on.</summary>
    readonly List<Cutaway> _walls = [];
    Bounds _standing = Bounds.None;
    Vector3 _home;
    float _aside;
    double _neededAt = double.NegativeInfinity;
    bool _isInTheWay;

    /// <summary>0 when it stands, 1 when it is down.</summary>
    public float Sunk { get; private set; }

    /// <summary>Whether it lies on that line at its present height.</summary>
    public bool Hides(Vector3 eye, Vector3 point) =>
        Crosses(eye, point, _standing.Min + Position - _home, _standing.Max + Position - _home);

    /// <summary>What the player can run into.</summary>
    List<Collider> Solid => field ??= Object.Parent is var piece && piece != null ? piece.GetAll<Collider>() : [];

    bool IsWall => Object.Parent is var piece && piece != null
        && piece.Layer == Engine.Current.Content.Program.Layers[HouseTags.WallLayer];

    protected override void Start()
    {
        (_home, _aside) = (Position, IsWall ? _width : _widthOfPiece);
        foreach (var shape in Object.GetAllBelow<MeshRenderer>()) _standing = _standing.With(shape.Bounds);
        if (!IsWall) _walls.AddRange(Find.All<Cutaway>().Where(other => other.IsWall && LeansOn(other)));
    }

    protected override void Late()
    {
        _isInTheWay = IsInTheWay();
        bool isNeeded = _isInTheWay || _walls.Exists(static wall => wall._isInTheWay) && StandsBeforePlayer();
        if (!isNeeded && Sunk == 0) return;
        bool isAhead = LiesAhead();
        _isInTheWay &= !isAhead;
        if (isNeeded) _neededAt = Clock.Time;
        float goal = !isAhead && Clock.Time - _neededAt <= _patience ? 1 : 0;
        if (Sunk == goal) return;
        Sunk = Math.Clamp(Sunk + (goal * 2 - 1) * Clock.Step / (isAhead ? _secondsAhead : _seconds), 0, 1);
        if (_cut != null) _cut.Active = Sunk > 0;
        float depth = Math.Max(0, _standing.Max.Y - _kneeHeight);
        Position = _home - Vector3.UnitY * depth * Sunk * (2 - Sunk);
    }

    protected override void Check(Report report)
    {
        if (Object.GetBelow<Collider>(inactive: true) != null)
            report.Fault("A collider would sink with it. Put that on an object beside it.");
    }

    bool IsInTheWay()
    {
        var camera = Camera.Main;
        if (camera == null || _standing.IsNone) return false;
        var player = GlobalTools.GetThirdPersonController();
        if (player == null) return false;
        var margin = new Vector3(_margin, 0, _margin);
        Vector3 eye = camera.Position, min = _standing.Min - margin, max = _standing.Max + margin;
        // The lines to the sides end short of the figure: a wall that it only runs along or towards stays up.
        Vector3 feet = player.Position + Vector3.UnitY * _kneeHeight, head = player.Position + Vector3.UnitY * Head,
            behind = Vector3.Lerp(feet, eye, 0.15f), aside = camera.Object.Right * _aside;
        return Crosses(eye, feet, min, max) || Crosses(eye, head, min, max)
            || Crosses(eye, behind + aside, min, max) || Crosses(eye, behind - aside, min, max);
    }

    /// <summary>Nearer to the camera than he is. Beyond him it hides nothing of the room in which he stands.</summary>
    bool StandsBeforePlayer()
    {
        var camera = Camera.Main;
        var player = GlobalTools.GetThirdPersonController();
        return camera != null && player != null
            && Vector3.Dot((_standing.Min + _standing.Max) / 2 - player.Position, camera.Object.Forward with { Y = 0 }) < 0;
    }

    /// <summary>He can run into it, and it begins within 60 degrees of where he looks.</summary>
    bool LiesAhead()
    {
        var player = GlobalTools.GetThirdPersonController();
        if (player == null) return false;
        var from = player.Position + Vector3.UnitY * Waist;
        foreach (var solid in Solid)
        {
            var way = (Physics.Nearest(solid, from) - from) with { Y = 0 };
            if (Vector3.Dot(way, player.Object.Forward) > way.Length() / 2) return true;
        }
        return false;
    }

    bool LeansOn(Cutaway wall)
    {
        foreach (var own in Solid)
            foreach (var solid in wall.Solid)
            {
                var at = Physics.Nearest(solid, own.Object.ToWorld(own.Center));
                if (Vector3.Distance(Physics.Nearest(own, at), at) < Leaning) return true;
            }
        return false;
    }

    static bool Crosses(Vector3 from, Vector3 to, Vector3 min, Vector3 max)
    {
        Vector3 one = (min - from) / (to - from), other = (max - from) / (to - from);
        Vector3 enters = Vector3.Min(one, other), leaves = Vector3.Max(one, other);
        return Math.Max(Math.Max(enters.X, enters.Y), Math.Max(enters.Z, 0)) <= Math.Min(Math.Min(leaves.X, leaves.Y),
            Math.Min(leaves.Z, 1));
    }
}
