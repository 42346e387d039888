/*
 * Sets the state of workshop and airlock and reads what lamps, tooltips and the clipboard make of
 * it. The states are written straight into the runtime data of the two assets, and PointAt returns
 * a tooltip as an array of lines, which State helps to spell out. After that each test clicks
 * through the pages of its system, comparing the tooltips on the way. It ends on the clipboard,
 * where only the note for the work just planned may appear.
 */
using static MurrelKovrel.Tests.Ship.Becalmed;
using static MurrelKovrel.Tests.Ship.Lifeboat;

namespace MurrelKovrel.Tests.Ship;

/// <summary>What lamps and tooltips say of workshop and airlock, and the notes about them on the clipboard.</summary>
public class SystemTooltipTests
{
    static CraftingData Workshop => Assets.Get<CraftingData>("ship/systems/ship_workshop");
    static ExpeditionData Airlock => Assets.Get<ExpeditionData>("ship/systems/ship_airlock");

    const string LeadsToMending = "A click leads to the mending.";

    /// <summary>
    /// Builds the second line of a system's tooltip, colour tags included, because the tooltips are
    /// compared as raw text.
    /// </summary>
    static string State(string colour, string words) => $"State: <color={colour}>{words}</color={colour}>";

    [Fact]
    public void The_workshop_tells_its_state_and_what_work_costs()
    {
        using var boat = Begin();
        var state = Workshop.RuntimeData;
        // Being out of order outranks the other flags: the first case is active as well, but says
        // only that, and adds the line about mending.
        foreach (var (repaired, active, busy, said) in new[]
        {
            (false, true, false, State("red", "out of order")), (true, false, false, State("yellow", "shut")),
            (true, true, true, State("yellow", "at work")),
        })
        {
            (state.IsRepaired, state.IsActive, state.IsOngoing) = (repaired, active, busy);
            Assert.Equal(["The workshop", said, .. repaired ? (string[])[] : [LeadsToMending]], boat.PointAt("Cabin/Mincer"));
        }

        state.IsOngoing = false;
        Item<IItem>("globe").Add();
        Item<IItem>("whisk").Add();
        Item<Item>("whisk").RuntimeData.IsDamaged = true;
        // Skips the name and the state, then cuts the number out of each remaining line, between
        // the first ">" and the next "<". Each number is followed by a space, the last one too.
        string Counts() => string.Concat(boat.PointAt("Cabin/Mincer").Skip(2).Select(line => line.Split('>')[1].Split('<')[0] + " "));
        Assert.Equal("0 2 0 0 ", Counts());
        Store.SetResource(Resource("mineral"), 1);
        Store.SetResource(Resource("power"), 1);
        // One unit of each resource pays for one more piece of work, so only the last count rises.
        // Making the radio still lacks both.
        Assert.Equal("0 2 0 1 ", Counts());

        boat.Click("Cabin/Mincer");
        // Nothing has been chosen yet, so the button explains why it cannot be used.
        Assert.Equal([Texts.Get("Works/confirm_cannot")], boat.PointAt("Confirm"));
        boat.Click("Make");
        var cost = Item<IItem>("radio").GetCreateCost()!.Resources;
        string Lacking(string resource) => $"<color=red>1/{cost.Find(part => part.Resource == Resource(resource))!.Amount}</color=red>";
        Assert.Equal([Texts.Get("ship_radio/name"), Lacking("mineral"), Lacking("power"), "Ready tomorrow."], boat.PointAt("Entries/Radio"));

        // A fill that cannot be made leaves the label as it is.
        var (filler, chair) = (Part<CraftingItemUITooltipContentHandler>(), OpenWindow!.Object
            .GetAllBelow<CraftingItemUITooltipContent>(inactive: true).Find(entry => entry.Object.ObjectName == "Chair")!);
        chair.SetCraftingAction(EPlannedCraftingAction.CRAFT);
        // No operation can be found for making the chair, so this reports an error. The next call
        // fails for another reason, the wrong kind of content. The label has to keep the radio's
        // name through both.
        filler.HandleContent(chair);
        boat.Game.ExpectError("craftingOperation is null");
        filler.HandleContent(Part<TextTooltipContent>());
        boat.Game.ExpectError("is not a CraftingItemUITooltipContent");
        Assert.Equal(Texts.Get("ship_radio/name"), Words(filler.Object)[0]);

        boat.Click("Back", "Repair");
        Assert.Equal("<color=green>1/1</color=green>", boat.PointAt("Entries/Whisk")[1]);
        boat.Click("Back", "Take apart");
        Assert.Equal([Texts.Get("ship_globe/name"), "+1", "+1", "+1", "Ready tomorrow."], boat.PointAt("Entries/Globe"));
        boat.Click("Entries/Globe");
        boat.Pass(0.5f);
        Assert.Equal([Texts.Get("Works/confirm_can")], boat.PointAt("Confirm"));

        boat.Click("Confirm");
        boat.Pass(1);
        // The window may have closed by itself after the confirmation, and then there is nothing
        // to click.
        if (OpenWindow != null) boat.Click("Close");
        boat.Click("Day counter");
        Assert.Contains(Thing("Recipe").GetAllBelow<Image>(), image => image.Sprite == Item<IItem>("globe").BaseStaticData.IconJournal);
        Assert.Empty(OpenWindow!.Object.GetAllBelow<ExpeditionSummaryController>());
    }

    [Fact]
    public void The_airlock_tells_its_state_and_each_page_what_it_waits_for()
    {
        using var boat = Begin();
        var (trip, planet) = (Airlock.RuntimeData, Assets.Get<PlanetDeck>("ship/planets/Planet1"));
        // The cases go from the strongest reason to none: broken, no planet, a trip under way,
        // then ready. The second case is under way too, yet the missing planet is what gets told.
        // Ready cases have no state line, hence null.
        foreach (var (repaired, landed, away, focused, lamp, said) in new[]
        {
            (false, true, false, false, "Red", State("red", "out of order")),
            (true, false, true, false, "Red", State("yellow", "nowhere to go")),
            (true, true, true, false, "Green", State("yellow", "not now")), (true, true, false, true, "Yellow, blinking", null),
            (true, true, false, false, "Yellow", null),
        })
        {
            (trip.IsRepaired, trip.IsActive, trip.IsOngoing, trip.IsFocusedByDesign) = (repaired, repaired, away, focused);
            trip.CurrentPlanetDeck = landed ? planet : null;
            Evening.UpdateVisualLayer();
            Assert.Equal((lamp, said), (Lamp("Airlock"), boat.PointAt("Cabin/Airlock").ElementAtOrDefault(1)));
            // The line about mending is the third and appears only while the airlock is broken.
            Assert.Equal(repaired ? null : LeadsToMending, boat.PointAt("Cabin/Airlock").ElementAtOrDefault(2));
        }
        Airlock.Upgrade();
        Assert.Equal(["The airlock, with porch lamp", "", "The suit"], boat.PointAt("Coat stand/Suit"));

        Afflict(3, "dead");
        Item<IItem>("umbrella").Add();
        // Single also checks that the button's tooltip has exactly one line.
        string Accept() => Assert.Single(boat.PointAt("Accept"));
        boat.Click("Cabin/Airlock");
        Assert.Equal(Texts.Get("Works/pick_place"), Accept());
        boat.Click("Puddles");
        // Kept for comparison: the page for the member has to show the same words once somebody is
        // picked, and the last page different ones.
        string goOn = Accept();
        boat.Click("Accept");
        Assert.Equal(Texts.Get("Works/pick_member"), Accept());
        // Passports are numbered like the crew list, so number 1 is the second member and number 3
        // the one who died above.
        Assert.Equal([Crew[1].StaticData.FullName, Texts.Get("Works/can_go")], boat.PointAt("Passport 1"));
        var refused = Thing("Passport 3").Get<ExpeditionCharacterUITooltipContent>()!;
        Assert.Equal([Crew[3].StaticData.FullName, refused.DeadTooltipTerm.Text], boat.PointAt("Passport 3"));
        boat.Click("Passport 1");
        Assert.Equal(goOn, Accept());

        boat.Click("Accept");
        Assert.NotEqual(goOn, Accept());
        Assert.Equal([Texts.Get("Works/empty_pocket")], boat.PointAt("Pocket 1/Open"));
        // Moves the pocket from empty to the umbrella, the item added above, whose name and
        // description then replace the hint.
        boat.Click("Pocket 1/Open/Next");
        var umbrella = Item<IItem>("umbrella").BaseStaticData;
        Assert.Equal([umbrella.Name.Text, umbrella.ExpeditionDescription.Text], boat.PointAt("Pocket 1/Open"));

        boat.Click("Accept");
        boat.Pass(1.5f);
        boat.Click("Day counter");
        // The postcard may hold further words; only the place and the traveller's name are
        // required.
        Assert.Superset(new HashSet<string> { Texts.Get("ship_dst_puddles/name"), "Livia" }, Words(Thing("Postcard")).ToHashSet());
        Assert.Empty(OpenWindow!.Object.GetAllBelow<CraftingSummaryController>());
    }
}
