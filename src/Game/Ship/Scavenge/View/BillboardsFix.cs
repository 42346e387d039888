namespace Ostrel.Tolvane.Scavenge;

/// <summary>Lets its camera look a little wider for what is in view, so that a billboard is turned before it shows.</summary>
public sealed class BillboardsFix : Component
{
    const float Wider = 10;

    Camera? _camera;
    float _fieldOfView;

    protected override void Enable()
    {
        _camera = Object.Get<Camera>();
        Camera.Culling += Widen;
        Camera.Drawing += Narrow;
    }

    protected override void Disable()
    {
        Camera.Culling -= Widen;
        Camera.Drawing -= Narrow;
    }

    void Widen(Camera camera)
    {
        if (camera != _camera) return;
        _fieldOfView = camera.FieldOfView;
        camera.FieldOfView += Wider;
        camera.ResetWorldToCamera();
        camera.ResetProjection();
    }

    void Narrow(Camera camera)
    {
        if (camera == _camera) camera.FieldOfView = _fieldOfView;
    }
}
