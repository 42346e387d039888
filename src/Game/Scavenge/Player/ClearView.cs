namespace Ostrel.MurrelKovrel.Scavenge;

/// <summary>
/// Decides once a frame which walls and tall pieces are down, so that the player sees himself and the floor round him. A tree's crown also
/// leaves the hatch free. Whatever covers none of these stands. So does what he is about to run into, unless it covers him: he never runs
/// for an opening that is none.
/// </summary>
public sealed class ClearView : Component
{
    /// <summary>Of the figure, in metres: how far its sides are from its middle, and from which height on it is to be seen up to which.</summary>
    const float HalfWidth = 0.3f, Knee = 0.45f, Head = 1.6f;

    /// <summary>Metres by which what is down has to clear him before it rises, so that nothing goes up and down while he looks about.</summary>
    static readonly Vector3 Berth = new(0.7f, 0, 0.7f);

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
    const float Hanging = 0.3f;

    /// <summary>How far round him the floor is to be seen, in metres.</summary>
    [Data] float _floor = 1.2f;

    /// <summary>How near something beside or behind him is that he is about to run into, in metres.</summary>
    [Data] float _beside = 1;

    /// <summary>How long the view has to be clear before a wall rises again, in seconds.</summary>
    [Data] float _patience = 0.3f;

    /// <summary>The same for what hangs in the air, as a tree's crown: nobody runs into that, and it passes before him in every turn.</summary>
    [Data] float _crownPatience = 0.8f;

    /// <summary>What ends the floor that counts as being round him.</summary>
    [Data] Layers _walls;
    [Data] ThirdPersonController _legs;

    readonly List<Vector3> _figurePoints = [], _hatchPoints = [], _floorPoints = [];
    List<Piece>? _pieces;

    sealed class Piece(Cutaway looks)
    {
        public Cutaway Looks => looks;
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

    protected override void Late()
    {
        var camera = Camera.Main;
        if (camera == null) return;
        _pieces ??= Pieces();
        FindPoints(camera);
        foreach (var piece in _pieces)
            if (piece.Wall == null && piece.Looks != null) Decide(piece, camera.Position);
        foreach (var piece in _pieces)
        {
            if (piece.Looks == null || !piece.Looks.SwitchedOn) continue;
            var decided = piece.Wall ?? piece;
            piece.Looks.Move(decided.IsDown, decided.IsAhead);
        }
    }

    static List<Piece> Pieces()
    {
        var pieces = Find.All<Cutaway>().ConvertAll(static looks => new Piece(looks));
        foreach (var piece in pieces.Where(static piece => piece.Looks.Hangs))
            piece.Wall = pieces.Find(wall => wall.Looks.IsWall && HangsOn(piece.Looks, wall.Looks));
        return pieces;
    }

    static bool HangsOn(Cutaway piece, Cutaway wall)
    {
        var middle = piece.Standing.Center;
        return wall.Solid.Any(solid => Vector3.Distance(Physics.Nearest(solid, middle), middle) < Hanging);
    }

    void FindPoints(Camera camera)
    {
        _figurePoints.Clear();
        var side = camera.Object.Right * HalfWidth;
        foreach (float height in (ReadOnlySpan<float>)[Knee, Head])
            for (int i = -1; i <= 1; i++) _figurePoints.Add(Position + side * i + Vector3.UnitY * height);
        _hatchPoints.Clear();
        if (GlobalTools.GetShelter() is var hatch && hatch != null)
            for (int i = -1; i <= 1; i++) _hatchPoints.Add(hatch.Position + side * i);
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
        // He can also stand in what holds nobody, as a tree's crown.
        bool isAir = piece.Looks.Solid.Count == 0, coversHim = CoversHim(box, isAir);
        piece.IsAhead = !coversHim && IsAhead(piece.Looks, piece.IsDown ? NoLongerBehind : Behind);
        // Furniture hides too little of the floor to sink for it.
        bool coversFloor = piece.Looks.IsWall && CountOf(_floorPoints, eye, box) >= (piece.IsDown ? 1 : Covered);
        if (piece.IsAhead || !coversFloor) piece.FloorFreeAt = Clock.Time;
        if (coversHim || Clock.Time - piece.FloorFreeAt > Glance
            || piece.IsDown && !piece.IsAhead && (coversFloor || CoversHim(new(box.Min - Berth, box.Max + Berth), true)))
        {
            piece.NeededAt = Clock.Time;
        }
        piece.IsDown = !piece.IsAhead && Clock.Time - piece.NeededAt <= (isAir ? _crownPatience : _patience);

        bool CoversHim(Bounds room, bool canBeWithin) =>
            CountOf(_figurePoints, eye, room, canBeWithin) > 0 || isAir && CountOf(_hatchPoints, eye, room, canBeWithin) > 0;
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
