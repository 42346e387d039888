namespace Ostrel.Tolvane.Scavenge;

/// <summary>Scales, turns, shears and shifts the picture of the main camera.</summary>
public sealed class CamMatrixControl : Component
{
    /// <summary>Degrees, anticlockwise.</summary>
    public float rotate_angle;

    public float scale = 1;
    public Vector2 shearing, translation;

    Camera? _camera;

    protected override void Start() => _camera = Camera.Main;

    protected override void Frame()
    {
        if (_camera == null) return;
        // The lens may have changed, or the window.
        _camera.ResetProjection();
        var one = Matrix4x4.Identity;
        // Points are rows, so what happens to them first stands on the left.
        _camera.Projection = (one with { M31 = translation.X, M32 = translation.Y }) * (one with { M12 = shearing.Y })
            * (one with { M21 = shearing.X }) * Matrix4x4.CreateRotationZ(float.DegreesToRadians(rotate_angle))
            * Matrix4x4.CreateScale(scale, scale, 1) * _camera.Projection;
    }

    protected override void Disable()
    {
        if (_camera != null) _camera.ResetProjection();
    }
}
