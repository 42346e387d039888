/*
 * Plays the shelter room through simulated mouse, keyboard and gamepad, and checks what the
 * tooltips say, where the selection moves and what gets past the journal. A test starts a
 * SurvivalRun, or a bare TestGame for the item filler, and fills the room through Given, Room.Make
 * or Room.Fill, with Room.Refresh after changes made during the run. Input then goes through
 * run.Game, and game time has to pass before Tooltip or Murrel.Events.Selected is read. The spots
 * that a gamepad selects are children of the things they stand for, so the checks go from a spot
 * to its parent.
 */
using MurrelKovrel.Tests.Days;
using MurrelKovrel.Tests.Interface;

namespace MurrelKovrel.Tests.Rooms;

public class RoomInterfaceTests
{
    /// <summary>
    /// Looked up anew at each use, so a run has to be open by then.
    /// </summary>
    static SceneObject Chair => Room.Root.Child("Furniture/Chair")!;
    static SceneObject Fan => Find.First<FanRotation>()!.Object;

    /// <summary>
    /// Joins the labels below all tooltip handlers with bars and turns line breaks inside a label
    /// into bars too. An empty label or a blank line therefore shows as two bars in a row, as in
    /// the text expected for Anton.
    /// </summary>
    static string Tooltip => string.Join('|', Find.All<TooltipContentHandler>().SelectMany(panel => panel.Object.GetAllBelow<Label>())
        .Select(label => label.Text.ReplaceLineEndings("|")));

    [Fact]
    public void Whatever_is_pointed_at_says_what_it_is()
    {
        using var run = SurvivalRun.New("item_food 3.5, item_umbrella damaged, item_gong 1");
        Room.Make("mom", "thirsty");
        Room.Make("son", "thirsty", "dead");
        Room.Make("daughter", "soulmate", "hungry", "hat_map", "posted");
        Room.Refresh();
        // Pairs a thing to point at with a piece of its tooltip. The dead son is pointed at
        // through the Gone child of his body, the posted daughter through the Signs at her seat.
        foreach (var (thing, said) in new[]
        {
            (Room.Seat("mom"), "Livia"), (Room.Thing("item_food"), "3.5"), (Room.Thing("item_umbrella"), "Umbrella, inside out"),
            (Room.Thing("item_gong"), "Has been wrong lately."), (Chair, "The good chair."),
            (Room.Root.Child("Furniture/Bucket")!, "Nobody drinks that"),
            (Room.Root.Child("Story looks/Wall")!, "The wall to next door."),
            (Room.Seat("son").GetBelow<CharacterBody>()!.Object.Child("Gone")!, $"Anton Trivet||<color=#8a2f20>{Name("dead")}</color>"),
            (Room.Seat("daughter").Child("Signs")!,
                $"Nell Trivet||<color=#35502f>{Name("soulmate")}</color>|<color=#8a2f20>{Name("hungry")}</color>|{Name("posted")}"),
        })
        {
            run.Game.Hands.MoveTo(Room.PointAt(thing));
            // The tooltip is read after 0.7 seconds of game time, not straight after the move.
            run.Game.Run(0.7f);
            Assert.Contains(said, Tooltip, StringComparison.Ordinal);
        }

        // Takes the status name from the game's own texts, so the test pins which statuses are
        // listed, their order and their colour, but not their wording.
        static string Name(string status) => Texts.Get($"status_{status}/name");
    }

    [Theory]
    [InlineData("item_food 1, item_water 1")]
    [InlineData("everything")]
    public void Whatever_is_selected_in_the_room_says_what_it_is_and_the_hand_lies_on_it(string things)
    {
        using var run = SurvivalRun.New();
        // The word "everything" is a marker for this test and is not passed on to Given.
        if (things == "everything") Room.Fill(run);
        else run.Given(things);
        Room.Refresh();
        run.Book.Open();
        HandCursor.Present!.EnterGamepadMode();
        run.Game.Tap(Key.Backspace);
        run.Game.Run(0.5f);
        var spots = Room.Root.GetAllBelow<RoomSpot>();
        // Assert.All passes on an empty list, so this first proves that spots exist, among them
        // those of the shelf, the stove and the table.
        Assert.All((string[])["Shelf", "Stove", "Table"], name => Assert.Contains(spots, spot => spot.Object.Parent!.ObjectName == name));
        Assert.All(spots, spot =>
        {
            var thing = spot.Object.Parent!;
            spot.Object.Get<Control>()!.Select();
            run.Game.Run(0.7f);
            // Matching ShownBy to this thing keeps a panel left over from the spot before from
            // passing the check. One label with text is enough.
            Assert.Contains(Find.All<TooltipContentHandler>(), panel => panel.ShownBy == thing.Get<TooltipController>()
                && panel.Object.GetAllBelow<Label>().Exists(label => label.Text.Length > 0));
            // A click where the spot lies has to reach the thing itself and not something that
            // covers it.
            Assert.Equal(thing, ClickShape.At(spot.Position)!.Receiver);
        });
        // The step from the gong to the stove needs the filled room; the other case gives just
        // food and water.
        if (things != "everything") return;
        Room.Thing("item_gong").Child("Spot")!.Get<Control>()!.Select();
        run.Game.Tap(Key.Left);
        Assert.Equal("Stove", Murrel.Events.Selected!.Parent!.ObjectName);
    }

    [Fact]
    public void Left_and_right_pass_nobody_who_sits_lower()
    {
        using var run = SurvivalRun.New("item_rope 1");
        run.Book.Open();
        HandCursor.Present!.EnterGamepadMode();
        run.Game.Tap(Key.Backspace);
        run.Game.Run(0.5f);
        // Single throws unless exactly one spot belongs to the curtain, so the walk has a definite
        // start.
        Room.Root.GetAllBelow<RoomSpot>().Single(spot => spot.Object.Parent!.ObjectName == "Curtain").Object.Get<Control>()!.Select();
        // Select is lazy: a key is tapped when Assert.Equal asks for the next name, so taps and
        // readings alternate. From the curtain, Left gives the daughter's seat, Left again the
        // rope, and Right goes back to the seat.
        Assert.Equal(["Seat of daughter", "Rope", "Seat of daughter"], new[] { Key.Left, Key.Left, Key.Right }.Select(way =>
        {
            run.Game.Tap(way);
            return Murrel.Events.Selected!.Parent!.ObjectName;
        }));
    }

    [Fact]
    public void What_changes_a_look_is_named_for_the_device_in_use_and_does_it()
    {
        using var run = SurvivalRun.New();
        run.Book.Open();
        var lamp = Room.Root.Child("Decor/Lamp")!;
        run.Game.Hands.Click(Book.Tassel.Object);
        run.Game.Run(1);
        run.Game.Hands.MoveTo(Room.PointAt(lamp));
        run.Game.Run(0.7f);
        Assert.Contains("Right click for another pattern.", Tooltip, StringComparison.Ordinal);
        // This tap makes the keyboard the device in use. The same lamp then offers H instead of
        // the right mouse button.
        run.Game.Tap(Key.Up);
        lamp.Child("Spot")!.Get<Control>()!.Select();
        run.Game.Run(0.7f);
        Assert.Contains("Press H for another pattern.", Tooltip, StringComparison.Ordinal);
        // The first drawn name is kept so that the tap on H can be shown to change the pattern,
        // not just the hint.
        string before = Room.Drawn(lamp)[0];
        run.Game.Tap(Key.H);
        Assert.NotEqual(before, Room.Drawn(lamp)[0]);
        Assert.Contains("go there and press H.", Texts.Get("Board/looks"), StringComparison.Ordinal);
    }

    [Fact]
    public void The_plain_item_filler_starts_each_text_empty()
    {
        // Writes one scene object. Double braces are the placeholders here and single ones belong
        // to the JSON. With an empty third argument, as for Nameless, the component ends in a
        // comma, which the scene reader has to accept.
        static string About(string name, string item, string more) => $$"""
            { "name": "{{name}}", "components": [{ "type": "ItemTooltipContent", "_item": "items/item_{{item}}", {{more}} }] },
            """;
        using var game = TestGame.Open("Tips", [("texts/English/tips.json", """{ "tips/amount": "{0} tins" }"""), ("scenes/Tips.json", $$"""
            { "objects": [
              {{About("Soup", "food", "\"_itemNamesWithLevel\": [\"tips/amount\"]")}} {{About("Nameless", "rope", "")}}
              {{About("Gong", "gong", "\"_itemNamesWithLevel\": [\"item_gong/name\"], \"_damagedItemName\": \"item_gong/damaged\"")}}
              { "components": [{ "type": "Label", "id": "text" }, { "type": "ItemTooltipContentHandler", "_text": "#text" }] }] }
            """)]);
        Survival.Shelter.Item<ConsumableRemedium>("food").Add(2.5f);
        Survival.Shelter.Item<Item>("gong").SetDamage();
        var filler = Find.First<ItemTooltipContentHandler>()!;
        // One handler fills the same label three times. Nameless comes last on purpose of the
        // check: the gong's text is still there when it is handled, so an empty result proves that
        // the label was cleared first.
        Assert.Equal(["2.5 tins", "Dinner gong  <color=red>Dinner gong, less a slice</color>", ""], ((string[])["Soup", "Gong", "Nameless"])
            .Select(name =>
            {
                filler.HandleContent(Find.Named(name)!.Get<TooltipContent>()!);
                return filler.Object.Get<Label>()!.Text;
            }));
    }

    [Fact]
    public void Nothing_answers_through_the_open_journal()
    {
        using var run = SurvivalRun.New();
        // Both places are worked out while the book is still closed, then used for clicks after it
        // has opened.
        var (chair, fan) = (Room.PointAt(Chair), Room.PointAt(Fan));
        var heard = run.Game.Listen();
        run.Book.Open();
        run.Game.Hands.Click(chair);
        run.Game.Hands.Click(chair);
        run.Game.Hands.Click(fan);
        run.Game.Run(1);
        Assert.DoesNotContain("event:/Shelter/Decline", heard.Started);
        Assert.Equal(1, Fan.Child("Blades")!.Get<Animator>()!.Float("SpeedRotation"));
        // The clicks beside the open book have folded it without reaching the chair or the fan,
        // whose speed is still 1.
        Assert.Equal(JournalController.JournalState.PARTIALLY_HIDDEN, Book.Shell.CurrentJournalState);

        // The same two clicks now make the chair answer. This shows that the silence before was
        // due to the journal and not to a wrong place or too few clicks.
        run.Game.Hands.Click(chair);
        run.Game.Hands.Click(chair);
        run.Game.Run(0.2f);
        Assert.Contains("event:/Shelter/Decline", heard.Started);
    }

    [Fact]
    public void Before_the_book_is_opened_the_keys_lead_into_the_room_and_back()
    {
        using var run = SurvivalRun.New();
        run.Game.Run(2);
        HandCursor.Instance!.EnterGamepadMode();
        Book.Opener.Select();
        run.Game.Tap(Key.Up);
        Assert.NotNull(Murrel.Events.Selected!.Get<RoomSpot>());

        var seat = Room.Seat("mom").Child("Spot")!.Get<Control>()!;
        seat.Select();
        run.Game.Run(0.5f);
        run.Game.Tap(Key.H);
        run.Expect("mom status_hat_map");
        // A fixed route from the mother's seat, so it depends on how the spots are laid out. That
        // it ends at the book shows in Enter making the journal visible.
        foreach (var key in (Key[])[Key.Right, Key.Right, Key.Right, Key.Down, Key.Down, Key.Down, Key.Enter]) run.Game.Tap(key);
        run.Game.Run(1);
        Assert.Equal(JournalController.JournalState.VISIBLE, Book.Shell.CurrentJournalState);
    }

    [Fact]
    public void The_mouse_reaches_everything_that_is_there_and_so_does_a_gamepad_while_the_journal_is_folded()
    {
        using var run = SurvivalRun.New();
        Room.Fill(run);
        run.Given("item_kettle 0, son status_dead, daughter status_posted");
        Room.Refresh();
        // The mouse half of the test rests on PointAt: its result is dropped, so a thing out of
        // reach shows by the call throwing.
        foreach (var spot in Room.Root.GetAllBelow<RoomSpot>()) Room.PointAt(spot.Object.Parent!);
        run.Book.Open();
        var pad = run.Game.Hands.PlugIn();
        HandCursor.Instance!.EnterGamepadMode();
        run.Game.Run(0.5f);
        run.Game.Tap(pad, PadButton.B);
        run.Game.Run(0.5f);
        Assert.NotNull(Murrel.Events.Selected!.Get<RoomSpot>());

        var reached = new List<Control> { Murrel.Events.Selected!.Get<Control>()! };
        // Follows the four directions from the first spot until nothing new turns up. The list
        // grows during the loop, which is why it is walked by index; a foreach over it would
        // throw.
        for (int i = 0; i < reached.Count; i++)
            foreach (var next in new[] { reached[i].FindLeft(), reached[i].FindRight(), reached[i].FindUp(), reached[i].FindDown() })
                if (next != null && !reached.Contains(next)) reached.Add(next);
        // Compares names with an empty list so that a failure tells which things are cut off.
        Assert.Empty(Room.Root.GetAllBelow<RoomSpot>().Where(spot => !reached.Contains(spot.Object.Get<Control>()!))
            .Select(spot => spot.Object.Parent!.ObjectName));
        // A thing with an amount of 0 has no spot, so the search above could not have missed it.
        Assert.Null(Room.Thing("item_kettle").GetBelow<RoomSpot>());

        var heard = run.Game.Listen();
        Use(Room.Thing("item_gong"), PadButton.A);
        Assert.Single(heard.Started, "event:/Shelter/Things/Gong");
        Assert.Contains("Dinner gong", Tooltip, StringComparison.Ordinal);
        Use(Room.Seat("mom"), PadButton.Y);
        run.Expect("mom status_hat_map");
        run.Game.Tap(pad, PadButton.B);
        Assert.Equal(JournalController.JournalState.VISIBLE, Book.Shell.CurrentJournalState);

        // Selects a thing's spot directly, since the search has shown that the pad gets there. The
        // second of waiting gives the tooltip time to appear before the button is tapped.
        void Use(SceneObject thing, PadButton button)
        {
            thing.Child("Spot")!.Get<Control>()!.Select();
            run.Game.Run(1);
            run.Game.Tap(pad, button);
        }
    }
}
