namespace Ostrel.MurrelKovrel.Scavenge;

/// <summary>
/// The arrow that leads to the hatch, or to what the drill hangs it over. It has one size on the picture, and keeps to the part that no
/// <see cref="TakesRoom"/> covers: over its goal while that lies there, else at the edge, pointing the way. It never lies over the
/// player, and is gone while he is near the goal.
/// </summary>
public sealed class GuideArrow : Component
{
    /// <summary>Metres from the camera: nothing comes between.</summary>
    const float Distance = 1.5f;

    const float Lines = 1080, Margin = 14, Stride = 8, HalfLife = 0.035f;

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
    float _turn, _share;
    bool _isPlaced;

    public SceneObject? Over { get; set; }

    protected override void Enable()
    {
        (_share, _isPlaced) = (0, false);
        Show(0);
        Camera.Culling += Place;
    }

    protected override void Disable() => Camera.Culling -= Place;

    /// <summary>The camera has its place in this frame by now, so the arrow does not lag behind the picture.</summary>
    void Place(Camera camera)
    {
        var player = GlobalTools.GetThirdPersonController();
        if (camera != Camera.Main || Over == null || player == null) return;
        bool isFar = ((Over.Position - player.Position) with { Y = 0 }).Length() > _goneWithin;
        _share = Math.Clamp(_share + (isFar ? 1 : -1) * Clock.Step / _seconds, 0, 1);
        float unit = camera.PictureSize.Y / Lines, room = (_size / 2 + Margin) * unit;
        if (_share == 0)
        {
            _isPlaced = false;
            Show(0);
            return;
        }
        NoteTaken(camera, player.Position, room);
        if (Goal(camera, player.Position, unit) is not var (place, turn))
        {
            _isPlaced = false;
            Show(0);
            return;
        }
        float way = _isPlaced ? 1 - MathF.Pow(0.5f, Clock.Step / HalfLife) : 1;
        _isPlaced = true;
        _turn += MathF.IEEERemainder(turn - _turn, MathF.Tau) * way;
        _place = Vector2.Lerp(_place, place, way);
        if (!IsFree(_place)) _place = place;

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
    (Vector2 Place, float Turn)? Goal(Camera camera, Vector3 player, float unit)
    {
        var tip = camera.ToPicture(Over!.Position + Vector3.UnitY * _height);
        var above = tip.AsVector2() + Vector2.UnitY * _size / 2 * unit;
        if (tip.Z > Distance && IsFree(above)) return (above, 0);

        var way = Way(camera, player);
        float turn = MathF.Atan2(way.Y, way.X) + MathF.PI / 2;
        const int most = 18;
        for (int i = 0; i <= most; i++)
            foreach (int side in (ReadOnlySpan<int>)[1, -1])
            {
                var (sin, cos) = MathF.SinCos(side * i * MathF.PI / most);
                if (Edge(new(way.X * cos - way.Y * sin, way.X * sin + way.Y * cos), unit) is { } edge) return (edge, turn);
            }
        return null;
    }

    /// <summary>
    /// From the player toward the goal, on the picture. A goal behind the camera has no place there, but the beginning of the way has.
    /// </summary>
    Vector2 Way(Camera camera, Vector3 player)
    {
        var way = (Over!.Position - player) with { Y = 0 };
        var from = camera.ToPicture(player);
        float deeper = Vector3.Dot(way, camera.Object.Forward);
        if (from.Z <= SeenBox.Nearest) return Vector2.Normalize(new(Vector3.Dot(way, camera.Object.Right), deeper));
        if (from.Z + deeper < SeenBox.Nearest) way *= (SeenBox.Nearest - from.Z) / deeper;
        var on = (camera.ToPicture(player + way) - from).AsVector2();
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
