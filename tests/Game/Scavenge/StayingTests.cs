/*
 * Puts the scavenging runner before things, a person and the hatch, holds W, and measures where he
 * ends up. The first test collects standing places with PlacesBefore and Aims, then repeats the
 * same walk from them in four situations. The second starts him at chosen distances beside a
 * middle line, where he must either stop or get past. Both gather their failures in a list, so
 * that one assertion at the end reports them together. The order of the situations matters, since
 * the siren, full hands and a grab change the run for what follows.
 */
using MurrelKovrel.Tests.Runners;
using Ostrel.MurrelKovrel.Scavenge;

namespace MurrelKovrel.Tests.Scavenge;

/// <summary>Whoever has run up to a thing and goes on pressing "forward" is carried nowhere.</summary>
public class StayingTests
{
    /// <summary>Metres aside that count as carried away, and half of the runner's width that has to be before something.</summary>
    const float Away = 0.3f, HalfWidth = 0.25f;

    /// <summary>
    /// One slot is enough, as IsFree asks only whether the count is zero and nobody reads what was
    /// found.
    /// </summary>
    static readonly Collider?[] Found = new Collider?[1];

    /// <summary>
    /// The complement of the player's layer, so that his own body does not stop the probes around
    /// him.
    /// </summary>
    static Layers Solid => new(~FloorGrid.Layer(HouseTags.Player).Bits);

    public static TheoryData<int> Houses => [.. Authored.Houses];

    [Theory, MemberData(nameof(Houses))]
    public void He_stays_before_a_thing_whatever_his_hands_may_do(int house)
    {
        using var run = new HouseRun { Frame = 1 / 30.0 };
        run.Launch($"scavenge_house_{house}", prepare: session => session.SetScavengeData(100, 100_000));
        foreach (var place in Find.All<Spawner>()) place.Spawn(null);
        run.Wait(0.5);
        // Switched off before the places are sought, so that nobody else stops a probe or gets in
        // his way.
        foreach (var body in Find.All<Body>().Where(body => body.Object != run.Player)) body.Object.Active = false;
        // ToArray settles the places once. Aims moves the player, so a lazy query would move him
        // again at each pass.
        var places = run.Things.SelectMany(thing => PlacesBefore(thing.Position).Select(place => (Thing: thing, Place: place)))
            .Where(one => Aims(run, one.Place, one.Thing)).ToArray();
        Assert.True(places.Length >= 25, $"Only {places.Length} places lie before a thing.");

        List<string> carried = [];
        Expect("before the siren", static () => { });
        run.Until(() => run.Flow.GameRunning, atMost: 200, frame: 0.125);
        Expect("while he may grab", static () => { });
        Expect("with full hands", () => { while (run.Hands.AddItem(HouseRun.Item("food"))) { } });
        // The situation before left his hands full, so they are emptied before he grabs.
        Expect("after a grab", () =>
        {
            run.Hands.Clear();
            run.Interact();
        });

        Assert.True(carried.Count == 0, string.Join("\n", carried.Prepend("He is carried away:")));

        void Expect(string when, Action act)
        {
            int tried = 0;
            foreach (var (thing, place) in places)
            {
                // Aims also puts him back, as the try before left him elsewhere.
                if (!Aims(run, place, thing)) continue;
                tried++;
                var way = run.Player.Forward;
                run.Game.Hands.Hold(Key.W);
                run.Wait(0.15);
                act();
                run.Wait(1.2);
                run.Game.Hands.Release(Key.W);
                var gone = run.Player.Position - place;
                // Takes away the part along his way and keeps the drift aside: facing +Z and moved
                // by (0.2, 0, 0.5), he has drifted 0.2, which is allowed.
                if ((gone - way * Vector3.Dot(gone, way)).Length() > Away) carried.Add($"{when}, from the {thing.SurvivalName} at {thing.Position}");
            }
            Assert.True(tried >= 15, $"Only {tried} places were tried {when}.");
        }
    }

    [Fact]
    public void He_stays_before_somebody_and_at_the_hole_also_when_he_meets_them_off_their_middle()
    {
        using var run = new HouseRun([Yard.With(more: Yard.Place("son", 30, 0) + ",")]) { Frame = 1 / 30.0 };
        run.Launch(Yard.Scene, prepare: session => session.SetScavengeData(100, 100_000));
        List<string> wrong = [];
        Expect("before the siren");
        run.Until(() => run.Flow.GameRunning, atMost: 200, frame: 0.125);
        Expect("after it");
        Assert.True(wrong.Count == 0, string.Join("\n", wrong));

        // Whoever merely brushes past goes on.
        void Expect(string when)
        {
            foreach (var (name, place, stays, passes) in new[]
                { ("Anton", run.Things[0].Position, 0.4f, 0.5f), ("the hole", run.Hatch.Position, 0.55f, 0.75f) })
                foreach (float aside in (float[])[-passes, -stays, -stays / 2, stays / 2, stays, passes])
                {
                    var from = place + new Vector3(aside, 0, -1.4f);
                    run.Put(from, from + Vector3.UnitZ);
                    run.Game.Hands.Hold(Key.W);
                    run.Wait(2.5);
                    run.Game.Hands.Release(Key.W);
                    bool isPast = run.Player.Position.Z > place.Z, isMoved = Math.Abs(run.Player.Position.X - from.X) > 0.1f;
                    // At the outer distance he must get past; at the others he must neither get
                    // past nor slide. The exact comparison holds because aside is passes itself or
                    // its negative.
                    if (Math.Abs(aside) == passes ? !isPast : isPast || isMoved)
                        wrong.Add($"{when}, {aside} m off the middle of {name}, he comes to {run.Player.Position - place}");
                }
        }
    }

    static bool Aims(HouseRun run, Vector3 place, ScavengeItemController thing)
    {
        if (!run.Things.Contains(thing)) return false;
        run.Put(place, thing.Position);
        return run.Reach.CurrentTarget == thing;
    }

    /// <summary>Where something holds him that stands squarely between him and the thing, or below the thing.</summary>
    static IEnumerable<Vector3> PlacesBefore(Vector3 thing)
    {
        // The nearest free distance decides for each side, whether or not it is blocked ahead, so
        // a thing yields four places at most.
        foreach (var way in (Vector3[])[Vector3.UnitX, -Vector3.UnitX, Vector3.UnitZ, -Vector3.UnitZ])
            for (float far = 0.5f; far < 1.3f; far += 0.1f)
            {
                var place = (thing - way * far) with { Y = 0 };
                if (!IsFree(place)) continue;
                // A quarter turn from his way: (1, 0, 0) gives (0, 0, -0.25).
                var aside = new Vector3(way.Z, 0, -way.X) * HalfWidth;
                if (IsBlocked(place - aside, way) && IsBlocked(place, way) && IsBlocked(place + aside, way)) yield return place;
                break;
            }
    }

    /// <summary>
    /// The spheres span heights 0.05 to 0.65 and 0.7 to 1.3, so they stay clear of a floor at 0.
    /// </summary>
    static bool IsFree(Vector3 feet) => Physics.InSphere(feet with { Y = 0.35f }, 0.3f, Solid, Found) == 0
        && Physics.InSphere(feet with { Y = 1 }, 0.3f, Solid, Found) == 0;

    static bool IsBlocked(Vector3 feet, Vector3 way) => Physics.Line(feet with { Y = 0.35f }, (feet + way * 0.5f) with { Y = 0.35f }, Solid);
}
