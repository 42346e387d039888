namespace Ostrel.Tolvane.Scavenge;

/// <summary>What all components share that name one main particle effect and a list of further ones.</summary>
static class Effects
{
    /// <summary>Those that are there, the main one first.</summary>
    public static IEnumerable<ParticleEffect> Of(ParticleEffect? main, ParticleEffect?[]? further) =>
        (further ?? []).Prepend(main).Where(effect => effect != null)!;

    /// <summary>Ends when an effect that has just begun is no longer alive.</summary>
    public static IEnumerator<Wait> DyingOut(ParticleEffect effect)
    {
        yield return Wait.Frame;
        do yield return Wait.Frame;
        while (effect != null && effect.IsAlive());
    }
}
