using System.Numerics;
using MurrelKovrel.Tests.Scavenge;

namespace MurrelKovrel.Window.Tests;

public class TreeTour(Display display)
{
    /// <summary>The camera looks past the tree at him, sees both side by side, and looks past him at the tree; then past the washing.</summary>
    [Fact]
    public void The_runner_beyond_a_tree_beside_it_and_before_it()
    {
        using var tour = new Tour(display);
        using var run = new HouseRun();
        run.Launch("scavenge_house_2");
        run.WaitForSiren();
        var (tree, washing) = (Find.Named("Tree")!, Find.Named("Washing line")!);
        var inward = Vector3.Normalize((run.Hatch.Position - tree.Position) with { Y = 0 });
        Keep("beyond", tree.Position + washing.Forward * 1.2f, washing.Forward);
        Keep("beside", tree.Position + washing.Right * 1.8f + washing.Forward * 0.8f, washing.Forward);
        Keep("before", tree.Position + inward * 2.2f, -inward);
        Keep("beyond-washing", washing.Position + washing.Forward * 1.2f, washing.Forward);

        void Keep(string name, Vector3 place, Vector3 way)
        {
            run.Put(place, place + way);
            run.Wait(1.2);
            tour.Keep(run.Game, "tree-" + name);
            tour.Shows(run.Game, run.Player);
        }
    }
}
