namespace Murrel;

/// <summary>Swings an object about its place. What else moves the object meanwhile counts as its new place.</summary>
internal sealed class Shaking(SceneObject o, Vector3 amount, float seconds)
{
    /// <summary>Swings per second, with no common beat between the axes.</summary>
    static readonly Vector3 Speed = new(11.3f, 13.7f, 9.1f);

    Vector3 _home = o.LocalPosition, _written = o.LocalPosition;

    public void At(float share)
    {
        if (o.LocalPosition != _written) _home += o.LocalPosition - _written;
        o.LocalPosition = share >= 1 ? _home : _home + Vector3.Transform(Offset(share), o.LocalRotation);
        _written = o.LocalPosition;
    }

    Vector3 Offset(float share)
    {
        var phase = Speed * (share * seconds * MathF.Tau);
        return amount * (1 - share) * new Vector3(MathF.Sin(phase.X), MathF.Sin(phase.Y), MathF.Sin(phase.Z));
    }
}
