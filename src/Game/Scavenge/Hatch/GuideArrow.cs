namespace Ostrel.MurrelKovrel.Scavenge;

/// <summary>
/// The arrow that leads to the hatch, or to what the drill hangs it over. It has one size on the picture, and keeps to the part that no
/// <see cref="TakesRoom"/> covers: over its goal, beside or below it where there is no room above, and else at the edge. It always points
/// at the goal, and swings round to another side when this one is taken, or when the place above has been free for a while. It never
/// lies over the player, and is gone while he is near the goal or a slip tells him which way to turn.
/// </summary>
public sealed class GuideArrow : Component
{
    /// <summary>Metres from the camera: nothing comes between.</summary>
    const float Distance = 1.5f;

    const float Lines = 1080, Margin = 14, Stride = 8, HalfLife = 0.035f;

    /// <summary>Radians a second at which it swings round at most, and seconds for which the place above the goal has to be free.</summary>
    const float Swing = 1.8f * MathF.PI, Patience = 0.6f;

    /// <summary>Metres round the player that are kept free: to each side, to front and back, and up.</summary>
    const float PlayerWidth = 0.45f, PlayerDepth = 0.25f, PlayerHeight = 1.8f;

    /// <summary>Degrees by which it leans toward the viewer, so that it looks round.</summary>
    const float Lean = 14;

    /// <summary>Its shape has the tip at the origin and points down.</summary>
    [Data] SceneObject _look;
    [Data] float _shapeLength = 0.92f;

    /// <summary>How large the arrow is, in pixels of a picture 1080 lines high.</summary>
    [Data] float _size = 80;

    /// <summary>How high the tip of the arrow hangs over its goal, in metres.</summary>
    [Data] float _height = 1.8f;

    /// <summary>How near the goal the arrow goes, in metres.</summary>
    [Data] float _goneWithin = 4;
    [Data] float _seconds = 0.12f;

    readonly List<Rect> _taken = [];
    Vector2 _place;

    /// <summary>Radians from pointing down, against the clock.</summary>
    float _turn;
    float _share;

    /// <summary>To which side of the way it gave way last: 1 or -1.</summary>
    int _aside = 1;
    double _aboveTakenAt;
    bool _isPlaced;
    GameFlow? _run;

    public SceneObject? Over { get; set; }

    /// <summary>The player can see it.</summary>
    public bool IsSeen => _look.ActiveInScene;

    protected override void Enable()
    {
        (_share, _isPlaced) = (0, false);
        Show(0);
        Camera.Culling += Place;
    }

    protected override void Start() => _run = GlobalTools.GetController<GameFlow>();

    protected override void Disable() => Camera.Culling -= Place;

    static float Glide => 1 - MathF.Pow(0.5f, Clock.Step / HalfLife);

    /// <summary>The camera has its place in this frame by now, so the arrow does not lag behind the picture.</summary>
    void Place(Camera camera)
    {
        var player = GlobalTools.GetThirdPersonController();
        if (camera != Camera.Main || Over == null || player == null) return;
        bool isFar = ((Over.Position - player.Position) with { Y = 0 }).Length() > _goneWithin;
        bool isWanted = isFar && !(_run != null && _run.SaysWhereToTurn);
        _share = Math.Clamp(_share + (isWanted ? 1 : -1) * Clock.Step / _seconds, 0, 1);
        float unit = camera.PictureSize.Y / Lines, room = (_size / 2 + Margin) * unit;
        if (_share == 0)
        {
            _isPlaced = false;
            Show(0);
            return;
        }
        NoteTaken(camera, player.Position, room);
        if (Goal(camera, player.Position, unit) is not { } place)
        {
            _isPlaced = false;
            Show(0);
            return;
        }
        _place = _isPlaced ? Vector2.Lerp(_place, place, Glide) : place;
        if (!IsFree(_place)) _place = place;
        _isPlaced = true;

        float pixel = 2 * Distance * MathF.Tan(camera.FieldOfView * MathF.PI / 360) / camera.PictureSize.Y;
        Object.Position = camera.ToWorld(_place, Distance);
        var sight = Vector3.Normalize(Object.Position - camera.Position);
        Object.Rotation = Toward(sight, camera.Object.Up)
            * Quaternion.CreateFromYawPitchRoll(0, 0, _turn) * Quaternion.CreateFromYawPitchRoll(0, -Lean * MathF.PI / 180, 0);
        // Toward its edges the picture draws things out.
        Show(_size * unit * pixel / _shapeLength * _share * Vector3.Dot(sight, camera.Object.Forward));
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

    /// <summary>Null while nothing of the picture is free, as when the player stands close before the camera.</summary>
    Vector2? Goal(Camera camera, Vector3 player, float unit)
    {
        var goal = camera.ToPicture(Over!.Position + Vector3.UnitY * _height);
        var (tip, half) = (goal.AsVector2(), _size / 2 * unit);
        if (goal.Z > Distance && SideOf(tip, half) is { } side)
        {
            TurnTo(side);
            return Beside(tip, half, _turn) ?? Beside(tip, half, side);
        }
        _aboveTakenAt = Clock.Time;
        var way = Way(camera, player);
        TurnTo(MathF.Atan2(way.Y, way.X) + MathF.PI / 2);
        const int most = 18;
        for (int i = 0; i <= most; i++)
            foreach (int aside in (ReadOnlySpan<int>)[_aside, -_aside])
                if (Edge(Pointing(_turn + aside * i * MathF.PI / most), unit) is { } edge)
                {
                    if (i > 0) _aside = aside;
                    return edge;
                }
        return null;
    }

    /// <summary>The direction in which it points at a goal on the picture: as now, unless that side is taken or it could hang above.</summary>
    float? SideOf(Vector2 tip, float half)
    {
        if (Beside(tip, half, 0) == null) _aboveTakenAt = Clock.Time;
        else if (!_isPlaced || Clock.Time - _aboveTakenAt > Patience) return 0;
        const int most = 9;
        for (int i = 0; i <= most; i++)
            foreach (int aside in (ReadOnlySpan<int>)[1, -1])
                if (_turn + aside * i * MathF.PI / most is var turn && Beside(tip, half, turn) != null) return turn;
        return null;
    }

    /// <summary>Where its middle lies when it touches the goal and points at it like that; null where that is taken.</summary>
    Vector2? Beside(Vector2 tip, float half, float turn) =>
        tip - Pointing(turn) * half is var place && IsFree(place) ? place : null;

    static Vector2 Pointing(float turn) => new(MathF.Sin(turn), -MathF.Cos(turn));

    void TurnTo(float turn)
    {
        float most = Swing * Clock.Step, left = MathF.IEEERemainder(turn - _turn, MathF.Tau);
        _turn += _isPlaced ? Math.Clamp(left * Glide, -most, most) : left;
    }

    /// <summary>From the player toward the goal, on the picture.</summary>
    Vector2 Way(Camera camera, Vector3 player)
    {
        player += Vector3.UnitY * PlayerHeight / 2;
        var on = SeenBox.Way(camera, player, Over!.Position + Vector3.UnitY * _height);
        return on.Length() > 0.01f ? Vector2.Normalize(on) : Vector2.UnitY;
    }

    /// <summary>The last free place before the first thing that is in the way.</summary>
    Vector2? Edge(Vector2 way, float unit)
    {
        Vector2? last = null;
        var from = _taken[0].Contains(_taken[1].Center) ? _taken[1].Center : _taken[0].Center;
        for (var at = from; _taken[0].Contains(at); at += way * Stride * unit)
        {
            if (IsFree(at)) last = at;
            else if (last != null) break;
        }
        return last;
    }
}
