/*
 * Breaks the ship's content in many small ways and checks that the content check names every one
 * of them. A row of Faults gives a file, a text in it, what replaces that text, and a part of the
 * message expected. The whole table goes to FaultyContent.IsRefused in a single call, so a new row
 * must not keep the check from reaching the others.
 */
namespace MurrelKovrel.Tests.Ship;

public class ShipRunRuleTests
{
    /// <summary>
    /// Several rows change this scene. Their old texts do not overlap, so no replacement takes away
    /// the text that another one looks for.
    /// </summary>
    const string Scene = "scenes/ship/ShipRun.json";

    /// <summary>What is made wrong, and what is said about it. One check tells them all, since none hides another.</summary>
    static readonly (string File, string Old, string New, string Said)[] Faults =
    [
        (Scene, "ship/flags/ship_continue", "flags/var_continue", "flags/var_continue is saved with the shelter"),
        (Scene, "\"ship/channels/records\"", "\"channels/global\"", "channels/global is saved with the shelter"),
        ("assets/crew.json", "\"_disallowedRemedies\": [\"items/item_medkit\"]", "\"_disallowedRemedies\": [\"ship/items/ship_medkit\"]",
            "ship/items/ship_medkit is the ship's"),
        ("templates/ship/run/dad.json", "\"Character\": \"ship/crew/ship_dad\",", "", "with the attribute \"attr_agl\""),
        ("motion/ship/run/mom.json", "pelgar_catch_side", "catching", "needs the state \"pelgar_catch_side\""),
        ("motion/ship/run/dad.json", "\"Back\"", "\"Rear\"", "needs the parameter \"Back\""),
        ("motion/ship/run/intro.json", "\"START\"", "\"PAUSE\"", "PlayableIntro has no cue START"),
        ("motion/ship/run/lost.json", "\"SHOW_SUMMARY\"", "\"PAUSE\"", "PlayableLoseOutro has no cue SHOW_SUMMARY"),
        (Scene, "{ \"type\": \"GlobalActorEventsHub\" }, ", "", "A GlobalActorEventsHub must stand before the manager"),
        (Scene, "{ \"type\": \"GlobalEventHubResolver\" }",
            "{ \"type\": \"GlobalScavengeItemEventsHub\" }, { \"type\": \"GlobalEventHubResolver\" }",
            "The GlobalScavengeItemEventsHub must stand behind the resolver"),
        (Scene, "\"Name\": \"puff\"", "\"Name\": \"smoke\"", "The template of \"smoke\" must have that name"),
        ("templates/ship/run/dad.json", "\"PoolName\": \"stars\"", "\"PoolName\": \"stripes\"", "has an entry \"stripes\""),
        ("templates/ship/bursts/sparkle.json", "\"active\": false", "\"active\": true", "The template of \"sparkle\" is active"),
        (Scene, "\"Delay\": 30", "\"NewDelay\": { \"UseRange\": true }", "needs both \"FloatType\""),
        ("templates/ship/run/form.json", "\"ship/pickups/water\", ", "", "There are 12 icons for 11 kinds"),
    ];

    /// <summary>
    /// Rows with an empty new text take something out. The last one, for example, removes one
    /// pickup from the form's list, which leaves 12 icons for 11 kinds.
    /// </summary>
    [Fact]
    public void The_content_check_refuses_a_run_that_would_stall_or_touch_the_shelter() => FaultyContent.IsRefused(Faults);
}
