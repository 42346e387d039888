using Ostrel.Kovrel.Scavenge;

namespace Ostrel.MurrelKovrel.Scavenge;

// The camera stands behind the runner, so his own picture hides whatever is no wider than he is. He does not stay caught on it, nor on a
// door's post, but gets past it. Where a thing or a person lies or has just been taken he has arrived, and stays until he is steered
// elsewhere. What his hands may do does not count for that.
public sealed partial class ThirdPersonController
{
    /// <summary>Metres aside. What ends farther off is seen on both sides of him, or is plainly a wall.</summary>
    const float FarthestAside = 1;

    /// <summary>
    /// Seconds of running in which something has to hold him first, within so many metres. What gives way holds nobody.
    /// </summary>
    const float Patience = 0.2f, Budge = 0.1f;

    /// <summary>Metres between a thing and the furniture at whose foot it lies.</summary>
    const float AtFoot = 0.3f;

    /// <summary>Steered elsewhere he is so many metres away, or runs another way: this is the cosine of the angle between the two.</summary>
    const float Elsewhere = 1.5f, OtherWay = 0.8f;

    /// <summary>What he gets past.</summary>
    [Data] Layers _edges;

    readonly Collider?[] _holding = new Collider?[6];
    (Vector3 Place, Vector3 Way)? _arrived;
    Vector3 _heldAt;
    float _held;
    bool _isPassing;

    /// <summary>The direction in which he is steered, whether he gets on or not. None while no key is down.</summary>
    public Vector3 Way { get; private set; }

    /// <summary>The velocity aside, along the axes of the world, that leads him past what holds him.</summary>
    Vector3 PastEdges()
    {
        bool isStraight = _sideways.Input == 0 != (_forward.Input == 0);
        Way = HasInput ? Object.DirectionToWorld(Vector3.Normalize(new(Math.Sign(_sideways.Input), 0, Math.Sign(_forward.Input)))) : default;
        if (_arrived is var (place, way)
            && (!isStraight || Vector3.Dot(way, Way) < OtherWay || Vector3.Distance(place, Position) > Elsewhere)) _arrived = null;
        bool isFree = !isStraight || WayPast.IsFree(Position, Way, _edges);
        if (!isFree && _arrived == null && !_isPassing && IsHeldByThing()) Arrive();
        if (isFree || _arrived != null || !_isPassing && Vector3.Distance(Position, _heldAt) > Budge) (_heldAt, _held) = (Position, 0);
        else _held += Clock.FixedStep;
        _isPassing = !isFree && _arrived == null && (_isPassing || _held >= Patience);
        return _isPassing ? WayPast.Aside(Position, Way, FarthestAside, _edges) * GetCurrentMaxStrafeVelocity() : default;
    }

    void Arrive() => _arrived = (Position, Way);

    /// <summary>Something to take lies on what holds him, or at its foot, or is a person who stands there.</summary>
    bool IsHeldByThing()
    {
        int count = WayPast.InTheWay(Position, Way, _edges, _holding);
        var things = ScavengeItemManager.Instance!.ScavengeItems;
        for (int i = 0; i < things.Count; i++)
        {
            if (things[i] == null) continue;
            var place = things[i].Position;
            for (int j = 0; j < count; j++)
                if (Vector3.Distance(Physics.Nearest(_holding[j]!, place), place) < AtFoot) return true;
        }
        return false;
    }
}
