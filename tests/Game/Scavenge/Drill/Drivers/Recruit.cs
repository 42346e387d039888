using Ostrel.MurrelKovrel.Scavenge;

namespace MurrelKovrel.Tests.Runners;

/// <summary>The runner of the drill: stands in the ring that is shown, grabs what is outlined, and takes it to the hatch.</summary>
public sealed class Recruit(Steering steering, int seed) : Runner(steering, seed)
{
    /// <summary>Metres from the middle of a ring.</summary>
    const float InRing = 0.5f;

    readonly ScavengeTutorialDriver _driver = Find.First<ScavengeTutorialDriver>()!;
    Way? _toRing;

    /// <summary>It fetches no more when so many things are in the hands or down the hatch.</summary>
    public int Quota { get; set; } = ScavengeTutorialDriver.ThingsToDeliver;

    protected override float Reaction => 0.3f;
    protected override float RunsWithin => 30;
    protected override bool MayGrab => true;

    /// <summary>Forgets where it was going.</summary>
    public void Listen()
    {
        Steering.LetGo();
        Current = null;
    }

    protected override Errand Choose()
    {
        if (_driver.Target!.Get<Marker>() != null)
            return new(_toRing?.Place == _driver.Target.Position ? _toRing : _toRing = new(Grid, _driver.Target.Position, InRing));
        return (Haul.Kinds.Sum(item => item.Amount + item.AmountHolded) < Quota ? Nearest() : null) ?? new(Home);
    }
}
