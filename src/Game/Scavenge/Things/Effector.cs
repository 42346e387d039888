/*
 * Copies a template to a spawn point on activation; Wake must come first, because it fills in the
 * spawn point that Spawn relies on.
 */
namespace Ostrel.MurrelKovrel.Scavenge;

/// <summary>Lets an effect loose at a point.</summary>
public class Effector : Component
{
    [Data] SceneObject? _effector;

    /// <summary>Its own object unless given.</summary>
    [Data] SceneObject? _spawnPoint;
    [Data] Vector3 _spawnPointOffset;

    public Vector3 SpawnPointOffset { get => _spawnPointOffset; set => _spawnPointOffset = value; }

    public virtual void Initialize()
    {
        if (_spawnPoint == null) _spawnPoint = Object;
    }

    public virtual void Activate() => Spawn();

    /// <summary>
    /// Null without a template; the offset is added as it is, not turned by the spawn point's
    /// rotation.
    /// </summary>
    protected SceneObject? Spawn() => _effector == null
        ? null
        : Copy(_effector, _spawnPoint!.Position + _spawnPointOffset, _spawnPoint.Rotation);

    protected override void Wake() => Initialize();
}
