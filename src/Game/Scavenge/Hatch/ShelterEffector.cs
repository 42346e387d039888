namespace Ostrel.MurrelKovrel.Scavenge;

/// <summary>The dust that rises from the shaft: one effect, played anew for each drop.</summary>
public sealed class ShelterEffector : Effector
{
    ParticleEffect? _dropParticlesSystem;

    public override void Activate()
    {
        if (_dropParticlesSystem == null) return;
        if (_dropParticlesSystem.IsPlaying) _dropParticlesSystem.Rewind();
        _dropParticlesSystem.Object.Active = true;
        _dropParticlesSystem.Play();
    }

    protected override void Start()
    {
        var dust = Spawn();
        if (dust == null) return;
        _dropParticlesSystem = dust.Get<ParticleEffect>();
        dust.Active = false;
    }
}
