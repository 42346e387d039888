using System.Numerics;
using MurrelKovrel.Tests.Scavenge;
using Ostrel.MurrelKovrel.Scavenge;

namespace MurrelKovrel.Window.Tests;

/// <summary>The camera stands behind the runner, so what he reaches for lies behind his own picture.</summary>
public class HouseSightTests(Display display)
{
    [Fact]
    public void The_thing_that_he_would_take_and_the_hatch_that_he_would_drop_it_into_are_seen_through_him()
    {
        using var tour = new Tour(display);
        using var run = new HouseRun([Yard.With("food")]);
        run.Launch(Yard.Scene);
        run.WaitForSiren();

        var tin = Assert.Single(run.Things);
        run.Put(tin.Position - Vector3.UnitZ * 1.1f, tin.Position);
        run.Wait(0.5);
        tour.Keep(run.Game, "house-seen-through-thing");
        OpensOnlyRound(tin);
        Assert.True(IsSeen(tin.Object, tin.Position + Vector3.UnitY * 0.25f));
        run.Interact();
        run.Wait(0.6);

        run.PutAtHatch();
        run.Wait(0.5);
        tour.Keep(run.Game, "house-seen-through-hatch");
        // In the hole, below the line round his head.
        Assert.True(IsSeen(GlobalTools.GetShelter()!.Rim, run.Hatch.Position + new Vector3(0, 0.04f, -0.2f)));

        // He is whole where neither the thing nor its outline is behind him.
        void OpensOnlyRound(Component thing)
        {
            const int Outline = 18;
            var bounds = thing.Object.GetAllBelow<MeshRenderer>().Aggregate(Bounds.None, (all, shape) => all.With(shape.Bounds));
            var corners = Enumerable.Range(0, 8)
                .Select(i => bounds.Min + bounds.Size * new Vector3(i % 2, i / 2 % 2, i / 4))
                .Select(corner => Camera.Main!.ToPicture(corner)).ToList();
            float left = corners.Min(at => at.X) - Outline, right = corners.Max(at => at.X) + Outline;
            var through = run.Player.Get<LookThrough>()!;
            var open = tour.Look(run.Game);
            through.SwitchedOn = false;
            var closed = tour.Look(run.Game);
            through.SwitchedOn = true;
            run.Wait(0.5);
            int changed = 0, beside = 0;
            for (int y = 0; y < open.Height; y++)
                for (int x = 0; x < open.Width; x++)
                {
                    if (open.GetPixel(x, y) == closed.GetPixel(x, y)) continue;
                    changed++;
                    if (x < left || x > right) beside++;
                }
            Assert.True(changed > 200 && beside == 0, $"{beside} of {changed} pixels lie beside the thing.");
        }

        // Whether that point of the picture looks different without the thing.
        bool IsSeen(SceneObject thing, Vector3 point)
        {
            var at = Camera.Main!.ToPicture(point);
            var (x, y) = ((int)at.X, Screen.Height - 1 - (int)at.Y);
            var with = tour.Look(run.Game).GetPixel(x, y);
            thing.Active = false;
            var without = tour.Look(run.Game).GetPixel(x, y);
            thing.Active = true;
            return Math.Abs(with.Red - without.Red) + Math.Abs(with.Green - without.Green) + Math.Abs(with.Blue - without.Blue) > 40;
        }
    }
}
