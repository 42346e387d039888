namespace Ostrel.Tolvane.Scavenge;

/// <summary>What can be tuned about a following camera, as operations for callback lists and fields.</summary>
public sealed class CameraSettingsControl : Component
{
    public Camera Camera;
    public CameraFollow Follow;

    public void SetCameraRotation(Vector3 euler) => Object.WorldAngles = euler;
    public void SetCameraOffset(Vector3 offset) => Follow.Offset = offset;
    public void SetCameraFov(float fov) => Camera.FieldOfView = fov;
    public void SetCameraSpeed(float speed) => Follow.Speed = speed;
}
