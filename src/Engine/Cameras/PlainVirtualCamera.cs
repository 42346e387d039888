namespace Murrel;

/// <summary>Keeps its distance to what it follows, and turns to what it looks at.</summary>
public sealed class PlainVirtualCamera : VirtualCamera
{
    [Data] float halfLife = 0.1f;
    [Data] Vector3? offset;

    SceneObject? _followed;
    Vector3 _foundOffset;

    /// <summary>Seconds in which it makes up half of its lag; 0 for none.</summary>
    public float HalfLife
    {
        get => halfLife;
        set => halfLife = value;
    }

    /// <summary>From what it follows to the camera. Unless given, it is that at which it stands when it gets something to follow.</summary>
    public Vector3 Offset
    {
        get => offset ?? _foundOffset;
        set => offset = value;
    }

    protected internal override void Place(float seconds)
    {
        if (Follow != _followed)
        {
            _followed = Follow;
            if (Follow != null) _foundOffset = Position - Follow.Position;
            // It does not fly in from wherever it has stood.
            seconds = -1;
        }
        if (Follow != null) Position = Vector3.Lerp(Position, Follow.Position + Offset, Share(seconds, halfLife));
        if (LookAt != null) Object.Rotation = Toward(LookAt.Position - Position);
    }
}
