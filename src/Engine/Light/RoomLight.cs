namespace Murrel;

/// <summary>
/// The light that a room has to itself: a warm pool round its source, and dusk toward the corners. The room is a rectangle round this
/// object, which is turned in steps of 90 degrees. <see cref="KeyLight.Rooms"/> tells how much of it is seen, in all rooms at once.
/// </summary>
public sealed class RoomLight : Component
{
    /// <summary>As many as the shader <c>common</c> has places for; further ones do not shine.</summary>
    const int Most = 16;

    static readonly List<RoomLight> All = [];
    static readonly Vector4[] Areas = new Vector4[Most], Sources = new Vector4[Most];

    /// <summary>Metres along x and z.</summary>
    [Data] Vector2 size = new(5, 5);

    [Data] SceneObject? source;

    /// <summary>Metres from the source at which a third of the pool is left.</summary>
    [Data] float reach = 1.9f;

    /// <summary>Where the pool lies. Without one it is in the middle of the room.</summary>
    public SceneObject? Source
    {
        get => source;
        set => source = value;
    }

    public bool IsOver(Vector3 place)
    {
        var away = Vector3.Abs(place - Position);
        var half = Half;
        return away.X <= half.X && away.Z <= half.Z;
    }

    Vector3 Half => Vector3.Abs(Vector3.Transform(new Vector3(size.X, 0, size.Y) / 2, Object.Rotation));

    internal static void GiveTo(ShaderProgram program, float strength)
    {
        int count = strength > 0 ? Math.Min(All.Count, Most) : 0;
        program.Set("RoomCount", (float)count);
        if (count == 0) return;
        for (int i = 0; i < count; i++)
        {
            var room = All[i];
            Vector3 middle = room.Position, half = room.Half, from = room.source == null ? middle : room.source.Position;
            (Areas[i], Sources[i]) = (new(middle.X, middle.Z, half.X, half.Z), new(from, room.reach));
        }
        program.Set("RoomStrength", strength);
        program.Set("RoomAreas", Areas.AsSpan(0, count));
        program.Set("RoomSources", Sources.AsSpan(0, count));
    }

    protected internal override void Enable() => All.Add(this);

    protected internal override void Disable() => All.Remove(this);

    [AtStart(-100)]
    static void Begin() => All.Clear();
}
