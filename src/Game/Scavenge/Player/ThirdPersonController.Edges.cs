namespace Ostrel.MurrelKovrel.Scavenge;

// The camera stands behind the runner, so his own picture hides whatever is no wider than he is. He does not stay caught on it, nor on a
// door's post, but gets past it.
public sealed partial class ThirdPersonController
{
    /// <summary>Metres aside. What ends farther off is seen on both sides of him, or is plainly a wall.</summary>
    const float FarthestAside = 0.75f;

    /// <summary>Seconds in which something has to hold him first, so that he can run up to a thing and stop there.</summary>
    const float Patience = 0.2f;

    /// <summary>What he gets past.</summary>
    [Data] Layers _edges;

    PlayerInteraction? _hands;
    double _wasFreeAt = double.NegativeInfinity;

    /// <summary>The velocity aside, along the axes of the world, that leads him past what holds him.</summary>
    Vector3 PastEdges()
    {
        bool isStraight = _sideways.Input == 0 != (_forward.Input == 0);
        var on = Object.DirectionToWorld(new(Math.Sign(_sideways.Input), 0, Math.Sign(_forward.Input)));
        if (!isStraight || HasArrived || WayPast.IsFree(Position, on, _edges)) _wasFreeAt = Clock.Time;
        return Clock.Time - _wasFreeAt < Patience ? default
            : WayPast.Aside(Position, on, FarthestAside, _edges) * GetCurrentMaxStrafeVelocity();
    }

    /// <summary>A press would take or drop something here.</summary>
    bool HasArrived => _hands != null && _hands.IsOfUseHere;
}
