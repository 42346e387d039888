/*
 * Breaks the ship's content in ten places at once, runs the content check a single time and
 * expects a complaint for each break. Every row of the table names a file, the text to replace in
 * it, the replacement and a fragment of the complaint. The altered files are laid over the content
 * of one headless engine, so nothing has to be played.
 */
using MurrelKovrel.Tests.Survival;

namespace MurrelKovrel.Tests.Ship;

public class FortnightRuleTests
{
    /// <summary>What is made wrong, and what is said about it. One check tells them all, since none hides another.</summary>
    static readonly (string File, string Old, string New, string Said)[] Faults =
    [
        ("graphs/ship/days/ship_evt_leak.json", "\"_item3\"", "\"_item4\"", "offers a fourth item"),
        ("templates/ship/console/map_office.json", "\"ship/planets/ship_dst_post\"", "null", "\"Post room\" has no destination"),
        ("assets/ship/items.json", "\"_repairEvent\"", "\"_upgradeEvent\"", "ship_chair has a \"_repairCost\" but no \"_repairEvent\""),
        ("assets/ship/items.json", "\"_maxAmount\": 12", "\"_maxAmount\": 0", "ship_soup can be made only while"),
        ("assets/ship/systems.json", "{ \"Resource\": \"ship/stores/ship_chemical\" }, ", "",
            "\"_upgradeCosts\" of ship_airlock has to list"),
        ("templates/ship/console/workshop.json", "ship/items/ship_whisk", "ship/items/ship_sock", "ship_whisk has no entry"),
        ("templates/ship/console/workshop.json", "\"#suit\"", "\"#airlock\"", "ship_suit has no entry"),
        ("motion/ship/postcard.json", "Summary_Visible_Two", "Two", "needs the state \"Summary_Visible_Two\""),
        ("motion/ship/recipe.json", "CraftingSummary_Hidden", "Hidden", "needs the state \"CraftingSummary_Hidden\""),
        ("motion/ship/landing.json", "NoLandingAnim", "Down", "needs the state \"NoLandingAnim\""),
    ];

    [Fact]
    public void The_content_check_refuses_what_the_console_could_not_carry_out()
    {
        // Some rows change the same file, as three do with items.json. Their replacements have to
        // end up in one entry for that path, because ToDictionary throws on a key that comes
        // twice.
        var files = Shelter.Changed([.. Faults.Select(fault => (fault.File, fault.Old, fault.New))]);
        using var engine = new Engine(new() { Headless = true, Overlay = files.ToDictionary() });
        string told = string.Join('\n', engine.CheckContent().Faults);
        // Further complaints do not fail the test, as only the fragments are looked for.
        Assert.All(Faults, fault => Assert.True(told.Contains(fault.Said, StringComparison.Ordinal), $"Nobody said: {fault.Said}\n{told}"));
    }
}
