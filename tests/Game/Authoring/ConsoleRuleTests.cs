/*
 * Breaks many parts of the ship's console at once and checks that the content check tells each of
 * them. Each entry of Faults names a file, a passage, its replacement and a pattern for the
 * message. The test applies all replacements together, runs the check once and looks for each
 * pattern in the one text that comes back.
 */
using MurrelKovrel.Tests.Survival;

namespace MurrelKovrel.Tests.Ship;

public class ConsoleRuleTests
{
    /// <summary>
    /// These two files are broken in more than one entry. The old passages must not overlap, or one
    /// replacement would take away what another looks for.
    /// </summary>
    const string Scene = "scenes/ship/ShipSurvival.json", Cabin = "templates/ship/console/cabin.json";

    /// <summary>What is made wrong, and what is said about it. One check tells them all, since none hides another.</summary>
    static readonly (string File, string Old, string New, string Said)[] Faults =
    [
        (Scene, "\"_teleprinter\": \"#teleprinter\"", "\"_teleprinter\": null", "ShipSurvival.json.*either a journal"),
        ("scenes/Survival.json", "{ \"type\": \"MurrelEventManager\",",
            "{ \"type\": \"Teleprinter\", \"id\": \"t\", \"_itemList\": \"run/items\" }, { \"type\": \"MurrelEventManager\", "
                + "\"_teleprinter\": \"#t\",",
            "/Survival.json.*either a journal"),
        ("templates/ship/console/event.json", "\"_cardId\": 3", "\"_cardId\": 0", "must be 3, 2, 1, 0"),
        ("templates/ship/console/parts/amounts.json", "TextIconGroup", "Exit", "needs the tag \"TextIconGroup\""),
        (Cabin, "\"#airlock_1\", \"#airlock_2\"", "\"#airlock_1\"", "has 2 levels, and there are objects for 1"),
        (Cabin, ", \"Console/suit_2\"", "", "number of set term names for suit"),
        (Cabin, ", \"Console/airlock_2\"", "", "number of set term names for expedition"),
        (Cabin, ", \"Console/workshop_2\"", "", "number of set term names. Mincer"),
        ("motion/ship/window.json", "Visible", "Seen", "log.json.*needs the parameter \"Visible\""),
        ("motion/ship/lamp.json", "Blink", "Flash", "needs the parameter \"Blink\""),
        ("motion/ship/wheel.json", "Spin", "Turn", "cabin.json.*needs the parameter \"Spin\""),
        ("motion/ship/dial.json", "Spin", "Turn", "event.json.*needs the parameter \"Spin\""),
        ("motion/ship/lever.json", "Open", "Ajar", "needs the parameter \"Open\""),
        ("motion/ship/card.json", "Hidden", "Gone", "needs the state \"Hidden\""),
        ("graphs/ship/days/ship_evt_leak.json", "\"_item3\"", "\"_item4\"", "offers a fourth item"),
        ("templates/ship/console/map_office.json", "\"ship/planets/ship_dst_post\"", "null", "\"Post room\" has no destination"),
        ("assets/ship/items.json", "\"_repairEvent\"", "\"_upgradeEvent\"", "ship_chair has a \"_repairCost\" but no \"_repairEvent\""),
        ("assets/ship/items.json", "\"_maxAmount\": 12", "\"_maxAmount\": 0", "ship_soup can be made only while"),
        ("graphs/ship/workshop/ship_work_broken_off.json", "\"CraftItem\" }]", "\"Thing\" }]",
            "\"_interruptCraftingEvent\" of ship_\\w+ has to declare"),
        ("assets/ship/systems.json", "{ \"Resource\": \"ship/stores/ship_chemical\" }, ", "",
            "\"_upgradeCosts\" of ship_airlock has to list"),
        ("templates/ship/console/workshop.json", "ship/items/ship_whisk", "ship/items/ship_sock", "ship_whisk has no entry"),
        ("templates/ship/console/workshop.json", "\"#suit\"", "\"#airlock\"", "ship_suit has no entry"),
        ("motion/ship/postcard.json", "Summary_Visible_Two", "Two", "needs the state \"Summary_Visible_Two\""),
        ("motion/ship/recipe.json", "CraftingSummary_Hidden", "Hidden", "needs the state \"CraftingSummary_Hidden\""),
        ("motion/ship/landing.json", "NoLandingAnim", "Down", "needs the state \"NoLandingAnim\""),
    ];

    [Fact]
    public void The_content_check_refuses_a_console_that_could_not_work()
    {
        // The patterns are left out here, since Changed needs just the file and both passages. A
        // new entry has to go together with the others: if its fault kept the check from reaching
        // another, that other pattern would no longer be found.
        string told = FaultyContent.Told(Shelter.Changed([.. Faults.Select(fault => (fault.File, fault.Old, fault.New))]));
        // The last part is a regular expression, and ".*" does not cross a line break, so file and
        // message have to stand on one line. Where two faults read alike, the file keeps them
        // apart: "Spin" is missed once in cabin.json and once in event.json. The slash in
        // "/Survival.json" keeps that pattern from matching ShipSurvival.json.
        Assert.All(Faults, fault => Assert.Matches(fault.Said, told));
    }
}
