/*
 * Sets variables, tags and events, sends them through a save and a reset, and compares what comes
 * back. SaveAndContinue carries most tests: it collects the run channel's data as text, resets,
 * and loads that text, edited on request to stand for other files. A reset alone shows what a new
 * game begins with. Other tests cover refused values, a variable without a channel and a list of
 * variables looked up by key.
 */
using MurrelKovrel.Tests.Graphs;
using Ostrel.Core;
using Ostrel.MurrelKovrel;
using Ostrel.Tolvane;

namespace MurrelKovrel.Tests.Events;

/// <summary>Variables, tags and events in a save file, in a new game, and after "continue".</summary>
public class VariableTests
{
    /// <summary>
    /// Most entries differ from their type's default, so a reset to the authored value can be told
    /// from a reset to nothing. The entry "fixed" is static, "set" has a Value beside its
    /// _initialValue, and "loose" has no _saveEvent.
    /// </summary>
    const string Story = """
        { "count": { "type": "GlobalIntVariable", "_guid": "count", "_saveEvent": "channels/run", "_initialValue": 3 },
          "flag": { "type": "LocalBoolVariable", "_guid": "flag", "_saveEvent": "channels/run", "_initialValue": true },
          "share": { "type": "GlobalFloatVariable", "_guid": "share", "_saveEvent": "channels/run", "_initialValue": 0.5 },
          "word": { "type": "GlobalStringVariable", "_guid": "word", "_saveEvent": "channels/run", "_initialValue": "tea" },
          "who": { "type": "GlobalCharacterVariable", "_guid": "who", "_saveEvent": "channels/run", "_initialValue": "crew/dad" },
          "thing": { "type": "LocalItemVariable", "_guid": "thing", "_saveEvent": "channels/run" },
          "list": { "type": "GlobalListVariable", "_guid": "list", "_saveEvent": "channels/run" },
          "fixed": { "type": "GlobalIntVariable", "_guid": "fixed", "_saveEvent": "channels/run", "_isStatic": true, "_initialValue": 1 },
          "set": { "type": "GlobalIntVariable", "_guid": "set", "_saveEvent": "channels/run", "_isStatic": true, "_initialValue": 1,
            "Value": 5 },
          "loose": { "type": "GlobalIntVariable", "_guid": "loose", "_initialValue": 2 } }
        """;

    static GraphGame Open() => GraphGame.Open(false, ("assets/test.json", Story));
    static T The<T>(string name) where T : Variable => GraphGame.Get<T>("test/" + name);

    /// <summary>Saves the run, begins another and goes on with the first.</summary>
    static void SaveAndContinue(Func<string, string>? change = null)
    {
        // The data must be collected before the reset, or it would hold only first values. The
        // reset in between makes sure that what is read afterwards comes from the text and not
        // from memory.
        var run = GraphGame.RunChannel;
        string saved = run.CollectData();
        run.ResetGame();
        run.SetLoadedData(change is null ? saved : change(saved));
        run.SendData();
        run.FinishLoad();
    }

    [Fact]
    public void Values_come_back_and_a_new_game_begins_with_the_first_ones()
    {
        using var game = Open();
        Assert.Equal("{\"Value\":3}", The<GlobalIntVariable>("count").Serialize());
        The<GlobalIntVariable>("count").SetValue(4);
        The<LocalBoolVariable>("flag").SetValue(false);
        The<GlobalFloatVariable>("share").SetValue(0.25f);
        // Saved records are themselves written in braces, so braces inside a value must not upset
        // the reading.
        The<GlobalStringVariable>("word").SetValue("{soup}");
        The<LocalItemVariable>("thing").SetValue(GraphGame.Get<IItem>("items/item_water"));
        The<GlobalIntVariable>("fixed").SetValue(9);

        SaveAndContinue();
        Assert.Equal((4, false, 0.25f, "{soup}", "item_water"),
            (The<GlobalIntVariable>("count").Value, The<LocalBoolVariable>("flag").Value,
            The<GlobalFloatVariable>("share").Value, The<GlobalStringVariable>("word").Value,
                The<LocalItemVariable>("thing").Value!.BaseStaticData.ItemId));

        GraphGame.RunChannel.ResetGame();
        Assert.Equal((3, true, 0.5f, "tea"), (The<GlobalIntVariable>("count").Value, The<LocalBoolVariable>("flag").Value,
            The<GlobalFloatVariable>("share").Value, The<GlobalStringVariable>("word").Value));
        Assert.Null(The<LocalItemVariable>("thing").Value);
        // A static variable keeps its 9 through the reset, while count goes from 4 back to 3.
        Assert.Equal(9, The<GlobalIntVariable>("fixed").Value);
    }

    [Fact]
    public void Nobody_comes_back_as_nobody_and_without_a_record_the_authored_member_holds()
    {
        using var game = Open();
        var who = The<GlobalCharacterVariable>("who");

        // The cast picks the overload that takes an object. Nobody is written as an empty string,
        // which must load as null and not as the authored dad.
        who.SetValue((object?)null);
        Assert.Equal("{\"Value\":\"\"}", who.Serialize());
        SaveAndContinue();
        Assert.Null(who.Value);

        // With the whole record cut out, comma included, nothing overwrites the value that the
        // reset restored, so dad is back.
        SaveAndContinue(saved => saved.Replace("who:{\"Value\":\"\"},", ""));
        Assert.Equal("dad", who.Value!.ID);
    }

    [Fact]
    public void A_list_comes_back_in_order()
    {
        using var game = Open();
        var list = The<GlobalListVariable>("list");
        list.SetValue(new List<object?> { GraphGame.Get<Character>("crew/dad"), GraphGame.Get<IItem>("items/item_water"), 3, 0.5f, true,
            "soup" });

        SaveAndContinue();
        Assert.Equal([GraphGame.Get<Character>("crew/dad"), GraphGame.Get<IItem>("items/item_water"), 3, 0.5f, true, "soup"],
            list.Value!.Cast<object>());

        // Entries that cannot be read are left out and the rest keep their order: 3 has an unknown
        // kind, and dad is now sought among the items. Six entries become four.
        SaveAndContinue(saved =>
            saved.Replace("\"Kind\":\"Int\"", "\"Kind\":\"Ghost\"").Replace("\"Kind\":\"Character\"", "\"Kind\":\"Item\""));
        Assert.Equal([GraphGame.Get<IItem>("items/item_water"), 0.5f, true, "soup"], list.Value!.Cast<object>());

        // An empty record gives an empty list, not null.
        list.Deserialize("{\"Value\":[]}");
        Assert.Empty(list.Value!);
    }

    [Fact]
    public void Tags_come_back_in_order_and_a_new_game_has_none()
    {
        using var game = GraphGame.Open(false, ("assets/test.json", """
            { "food": { "type": "EventTag", "_guid": "tag_food" }, "rain": { "type": "EventTag", "_guid": "tag_rain" },
              "tags": { "type": "EventTagList", "_guid": "test_tags", "_saveEvent": "channels/run" } }
            """));
        var (food, rain,
            tags) = (GraphGame.Get<EventTag>("test/food"), GraphGame.Get<EventTag>("test/rain"), GraphGame.Get<EventTagList>("test/tags"));

        // Clearing a list that has no tags does not count as a change.
        tags.ClearTagList();
        Assert.False(tags.IsDirty);
        tags.AddTag(rain);
        tags.AddTag(food);
        tags.SetAsClean();
        // A tag already in the list is not added again and does not make the list dirty.
        tags.AddTag(food);
        Assert.False(tags.IsDirty);
        Assert.Equal("{\"List\":[\"etag_rain\",\"etag_food\"]}", tags.Serialize());

        SaveAndContinue();
        Assert.Equal([rain, food], tags.EventTags);
        // The list was clean when saved; loading it counts as a change.
        Assert.True(tags.IsDirty);

        GraphGame.RunChannel.ResetGame();
        Assert.Empty(tags.EventTags);
    }

    [Fact]
    public void Without_a_channel_a_variable_works_and_says_so()
    {
        using var game = Open();
        // "loose" works without a channel, and "set" begins with its Value 5 rather than its
        // _initialValue 1.
        Assert.Equal((2, 1, 5),
            (The<GlobalIntVariable>("loose").Value, The<GlobalIntVariable>("fixed").Value, The<GlobalIntVariable>("set").Value));
        // The two spaces after "int" are part of the expected message.
        Assert.Contains("Global int  variable loose has not set Save Event", game.Log);
        Assert.DoesNotContain("Global int  variable fixed has not set Save Event", game.Log);
    }

    [Fact]
    public void A_value_of_another_type_is_refused_and_changes_nothing()
    {
        using var game = Open();
        // The casts lead to the overload that takes any object. 1.5 is not rounded, null is no
        // number, and the text "dad" is not looked up as a character.
        Assert.ThrowsAny<Exception>(() => The<GlobalIntVariable>("count").SetValue((object)1.5f));
        Assert.ThrowsAny<Exception>(() => The<GlobalIntVariable>("count").SetValue((object?)null));
        Assert.ThrowsAny<Exception>(() => The<GlobalCharacterVariable>("who").SetValue((object)"dad"));
        Assert.Equal((3, "dad"), (The<GlobalIntVariable>("count").Value, The<GlobalCharacterVariable>("who").Value!.ID));
    }

    [Fact]
    public void Events_come_back_as_they_were()
    {
        using var game = GraphGame.Open(false,
            ("graphs/day.json", """
                { "type": "SurvivalEvent", "_guid": "visit", "_saveEvent": "channels/run", "_endState": "DISCARDED",
                  "nodes": [ { "id": "p", "type": "OnPrepareNode", "to": "end" } ] }
                """),
            ("graphs/trip.json", """
                { "type": "ExpeditionEvent", "_guid": "trip", "_saveEvent": "channels/run",
                  "nodes": [ { "id": "s", "type": "OnExpeditionStartNode", "to": "end" } ] }
                """));
        var day = GraphGame.Get<SurvivalEvent>("day");
        var trip = GraphGame.Get<ExpeditionEvent>("trip");
        day.Run();
        day.WasEventSuccessful = false;
        trip.ExpeditionLength = 2;
        trip.Run();
        // Phases and states are saved as numbers: 3 is ACTION here, and 4 is REPORT for the trip.
        // The day writes the key WasEventExecute and the trip WasEventExecuted; renaming either
        // changes the save format.
        Assert.Equal("{\"WasEventExecute\":true,\"CurrentState\":2,\"CurrentPhase\":3,\"WasEventSuccessful\":false}", day.Serialize());
        Assert.Equal(
            "{\"CurrentState\":2,\"ExpeditionLength\":2,\"CurrentPhase\":4,\"WasEventExecuted\":true,\"WasEventSuccessful\":false}",
            trip.Serialize());

        SaveAndContinue();
        Assert.Equal((ETolvaneEventPhase.ACTION, EEventState.DISCARDED, true, false),
            (day.CurrentPhase, day.CurrentState, day.WasEventExecuted, day.WasEventSuccessful));
        Assert.Equal((ETolvaneEventPhase.REPORT, 2, true), (trip.CurrentPhase, trip.ExpeditionLength, trip.WasEventExecuted));

        // Older files do not know how the event went.
        SaveAndContinue(saved => saved.Replace("\"Version\":4", "\"Version\":3"));
        // Only the version number was changed, and the record still says executed and not
        // successful. Read as version 3, the phase comes back, but the two flags come back as
        // false and true.
        Assert.Equal((ETolvaneEventPhase.ACTION, false, true), (day.CurrentPhase, day.WasEventExecuted, day.WasEventSuccessful));

        GraphGame.RunChannel.ResetGame();
        Assert.Equal((ETolvaneEventPhase.READY, EEventState.ACTIVE), (day.CurrentPhase, day.CurrentState));
    }

    [Fact]
    public void Listed_assets_are_found_once_and_by_their_own_key()
    {
        using var game = GraphGame.Open(false, ("assets/test.json", Story), ("assets/more.json", """
            { "count": { "type": "GlobalIntVariable", "_guid": "other_count", "_saveEvent": "channels/run" },
              "variables": { "type": "VariableReferenceList", "_guid": "variables", "_variables": ["test/count", null, "more/count",
                "test/who"] } }
            """));
        // The two variables have different _guid values but share the name count. The second is
        // reported and the first stays in the dictionary.
        game.ExpectError("Duplicate ID. Object in dictionary: count.");
        Assert.Contains("Null Variable in variables", game.Log);

        var variables = GraphGame.Get<VariableReferenceList>("more/variables");
        Assert.Same(The<GlobalIntVariable>("count"), variables.GetReferenceObjectByGUID("count"));
        // Destroying the list empties its dictionary, so a key found a moment ago now throws.
        variables.Destroy();
        Assert.Equal("There is no count in dictionary",
            Assert.Throws<KeyNotFoundException>(() => variables.GetReferenceObjectByGUID("count")).Message);
    }
}
