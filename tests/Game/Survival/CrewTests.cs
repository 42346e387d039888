/*
 * Checks the crew's rules against a running game: what a status permits, which remedies are called
 * for, how text parameters are filled, who is captain and how attributes are read. Each test opens
 * its own game through Shelter and disposes it at the end, then fetches members by name and
 * changes their RuntimeData directly. Open is enough where a test looks at data alone. Captains
 * are chosen on entering the shelter, so tests about them set the crew up first and then call
 * Enter, sometimes twice on the same game. Problems that the game logs instead of throwing are
 * claimed with ExpectError.
 */
namespace MurrelKovrel.Tests.Survival;

public class CrewTests
{
    /// <summary>What each status does to whoever has it.</summary>
    [Fact]
    public void Statuses_say_what_a_member_may_do()
    {
        (string Status, string Rules)[] expected =
        [
            ("thirsty", "alive here goes chosen fed drifts"),
            ("hungry", "alive here goes chosen fed drifts"),
            ("gloomy", "alive here goes chosen fed drifts"),
            ("silent", "alive here goes fed drifts"),
            ("sick", "alive here chosen fed drifts"),
            ("injured", "alive here chosen fed drifts"),
            ("onexpedition", "alive out"),
            ("missing", "lost over"),
            ("dead", "here lost over"),
            ("missedshelter", "alive here goes chosen fed drifts over"),
            ("glowing", "alive here goes chosen fed drifts"),
            ("soulmate", "alive here goes chosen fed drifts"),
        ];
        using var game = Shelter.Open();
        // The status name is compared along with its rules, so a failing row says which status it
        // belongs to.
        Assert.Equal(expected, expected.Select(one => (one.Status, Rules(one.Status))));

        // Turns one status into a line of words, by putting it on a freshly reset member and
        // asking each rule in turn. The words come in the order of the array below, so an expected
        // line must keep that order. A sick member may not go on expeditions, which drops "goes"
        // and leaves "alive here chosen fed drifts".
        static string Rules(string status)
        {
            var member = Shelter.Member("dad");
            // The same member serves all rows, so without the reset the statuses of earlier rows
            // would add up.
            member.Reset();
            var data = member.RuntimeData;
            data.AddStatus(Shelter.Status(status));
            // Read after the status is added and just before the daily update, so "drifts" tells
            // of the update alone. The first need stands for the rest.
            float before = data.CurrentNeeds[0].Value;
            data.UpdateNeedsWithDailyChanges();
            (bool, string)[] rules =
            [
                (data.IsAlive(), "alive"), (data.IsDrawnOnShip(), "here"), (!data.HasStatusPreventingGoingOnExpeditions(), "goes"),
                (!data.HasStatusPreventingSelectionInEventChoices(), "chosen"), (!data.HasStatusPreventingRationing(), "fed"),
                (data.CurrentNeeds[0].Value != before, "drifts"), (data.HasStatusPreventingReturnFromExpedition(), "lost"),
                (data.IsOnExpedition(), "out"), (data.HasEndGameStatus(), "over"),
            ];
            return string.Join(' ', rules.Where(rule => rule.Item1).Select(rule => rule.Item2));
        }
    }

    [Fact]
    public void Remedies_are_called_for_and_refused_once_each()
    {
        using var game = Shelter.Open();
        var data = Shelter.Member("dad").RuntimeData;
        foreach (string status in (string[])["sick", "injured", "gloomy", "glowing"]) data.AddStatus(Shelter.Status(status));
        // Four statuses lead to two items here, and one of these is also refused. The lists are
        // compared whole and in order, so an item named twice would fail.
        Assert.Equal(["item_medkit", "item_sock"], data.GetStatusesRequiredByRemedy().Select(item => item.Guid));
        Assert.Equal(["item_medkit"], data.GetDisallowedRemedies().Select(item => item.Guid));
    }

    [Fact]
    public void Only_changes_since_the_last_check_are_gained_and_lost()
    {
        using var game = Shelter.Open();
        var member = Shelter.Member("dad");
        member.RuntimeData.AddStatus(Shelter.Status("sick"));
        // The baseline is taken while the member is sick. What follows is measured against it: the
        // injury counts as gained and the sickness as lost.
        member.MarkCurrentStatusesAsPrevious();
        member.RuntimeData.RemoveStatus(Shelter.Status("sick"));
        member.RuntimeData.AddStatus(Shelter.Status("injured"));
        Assert.Equal([Shelter.Status("injured")], member.RuntimeData.GetStatusesGained());
        Assert.Equal([Shelter.Status("sick")], member.RuntimeData.GetStatusesLost());
        // A reset also clears the comparison itself. Otherwise the injury it takes away would now
        // show up as lost.
        member.Reset();
        Assert.Empty(member.RuntimeData.GetStatusesGained());
        Assert.Empty(member.RuntimeData.GetStatusesLost());
    }

    [Fact]
    public void Texts_speak_of_member_captain_and_crew()
    {
        // Replaces a word of the English texts with two placeholders, one for the member and one
        // for the captain, which the end of this test reads back through the description of dad.
        using var game = Shelter.Enter("mom dad son daughter",
            ("texts/English/crew.json", "Afterwards.", "{[CHARACTER_NAME]}, {[CAPTAIN_NAME]}"));
        var son = Shelter.Member("son");
        (string Parameter, string? Text)[] expected =
        [
            ("CHARACTER_NAME", "Anton"), ("CHARACTER_SURNAME", "Trivet"), ("CHARACTER_FULL_NAME", "Anton Trivet"),
            ("CHARACTER_SEX|her/his", "his"), ("CHARACTER_SEX|her", "her"), ("CHARACTER_NAMES", null), ("ITEM_NAME", null),
            ("CAPTAIN_NAME", "Livia"), ("CAPTAIN_FULL_NAME", "Livia Trivet"), ("CAPTAIN_SEX|she/he", "she"),
            ("CAPTAIN_IS_ALONE|I/we", "we"), ("CAPTAIN_NAMES", null), ("CREW", null),
            ("CREW_COUNT_STARTING|one/two/three/four", "four"), ("CREW_COUNT_LIVE_ALL|one/two", "two"),
        ];
        // The son is asked first and the crew when he answers null, so a null in the table means
        // that neither knows the parameter. The pieces after the bar are choices: a count of four
        // takes the fourth of "one/two/three/four", but with "one/two" it ends at the last piece,
        // "two".
        Assert.Equal(expected,
            expected.Select(one => (one.Parameter, son.GetParameterValue(one.Parameter) ?? Shelter.Crew.GetParameterValue(one.Parameter))));

        Shelter.Member("dad").RuntimeData.AddStatus(Shelter.Status("dead"));
        son.RuntimeData.AddStatus(Shelter.Status("onexpedition"));
        // One of four is dead and another is out, so the three counts differ: 4 started, 3 live,
        // and 2 of those are aboard.
        Assert.Equal(["four", "three", "two"], ((string[])["STARTING", "LIVE_ALL", "LIVE_ABOARD"])
            .Select(count => Shelter.Crew.GetParameterValue($"CREW_COUNT_{count}|one/two/three/four")));

        // Nobody left to count, and no piece for it.
        foreach (var one in Shelter.Crew.CharactersInGame) one.RuntimeData.AddStatus(Shelter.Status("dead"));
        Assert.Equal("none", Shelter.Crew.GetParameterValue("CREW_COUNT_LIVE_ALL|one/two/none"));

        // The member's placeholder is filled while he is registered and stands unfilled again
        // afterwards. The captain's needs no such call and stays "Livia" throughout.
        son.RegisterInLocalisation();
        Assert.Equal("Reads the instructions. Anton, Livia", Texts.Get("dad/description"));
        son.UnregisterFromLocalisation();
        Assert.Equal("Reads the instructions. {[CHARACTER_NAME]}, Livia", Texts.Get("dad/description"));
    }

    [Fact]
    public void The_first_living_member_becomes_captain_and_loses_what_captains_do_not_need()
    {
        using var game = Shelter.Open();
        Shelter.Join("dad mom son");
        var (dad, mom, son) = (Shelter.Member("dad"), Shelter.Member("mom"), Shelter.Member("son"));
        dad.RuntimeData.AddStatus(Shelter.Status("dead"));
        son.RuntimeData.IsCaptain = true;

        // Entering passes over dad, who is dead, makes mom the captain and takes the flag from the
        // son, although it had been set by hand.
        Shelter.Enter(game);
        Assert.Equal([false, true, false], Captains());
        Assert.Null(mom.RuntimeData.GetNeedById("need_spirits"));
        Assert.Null(son.RuntimeData.GetNeedById("need_spirits")); // was captain once; only a reset brings needs back

        // A dead captain stays the captain until the game goes on from there.
        mom.RuntimeData.AddStatus(Shelter.Status("dead"));
        Assert.Equal([false, true, false], Captains());
        Shelter.Enter(game);
        // The son is now flagged as well, while mom keeps her flag. With two flags set, GetCaptain
        // still answers mom.
        Assert.Equal([false, true, true], Captains());
        Assert.Same(mom, Shelter.Crew.GetCaptain());

        static IEnumerable<bool> Captains() => Shelter.Crew.CharactersInGame.Select(one => one.RuntimeData.IsCaptain);
    }

    [Fact]
    public void Somebody_must_be_alive_to_begin_in_the_shelter()
    {
        using var game = Shelter.Enter("dad");
        Shelter.Member("dad").RuntimeData.AddStatus(Shelter.Status("dead"));
        Shelter.Enter(game);
        // Enter returns normally here, so the problem is found in the log and not as an exception.
        game.ExpectError("No live characters in CharacterList in survival scene!");
    }

    [Fact]
    public void What_the_crew_can_do_together()
    {
        using var game = Shelter.Enter("dad mom");
        Shelter.Member("dad").RuntimeData.AddStatus(Shelter.Status("dead"));
        Shelter.Member("mom").RuntimeData.SetAttributeValue("attr_str", 1.5f);
        // The result is a quarter of mom's 1.5, so the team's value is scaled and not a plain sum.
        Assert.Equal(0.375f, CharacterAttribute.CalculateTeamAttributeValue("attr_str"));
    }

    [Fact]
    public void Levels_of_an_attribute_include_both_ends()
    {
        using var game = Shelter.Open();
        var strength = Assets.Get<CharacterAttribute>("crew/attr_str");
        // Both 0 and 1 must find a level. The values 0 and 0.34 share the lowest one, 0.5 falls
        // into the next and 1 into the highest.
        Assert.Equal([2, 2, 3, 4], ((float[])[0, 0.34f, 0.5f, 1]).Select(value => strength.GetAttributeLevel(value).ScavengeValue));
        // Beyond the range there is still an object to read from, with a ScavengeValue of 0, and
        // the log names the value and the attribute.
        Assert.Equal(0, strength.GetAttributeLevel(2).ScavengeValue);
        game.ExpectError("There is no attribute level for this value 2 in attr_str");
    }
}
