/*
 * Takes each of the challenges in turn through one HouseRun: a picture before the siren, then one
 * from a place where its idea is seen. Keep does the work for a given place and point to face, and
 * KeepBefore works both out from the thing itself. The last house is ended by hand, to reach the
 * screen of a lost challenge.
 */
using System.Numerics;
using MurrelKovrel.Tests.Scavenge;
using Ostrel.MurrelKovrel.Scavenge;

namespace MurrelKovrel.Window.Tests;

/// <summary>The five challenges in the house, each where its idea is seen, and the list that comes when one is lost.</summary>
public class ErrandsTour(Display display)
{
    [Fact]
    public void Each_house_shows_its_idea()
    {
        using var tour = new Tour(display);
        using var run = new HouseRun { Frame = 1 / 16.0 };
        void Begin(string word)
        {
            run.LaunchErrand(word);
            run.Wait(2.5);
            tour.Keep(run.Game, $"chl_{word}-before");
            // Single makes the test fail if no slip speaks of seconds, or more than one does.
            tour.Shows(run.Game, Find.All<SlipPlace>().Single(slip => slip.Object.GetAllBelow<Label>().Exists(one => one.Text.Contains("seconds"))).Object);
            run.WaitForSiren();
        }
        SceneObject Thing(string item) => run.Things.First(thing => thing.ScavengeItem == HouseRun.Item(item)).Object;
        void Keep(string name, SceneObject thing, Vector3 place, Vector3 facing)
        {
            run.Put(place, facing);
            run.Wait(0.75);
            tour.Keep(run.Game, name);
            tour.Shows(run.Game, thing);
        }
        // Stands 1.3 in front of the thing and a little aside, in its own directions, and looks at
        // a point beside it. With aside at -0.9 that point is at -0.63, so the thing is not quite
        // in the middle.
        void KeepBefore(string name, SceneObject thing, float aside) =>
            Keep(name, thing, thing.ToWorld(new(aside, 0, 1.3f)), thing.ToWorld(new(aside * 0.7f, 0, 0)));

        Begin("list");
        KeepBefore("chl_list", Thing("cookbook"), aside: 0.25f);
        tour.Shows(run.Game, run.Flow.ChallengeItemsController.Object);
        Begin("moving");
        // The van is seen from a fixed place in the world, so these numbers depend on how the
        // house is laid out.
        Keep("chl_moving", Find.Named("Van")!, new(11.2f, 0, -4.4f), new(9.6f, 0, 2));
        Begin("fuse");
        var gong = Thing("gong");
        // Place and point both have Z at 0, so the look goes straight along X, and the gong's own
        // Z decides how far aside it appears.
        Keep("chl_fuse", gong, new(gong.Position.X + 3.4f, 0, 0), gong.Position with { Z = 0 });
        tour.Shows(run.Game, Find.Named("Dark")!);
        Begin("hide");
        foreach (string member in (string[])["mom", "son", "daughter"])
            KeepBefore(member == "son" ? "chl_hide" : "chl_hide-" + member, Thing(member), aside: -0.9f);
        Begin("count");
        Keep("chl_count", Find.Named("Anton")!, new(16, 0, -3.2f), new(22, 0, -0.5f));
        // Saves waiting for the time to run out. Nothing has been brought by then, so the verdict
        // below is a loss.
        run.Flow.Terminate();

        Assert.False(run.WaitForVerdict());
        run.Wait(1);
        tour.Keep(run.Game, "challenge-lost");
        tour.Shows(run.Game, Find.Named("Again")!);
    }
}
