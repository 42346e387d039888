/*
 * Casts a ray each frame from the origin towards the target and calls SetTransparent on tagged
 * objects it hits. Nothing happens until SetTarget has supplied a target and the ShipGenerator
 * allows transparent walls. Receivers are cached per object.
 */
namespace Ostrel.Tolvane.Scavenge;

/// <summary>Tells the walls and furniture between a point and the captain, in every frame, that they are in the way.</summary>
public sealed class CameraTransparency : Component
{
    [Data] SceneObject _origin;
    [Data] float _rayLength;

    readonly Hit[] _hits = new Hit[64];
    readonly Dictionary<SceneObject, ICameraTransparent?> _receivers = [];
    SceneObject? _target;

    public void SetTarget(SceneObject target) => _target = target;

    protected override void Frame()
    {
        if (_target == null || ShipGenerator.I == null || !ShipGenerator.I.TransparentWalls) return;
        int count = Physics.RayAll(_origin.Position, _target.Position - _origin.Position, _rayLength, Layers.All, _hits, triggers: true);
        foreach (var hit in _hits.AsSpan(0, count))
        {
            var inTheWay = hit.Collider.Object;
            if (inTheWay.Tag is not ("Walls" or "Enviroment")) continue;
            // A null result is stored too, so an object without a receiver is searched only once.
            if (!_receivers.TryGetValue(inTheWay, out var receiver)) _receivers[inTheWay] = receiver = inTheWay.Get<ICameraTransparent>();
            if (Alive(receiver)) receiver.SetTransparent();
        }
    }
}
