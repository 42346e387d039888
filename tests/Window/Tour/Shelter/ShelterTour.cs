/*
 * Brings a survival run into different states of the shelter and keeps a picture of each. A test
 * opens a Tour on the Display it is given and a SurvivalRun, sets the room up through run.Given,
 * Room.Make or Room.Fill, then calls tour.Keep for the picture and tour.Shows for objects that
 * must be visible. The using declarations dispose the run before the tour. The two theories repeat
 * this for several window sizes and for lists of family states.
 */
using MurrelKovrel.Tests.Days;
using MurrelKovrel.Tests.Events.Plans;
using MurrelKovrel.Tests.Rooms;
using SkiaSharp;

namespace MurrelKovrel.Window.Tests;

public class ShelterTour(Display display)
{
    [Fact]
    public void The_first_day_a_tooltip_and_the_night()
    {
        using var tour = new Tour(display);
        using var run = SurvivalRun.New();
        run.Game.Run(1);
        tour.Keep(run.Game, "shelter-first-day");
        tour.Shows(run.Game, Room.Seat("daughter"));

        // The state is changed first and the room refreshed after it, so that the pointer goes to
        // the umbrella as it is drawn now. The tooltip then needs some game time under the resting
        // pointer.
        run.Given("item_umbrella damaged");
        Room.Refresh();
        run.Game.Hands.MoveTo(Room.PointAt(Room.Thing("item_umbrella")));
        run.Game.Run(1);
        tour.Keep(run.Game, "shelter-tooltip");
        tour.Shows(run.Game, Find.First<KovrelItemTooltipContentHandler>()!.Object);

        EndOfDayManager.Instance!.EndOfDay();
        run.Game.Run(2.5f);
        tour.Keep(run.Game, "night");
        tour.Shows(run.Game, Find.Named("Leaf")!);
    }

    [Fact]
    public void The_full_room_whole_and_broken()
    {
        using var tour = new Tour(display);
        using var run = SurvivalRun.New();
        Room.Fill(run);
        run.Game.Run(0.5f);
        tour.Keep(run.Game, "shelter-full");
        tour.Shows(run.Game, Room.Thing("item_sock"));
        tour.Shows(run.Game, Room.Root.Child("Story looks/Hatch")!);

        // Uses up everything except the flare. The cast throws if one of the other things is not
        // an IItem.
        foreach (string thing in Room.Things.Except(["item_flare"])) ((IItem)PlanState.Asset(thing)!).Use();
        run.Given("item_food 0.25, item_water 1.5");
        Room.Make("dad", "injured", "thirsty");
        Room.Make("mom", "fever", "hungry");
        Room.Make("son", "dead");
        Room.Make("daughter", "missing");
        Room.Show("vid_wall_hole", "vid_saw", "vid_wear_2", "vid_jigsaw_gap");
        tour.Keep(run.Game, "shelter-broken");
    }

    [Fact]
    public void One_member_and_nothing_else()
    {
        using var tour = new Tour(display);
        using var run = SurvivalRun.New("crew mom");
        tour.Keep(run.Game, "shelter-bare");
        // The picture alone would not fail on a stray figure, so the empty seat is also checked by
        // what it draws.
        Assert.Empty(Room.Drawn(Room.Seat("dad")));
    }

    [Theory]
    [InlineData("shelter-wide", 1680, 720)]
    [InlineData("shelter-4-3", 1024, 768)]
    public void World_and_canvas_agree_in_every_window(string name, int width, int height)
    {
        using var tour = new Tour(display, width, height);
        using var run = SurvivalRun.New();
        tour.Keep(run.Game, name);
        // The 1920 by 1080 canvas is scaled by the tighter side and centred. For 1680 by 720 the
        // unit is 0.667, so the world's origin belongs at (200, 0); for 1024 by 768 it is 0.533,
        // which gives (0, 96).
        float unit = Math.Min(width / 1920f, height / 1080f);
        var corner = Camera.Main!.ToPicture(Vector3.Zero);
        Assert.Equal(width / 2f - 960 * unit, corner.X, 0.5);
        Assert.Equal(height / 2f - 540 * unit, corner.Y, 0.5);
    }

    [Fact]
    public void The_prizes_are_worn_and_hung_up()
    {
        using var tour = new Tour(display);
        using var run = SurvivalRun.New();
        // Takes the last skin in the list, so a piece with an empty list would throw here.
        foreach (var piece in Room.Root.GetAllBelow<SkinController>()) piece.ForceSkinUse(piece.DataList!.SkinData[^1].SkinId);
        // Zip pairs by position: the order of Room.Family decides who wears which hat.
        foreach (var (member, hat) in Room.Family.Zip(["flowerpot", "lampshade", "labels", "candle"])) Room.Make(member, "hat_" + hat);
        Room.Refresh();
        tour.Keep(run.Game, "shelter-prizes");
        Assert.Contains("table_tablecloth", Room.Drawn(Room.Root));
    }

    [Theory]
    [InlineData("family-poses", "", "gloomy silent", "injured", "sick", "fever glowing soulmate", "dead")]
    [InlineData("family-faces", "hat_map", "thirsty hat_bag", "hungry", "thirsty hungry")]
    public void All_four_side_by_side(string name, params string[] states)
    {
        using var tour = new Tour(display, 1920, 1080);
        using var run = SurvivalRun.New();
        run.Game.Run(0.5f);
        // Two rows, and as many columns as the states need, rounded up: six states give 3 columns
        // and 2700 by 1600 pixels.
        using var sheet = new SKBitmap(900 * ((states.Length + 1) / 2), 800 * 2);
        using var canvas = new SKCanvas(sheet);
        foreach (var (i, state) in states.Index())
        {
            // An empty state has to become no words at all; without RemoveEmptyEntries, Make would
            // get one empty word.
            foreach (string member in Room.Family) Room.Make(member, state.Split(' ', StringSplitOptions.RemoveEmptyEntries));
            Room.Refresh();
            // Cuts the family out of the picture without scaling and fills the sheet column by
            // column: the state at index 3 goes to x 900, y 800.
            canvas.DrawBitmap(tour.Look(run.Game), SKRect.Create(240, 190, 900, 800), SKRect.Create(i / 2 * 900, i % 2 * 800, 900, 800),
                SKSamplingOptions.Default);
        }
        Tour.Keep(sheet, name);
    }
}
