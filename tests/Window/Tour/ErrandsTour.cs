/*
 * Launches one challenge after the other in a single HouseRun, puts the player where its special
 * thing can be seen, and keeps a picture. Begin replaces the house, so things have to be looked up
 * after it. The last challenge is left to end without success, for the picture of the lost
 * verdict.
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
            run.WaitForSiren();
        }
        SceneObject Thing(string item) => run.Things.First(thing => thing.ScavengeItem == HouseRun.Item(item)).Object;
        // The offset from the thing is along the axes of the world, while aside shifts the look
        // along the thing's own right. The gong is seen from 2.6 and 1.2 away, with the eyes on a
        // point 1.5 beside it.
        void Keep(string name, SceneObject thing, Vector3 from, float aside = 0)
        {
            run.Put(thing.Position + from, thing.Position + thing.Right * aside);
            run.Wait(0.75);
            tour.Keep(run.Game, name);
            tour.Shows(run.Game, thing);
        }

        Begin("list");
        Keep("chl_list", Thing("cookbook"), new(0.25f, 0, -1.45f));
        tour.Shows(run.Game, run.Flow.ChallengeItemsController.Object);
        Begin("moving");
        Keep("chl_moving", Find.AllNamed("Tea chest")[7], new(-1.2f, 0, -2.6f));
        Begin("fuse");
        tour.Keep(run.Game, "chl_fuse-start");
        Keep("chl_fuse", Thing("gong"), new(2.6f, 0, 1.2f), aside: 1.5f);
        tour.Shows(run.Game, Find.Named("Dark")!);
        Begin("hide");
        // Here the place is built from the member's own directions, so that the player stands
        // before the face whichever way it is turned.
        foreach (string member in (string[])["mom", "son", "daughter"])
            Keep(member == "son" ? "chl_hide" : "chl_hide-" + member, Thing(member),
                Thing(member).Forward * 1.4f + Thing(member).Right * 1.2f, aside: 0.8f);
        Begin("count");
        Keep("chl_count", Thing("food"), new(-1, 0, -1.2f));

        Assert.False(run.WaitForVerdict());
        run.Wait(1);
        tour.Keep(run.Game, "challenge-lost");
        tour.Shows(run.Game, Find.Named("Again")!);
    }
}
