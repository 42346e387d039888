namespace Ostrel.MurrelKovrel.Scavenge;

/// <summary>
/// The arrow that leads to the hatch, or to what the drill hangs it over. It has one size on the picture, and keeps to the part that no
/// <see cref="TakesRoom"/> covers: close to its goal, from above if there is room, and else at the edge. Its line leads to the goal as soon
/// as that is in the picture. It swings round to another side when this one is taken, or when the place above has been free for a while. It
/// never lies over the player, and is gone while he is near the goal or a slip tells him which way to turn.
/// </summary>
public sealed class GuideArrow : Component
{
    /// <summary>Metres from the camera: nothing comes between.</summary>
    const float Distance = 1.5f;

    const float Lines = 1080, Margin = 14, Stride = 8, HalfLife = 0.035f;

    /// <summary>Radians a second at which it swings round at most, and seconds for which the place above the goal has to be free.</summary>
    const float Swing = 1.8f * MathF.PI, Patience = 0.6f;

    /// <summary>
    /// Radians by which it turns at most within so many seconds while the player turns by less than the last. Beyond that it goes, and comes
    /// again on the other side.
    /// </summary>
    const float Round = MathF.PI / 2, Within = 0.26f, Himself = MathF.PI / 12;

    /// <summary>Metres round the player that are kept free: to each side, to front and back, and up.</summary>
    const float PlayerWidth = 0.45f, PlayerDepth = 0.25f, PlayerHeight = 1.8f;

    /// <summary>Metres that the hatch or a thing reaches to each side, and up.</summary>
    const float HatchWidth = 0.8f, ThingWidth = 0.3f, GoalHeight = 0.3f;

    /// <summary>Degrees by which it leans toward the viewer, so that it looks round.</summary>
    const float Lean = 14;

    /// <summary>Its shape has the tip at the origin and points down.</summary>
    [Data] SceneObject _look;
    [Data] float _shapeLength = 0.92f;

    /// <summary>How large the arrow is, in pixels of a picture 1080 lines high.</summary>
    [Data] float _size = 80;

    /// <summary>How far the tip of the arrow keeps from its goal, in pixels of such a picture.</summary>
    [Data] float _gap = 10;

    /// <summary>How near the goal the arrow goes, in metres.</summary>
    [Data] float _goneWithin = 4;
    [Data] float _seconds = 0.12f;

    readonly List<Rect> _taken = [];

    /// <summary>Of its middle.</summary>
    Vector2 _place;

    /// <summary>Radians from pointing down, against the clock, and how far the goal is from its middle.</summary>
    float _turn, _far;

    /// <summary>The same from the player to where it is at the edge.</summary>
    float _way;
    float _share;

    /// <summary>To which side of the way it gave way last: 1 or -1.</summary>
    int _aside = 1;
    double _aboveTakenAt;
    bool _isPlaced, _isAtEdge;

    /// <summary>Which way it has pointed lately, and which way the player has looked then.</summary>
    readonly Queue<(double Time, float Turn, float Heading)> _lately = [];
    GameFlow? _run;

    public SceneObject? Over { get; set; }

    /// <summary>The player can see it.</summary>
    public bool IsSeen => _look.ActiveInScene;

    /// <summary>The player is at its goal, where there is no arrow.</summary>
    public bool IsAtGoal =>
        Over != null && GlobalTools.GetThirdPersonController() is var player && player != null && !IsFar(player.Position);

    protected override void Enable()
    {
        (_share, _isPlaced) = (0, false);
        Show(0);
        Camera.Culling += Place;
    }

    protected override void Start() => _run = GlobalTools.GetController<GameFlow>();

    protected override void Disable() => Camera.Culling -= Place;

    bool IsFar(Vector3 player) => ((Over!.Position - player) with { Y = 0 }).Length() > _goneWithin;

    static float Glide => 1 - MathF.Pow(0.5f, Clock.Step / HalfLife);

    /// <summary>The camera has its place in this frame by now, so the arrow does not lag behind the picture.</summary>
    void Place(Camera camera)
    {
        var player = GlobalTools.GetThirdPersonController();
        if (camera != Camera.Main || Over == null || player == null) return;
        bool isWanted = IsFar(player.Position) && !(_run != null && _run.SaysWhereToTurn);
        _share = Math.Clamp(_share + (isWanted ? 1 : -1) * Clock.Step / _seconds, 0, 1);
        float unit = camera.PictureSize.Y / Lines, room = (_size / 2 + Margin) * unit;
        if (_share > 0) NoteTaken(camera, player.Position, room);
        if (_share == 0 || !IsHung(camera, player.Position, unit) || HasTurnedRound(player.Object.Forward))
        {
            (_share, _isPlaced) = (0, false);
            _lately.Clear();
            Show(0);
            return;
        }
        _isPlaced = true;

        float pixel = 2 * Distance * MathF.Tan(camera.FieldOfView * MathF.PI / 360) / camera.PictureSize.Y;
        Object.Position = camera.ToWorld(_place, Distance);
        var sight = Vector3.Normalize(Object.Position - camera.Position);
        var facing = Toward(sight, camera.Object.Up);
        // Toward its edges the picture draws things out, and so turns them.
        var along = Vector3.Transform(camera.ToWorld(_place + Pointing(_turn), Distance) - Object.Position, Quaternion.Conjugate(facing));
        Object.Rotation = facing * Quaternion.CreateFromYawPitchRoll(0, 0, Turn(along.AsVector2()))
            * Quaternion.CreateFromYawPitchRoll(0, -Lean * MathF.PI / 180, 0);
        Show(_size * unit * pixel / _shapeLength * _share * Vector3.Dot(sight, camera.Object.Forward));
    }

    bool HasTurnedRound(Vector3 looks)
    {
        float heading = MathF.Atan2(looks.X, looks.Z);
        while (_lately.TryPeek(out var oldest) && Clock.Time - oldest.Time > Within) _lately.Dequeue();
        foreach (var then in _lately)
            if (Between(then.Turn, _turn) > Round && Between(then.Heading, heading) < Himself) return true;
        _lately.Enqueue((Clock.Time, _turn, heading));
        return false;

        static float Between(float one, float other) => Math.Abs(MathF.IEEERemainder(one - other, MathF.Tau));
    }

    /// <summary>Looks the same wherever it is on the picture.</summary>
    static Quaternion Toward(Vector3 forward, Vector3 up)
    {
        var right = Vector3.Normalize(Vector3.Cross(up, forward));
        up = Vector3.Cross(forward, right);
        return Quaternion.CreateFromRotationMatrix(new(right.X, right.Y, right.Z, 0, up.X, up.Y, up.Z, 0,
            forward.X, forward.Y, forward.Z, 0, 0, 0, 0, 1));
    }

    void Show(float scale)
    {
        _look.Active = scale > 0;
        _look.LocalScale = new(scale);
        _look.LocalPosition = new(0, -_shapeLength / 2 * scale, 0);
    }

    /// <summary>Where the arrow's middle may not lie. First comes the picture, in which it has to stay, then the player.</summary>
    void NoteTaken(Camera camera, Vector3 player, float room)
    {
        _taken.Clear();
        _taken.Add(Wider(new(0, 0, camera.PictureSize.X, camera.PictureSize.Y), -room));
        _taken.Add(SeenBox.Of(camera, player, PlayerWidth, PlayerHeight, PlayerDepth) is { } figure ? Wider(figure, room) : default);
        foreach (var box in TakesRoom.All) _taken.Add(Wider(box.Pixels, room));
    }

    static Rect Wider(Rect rect, float by) => new(rect.X - by, rect.Y - by, rect.Width + by * 2, rect.Height + by * 2);

    bool IsFree(Vector2 place)
    {
        if (!_taken[0].Contains(place)) return false;
        for (int i = 1; i < _taken.Count; i++)
            if (_taken[i].Contains(place)) return false;
        return true;
    }

    /// <summary>Finds its place and where it points. False while nothing of the picture is free, as when the player stands close before the camera.</summary>
    bool IsHung(Camera camera, Vector3 player, float unit)
    {
        var goal = GoalOn(camera, player);
        float width = Over!.Get<Shelter>() != null ? HatchWidth : ThingWidth, reach = (_size / 2 + _gap) * unit;
        // A part of it is seen before its middle.
        bool isSeen = Wider(new(0, 0, camera.PictureSize.X, camera.PictureSize.Y), _size * unit).Contains(goal);
        if (isSeen && SeenBox.Of(camera, Over.Position, width, GoalHeight, width) is { } box)
        {
            if (_isPlaced && _isAtEdge) (_turn, _far) = (Turn(goal - _place), Vector2.Distance(_place, goal));
            if (SideOf(goal, box, reach) is { } side)
            {
                HangBeside(goal, box, reach, side);
                return true;
            }
        }
        _aboveTakenAt = Clock.Time;
        if (!IsAtEdge(goal, unit)) return false;
        _turn = isSeen ? Turn(goal - _place) : _way;
        return true;
    }

    /// <summary>Of the picture. A goal behind the camera has none there, but the way to it leads somewhere.</summary>
    Vector2 GoalOn(Camera camera, Vector3 player)
    {
        player += Vector3.UnitY * PlayerHeight / 2;
        var way = SeenBox.Way(camera, player, Over!.Position + Vector3.UnitY * GoalHeight / 2);
        return camera.ToPicture(player) is { Z: > SeenBox.Nearest } from ? from.AsVector2() + way
            : _taken[0].Center + Vector2.Normalize(way) * camera.PictureSize.X;
    }

    /// <summary>The direction in which it points at a goal on the picture: as now, unless that side is taken or it could hang above.</summary>
    float? SideOf(Vector2 goal, Rect box, float reach)
    {
        if (!IsFree(Beside(goal, box, reach, 0))) _aboveTakenAt = Clock.Time;
        else if (!_isPlaced || Clock.Time - _aboveTakenAt > Patience) return 0;
        const int most = 18;
        for (int i = 0; i <= most; i++)
            foreach (int aside in (ReadOnlySpan<int>)[1, -1])
                if (_turn + aside * i * MathF.PI / most is var turn && IsFree(Beside(goal, box, reach, turn))) return turn;
        return null;
    }

    /// <summary>Where its middle lies when it points at the goal like that, and keeps so far from the box round it.</summary>
    static Vector2 Beside(Vector2 goal, Rect box, float reach, float turn)
    {
        var way = -Pointing(turn);
        float x = way.X == 0 ? float.PositiveInfinity : ((way.X > 0 ? box.Right : box.X) - goal.X) / way.X;
        float y = way.Y == 0 ? float.PositiveInfinity : ((way.Y > 0 ? box.Top : box.Y) - goal.Y) / way.Y;
        return goal + way * (Math.Min(x, y) + reach);
    }

    /// <summary>It goes with the goal, and round it.</summary>
    void HangBeside(Vector2 goal, Rect box, float reach, float side)
    {
        float before = _turn;
        _turn = Swung(_turn, side);
        if (!IsFree(Beside(goal, box, reach, _turn))) _turn = IsFree(Beside(goal, box, reach, before)) ? before : side;
        _place = Beside(goal, box, reach, _turn);
        float far = Vector2.Distance(_place, goal);
        if (_isPlaced && goal - Pointing(_turn) * float.Lerp(_far, far, Glide) is var near && IsFree(near)) _place = near;
        (_far, _isAtEdge) = (Vector2.Distance(_place, goal), false);
    }

    /// <summary>Between the player and the goal, or as near to that as there is room.</summary>
    bool IsAtEdge(Vector2 goal, float unit)
    {
        var from = _taken[0].Contains(_taken[1].Center) ? _taken[1].Center : _taken[0].Center;
        _way = Swung(_isAtEdge ? _way : _turn, Turn(goal - from));
        const int most = 18;
        for (int i = 0; i <= most; i++)
            foreach (int aside in (ReadOnlySpan<int>)[_aside, -_aside])
                if (Edge(from, Pointing(_way + aside * i * MathF.PI / most), unit) is { } edge)
                {
                    if (i > 0) _aside = aside;
                    _place = _isPlaced && Vector2.Lerp(_place, edge, Glide) is var near && IsFree(near) ? near : edge;
                    _isAtEdge = true;
                    return true;
                }
        return false;
    }

    /// <summary>The last free place before the first thing that is in the way.</summary>
    Vector2? Edge(Vector2 from, Vector2 way, float unit)
    {
        Vector2? last = null;
        for (var at = from; _taken[0].Contains(at); at += way * Stride * unit)
        {
            if (IsFree(at)) last = at;
            else if (last != null) break;
        }
        return last;
    }

    static Vector2 Pointing(float turn) => new(MathF.Sin(turn), -MathF.Cos(turn));

    static float Turn(Vector2 way) => MathF.Atan2(way.X, -way.Y);

    float Swung(float turn, float to)
    {
        float most = Swing * Clock.Step, left = MathF.IEEERemainder(to - turn, MathF.Tau);
        return turn + (_isPlaced ? Math.Clamp(left * Glide, -most, most) : left);
    }
}
