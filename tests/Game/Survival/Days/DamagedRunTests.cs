/*
 * Damages the save file of a played run in many ways and checks that the run goes on, losing as
 * little as possible. Saved plays to day 4, ContinueWith spoils one record by its id, and
 * ContinueWithText writes the file, resumes and demands one logged error and a kept copy of the
 * damaged text. Torn and With make the damage, the first to a whole record and the second to one
 * field. Tests that expect another course, such as a file that cannot be opened or a day that
 * nobody knows, write the file and load it themselves.
 */
using System.Text.Json.Nodes;
using System.Text.RegularExpressions;
using MurrelKovrel.Tests.Events.Plans;
using MurrelKovrel.Tests.Survival;

namespace MurrelKovrel.Tests.Days;

/// <summary>A real run's file on day 4, with the son out on a trip, damaged and then continued.</summary>
public class DamagedRunTests
{
    /// <summary>
    /// Three passes lead from day 1 to day 4. The son is sent off before the third, and with both
    /// ends of the shop's range at 3 he is still out when the run is saved. The caller has to
    /// dispose the run.
    /// </summary>
    static SurvivalRun Saved()
    {
        var run = SurvivalRun.New("var_shop_min 3, var_shop_max 3, item_rope 1, item_water 9, item_food 9");
        Pass(run);
        Pass(run);
        run.Send("son", to: "dst_shop", taking: "item_rope");
        Pass(run);
        return run;
    }

    static void Pass(SurvivalRun run)
    {
        // Settles a yes/no question if the day has one, so that the days can be passed without
        // knowing which event comes up.
        if (Journal.Cards().Contains("no")) run.Answer("no");
        run.EndDay();
    }

    static void ContinueWith(SurvivalRun run, string saved, string id, Func<string, string> damage)
    {
        var records = JSONUtilities.SplitJSON(saved);
        // Reads the old record first, so an id that is not in the file fails here and does not add
        // a new record.
        records[id] = damage(records[id]);
        // The file is joined by hand because the ids stand in it without quotes, unlike in
        // ordinary JSON.
        ContinueWithText(run, "{" + string.Join(',', records.Select(record => $"{record.Key}:{record.Value}")) + "}", id);
    }

    static void ContinueWithText(SurvivalRun run, string file, string id = "a field")
    {
        // Marks the end of the log so far, so that errors from earlier damage in the same test are
        // not counted again.
        int heard = run.Game.Log.Count;
        run.Resume(() => File.WriteAllText(run.RunFile, file));

        var errors = run.Game.Log.Skip(heard).Where(entry => entry.Level == LogLevel.Error).ToArray();
        Assert.True(errors.Length == 1, $"The damage to {id} was told {errors.Length} times:\n{string.Join('\n', errors.AsEnumerable())}");
        run.Game.ExpectError(errors[0].Text);
        // One test may damage the file several times and leave several kept copies, so it is
        // enough that one of them holds this text.
        Assert.Contains(file, Directory.GetFiles(run.Game.DataFolder, "Run.kept*").Select(File.ReadAllText));
    }

    /// <summary>The record as a whole is no JSON any more.</summary>
    static string Torn(string record) => "{?" + record[1..];

    static Func<string, string> With(string field, JsonNode value) => record =>
    {
        var fields = JsonNode.Parse(record)!.AsObject();
        // A misspelt field would otherwise be added as a new one, and the test would pass without
        // having damaged anything.
        Assert.True(fields.ContainsKey(field));
        fields[field] = value;
        return fields.ToJsonString();
    };

    [Fact]
    public void The_run_goes_on_whichever_kind_of_record_is_lost()
    {
        using var run = Saved();
        string saved = run.Saved;
        var records = JSONUtilities.SplitJSON(saved);
        string[] inUse = ["dad", "son", "item_water", "item_rope", "exp_shop", "dst_shop", "deck_days", run.Event];
        // Takes the first record of each type of asset. A record without an asset counts as a kind
        // of its own under its id, so it is tried too.
        var kinds = records.Keys
            .DistinctBy(id => Assets.All<OstrelDataAsset>().FirstOrDefault(one => one.Guid == id) is var asset
            && asset != null ? asset.GetType().Name : id);
        foreach (string id in inUse.Union(kinds))
        {
            // Starts again from the same sound text each time, so losses do not add up. Counting
            // starts after this call, as it has already claimed the one error of the damage.
            ContinueWith(run, saved, id, Torn);
            int heard = run.Game.Log.Count;
            for (int day = 0; day < 2; day++)
            {
                Pass(run);
                Assert.True(run.Event != "none", $"Without {id} a day has no event.");
            }
            var errors = run.Game.Log.Skip(heard).Where(entry => entry.Level == LogLevel.Error);
            Assert.True(!errors.Any(), $"Without {id}: {string.Join('\n', errors)}");
            run.Expect("crew dad mom son daughter");
        }
    }

    [Fact]
    public void A_field_that_cannot_be_costs_only_itself()
    {
        using var run = Saved();
        // The record of the day is filed under the asset's ID, which is looked up here and not
        // written out.
        string saved = run.Saved, day = Assets.Get<SurvivalData>("run/day").ID;

        ContinueWith(run, saved, day, With("LandedOnPlanet", 7));
        run.Expect("day 4");
        // The day is still 4 because a second record holds it too, as the test after this one
        // shows.
        ContinueWith(run, saved, day, With("CurrentDay", -3));
        run.Expect("day 4");
        ContinueWith(run, saved, "evt_drip", With("CurrentState", 9));
        run.Expect("evt_drip active");
        // Puts a 7 in front of the number that is already there, which makes one that no status
        // has. The first need falls back to NORMAL, while the son's other data, such as being out,
        // stays.
        ContinueWith(run, saved, "son", record => record.Replace("\"Needs\":[{\"NeedStatus\":", "\"Needs\":[{\"NeedStatus\":7"));
        run.Expect("son status_onexpedition");
        Assert.Equal(CharacterNeedParameters.ECharacterNeedStatus.NORMAL,
            Shelter.Member("son").RuntimeData.CurrentNeeds[0].GetNeedStatus());
    }

    [Fact]
    public void The_day_is_known_as_long_as_one_of_two_records_has_it()
    {
        using var run = Saved();
        string saved = run.Saved;
        string day = "\"CurrentDay\":4,", number = "\"CurrentDayNumber\":4,";
        Assert.Contains(day, saved);
        ContinueWithText(run, saved.Replace(day, ""));
        run.Expect("day 4");
        ContinueWithText(run, saved.Replace(number, ""));
        run.Expect("day 4");
        Pass(run);
        run.Expect("day 5");

        run.ToMenu();
        string neither = saved.Replace(day, "").Replace(number, "");
        // With the day gone from both places there is nothing to restore it from. The load is
        // refused as a whole, the crew stays empty and the text is kept.
        File.WriteAllText(run.RunFile, neither);
        StorageDataManager.TheInstance!.Load("Run", null);
        run.Game.ExpectError("which day");
        Assert.Equal(LoadOutcome.Unreadable, Shelter.Run.LastLoad);
        Assert.Empty(Shelter.Crew.CharactersInGame);
        Assert.Contains(neither, Directory.GetFiles(run.Game.DataFolder, "Run.kept*").Select(File.ReadAllText));
    }

    [Theory]
    [InlineData("daughter", "dauhgter")]
    [InlineData("dad", "dae")]
    [InlineData("mom", "dad")]
    public void Whoever_the_list_of_the_crew_has_lost_is_back_at_their_place(string member, string damaged)
    {
        using var run = Saved();
        // Swaps a name in the list alone and leaves the members' own records sound. The case of
        // mom gives dad, dad, son, daughter: a known name twice, which is told with other words
        // than an unknown one.
        string file = run.Saved.Replace("[\"dad\",\"mom\",\"son\",\"daughter\"]",
            "[\"dad\",\"mom\",\"son\",\"daughter\"]".Replace(member, damaged));
        // Guards against a list written differently in the file, where Replace would change
        // nothing.
        Assert.NotEqual(run.Saved, file);
        run.ToMenu();
        File.WriteAllText(run.RunFile, file);
        run.Resume();
        run.Game.ExpectError(damaged == "dad" ? "taken part" : damaged);
        run.Expect("crew dad mom son daughter");
        Assert.Equal("dad", Shelter.Crew.GetCaptain()!.Guid);
    }

    [Theory]
    [InlineData("item_water", "_level", "3", "1")]
    [InlineData("item_water", "_amount", "1e99", "0")]
    [InlineData("item_cookbook", "_level", "0", "1")]
    [InlineData("item_cookbook", "_durability", "65536", "1")]
    [InlineData("item_medkit", "Level", "2", "1")]
    [InlineData("system_expedition", "Level", "-1", "1")]
    [InlineData("system_expedition", "ElapsedExpeditionTime", "101", "0")]
    [InlineData("system_expedition", "IsPlanned", "true", "false")]
    [InlineData("system_crafting", "CraftingLevel", "4", "1")]
    [InlineData("system_suit", "_suitLevel", "9", "1")]
    [InlineData("exp_pumps", "ExpeditionLength", "536870916", "0")]
    [InlineData("son", "Value", "7", "0.625")]
    public void A_value_that_play_cannot_reach_costs_only_its_field(string id, string field, string damaged, string authored)
    {
        using var game = Shelter.Open();
        // Splits a ready-made save into records, so that what the game collects after loading can
        // be compared record by record.
        var records = JSONUtilities.SplitJSON(OldFilesTests.SavedRun);
        string sound = records[id];
        Load(With(damaged));
        Assert.Equal(LoadOutcome.Damaged, Shelter.Run.LastLoad);
        game.ExpectError(field);
        // The expected record is the sound one with the authored value in that field. For the
        // water, a level of 3 must come back as 1 with the rest unchanged.
        records[id] = With(authored);
        var now = JSONUtilities.SplitJSON(Shelter.Run.CollectData());
        Assert.True(now.ContainsKey(id), $"The whole record of {id} is gone.");
        // Compares the records that both sides have, which shows that the damage did not spread to
        // others.
        foreach (var (other, record) in records)
            if (now.TryGetValue(other, out string? restored)) Assert.Equal((other, record), (other, restored));

        // Works from the sound record and changes the first match alone, up to the next comma or
        // brace. This matters for the son, whose record may hold more than one "Value".
        string With(string value) => new Regex($"\"{field}\":[^,}}]+").Replace(sound, $"\"{field}\":{value}", 1);

        void Load(string record)
        {
            // Set beforehand so that the Damaged checked afterwards must come from this load.
            Shelter.Run.LastLoad = LoadOutcome.Restored;
            Shelter.Run.SetLoadedData(OldFilesTests.SavedRun.Replace(sound, record));
            Shelter.Run.SendData();
        }
    }

    [Fact]
    public void Whoever_is_out_without_a_trip_is_at_home_and_can_leave_again()
    {
        using var run = Saved();
        // Without the record of expeditions the trip cannot go on. The son loses his status, the
        // rope is back and the shop is off the schedule, so sending him again has to work.
        ContinueWith(run, run.Saved, Shelter.The<ExpeditionData>("system_expedition").ID, Torn);
        run.Expect("son not status_onexpedition, item_rope 1, exp_shop not scheduled");
        run.Send("son", to: "dst_shop", taking: "item_rope");
        Pass(run);
        Assert.Contains("exp_shop/leaves", run.Report);
    }

    [Fact]
    public void A_trip_that_the_schedule_takes_for_another_kind_of_event_is_told()
    {
        using var run = Saved();
        const string Trip = "\"ExpeditionEvent\":[{\"EventName\":\"exp_shop\"";
        Assert.Contains(Trip, run.Saved);
        // The trip's event gets the name of an event of another kind. The helper demands that this
        // is told once, and the run must still be able to pass a day.
        ContinueWithText(run, run.Saved.Replace(Trip, Trip.Replace("exp_shop", "evt_drip")), "the schedule");
        run.Expect("day 4");
        Pass(run);
        run.Expect("day 5");
    }

    [Fact]
    public void A_file_that_cannot_be_opened_leaves_the_run_to_be_continued_later()
    {
        using var run = Saved();
        string saved = run.Saved;
        run.ToMenu();
        Files.Fail(run.RunFile);
        GameManager.Instance!.StartSurvival("Run");
        // The menu is the active scene from the start, so the outcome of the load is part of the
        // condition. Without it the wait could end before anything was tried.
        run.Game.RunUntil(() => Shelter.Run.LastLoad == LoadOutcome.NotOpened && Scenes.Active?.Name == "MainMenu"
            && !GameManager.Instance.LoadingManager.CurrentlyLoading);
        run.Game.ExpectError("The disk refuses");
        run.Game.ExpectError("could not be opened");
        run.Expect("var_continue true");
        // Nothing was wrong with the text itself, so it stays in place and loads once the file can
        // be opened.
        Assert.Equal(saved, run.Saved);

        Files.StopFailing(run.RunFile);
        run.Resume();
        run.Expect("day 4");
    }

    [Fact]
    public void Loading_over_a_running_game_doubles_nothing_and_a_member_listed_twice_counts_once()
    {
        using var run = Saved();
        // Copied into an array, because a mere reference to the active decks would change along
        // with them and always compare equal.
        Deck[] decks = [.. EventManager.ActiveDecks];
        // Puts dad into the list a second time and loads straight into the running game, without
        // going through the menu.
        Shelter.Run.SetLoadedData(run.Saved.Replace("\"CharactersList\":[", "\"CharactersList\":[\"dad\","));
        Shelter.Run.SendData();
        Assert.Equal(decks, EventManager.ActiveDecks);
        run.Expect("crew dad mom son daughter");
    }
}
