namespace Ostrel.Core;

/// <summary>Keeps what is seen from left to right the same on every shape of screen.</summary>
public sealed class PerspectiveCameraAspect : Component
{
    const float Degree = MathF.PI / 180;

    [Data] float _horizontalFoV = 90;
    [Data] GlobalIntVariable _screenHeight;
    [Data] GlobalIntVariable _screenWidth;
    [Data] CameraBrain _cameraBrain;
    [Data] VirtualCamera? _forcedCamera;

    protected override void Frame()
    {
        if (_forcedCamera != null && VirtualCamera.Solo != _forcedCamera) VirtualCamera.Solo = _forcedCamera;
        // A screen that nobody has measured yet.
        if (_screenWidth.Value == 0) return;
        float vertical = 2 * MathF.Atan(MathF.Tan(_horizontalFoV / 2 * Degree) * _screenHeight.Value / _screenWidth.Value) / Degree;
        if (_cameraBrain.Live is PlainVirtualCamera camera && camera != null) camera.FieldOfView = vertical;
    }
}
