/*
 * Checks by comparing pictures what the player can make out around the runner. Each test sets him
 * down in a small yard, takes a picture, switches one thing off, takes another and counts the
 * pixels that changed; these are the pixels where that thing was seen. What was switched off has
 * to be switched on again before the next comparison, or the later counts would measure something
 * else. Most thresholds are sums over the colour channels from Difference, and lower limits on the
 * counts keep a check from passing on an empty picture.
 */
using System.Numerics;
using MurrelKovrel.Tests.Scavenge;
using Ostrel.MurrelKovrel.Scavenge;
using SkiaSharp;

namespace MurrelKovrel.Window.Tests;

/// <summary>The camera stands behind the runner, so what he reaches for lies behind his own picture.</summary>
public class HouseSightTests(Display display)
{
    /// <summary>
    /// First a tin to take, then a doll's house that blocks the way, each with the runner between
    /// it and the camera. The local functions share the tour and the run, and leave the scene
    /// switched on as they found it.
    /// </summary>
    [Fact]
    public void What_he_would_take_and_what_holds_him_is_seen_through_him()
    {
        using var tour = new Tour(display);
        using var run = new HouseRun([Yard.With("food", """{ "template": "house/pieces/dolls_house", "position": [20, 0, 0] },""")]);
        run.Launch(Yard.Scene);
        run.WaitForSiren();

        var tin = Assert.Single(run.Things);
        // Sets him 1.1 from the tin on its negative z side and facing it, so that he covers it
        // from the camera behind.
        run.Put(tin.Position - Vector3.UnitZ * 1.1f, tin.Position);
        run.Wait(0.5);
        tour.Keep(run.Game, "house-seen-through-thing");
        OpensOnlyRound(tin);
        // Only shapes that are on now are listed, so switching the list back on can't show a
        // hidden one. OutlineIsWhole and CountBefore use the list, so they have to come after it.
        var figure = run.Player.GetAllBelow<MeshRenderer>().FindAll(shape => shape.SwitchedOn);
        OutlineIsWhole(tin);
        // Both of them.
        var middle = tin.Position + Vector3.UnitY * 0.25f;
        Assert.True(IsSeen(middle, shown => tin.Object.Active = shown));
        // IsSeen shows that the tin comes through; this shows that the runner is still drawn
        // around the same point and hasn't just vanished.
        Assert.InRange(CountBefore(middle), 100, 2000);

        var house = Find.Named("Dolls house")!;
        run.Put(house.Position - Vector3.UnitZ, house.Position);
        // The key stays down, so he keeps pressing against the doll's house while the pictures are
        // taken.
        run.Game.Hands.Hold(Key.W);
        run.Wait(1);
        tour.Keep(run.Game, "house-seen-through-furniture");
        Assert.True(IsSeen(house.Position + Vector3.UnitY * 0.5f, shown => house.Active = shown));

        // He is whole where neither the thing nor its outline is behind him.
        void OpensOnlyRound(Component thing)
        {
            const int Outline = 18;
            var bounds = thing.Object.GetAllBelow<MeshRenderer>().Aggregate(Bounds.None, (all, shape) => all.With(shape.Bounds));
            // The bits of i choose the corner: 5 gives (1, 0, 1), so largest x, smallest y,
            // largest z. All eight are projected, because any of them can be the outermost in the
            // picture.
            var corners = Enumerable.Range(0, 8)
                .Select(i => bounds.Min + bounds.Size * new Vector3(i % 2, i / 2 % 2, i / 4))
                .Select(corner => Camera.Main!.ToPicture(corner)).ToList();
            // Only left and right are limited, so an opening above or below the thing within this
            // band is accepted.
            float left = corners.Min(at => at.X) - Outline, right = corners.Max(at => at.X) + Outline;
            var through = run.Player.Get<LookThrough>()!;
            var open = tour.Look(run.Game);
            through.SwitchedOn = false;
            var closed = tour.Look(run.Game);
            through.SwitchedOn = true;
            // Gives the opening time to come back, as the checks that follow look through him
            // again.
            run.Wait(0.5);
            int changed = 0, beside = 0;
            for (int y = 0; y < open.Height; y++)
                for (int x = 0; x < open.Width; x++)
                {
                    if (open.GetPixel(x, y) == closed.GetPixel(x, y)) continue;
                    changed++;
                    if (x < left || x > right) beside++;
                }
            // More than 200 changed pixels prove that there was an opening at all; without one,
            // none could lie beside the thing.
            Assert.True(changed > 200 && beside == 0, $"{beside} of {changed} pixels lie beside the thing.");
        }

        // It looks the same whether he stands before it or not.
        void OutlineIsWhole(Component thing)
        {
            var line = thing.Object.GetBelow<Highlight>()!;
            // Three pictures: with him and the line, with the line alone, and with neither. The
            // last two tell where the outline is, the first and second whether he dims it there.
            var before = tour.Look(run.Game);
            figure.ForEach(shape => shape.SwitchedOn = false);
            var lined = tour.Look(run.Game);
            line.SwitchedOn = false;
            var bare = tour.Look(run.Game);
            line.SwitchedOn = true;
            figure.ForEach(shape => shape.SwitchedOn = true);
            int outline = 0, paler = 0;
            for (int y = 0; y < lined.Height; y++)
                for (int x = 0; x < lined.Width; x++)
                {
                    // A pixel belongs to the outline only if the line changes it strongly, by 120
                    // or more, which leaves out its soft edge. It counts as lost if he changes it
                    // by more than 60.
                    if (Difference(lined.GetPixel(x, y), bare.GetPixel(x, y)) < 120) continue;
                    outline++;
                    if (Difference(lined.GetPixel(x, y), before.GetPixel(x, y)) > 60) paler++;
                }
            // Allows less than one pixel in twenty to be lost: of 400, at most 19.
            Assert.True(outline > 300 && paler < outline / 20, $"{paler} of {outline} pixels of the outline are lost behind him.");
        }

        // How many pixels close round that point look different without him.
        int CountBefore(Vector3 point)
        {
            // The window reaches 20 pixels to each side of the point, 41 by 41 or 1681 in all. It
            // isn't clipped, so the point has to be at least that far from the edge of the
            // picture.
            const int Near = 20;
            var at = Camera.Main!.ToPicture(point);
            var with = tour.Look(run.Game);
            figure.ForEach(shape => shape.SwitchedOn = false);
            var without = tour.Look(run.Game);
            figure.ForEach(shape => shape.SwitchedOn = true);
            int count = 0;
            for (int x = (int)at.X - Near; x <= (int)at.X + Near; x++)
                for (int y = Screen.Height - 1 - (int)at.Y - Near; y < Screen.Height + Near - (int)at.Y; y++)
                    if (Difference(with.GetPixel(x, y), without.GetPixel(x, y)) > 40) count++;
            return count;
        }

        // Whether that point of the picture looks different without it.
        bool IsSeen(Vector3 point, Action<bool> show)
        {
            var at = Camera.Main!.ToPicture(point);
            // ToPicture counts y from the bottom and the bitmap from the top, hence the flip.
            var (x, y) = ((int)at.X, Screen.Height - 1 - (int)at.Y);
            var with = tour.Look(run.Game).GetPixel(x, y);
            // The caller says how to hide the object, so the same check serves for the tin and the
            // furniture. It is shown again before the result is returned.
            show(false);
            var without = tour.Look(run.Game).GetPixel(x, y);
            show(true);
            return Difference(with, without) > 40;
        }
    }

    /// <summary>
    /// Compares the outline of a hidden person with the part of her that can be seen. Each pixel of
    /// the outline needs a visible pixel of her close by, so a line drawn around what the sheet
    /// covers would fail.
    /// </summary>
    [Fact]
    public void Whoever_hides_is_outlined_as_far_as_one_sees_them()
    {
        // Pixels that the outline is wide.
        const int Wide = 9;
        using var tour = new Tour(display);
        using var run = new HouseRun([Yard.With(more: """
            { "template": "house/pieces/dust_sheet", "position": [20, 0, 0] }, { "template": "house/errands/hiding/mom", "position": [20, 0, 0] },
            """)]);
        run.Launch(Yard.Scene);
        run.WaitForSiren();
        var hidden = Assert.Single(run.Things);
        run.Put(hidden.Object.ToWorld(new(-0.9f, 0, 1.3f)), hidden.Object.ToWorld(new(-0.6f, 0, 0)));
        run.Wait(0.5);
        // Makes sure that she is the target; the outline measured below is the one she has in that
        // state.
        Assert.Equal(hidden, run.Reach.CurrentTarget);
        var lined = tour.Keep(run.Game, "house-hidden-outline");
        var line = hidden.Object.GetBelow<Highlight>()!;
        // First the line goes, then she herself. Lined against bare gives the outline, bare
        // against gone gives what is seen of her. Nothing is switched back, as no later step needs
        // it.
        line.SwitchedOn = false;
        var bare = tour.Look(run.Game);
        hidden.Object.GetAllBelow<MeshRenderer>().ForEach(shape => shape.SwitchedOn = false);
        var gone = tour.Look(run.Game);
        int outline = 0, astray = 0;
        // Keeps nine pixels away from the border, so that the search in IsBeside never leaves the
        // picture.
        for (int y = Wide; y < lined.Height - Wide; y++)
            for (int x = Wide; x < lined.Width - Wide; x++)
            {
                if (Difference(lined.GetPixel(x, y), bare.GetPixel(x, y)) < 60) continue;
                outline++;
                if (!IsBeside(x, y)) astray++;
            }
        Assert.True(outline > 300 && astray == 0, $"{astray} of {outline} pixels of the outline lie where nobody is seen.");

        // Searches a square of 19 by 19 pixels and stops at the first one where she is seen.
        bool IsBeside(int x, int y)
        {
            for (int i = x - Wide; i <= x + Wide; i++)
                for (int j = y - Wide; j <= y + Wide; j++)
                    if (Difference(bare.GetPixel(i, j), gone.GetPixel(i, j)) > 60) return true;
            return false;
        }
    }

    /// <summary>
    /// Adds up the distances of red, green and blue, from 0 to 765, and ignores alpha. (10, 20, 30)
    /// against (30, 20, 0) gives 50: enough for a limit of 40, too little for one of 60.
    /// </summary>
    static int Difference(SKColor one, SKColor other) =>
        Math.Abs(one.Red - other.Red) + Math.Abs(one.Green - other.Green) + Math.Abs(one.Blue - other.Blue);

    /// <summary>
    /// From above: he would drop, he throws, he walks on with empty hands, from left to right once round the hatch from the side of its
    /// lid. In the last row he turns round on the edge of the lid.
    /// </summary>
    [Theory]
    [InlineData(ECharacter.DAD)]
    [InlineData(ECharacter.MOM)]
    public void Nothing_of_the_hatch_is_drawn_over_him_whichever_side_he_throws_from(ECharacter character)
    {
        // Between his arms and his clothes some pixels of what lies behind look out.
        const int Sides = 8, Unnoticed = 200;
        using var tour = new Tour(display);
        using var run = new HouseRun([Yard.With()]);
        run.Launch(Yard.Scene, character);
        run.WaitForSiren();
        var collar = GlobalTools.GetShelter()!.Rim.Parent!;
        // Leaves out the object named Reach and whatever is off, so that the shapes stand for the
        // runner's visible body alone.
        var shapes = run.Player.GetAllBelow<MeshRenderer>().FindAll(shape => shape.SwitchedOn && shape.Object.ObjectName != "Reach");
        // Cuts out the middle half of the width and three fifths of the height. In a picture of
        // 1920 by 1080 that is 960 by 648, starting at 480, 216.
        var around = SKRectI.Create(Screen.Width / 4, Screen.Height / 5, Screen.Width / 2, Screen.Height * 3 / 5);
        var moments = (Ready: new List<SKBitmap>(), Throwing: new List<SKBitmap>(), Walking: new List<SKBitmap>(), OnLid: new List<SKBitmap>());
        var covered = new List<string>();
        for (int side = 0; side < Sides; side++)
        {
            // The item of the last round was thrown, so each side needs a new one.
            run.Hands.AddItem(HouseRun.Item("food"));
            // Goes round in steps of 45 degrees: side 0 stands at positive z, side 2 at positive
            // x, each 1.5 from the hatch and facing it.
            var (sin, cos) = MathF.SinCos(side * MathF.Tau / Sides);
            run.Put(run.Hatch.Position + new Vector3(sin, 0, cos) * 1.5f, run.Hatch.Position);
            run.Wait(0.5);
            Look(moments.Ready);
            run.Interact();
            run.Wait(0.3);
            Look(moments.Throwing);
            run.Wait(0.6);
            run.Game.Hands.Hold(Key.W);
            run.Wait(0.8);
            run.Game.Hands.Release(Key.W);
            run.Wait(0.3);
            Look(moments.Walking);
            // Here his place stays the same for all sides and only the direction he looks in goes
            // round.
            run.Put(run.Hatch.Position + new Vector3(0.3f, 0, 2.3f), run.Hatch.Position + new Vector3(0.3f + sin, 0, 2.3f + cos));
            run.Wait(0.5);
            Look(moments.OnLid);

            void Look(List<SKBitmap> kept)
            {
                // The whole scene, then without the collar, then without the runner too. The first
                // two tell what the collar changes, the last two where he is.
                var whole = Middle(again: false);
                kept.Add(whole);
                collar.Active = false;
                var alone = Middle(again: true);
                shapes.ForEach(shape => shape.SwitchedOn = false);
                var gone = Middle(again: true);
                shapes.ForEach(shape => shape.SwitchedOn = true);
                collar.Active = true;
                // Up to 200 pixels pass. Larger counts are gathered and not asserted at once, so
                // the sheet is still kept when the test fails.
                if (Changed(whole, alone, gone) is > Unnoticed and int pixels) covered.Add($"{pixels} from side {side}");
            }
        }
        var strip = new Strip();
        // Joined moment by moment and laid out eight to a row, the 32 pictures give a row for each
        // moment and a column for each side.
        foreach (var picture in moments.Ready.Concat(moments.Throwing).Concat(moments.Walking).Concat(moments.OnLid)) strip.Add(picture);
        using var sheet = strip.Picture(Sides);
        Tour.Keep(sheet, "house-at-hatch-" + character.ToString().ToLowerInvariant());
        Assert.True(covered.Count == 0, $"Pixels of the hatch over the runner: {string.Join(", ", covered)}.");

        SKBitmap Middle(bool again)
        {
            // A subset shares the pixels of the picture that it is cut from, and the call returns
            // false if the rectangle misses it.
            var part = new SKBitmap();
            Assert.True(tour.Look(run.Game, again).ExtractSubset(part, around));
            return part;
        }

        // How many pixels well within his outline look different without the hatch.
        static int Changed(SKBitmap whole, SKBitmap alone, SKBitmap gone)
        {
            const int Edge = 2;
            int changed = 0;
            for (int y = Edge; y < whole.Height - Edge; y++)
                for (int x = Edge; x < whole.Width - Edge; x++)
                    if (whole.GetPixel(x, y) != alone.GetPixel(x, y) && IsWithin(x, y)) changed++;
            return changed;

            bool IsWithin(int x, int y)
            {
                // He must show in all 25 pixels around this one. At his outline some neighbours
                // are the same with and without him, so blended edge pixels don't count as
                // covered.
                for (int i = x - Edge; i <= x + Edge; i++)
                    for (int j = y - Edge; j <= y + Edge; j++)
                        if (alone.GetPixel(i, j) == gone.GetPixel(i, j)) return false;
                return true;
            }
        }
    }
}
