/*
 * Plays a house run up to its final jump and proves by comparing pixels that nothing hides or
 * darkens whoever jumps. The theory launches the run, fills the hands, stands the runner at the
 * hatch and waits for the end. Keep then draws one moment several times with different things
 * switched off, and the differences tell which pixels belong to the figure, which are covered and
 * which lie in the dark. It leaves renderers switched off, so it must be the last thing done with
 * a run.
 */
using MurrelKovrel.Tests.Scavenge;
using Ostrel.MurrelKovrel.Menu;
using Ostrel.MurrelKovrel.Scavenge;
using SkiaSharp;

namespace MurrelKovrel.Window.Tests;

/// <summary>The jump with which a run ends, in every house but the drill's, with full hands and in the storm.</summary>
public class JumpTour(Display display)
{
    [Theory]
    [InlineData("house-1", ECharacter.MOM, "dad son")]
    [InlineData("house-2", ECharacter.DAD, "food water rope kettle")]
    [InlineData("house-3", ECharacter.MOM, "food water rope kettle")]
    [InlineData("house-4", ECharacter.DAD, "mom son")]
    [InlineData("list")]
    [InlineData("moving")]
    [InlineData("fuse")]
    [InlineData("hide")]
    [InlineData("count", ECharacter.DAD, "food food food food")]
    public void Nothing_of_house_or_garden_is_drawn_before_whoever_jumps(string house, ECharacter who = ECharacter.DAD, string held = "")
    {
        using var tour = new Tour(display);
        using var run = new HouseRun { Frame = 1 / 16.0 };
        // "house-1" becomes the level "scavenge_house_1"; a name that does not begin with "house"
        // is launched as an errand, and then who plays no part.
        if (house.StartsWith("house", StringComparison.Ordinal))
            run.Launch("scavenge_" + house.Replace('-', '_'), who, prepare: session => session.SetScavengeData(0, 16));
        else run.LaunchErrand(house);
        run.WaitForSiren();
        // Without a list, one of each kind is tried for as long as the hands have room, and the
        // kinds are fixed by ToList before the first grab.
        if (held.Length > 0) run.Grab(held.Split(' '));
        else
            foreach (var kind in run.Things.Select(thing => thing.ScavengeItem).Distinct().ToList())
                if (run.Hands.WillItemFit(kind)) run.Grab(kind.ObjectName.Split('/')[^1]);
        run.PutAtHatch();
        run.WaitForEnd();
        Keep(tour, run, "jump-" + house);
    }

    /// <summary>In the moment in which he hangs in the air. Only the storm's leaves may pass before him and what he held.</summary>
    internal static void Keep(Tour tour, HouseRun run, string name)
    {
        run.Wait(0.75);
        tour.Keep(run.Game, name);
        var dark = Find.First<DarkHouse>();
        List<SceneObject> hanging = [run.Player, Find.First<LeapScene>()!.Object.Child("Held")!];
        var figures = hanging.SelectMany(one => one.GetAllBelow<MeshRenderer>()).Where(shape => shape.SwitchedOn).ToHashSet<Renderer>();
        var others = Find.All<Renderer>().FindAll(one => one.SwitchedOn && !figures.Contains(one));
        // The leaves go before the first comparison picture, or they would count as cover.
        foreach (var leaves in others.OfType<ParticleEffect>()) leaves.SwitchedOn = false;
        var inHouse = tour.Look(run.Game, again: true);
        others.ForEach(one => one.SwitchedOn = false);
        var alone = tour.Look(run.Game, again: true);
        var lit = alone;
        // Without a DarkHouse, lit stays the same picture as alone, and no pixel can count as dim.
        if (dark != null)
        {
            dark.Object.Active = false;
            lit = tour.Look(run.Game, again: true);
            // The dark returns before the picture without figures, so that this differs from alone
            // by the figures only.
            dark.Object.Active = true;
        }
        foreach (var shape in figures) shape.SwitchedOn = false;
        var nobody = tour.Look(run.Game, again: true);
        int seen = 0, covered = 0, dim = 0;
        // The outermost pixels are left out because the neighbours on all four sides are read.
        for (int x = 1; x < alone.Width - 1; x++)
            for (int y = 1; y < alone.Height - 1; y++)
            {
                // What lies behind shines through the very edge of a figure.
                if (!IsFigure(x, y) || !IsFigure(x - 1, y) || !IsFigure(x + 1, y) || !IsFigure(x, y - 1) || !IsFigure(x, y + 1)) continue;
                seen++;
                if (Differ(alone.GetPixel(x, y), inHouse.GetPixel(x, y))) covered++;
                // A pixel whose channels add up to 300 when lit is dim below 200.
                if (Brightness(alone.GetPixel(x, y)) < Brightness(lit.GetPixel(x, y)) * 2 / 3) dim++;
            }
        // With no figure in the picture nothing could be covered, and the next check would prove
        // nothing.
        Assert.True(seen > 10_000, $"Nobody jumps in \"{name}\".");
        Assert.True(covered < 50, $"In \"{name}\" {covered} of {seen} pixels of whoever jumps are covered.");
        Assert.True(dim < seen / 10, $"In \"{name}\" {dim} of {seen} pixels of whoever jumps lie in the dark.");

        bool IsFigure(int x, int y) => Differ(alone.GetPixel(x, y), nobody.GetPixel(x, y));
    }

    static int Brightness(SKColor color) => color.Red + color.Green + color.Blue;

    static bool Differ(SKColor one, SKColor other) =>
        Math.Abs(one.Red - other.Red) + Math.Abs(one.Green - other.Green) + Math.Abs(one.Blue - other.Blue) > 60;
}
