/*
 * Checks that the shelter room shows the state of the game, and that looking at it or playing with
 * it leaves the story alone. Tests change the state through Given and then call Room.Refresh, or
 * end a day, after which the room is read without a refresh. They compare the picture names from
 * Room.Drawn or the guids from Looks. The later tests cover saved games, idle play and two
 * achievements.
 */
using MurrelKovrel.Tests.Days;
using MurrelKovrel.Tests.Events.Plans;

namespace MurrelKovrel.Tests.Rooms;

public class RoomTests
{
    /// <summary>
    /// The guids of the looks now in the room, in the order in which the search finds them. Tests
    /// compare the whole sequence, so a change of order fails them as well.
    /// </summary>
    static string[] Looks => [.. Room.Root.GetAllBelow<Visual>().Select(look => look.Id!.Guid)];

    [Fact]
    public void Soup_stands_on_its_board_tin_by_tin()
    {
        using var run = SurvivalRun.New();
        // Whole tins are drawn one by one up to ten, and a fraction adds an open tin: 3.5 gives
        // three tins and tin_open. Above ten a carton stands for the rest, so 12 gives ten tins
        // and carton_food.
        foreach (var (amount, whole, more) in new[] { ("0", 0, ""), ("0.25", 0, "tin_open"), ("3", 3, ""), ("3.5", 3, "tin_open"),
            ("10", 10, ""), ("12", 10, "carton_food") })
        {
            run.Given("item_food " + amount);
            Room.Refresh();
            // Trim takes off the space that an empty last name leaves behind, as with an amount of
            // 3.
            Assert.Equal(string.Join(' ', Enumerable.Repeat("tin", whole).Append(more)).Trim(),
                string.Join(' ', Room.Drawn(Room.Thing("item_food"))));
        }
    }

    [Fact]
    public void A_thing_is_whole_damaged_or_not_there_and_so_is_a_remedy()
    {
        using var run = SurvivalRun.New("item_gong 1, item_medkit 1");
        Assert.Equal("gong medkit", Drawn());
        // Use alone does not change the picture; the damaged looks appear once the day has ended.
        foreach (string item in (string[])["item_gong", "item_medkit"]) ((IItem)PlanState.Asset(item)!).Use();
        Assert.Equal("gong medkit", Drawn());
        run.EndDay();
        Assert.Equal("gong_damaged medkit_damaged", Drawn());
        run.Given("item_gong 0, item_medkit 0");
        Room.Refresh();
        Assert.Equal("", Drawn());

        static string Drawn() => string.Join(' ', [.. Room.Drawn(Room.Thing("item_gong")), .. Room.Drawn(Room.Thing("item_medkit"))]);
    }

    [Fact]
    public void A_continued_game_shows_the_room_as_it_was_and_a_look_that_is_gone_costs_only_its_group()
    {
        string saved;
        string[] drawn;
        using (var run = SurvivalRun.New("day 16, item_food 5, item_water 9, item_gong damaged, var_shop_min 3, var_shop_max 3"))
        {
            run.Send("daughter", to: "dst_shop");
            Room.Show("vid_notice_2", "vid_wall_open");
            run.Tomorrow("evt_census");
            run.EndDay();
            // The save and the drawing are taken right after this, while vid_man is still in the
            // room. The next day's end removes him, yet a game continued from that save has to
            // show him again.
            Assert.Equal(["vid_wall_open", "vid_wear_2", "vid_notice_2", "vid_man"], Looks);
            (saved, drawn) = (run.Saved, Room.Drawn(Room.Root));
            Assert.Contains("gong_damaged", drawn);
            run.EndDay();
            Assert.DoesNotContain("vid_man", Looks);
        }
        using (SurvivalRun.Continue(saved)) Assert.Equal(drawn, Room.Drawn(Room.Root));

        // Continues the same save with the look's guid renamed in the assets. The saved
        // vid_wall_open is then unknown: an error names it and the wall goes back to
        // vid_wall_plain, while the other three looks stay.
        using var later = SurvivalRun.Continue(saved,
            Survival.Shelter.Changed(("assets/shelter.json", "\"_guid\": \"vid_wall_open\"", "\"_guid\": \"vid_breach\"")));
        later.Game.ExpectError("vid_wall_open");
        Assert.Equal(["vid_wall_plain", "vid_wear_2", "vid_notice_2", "vid_man"], Looks);
    }

    [Fact]
    public void Hiding_lasts_until_the_next_refresh_and_a_reset_spares_the_room()
    {
        using var run = SurvivalRun.New();
        Room.Show("vid_hook");
        var visuals = VisualsManager.Instance!;
        visuals.HideAllVisuals();
        Assert.Empty(Looks);
        // The reset must not forget vid_hook, which the update after it brings back together with
        // the plain wall.
        visuals.ResetAllVisuals();
        visuals.UpdateAllVisuals();
        Assert.Equal(["vid_wall_plain", "vid_hook"], Looks);
    }

    [Fact]
    public void Waiting_and_playing_with_the_room_does_not_change_the_story()
    {
        Assert.Equal(Diary(idle: false), Diary(idle: true));

        static string Diary(bool idle)
        {
            using var run = SurvivalRun.New();
            var days = new List<string>();
            while (run.Day < 7 && !PlanState.Ending.ShouldEndGame)
            {
                if (idle) PlayWithEverything(run.Game);
                run.Given("item_water 9");
                foreach (string member in Room.Family.Where(member => run.CanRation("item_water", member)))
                    run.Ration("item_water", member);
                run.EndDay();
                days.Add($"{run.Event}: {run.Report}; {run.Action}");
            }
            // The number drawn at the end catches a die rolled by idle play even if no day's entry
            // differs. It relies on both runs starting from the same dice.
            return string.Join('\n', days) + Dice.Int(0, int.MaxValue);
        }

        static void PlayWithEverything(TestGame game)
        {
            // Lets ten minutes of game time pass in steps of one second before the clicking
            // begins.
            for (double until = Clock.Time + 600; Clock.Time < until;) game.Tick(1);
            foreach (var spot in Room.Root.GetAllBelow<RoomSpot>())
            {
                var place = Room.PointAt(spot.Object.Parent!);
                game.Hands.Click(place);
                game.Hands.Click(place, MouseButton.Right);
            }
        }
    }

    [Fact]
    public void The_third_click_on_the_radio_catches_the_special_broadcast_of_its_day()
    {
        using var run = SurvivalRun.New("item_radio 1");
        var achievement = Assets.Get<Achievement>("achievements/achievement_radio");
        var radio = Room.Thing("item_radio");
        // The rows share one run and one achievement. Day 14 comes last because it earns the
        // achievement, and the rows before it expect that to be still open.
        foreach (var (day, state, third, achieved) in new[] { (9, "1", "Radio", false), (10, "damaged", "Radio", false),
            (10, "1", "RadioApple", false), (17, "1", "Radio", false), (14, "1", "RadioSong", true) })
        {
            // Water and raised thirst values keep the family going through the day that ends in
            // every row.
            run.Given("item_water 9, dad need_thirst 1, mom need_thirst 1, son need_thirst 1, daughter need_thirst 1");
            run.Tomorrow("evt_quiet_day");
            run.EndDay();
            // The day is set by hand after the real one has ended, so it may go back from 17 to
            // 14. The radio is set to 0 first so that a row does not build on the state left by
            // the one before.
            run.Given($"day {day}, item_radio 0, item_radio {state}");
            Room.Refresh();
            var heard = run.Game.Listen();
            for (int click = 0; click < 4; click++)
            {
                // The second one comes while it still speaks.
                run.Game.Hands.Click(Room.PointAt(radio));
                run.Game.Hands.Click(Room.PointAt(radio));
                while (!radio.Get<MiracleAchievementSetter>()!.IsLastPlayFinished()) run.Game.Tick(0.25);
            }
            // Eight clicks start four sounds, because a click while the radio speaks starts none.
            // The special broadcast therefore belongs to the third playing, not to the third press
            // of the button.
            Assert.Equal(["Radio", "Radio", third, "Radio"],
                heard.Started.Select(sound => sound.Split('/')[^1]).Where(name => name.StartsWith("Radio", StringComparison.Ordinal)));
            Assert.Equal(achieved, achievement.IsAchieved);
        }
    }

    [Fact]
    public void The_cat_is_an_achievement_only_once_it_has_the_chair()
    {
        using var run = SurvivalRun.New();
        var cat = Assets.Get<Achievement>("achievements/achievement_cat");
        Assert.False(cat.IsAchieved);
        run.Tomorrow("evt_cat_stays");
        run.EndDay();
        // The first day's end leads to the day of the event, and this one closes that day. What
        // holds between the two is not checked.
        run.EndDay();
        Assert.True(cat.IsAchieved);
    }
}
