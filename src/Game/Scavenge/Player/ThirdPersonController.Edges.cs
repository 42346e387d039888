namespace Ostrel.MurrelKovrel.Scavenge;

// The camera stands behind the runner, so his own picture hides whatever is no wider than he is. He does not stay caught on it, nor on a
// door's post, but gets past it.
public sealed partial class ThirdPersonController
{
    /// <summary>Metres aside. What ends farther off is seen on both sides of him, or is plainly a wall.</summary>
    const float FarthestAside = 1;

    /// <summary>
    /// Seconds in which something has to hold him first, within so many metres. He can run up to a thing and stop there, and what gives way
    /// holds nobody.
    /// </summary>
    const float Patience = 0.2f, Budge = 0.1f;

    /// <summary>What he gets past.</summary>
    [Data] Layers _edges;

    PlayerInteraction? _hands;
    Vector3 _heldAt;
    double _heldSince;
    bool _isPassing;

    /// <summary>The velocity aside, along the axes of the world, that leads him past what holds him.</summary>
    Vector3 PastEdges()
    {
        bool isStraight = _sideways.Input == 0 != (_forward.Input == 0);
        var on = Object.DirectionToWorld(new(Math.Sign(_sideways.Input), 0, Math.Sign(_forward.Input)));
        bool isFree = !isStraight || HasArrived || WayPast.IsFree(Position, on, _edges);
        if (isFree || !_isPassing && Vector3.Distance(Position, _heldAt) > Budge) (_heldAt, _heldSince) = (Position, Clock.Time);
        _isPassing = !isFree && (_isPassing || Clock.Time - _heldSince >= Patience);
        return _isPassing ? WayPast.Aside(Position, on, FarthestAside, _edges) * GetCurrentMaxStrafeVelocity() : default;
    }

    /// <summary>A press would take or drop something here.</summary>
    bool HasArrived => _hands != null && _hands.IsOfUseHere;
}
