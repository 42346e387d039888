namespace Murrel;

/// <summary>Keeps the distance to what it follows at which it was authored, and turns to what it looks at.</summary>
public sealed class PlainVirtualCamera : VirtualCamera
{
    [Data] float halfLife = 0.1f;

    SceneObject? _followed;
    Vector3 _offset;

    /// <summary>Seconds in which it makes up half of its lag; 0 for none.</summary>
    public float HalfLife
    {
        get => halfLife;
        set => halfLife = value;
    }

    protected internal override void Place(float seconds)
    {
        if (Follow != _followed)
        {
            _followed = Follow;
            if (Follow != null) _offset = Position - Follow.Position;
        }
        if (Follow != null) Position = Vector3.Lerp(Position, Follow.Position + _offset, Share(seconds, halfLife));
        if (LookAt != null) Object.Rotation = Toward(LookAt.Position - Position);
    }
}
