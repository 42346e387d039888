namespace Ostrel.Tolvane.Scavenge;

/// <summary>Draws its object after another one, at a distance.</summary>
public sealed class CameraFollow : Component
{
    [Data] SceneObject _target;

    /// <summary>Share of its lag that it makes up in a second, roughly.</summary>
    public float Speed;

    public Vector3 Offset;

    protected override void Step() =>
        Position = Vector3.Lerp(Position, _target.Position + Offset, Math.Clamp(Speed * Clock.FixedStep, 0, 1));
}
