/*
 * Checks that the crew and what is known about its members survive saving and loading, also when
 * the saved text is damaged. A test changes the RuntimeData of members, calls
 * Shelter.SaveAndContinue, which returns the saved text or lets a function alter it before it is
 * loaded, and reads the members again. The same RuntimeData objects are read before and after, so
 * loading has to fill them in place. Records are compared as text, so the order of their fields
 * counts.
 */
namespace MurrelKovrel.Tests.Survival;

public class CrewSaveTests
{
    [Fact]
    public void A_captain_comes_back_without_the_needs_that_captains_do_not_have()
    {
        // Hunger stands between the others, so a place more or less would show.
        using var game = Shelter.Open(
            ("assets/crew.json", "\"_name\": \"need_hunger/name\"", "\"_canBeHadByCaptain\": false, \"_name\": \"need_hunger/name\""),
            ("assets/crew.json", ", \"_canBeHadByCaptain\": false }", " }"));
        var dad = Shelter.Member("dad").RuntimeData;
        dad.IsCaptain = true;
        dad.SetNeedValue("need_spirits", 0.9f);
        string record = Shelter.SaveAndContinue();

        // Hunger is missing from the needs, which leaves two entries instead of three. The line
        // breaks are there for the reader and are taken out before comparing.
        Assert.Contains("""
            dad:{"ID":"dad","IsCaptain":true,"CurrentStatusesID":[],"PreviousStatusesID":[],
            "Needs":[{"NeedStatus":2,"Value":0.625},{"NeedStatus":3,"Value":0.9}],"IsLocked":false,"ShowsEndOfGameSlide":true,
            "History":[],"Attributes":[{"ID":"attr_str","Value":0.75},{"ID":"attr_agl","Value":0.25},{"ID":"attr_int","Value":0.5}]}
            """.ReplaceLineEndings(""), record);
        // The saved values have to find their needs by more than their position. Otherwise the 0.9
        // in second place would go to hunger.
        Assert.Equal([("need_thirst", 0.625f, "NORMAL"), ("need_spirits", 0.9f, "HIGH")],
            dad.CurrentNeeds.Select(need => (need.Need.Guid, need.Value, need.GetNeedStatus().ToString())));
    }

    [Fact]
    public void Everything_about_a_member_comes_back()
    {
        using var game = Shelter.Open();
        var mom = Shelter.Member("mom");
        var data = mom.RuntimeData;
        data.ChangeNeedValue("need_thirst", -0.5f);
        data.SetAttributeValue("attr_agl", 0.1f);
        // Has to come before the new status. What is current now counts as known, so "sick" is
        // later the one status gained.
        mom.MarkCurrentStatusesAsPrevious();
        data.AddStatus(Shelter.Status("sick"));
        data.AddTextUpdate(new("status_sick/name"));
        data.ShowsEndOfGameSlide = false;
        mom.Lock();

        string before = Shelter.SaveAndContinue();
        // Collecting again after loading must give the same text, which covers the fields that are
        // not looked at one by one.
        Assert.Equal(before, Shelter.Run.CollectData());
        Assert.Equal("Sick", Assert.Single(data.CharacterHistory).Text);
        Assert.Equal([Shelter.Status("sick")], data.GetStatusesGained());

        // A reset clears statuses and history and brings back the starting values: thirst from
        // 0.125 to 0.625 and the second attribute from 0.1 to 0.5. The lock is opened too.
        mom.Reset();
        Assert.Empty(data.CurrentStatuses);
        Assert.Empty(data.CharacterHistory);
        Assert.Equal((0.625f, 0.5f, false, true),
            (data.CurrentNeeds[0].Value, data.CurrentAttributes[1].Value, data.Locked, data.ShowsEndOfGameSlide));
    }

    /// <summary>A damaged record costs only its own object.</summary>
    [Theory]
    [InlineData("\"CurrentStatusesID\":[]", "\"CurrentStatusesID\":[\"status_married\"]", "There is no status_married in dictionary")]
    [InlineData("\"CurrentStatusesID\":[]", "\"CurrentStatusesID\":[\"item_food\"]", "\"item_food\"")]
    [InlineData("\"Needs\":[", "\"Needs\":[{\"NeedStatus\":2,\"Value\":0.5},", "Needs count in wrapper: 3")]
    public void A_member_who_cannot_be_restored_starts_anew(string old, string damage, string error)
    {
        using var game = Shelter.Open();
        Shelter.Join("dad mom");
        var (dad, mom) = (Shelter.Member("dad").RuntimeData, Shelter.Member("mom").RuntimeData);
        dad.IsCaptain = true;
        mom.SetNeedValue("need_thirst", 0.9f);
        Shelter.Item<Item>("gong").Add();
        Shelter.SaveAndContinue(saved =>
        {
            // Searches from the start of dad's record, because the mother's contains the same
            // texts and has to stay whole.
            int start = saved.IndexOf("dad:{", StringComparison.Ordinal);
            int place = saved.IndexOf(old, start, StringComparison.Ordinal);
            return saved.Remove(place, old.Length).Insert(place, damage);
        });

        game.ExpectError(error);
        // Dad was saved as captain and is none now, so nothing of his record was kept, not even
        // the part before the damage. As a captain he had two needs saved, and the one put in
        // makes the 3 of the last message. Started anew he has all three.
        Assert.Equal((false, 3), (dad.IsCaptain, dad.CurrentNeeds.Count));
        Assert.Equal(0.9f, mom.CurrentNeeds[0].Value);
        Assert.Equal(2, Shelter.Crew.GetCharacterCount());
        Assert.True(Shelter.Item<Item>("gong").RuntimeData.IsAvailable);
    }

    /// <summary>The crew comes first, since others ask it to tell them of changes.</summary>
    [Fact]
    public void The_run_keeps_its_records_in_order_until_the_program_ends()
    {
        using var game = Shelter.Open();
        var run = Shelter.Run;
        Assert.StartsWith("{crew:{\"CharactersList\":[],\"StartCrewMember\":0},", run.CollectData(), StringComparison.Ordinal);
        // When the program ends, the records leave the run again, and just the version remains.
        game.End();
        Assert.Equal("{SAVE_VERSION:{\"Version\":4}}", run.CollectData());
    }

    [Fact]
    public void The_crew_remembers_how_many_it_was()
    {
        using var game = Shelter.Enter("dad mom son daughter");
        // She leaves after the game was entered, so the crew is three now but began with four.
        // Both numbers have to come back.
        Shelter.Crew.RemoveCharFromList(Shelter.Member("daughter"));
        Shelter.SaveAndContinue();
        Shelter.Enter(game);
        Assert.Equal((3, 4), (Shelter.Crew.GetCharacterCount(), Shelter.Crew.StartingCrew));

        // After a reset the number is taken from the new crew, and the old four must not linger.
        Shelter.Run.ResetGame();
        Shelter.Join("dad mom");
        Shelter.Enter(game);
        Assert.Equal(2, Shelter.Crew.StartingCrew);
    }

    [Fact]
    public void A_saved_member_whom_nobody_knows_is_left_out()
    {
        using var game = Shelter.Open();
        Shelter.Join("dad mom");
        // Swaps a name in the list of the crew for an unknown one. The mother behind it must still
        // be read.
        Shelter.SaveAndContinue(saved => saved.Replace("[\"dad\",\"mom\"]", "[\"uncle\",\"mom\"]"));
        Assert.Equal([Shelter.Member("mom")], Shelter.Crew.CharactersInGame);
        game.ExpectError("uncle");
    }

    /// <summary>Places in this list are what saved needs are known by. It may only grow at its end.</summary>
    [Fact]
    public void Needs_keep_their_places()
    {
        using var game = Shelter.Open();
        // Compares the first three places, so a need added at the end does not break the test,
        // while one put in between does.
        Assert.Equal(["need_thirst", "need_hunger", "need_spirits"],
            Shelter.Member("dad").StaticData.Needs.Select(need => need.Need.Guid).Take(3));
    }
}
