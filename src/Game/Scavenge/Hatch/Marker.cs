namespace Ostrel.MurrelKovrel.Scavenge;

/// <summary>A place on the floor that the tutorial shows, and that tells who steps on it.</summary>
public sealed class Marker : Component, ITriggerEnter, ITriggerExit
{
    public enum EMarkerAnimation { NONE = 0, ROTATION = 1, PULSE = 2 }

    const string Smooth = "easeInOutSine";

    [Data] SceneObject? _markerVisual;
    [Data] EMarkerAnimation[] _animations = [];
    [Data] float _scaleTime = 1, _rotationTime = 1, _showTime = 0.5f;

    /// <summary>Full turns in each period; the size when it is shown; the factors of its pulse.</summary>
    [Data] Vector3 _rotation, _nominalScale, _scale;

    public delegate void Report(SceneObject user, Marker marker);

    public event Report? OnEnter;

    /// <summary>Whoever came last, until they leave.</summary>
    public SceneObject? CurrentUser { get; private set; }

    public void Show(bool show)
    {
        if (_markerVisual == null) return;
        Tween.Stop(_markerVisual);
        Tween.Scale(_markerVisual, show ? _nominalScale : Vector3.Zero, _showTime, Smooth);
    }

    public void Animate()
    {
        if (_markerVisual == null) return;
        Tween.Stop(_markerVisual);
        if (_animations.Contains(EMarkerAnimation.PULSE)) Tween.ScaleBy(_markerVisual, _scale, _scaleTime, Smooth, Loop.PingPong);
        if (_animations.Contains(EMarkerAnimation.ROTATION)) Tween.TurnBy(_markerVisual, _rotation, _rotationTime, loop: Loop.Again);
    }

    public void TriggerEnter(Collider other)
    {
        OnEnter?.Invoke(other.Object, this);
        CurrentUser = other.Object;
    }

    public void TriggerExit(Collider other)
    {
        if (CurrentUser == other.Object) CurrentUser = null;
    }
}
