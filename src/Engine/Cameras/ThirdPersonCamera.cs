namespace Murrel;

/// <summary>Stands behind what it follows, above it and a little aside, and turns with it.</summary>
public sealed class ThirdPersonCamera : VirtualCamera
{
    [Data] float distance = 3;
    [Data] Vector3 shoulder = new(0, 0.6f, 0);
    [Data] float pitch = 12;

    /// <summary>Degrees by which it looks over what it follows.</summary>
    [Data] float tilt;
    [Data] float halfLife = 0.06f;

    /// <summary>What it does not look through: it comes closer instead.</summary>
    [Data] Layers walls;

    /// <summary>Where it stood last. Its object may have been dragged along since, as a child of what it follows.</summary>
    Vector3 _place;
    Quaternion _turn = Quaternion.Identity;

    /// <summary>How far behind, when nothing is in the way.</summary>
    public float Distance
    {
        get => distance;
        set => distance = value;
    }

    protected internal override void Place(float seconds)
    {
        if (Follow == null) return;
        float yaw = Follow.WorldAngles.Y * MathF.PI / 180;
        var turn = Quaternion.CreateFromYawPitchRoll(yaw, pitch * MathF.PI / 180, 0);
        var eye = Follow.Position + Vector3.Transform(shoulder, Quaternion.CreateFromYawPitchRoll(yaw, 0, 0));
        var place = eye - Vector3.Transform(Vector3.UnitZ, turn) * distance;
        float share = Share(seconds, halfLife);
        Position = _place = BeforeWalls(eye, Vector3.Lerp(_place, place, share));
        var ahead = Quaternion.CreateFromYawPitchRoll(yaw, (pitch - tilt) * MathF.PI / 180, 0);
        Object.Rotation = _turn = Quaternion.Slerp(_turn, LookAt == null ? ahead : Toward(LookAt.Position - Position), share);
    }

    Vector3 BeforeWalls(Vector3 eye, Vector3 place)
    {
        // A little before the wall, or its edge is cut open.
        const float gap = 0.2f;
        if (!Physics.Line(eye, place, walls, out var hit)) return place;
        return eye + Vector3.Normalize(place - eye) * Math.Max(hit.Distance - gap, 0.05f);
    }
}
