using Ostrel.Tolvane.Scavenge;

namespace Ostrel.Tolvane;

/// <summary>Bursts name effects that a pool holds, and a number that is drawn says so in both of its fields.</summary>
sealed class ShipWiringRule : ContentRule
{
    protected override void Check(Report report)
    {
        var pooled = report.All<ParticleSystemPool>().SelectMany(pool => pool.Entries).Select(entry => entry.Name).ToHashSet();
        foreach (var burst in report.All<PoolableParticleBurstAction>()) NeedsEntry(burst, burst.PoolName);
        foreach (var effect in report.All<PoolableParticleSystem>()) NeedsEntry(effect, effect.PoolName);

        foreach (var number in report.All<FloatOptionalRange>().Where(one => one.UseRange != (one.FloatType == FloatType.Range)))
            report.Fault(number, "A number that is drawn needs both \"FloatType\": \"Range\" and \"UseRange\": true.");

        void NeedsEntry(Component about, string name)
        {
            if (!pooled.Contains(name)) report.Fault(about, $"No {nameof(ParticleSystemPool)} has an entry \"{name}\".", "PoolName");
        }
    }
}
