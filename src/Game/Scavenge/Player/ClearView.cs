namespace Ostrel.MurrelKovrel.Scavenge;

/// <summary>
/// Decides once a frame which walls are down and which tall pieces are out of the way, so that the player sees himself, and through walls the floor
/// round him. Whatever covers none of these stands. So does a wall that he is about to run into, unless it covers him: he never runs for an
/// opening that is none. Any other piece gets out of the way only while it really covers him, the hatch or a good part of the picture.
/// </summary>
public sealed class ClearView : Component
{
    /// <summary>Of the figure, in metres: how far its sides are from its middle, and from which height on it is to be seen up to which.</summary>
    const float HalfWidth = 0.3f, Knee = 0.45f, Head = 1.6f;

    /// <summary>
    /// Metres by which what is down has to clear him to rise soon, and the seconds after which it rises even if it does not. So nothing goes
    /// up and down while he looks about, and no hole stays in a wall that he has turned to.
    /// </summary>
    static readonly Vector3 Berth = new(0.7f, 0, 0.7f);
    const float Lingers = 1.5f;

    /// <summary>
    /// Points of the floor that are looked at, and how many of them have to be covered before something sinks. One is enough to keep it
    /// down.
    /// </summary>
    const int FloorPoints = 12, Covered = 3;

    /// <summary>Seconds for which nothing sinks that covers only floor: he may just be turning round, or running past it.</summary>
    const float Glance = 0.1f;

    /// <summary>
    /// The cosine of the angle from where he looks, beyond which something is behind him; and of that from which on it no longer is, once
    /// it is down. They lie far apart, so that the walls beside a door stay as they are while he looks about in it.
    /// </summary>
    const float Behind = -0.5f, NoLongerBehind = 0.5f;

    /// <summary>Metres between a wall and what hangs on it.</summary>
    const float AtWall = 0.3f;

    /// <summary>How far round him the floor is to be seen, in metres.</summary>
    [Data] float _floor = 1.2f;

    /// <summary>How near something beside or behind him is that he is about to run into, in metres.</summary>
    [Data] float _beside = 1;

    /// <summary>How long the view has to be clear before a wall rises again, in seconds.</summary>
    [Data] float _patience = 0.3f;

    /// <summary>The same for whatever else has got out of the way: it passes before him in every turn.</summary>
    [Data] float _coverPatience = 0.8f;

    /// <summary>What ends the floor that counts as being round him.</summary>
    [Data] Layers _walls;
    [Data] ThirdPersonController _legs;

    readonly List<Vector3> _figurePoints = [], _floorPoints = [];
    readonly CoveredView _covered = new();
    List<Piece>? _pieces;

    sealed class Piece(Cutaway looks)
    {
        public Cutaway Looks => looks;

        /// <summary>On which it hangs.</summary>
        public Piece? Wall;
        public double NeededAt = double.NegativeInfinity, FloorFreeAt;
        public bool IsDown, IsAhead;
    }

    /// <summary>Whether a box lies on that line.</summary>
    public static bool Crosses(Vector3 from, Vector3 to, Bounds box)
    {
        Vector3 one = (box.Min - from) / (to - from), other = (box.Max - from) / (to - from);
        Vector3 enters = Vector3.Min(one, other), leaves = Vector3.Max(one, other);
        return Math.Max(Math.Max(enters.X, enters.Y), Math.Max(enters.Z, 0)) <= Math.Min(Math.Min(leaves.X, leaves.Y),
            Math.Min(leaves.Z, 1));
    }

    /// <summary>Another camera is about to film: from now on everything stands.</summary>
    public void End()
    {
        SwitchedOn = false;
        foreach (var piece in Find.All<Cutaway>()) piece.Stand();
    }

    protected override void Late()
    {
        var camera = Camera.Main;
        if (camera == null) return;
        _pieces ??= Pieces();
        FindPoints(camera);
        _covered.Look(camera, Position, isHidden: point => _pieces.Exists(
            piece => piece.Looks != null && piece.Looks.IsWall && piece.Looks.Hides(camera.Position, point)));
        foreach (var piece in _pieces)
        {
            if (piece.Looks == null || piece.Wall != null) continue;
            if (piece.Looks.Sinks) Decide(piece, camera.Position);
            else DecideCovering(piece);
        }
        foreach (var piece in _pieces)
        {
            if (piece.Looks == null || !piece.Looks.SwitchedOn) continue;
            var decided = piece.Wall ?? piece;
            piece.Looks.Move(decided.IsDown, decided.IsAhead);
        }
    }

    static List<Piece> Pieces()
    {
        // Walls come first, since other pieces ask for theirs.
        List<Piece> pieces = [.. Find.All<Cutaway>().Select(static looks => new Piece(looks)).OrderByDescending(static piece => piece.Looks.IsWall)];
        var walls = pieces.FindAll(static piece => piece.Looks.IsWall);
        foreach (var piece in pieces)
            if (piece.Looks.Hangs) piece.Wall = WallOf(piece.Looks, walls);
        return pieces;
    }

    static Piece? WallOf(Cutaway piece, List<Piece> walls)
    {
        Piece? nearest = null;
        var (box, middle) = (piece.Standing, piece.Standing.Center);
        float least = float.PositiveInfinity;
        foreach (var wall in walls)
            foreach (var solid in wall.Looks.Solid)
            {
                var place = Physics.Nearest(solid, middle);
                if (Vector3.Distance(place, middle) >= least || Vector3.Distance(place, Vector3.Clamp(place, box.Min, box.Max)) > AtWall) continue;
                (nearest, least) = (wall, Vector3.Distance(place, middle));
            }
        return nearest;
    }

    void FindPoints(Camera camera)
    {
        _figurePoints.Clear();
        var side = camera.Object.Right * HalfWidth;
        foreach (float height in (ReadOnlySpan<float>)[Knee, Head])
            for (int i = -1; i <= 1; i++) _figurePoints.Add(Position + side * i + Vector3.UnitY * height);
        _floorPoints.Clear();
        var waist = Position + Vector3.UnitY;
        for (int i = 0; i < FloorPoints; i++)
        {
            var (sin, cos) = MathF.SinCos(MathF.Tau * i / FloorPoints);
            var way = new Vector3(sin, 0, cos) * _floor;
            if (!Physics.Line(waist, waist + way, _walls)) _floorPoints.Add(Position + way);
        }
    }

    void Decide(Piece piece, Vector3 eye)
    {
        var box = piece.Looks.Standing;
        bool coversHim = CountOf(_figurePoints, eye, box) > 0, isNeeded = coversHim;
        piece.IsAhead = !coversHim && IsAhead(piece.Looks, piece.IsDown ? NoLongerBehind : Behind);
        if (piece.Looks.IsWall)
        {
            bool coversFloor = !piece.IsAhead && CountOf(_floorPoints, eye, box) >= (piece.IsDown ? 1 : Covered);
            if (!coversFloor) piece.FloorFreeAt = Clock.Time;
            isNeeded |= coversFloor && piece.IsDown || Clock.Time - piece.FloorFreeAt > Glance;
        }
        if (isNeeded) piece.NeededAt = Clock.Time;
        bool isClose = piece.IsDown && !piece.IsAhead
            && CountOf(_figurePoints, eye, new(box.Min - Berth, box.Max + Berth), canBeWithin: piece.Looks.IsWall) > 0;
        piece.IsDown = !(piece.Looks.IsWall && piece.IsAhead) && Clock.Time - piece.NeededAt <= (isClose ? Lingers : _patience);
    }

    void DecideCovering(Piece piece)
    {
        if (_covered.IsCoveredBy(piece.Looks, piece.IsDown)) piece.NeededAt = Clock.Time;
        piece.IsDown = Clock.Time - piece.NeededAt <= _coverPatience;
    }

    /// <summary>How many of the points it covers. Those below or within it are none that can be seen, unless somebody can be there.</summary>
    static int CountOf(List<Vector3> points, Vector3 eye, Bounds box, bool canBeWithin = false)
    {
        int count = 0;
        foreach (var point in points)
            if ((canBeWithin || point with { Y = 0 } != Vector3.Clamp(point, box.Min, box.Max) with { Y = 0 }) && Crosses(eye, point, box)) count++;
        return count;
    }

    /// <summary>It begins before or beside him, or close by within 60 degrees of where he runs backward or sideways.</summary>
    bool IsAhead(Cutaway piece, float behind)
    {
        var from = Position + Vector3.UnitY;
        foreach (var solid in piece.Solid)
        {
            var way = (Physics.Nearest(solid, from) - from) with { Y = 0 };
            float far = way.Length();
            if (Vector3.Dot(way, Object.Forward) > far * behind || far < _beside && Vector3.Dot(way, _legs.Way) > far / 2) return true;
        }
        return false;
    }
}
