/*
 * Play starts a watcher for each effect, and the watcher that ends last switches the object off
 * and hands it to the pool.
 */
namespace Ostrel.Tolvane.Scavenge;

/// <summary>A particle effect that goes back into the pool when it has died out.</summary>
public sealed class PoolableParticleSystem : Component
{
    public string PoolName = "";
    public ParticleEffect? ParticleSystem;
    public ParticleEffect?[]? ParticleSystems;

    int _playing;

    public void Play()
    {
        Object.Active = true;
        foreach (var effect in Effects.Of(ParticleSystem, ParticleSystems))
        {
            effect.Play();
            Run(Watching(effect));
        }
    }

    public void PlayAtPosition(Vector3 position)
    {
        Position = position;
        Play();
    }

    IEnumerator<Wait> Watching(ParticleEffect effect)
    {
        _playing++;
        yield return Run(Effects.DyingOut(effect));
        // Each watcher counts itself before its first wait, so with three effects the count falls
        // 3, 2, 1, 0 and only the last goes on.
        if (--_playing > 0) yield break;
        Object.Active = false;
        if (ParticleSystemPool.I != null) ParticleSystemPool.I.PoolObject(PoolName, this);
    }
}
