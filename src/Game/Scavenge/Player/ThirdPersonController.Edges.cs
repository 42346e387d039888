using Ostrel.Kovrel.Scavenge;

namespace Ostrel.MurrelKovrel.Scavenge;

// The camera stands behind the runner, so his own picture hides whatever is no wider than he is. He does not stay caught on it, nor with a
// shoulder on a door's post, but gets past it, close to the line on which he came. Furniture behind which that line ends at a wall is where
// he stands: past its edge he would get elsewhere, such as out of a door. If he hides it, it is seen through his back.
// Before a thing or a person that he could take he stays, and where he has just taken one until he is steered elsewhere. What his hands may
// do does not count for that. Whoever touches something with half of himself at most gets past it in any case, unless his line leads to a
// thing on it. People and the hatch's hole are round, and he would slide round them: whoever runs up to them stands. Whoever sets off at the
// hole's rim, or turns there, and looks past its opening, wants to get round it.
public sealed partial class ThirdPersonController
{
    /// <summary>
    /// Metres from the line on which he came, up to which he is led aside. What ends farther off is seen on both sides of him.
    /// </summary>
    const float FarthestAside = 0.65f;

    /// <summary>The same where at least half of him is past it already.</summary>
    const float Half = 0.36f;

    /// <summary>Metres that have to be free ahead of him there.</summary>
    const float RoomBeside = 0.6f;

    /// <summary>Metres above the floor. Behind him, what is higher is seen over his head.</summary>
    const float Shoulders = 1.45f;

    /// <summary>Metres ahead within which his way has to go on behind what holds him.</summary>
    const float Deepest = 2.5f;

    /// <summary>
    /// Seconds of running in which something has to hold him first, within so many metres. What gives way holds nobody.
    /// </summary>
    const float Patience = 0.2f, Budge = 0.1f;

    /// <summary>Metres between a thing and the furniture at whose foot it lies.</summary>
    const float AtFoot = 0.3f;

    /// <summary>Metres by which his line misses at most what he runs up to.</summary>
    const float OnHisLine = 0.25f;

    /// <summary>Steered elsewhere he is so many metres away.</summary>
    const float Elsewhere = 1.5f;

    /// <summary>
    /// The cosine of the angle to either side within which he runs up to somebody, and does not merely brush past, and within which he is
    /// not steered elsewhere.
    /// </summary>
    const float Ahead = 0.71f;

    /// <summary>The same for who looks into the hole's opening, and of the angle within which he still runs the way on which he came.</summary>
    const float IntoOpening = 0.87f, SameWay = 0.985f;

    /// <summary>What he gets past.</summary>
    [Data] Layers _edges;

    /// <summary>Behind these his way does not go on.</summary>
    [Data] Layers _walls;

    /// <summary>The ring round the hatch's hole.</summary>
    [Data] Layers _hole;

    /// <summary>Filled in a step by whoever asks what is in the way, and in a frame.</summary>
    readonly Collider?[] _holding = new Collider?[6], _unseen = new Collider?[6];

    /// <summary>Where he has stood to take something, which way he ran, and what that was.</summary>
    (Vector3 Place, Vector3 Way, Vector3? Thing)? _arrived;

    /// <summary>Where he has got no further for so many seconds.</summary>
    Vector3 _heldAt;
    float _held;

    /// <summary>On which he has come to the hole. None for who has set off at its rim.</summary>
    Vector3 _wayToHole;

    /// <summary>On which he runs on against furniture.</summary>
    Vector3 _wayToFurniture;
    bool _isPassing;

    /// <summary>The direction in which he is steered, whether he gets on or not. None while no key is down.</summary>
    public Vector3 Way { get; private set; }

    /// <summary>What he runs on the spot before and does not see, since his own picture hides it.</summary>
    public SceneObject? HeldUnseenBy
    {
        get
        {
            if (!HasInput || _isPassing || _held < Patience) return null;
            int count = FurnitureAhead(_unseen);
            for (int i = 0; i < count; i++)
                if (IsSeen(_unseen[i]!)) return null;
            return count > 0 ? _unseen[0]!.Object : null;
        }
    }

    /// <summary>For how long he has run on against somebody, or against the hole's rim, and got nowhere.</summary>
    public float SecondsAtGoal { get; private set; }

    /// <summary>The same before furniture. Whoever looks round there, or has just taken something, begins anew.</summary>
    public float SecondsAtFurniture { get; private set; }

    /// <summary>Furniture holds him, or would with his first step that way.</summary>
    public bool IsBarred(Vector3 way)
    {
        if (SecondsAtFurniture > 0) return true;
        int count = WayPast.InTheWay(Position, Vector3.Normalize(way with { Y = 0 }), Furniture, _unseen);
        for (int i = 0; i < count; i++)
            if (_unseen[i]!.Body == null && _unseen[i]!.Object.Get<ScavengeItemController>() == null) return true;
        return false;
    }

    /// <summary>The velocity that he gets, along the axes of the world: past what holds him, but none before somebody or at the hole.</summary>
    Vector3 Led(Vector3 velocity)
    {
        var aside = PastEdges();
        bool isAtGoal = IsStraight && IsAtGoal();
        SecondsAtGoal = isAtGoal ? SecondsAtGoal + Clock.FixedStep : 0;
        bool isHeld = !isAtGoal && !_isPassing && _arrived == null && _held >= Patience && FurnitureAhead(_holding) > 0;
        if (!isHeld || Vector3.Dot(_wayToFurniture, Way) < Ahead) (_wayToFurniture, SecondsAtFurniture) = (Way, 0);
        else SecondsAtFurniture += Clock.FixedStep;
        return isAtGoal ? velocity * Vector3.UnitY : velocity + aside;
    }

    Layers Furniture => new(_edges.Bits & ~_walls.Bits);

    /// <summary>Neither aslant nor at rest.</summary>
    bool IsStraight => _sideways.Input == 0 != (_forward.Input == 0);

    /// <summary>The velocity aside, along the axes of the world, that leads him past what holds him.</summary>
    Vector3 PastEdges()
    {
        Way = HasInput ? Object.DirectionToWorld(Vector3.Normalize(new(Math.Sign(_sideways.Input), 0, Math.Sign(_forward.Input)))) : default;
        if (!HasInput || Vector3.Distance(Position, _heldAt) > Budge) (_heldAt, _held) = (Position, 0);
        else _held += Clock.FixedStep;
        if (_arrived is var (place, way, _) && (!IsStraight || Vector3.Dot(way, Way) < Ahead || Vector3.Distance(place, Position) > Elsewhere))
            _arrived = null;
        bool isHeld = IsStraight && (_isPassing || _held >= Patience) && !WayPast.IsFree(Position, Way, _edges);
        var aside = isHeld ? PastHalf() : default;
        if (isHeld && aside == default && LeadsOn()) aside = WayPast.Aside(Position, Way, FarthestAside, _edges);
        _isPassing = aside != default;
        return _isPassing ? Vector3.Normalize(aside) * GetCurrentMaxStrafeVelocity() : default;
    }

    /// <summary>How far to go aside to where at least half of him is already. None for who has run up to a thing.</summary>
    Vector3 PastHalf() =>
        WayPast.Aside(Position, Way, Half, _edges, RoomBeside) is var aside && aside != default && !HasRunUpToThing() ? aside : default;

    /// <summary>His way goes on behind what holds him, and there is nothing that he could take.</summary>
    bool LeadsOn() => _arrived == null && (_isPassing
        || !IsHeldByThing() && (FurnitureAhead(_holding) == 0 || WayPast.GoesOn(Position, Way, Deepest, _edges, _walls)));

    /// <summary>How much of it holds him. None does when he has met a door's post with a shoulder.</summary>
    int FurnitureAhead(Collider?[] found) => WayPast.InTheWay(Position, Way, Furniture, found);

    /// <summary>It looks out above him or beside him.</summary>
    bool IsSeen(Collider piece)
    {
        var aside = new Vector3(Way.Z, 0, -Way.X);
        return Extent(Vector3.UnitY) > Shoulders || Math.Max(Extent(aside), Extent(-aside)) > FarthestAside;

        float Extent(Vector3 way) => Vector3.Dot(Physics.Nearest(piece, Position + way * 10) - Position, way);
    }

    void Arrive(Vector3? thing) => (_arrived, _held) = ((Position, Way, thing), 0);

    /// <summary>Somebody whom he could take, or the hole, is in his way.</summary>
    bool IsAtGoal()
    {
        int count = WayPast.InTheWay(Position, Way, new(_edges.Bits | _hole.Bits), _holding);
        bool isAtHole = false;
        for (int i = 0; i < count; i++)
        {
            var one = _holding[i]!;
            bool isHole = _hole.Has(one.Object.Layer);
            isAtHole |= isHole;
            if (!isHole && one.Object.Get<ScavengeItemController>() == null) continue;
            var to = (Physics.Nearest(one, Position + Vector3.UnitY) - Position) with { Y = 0 };
            float least = isHole && Vector3.Dot(_wayToHole, Way) < SameWay ? IntoOpening : Ahead;
            if (Vector3.Dot(to, Way) > to.Length() * least) return true;
        }
        if (!isAtHole) _wayToHole = Way;
        return false;
    }

    /// <summary>His line leads to something that he could take, or has just taken, on the furniture that holds him or at its foot.</summary>
    bool HasRunUpToThing()
    {
        int count = FurnitureAhead(_holding);
        if (count == 0) return false;
        if (_arrived?.Thing is { } taken && IsRunUpTo(taken, count)) return true;
        var reach = Object.Get<PlayerInteraction>()!;
        var things = ScavengeItemManager.Instance!.ScavengeItems;
        for (int i = 0; i < things.Count; i++)
            if (things[i] != null && reach.CanReach(things[i]) && IsRunUpTo(things[i].Position, count)) return true;
        return false;
    }

    bool IsRunUpTo(Vector3 thing, int count)
    {
        if (Math.Abs(Vector3.Dot(thing - Position, new(Way.Z, 0, -Way.X))) > OnHisLine) return false;
        for (int i = 0; i < count; i++)
            if (Vector3.Distance(Physics.Nearest(_holding[i]!, thing), thing) < AtFoot) return true;
        return false;
    }

    /// <summary>Something that he could take lies on what holds him, or at its foot, or is a person who stands there.</summary>
    bool IsHeldByThing()
    {
        int count = WayPast.InTheWay(Position, Way, _edges, _holding);
        var reach = Object.Get<PlayerInteraction>()!;
        var things = ScavengeItemManager.Instance!.ScavengeItems;
        for (int i = 0; i < things.Count; i++)
        {
            if (things[i] == null || !reach.CanReach(things[i])) continue;
            var place = things[i].Position;
            for (int j = 0; j < count; j++)
                if (Vector3.Distance(Physics.Nearest(_holding[j]!, place), place) < AtFoot) return true;
        }
        return false;
    }
}
