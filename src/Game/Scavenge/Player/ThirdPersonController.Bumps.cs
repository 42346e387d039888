namespace Ostrel.MurrelKovrel.Scavenge;

// What the player runs into flies, and now and then puffs, sounds and takes damage.
public sealed partial class ThirdPersonController : IContactEnter, IContactStay
{
    const int PooledPuffs = 3, BumpDamage = 10;

    /// <summary>The part of a push that lifts, and metres a second of rising from which on none does: pieces hop, and climb onto nothing.</summary>
    const float Lift = 0.3f, Rising = 0.5f;

    /// <summary>The impulse in each step of a contact.</summary>
    [Data] float _pushForce;

    /// <summary>Has to switch itself off when it is over, so that it can be used again.</summary>
    [Data] ParticleEffect? _collisionEffectTemplate;

    /// <summary>Per cent.</summary>
    [Data] int _collisionEffectChance;

    /// <summary>Real seconds.</summary>
    [Data] float _collisionEffectTimeout;
    [Data] Vector3 _collisionEffectMinOffset, _collisionEffectMaxOffset;
    [Data, SoundEvent] string _scavengeCollisionSoundName = "";

    readonly List<ParticleEffect> _pooledCollisionParticles = [];
    double _nextCollisionEffectTime;

    bool ShouldSpawnCollisionEffect => _collisionEffectTemplate != null && HasInput && Clock.RealTime >= _nextCollisionEffectTime
        && Dice.Looks.Int(0, 100) < _collisionEffectChance;

    public void ContactEnter(Contact contact) => ContactStay(contact);

    public void ContactStay(Contact contact)
    {
        var other = contact.Body;
        if (other == null || other.Kinematic) return;
        var way = contact.Point - Position;
        if (way != default)
        {
            way = Vector3.Normalize(way);
            way.Y = Math.Min(way.Y, other.Velocity.Y < Rising ? Lift : 0);
            other.Hit(way * _pushForce, contact.Point);
        }
        if (!ShouldSpawnCollisionEffect) return;

        StatsManager.Instance!.AddGlobalData(CounterNames.ScavengeCollision, 1);
        _nextCollisionEffectTime = Clock.RealTime + _collisionEffectTimeout;
        Puff();
        AudioManager.PlaySoundAtPoint(_scavengeCollisionSoundName, Object, 1, 1, 0);
        if (other.Object.Get<DestructionEffector>() is var breakable && breakable != null) breakable.Hit(BumpDamage);
    }

    void SpawnCollisionsParticles()
    {
        for (int i = 0; i < PooledPuffs && _collisionEffectTemplate != null; i++)
        {
            _pooledCollisionParticles.Add(Copy(_collisionEffectTemplate, Object));
            _pooledCollisionParticles[i].Object.Active = false;
        }
    }

    void Puff()
    {
        var puff = _pooledCollisionParticles.Find(static one => !one.Object.Active);
        if (puff == null) return;
        var (least, most) = (_collisionEffectMinOffset, _collisionEffectMaxOffset);
        puff.Position = Position + new Vector3(Dice.Looks.Float(least.X, most.X), Dice.Looks.Float(least.Y, most.Y), 0);
        puff.Object.Active = true;
        puff.Play();
    }
}
