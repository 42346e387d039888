namespace Murrel;

/// <summary>
/// Moves, turns, scales and shakes objects by code, in the Motion phase. Move, turn, scale, shake and value run side by side on one
/// object; a new one replaces a running one of its kind. A tween waits while its object is inactive and ends silently with it.
/// The last value is exact; then comes the call for the end. Eases go by name, see <see cref="Ease"/>.
/// </summary>
public static class Tween
{
    /// <summary>To a place in the world.</summary>
    public static void Move(SceneObject o, Vector3 to, float seconds, string ease = "linear", Loop loop = Loop.None, bool realTime = false,
        Action? end = null)
    {
        var from = o.Position;
        Begin(o, TweenKind.Move, t => o.Position = Mix(from, to, t), seconds, ease, loop, realTime, end);
    }

    /// <summary>By an amount along the object's own axes.</summary>
    public static void MoveBy(SceneObject o, Vector3 amount, float seconds, string ease = "linear", Loop loop = Loop.None,
        bool realTime = false, Action? end = null) =>
        Move(o, o.Position + o.DirectionToWorld(amount), seconds, ease, loop, realTime, end);

    /// <summary>Through the points of the <see cref="Route"/> of that name, at even speed, from its first one on.</summary>
    public static void Along(SceneObject o, string route, float seconds, string ease = "linear", Loop loop = Loop.None,
        bool realTime = false, Action? end = null)
    {
        var way = Route.Named(route);
        if (way == null)
        {
            WrongNames.Tell($"There is no route \"{route}\" in the scene.", o);
            return;
        }
        Begin(o, TweenKind.Move, t => o.Position = way.At(t), seconds, ease, loop, realTime, end);
    }

    /// <summary>To a size, as its parent sees it.</summary>
    public static void Scale(SceneObject o, Vector3 to, float seconds, string ease = "linear", Loop loop = Loop.None, bool realTime = false,
        Action? end = null)
    {
        var from = o.LocalScale;
        Begin(o, TweenKind.Scale, t => o.LocalScale = Mix(from, to, t), seconds, ease, loop, realTime, end);
    }

    /// <summary>By a factor for each axis.</summary>
    public static void ScaleBy(SceneObject o, Vector3 factors, float seconds, string ease = "linear", Loop loop = Loop.None,
        bool realTime = false, Action? end = null) =>
        Scale(o, o.LocalScale * factors, seconds, ease, loop, realTime, end);

    public static void ScaleBy(SceneObject o, float factor, float seconds, string ease = "linear", Loop loop = Loop.None,
        bool realTime = false, Action? end = null) =>
        ScaleBy(o, new Vector3(factor), seconds, ease, loop, realTime, end);

    /// <summary>By full turns about the object's own axes: 0.25 is a quarter.</summary>
    public static void TurnBy(SceneObject o, Vector3 turns, float seconds, string ease = "linear", Loop loop = Loop.None,
        bool realTime = false, Action? end = null)
    {
        var from = o.LocalRotation;
        Begin(o, TweenKind.Turn, t => o.LocalRotation = Quaternion.Normalize(from * Angles.ToRotation(turns * (360 * t))), seconds, ease,
            loop, realTime, end);
    }

    /// <summary>Hands each value between two to an operation, once a frame.</summary>
    public static void Value(SceneObject o, float from, float to, float seconds, Action<float> each, string ease = "linear",
        Loop loop = Loop.None, bool realTime = false, Action? end = null) =>
        Begin(o, TweenKind.Value, t => each(from * (1 - t) + to * t), seconds, ease, loop, realTime, end);

    public static void Value(SceneObject o, Vector3 from, Vector3 to, float seconds, Action<Vector3> each, string ease = "linear",
        Loop loop = Loop.None, bool realTime = false, Action? end = null) =>
        Begin(o, TweenKind.Value, t => each(Mix(from, to, t)), seconds, ease, loop, realTime, end);

    public static void Value(SceneObject o, Color from, Color to, float seconds, Action<Color> each, string ease = "linear",
        Loop loop = Loop.None, bool realTime = false, Action? end = null) =>
        Begin(o, TweenKind.Value, t => each(t >= 1 ? to : Color.Mix(from, to, t)), seconds, ease, loop, realTime, end);

    /// <summary>Shakes by at most an amount for each own axis, dying away, and leaves the object exactly where it was.</summary>
    public static void Shake(SceneObject o, Vector3 amount, float seconds, bool realTime = false, Action? end = null)
    {
        var shaking = new Shaking(o, amount, seconds);
        Begin(o, TweenKind.Shake, shaking.At, seconds, "linear", Loop.None, realTime, end);
    }

    /// <summary>Stops all tweens of an object where they are, without their last calls. Those of its children go on.</summary>
    public static void Stop(SceneObject o) => TweenList.Current.Stop(o);

    /// <summary>Whether any tween of the object has not ended.</summary>
    public static bool Runs(SceneObject o) => TweenList.Current.Runs(o);

    static void Begin(SceneObject o, TweenKind kind, Action<float> at, float seconds, string ease, Loop loop, bool realTime, Action? end)
    {
        if (Ease.Find(ease) is { } curve) TweenList.Current.Add(new(o, kind, at, seconds, curve, loop, realTime, end));
        else WrongNames.Tell(Ease.FaultOf(ease), o);
    }

    static Vector3 Mix(Vector3 a, Vector3 b, float t) => a * (1 - t) + b * t;
}
