namespace Ostrel.Tolvane.Scavenge;

/// <summary>Base of the actions on one main particle effect and a list of further ones, each with those below it.</summary>
public abstract class ParticlesAction : EventAction
{
    public ParticleEffect? ParticleSystem;
    public ParticleEffect?[]? ParticleSystems;

    protected abstract void ActOn(ParticleEffect effect);

    protected sealed override void Act(EventActionArgs? args)
    {
        foreach (var effect in Effects.Of(ParticleSystem, ParticleSystems)) ActOn(effect);
    }
}

/// <summary>Plays effects. The object of each is active for as long as it lives.</summary>
public sealed class ParticleBurstAction : ParticlesAction
{
    /// <summary>The one player has no colour, so the effects keep theirs.</summary>
    public bool changeToPlayerColor;

    protected override void ActOn(ParticleEffect effect)
    {
        effect.Object.Active = true;
        effect.Play();
        Run(Watching(effect));
    }

    IEnumerator<Wait> Watching(ParticleEffect effect)
    {
        yield return Run(Effects.DyingOut(effect));
        if (effect != null) effect.Object.Active = false;
    }
}

public sealed class ParticlesClearAction : ParticlesAction
{
    protected override void ActOn(ParticleEffect effect) => effect.Clear();
}

public sealed class ParticlesStopAction : ParticlesAction
{
    public bool Clear;

    protected override void ActOn(ParticleEffect effect)
    {
        effect.Stop();
        if (Clear) effect.Clear();
    }
}

public enum EffectTarget { Action = 0, Actor = 1, Target = 2 }

/// <summary>Plays an effect from the pool: where it stands itself, at the event's actor or at its target.</summary>
public sealed class PoolableParticleBurstAction : EventAction
{
    public string PoolName = "";
    public EffectTarget EffectTarget;

    protected override void Act(EventActionArgs? args)
    {
        if (PlaceFor(args) is not { } place) return;
        if (ParticleSystemPool.I == null)
        {
            Log.Error($"{this} finds no {nameof(ParticleSystemPool)}.", this);
            return;
        }
        var effect = ParticleSystemPool.I.GetObjectForType(PoolName, onlyPooled: false);
        if (effect != null) effect.PlayAtPosition(place);
    }

    Vector3? PlaceFor(EventActionArgs? args)
    {
        if (EffectTarget == EffectTarget.Action) return Position;
        var actor = EffectTarget == EffectTarget.Actor ? args?.Actor : args?.Target;
        if (Alive(actor)) return actor.GetPosition();
        if (args is null) Log.Error($"PoolableParticleBurstAction EffectTarget:{EffectTarget} but args are null", this);
        else if (EffectTarget == EffectTarget.Target) Log.Error("PoolableParticleBurstAction EffectTarget:Target but Target is null", this);
        return null;
    }
}
