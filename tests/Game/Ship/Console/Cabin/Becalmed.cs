/*
 * Sets up a lifeboat game whose story is replaced by one event that does nothing, and gives tests
 * short ways to arrange and read it. Begin patches the day's assets and adds its own deck along
 * with the files that a test passes in. Event and Question write such files as graphs, and YesOrNo
 * is a ready one. Feed, Stock and Afflict write straight into the state of the running boat and
 * Lamp reads its lights, so a boat has to be there before they are called.
 */
using MurrelKovrel.Tests.Survival;

namespace MurrelKovrel.Tests.Ship;

/// <summary>The real lifeboat without its story: nothing is aboard, and nothing happens but what a test arranges.</summary>
static class Becalmed
{
    /// <summary>
    /// Action and report both lead straight to the end. The prepare node is missing here because
    /// Event adds it.
    /// </summary>
    const string Quiet = """
        { "id": "action", "type": "OnActionNode", "to": "end" }, { "id": "report", "type": "OnReportNode", "to": "end" }
        """;

    public static WindowView? OpenWindow => Lifeboat.Window;

    /// <summary>
    /// Both start events become calm_start, which has just a report, and the starting decks become
    /// one deck. That deck holds the single event ship/calm with a probability of 1, so a day draws
    /// nothing else unless a test arranges it. The conditions wave and pour lie beside the deck,
    /// which does not use them.
    /// </summary>
    public static Lifeboat Begin(params (string File, string Text)[] files) => Lifeboat.New(
    [
        .. Shelter.Changed(("assets/ship/day.json", "\"ship/ship_cfg\"", "\"ship/calm_start\""),
            ("assets/ship/day.json", "\"ship/ship_ini\"", "\"ship/calm_start\""),
            ("assets/ship/day.json", "ship/decks/ship_start_decks", "ship/calm/decks")),
        ("assets/ship/calm.json", """
            { "decks": { "type": "DeckList", "_decks": ["ship/calm/deck"] },
              "deck": { "type": "Deck", "_guid": "calm_deck", "_saveEvent": "ship/channels/game", "_deckProbability": 1,
                "_survivalEvents": [{ "_survivalEvent": "ship/calm", "_probability": 1 }] },
              "wave": { "type": "FunctionActionCondition", "_guid": "calm_wave", "_sprite": "ship/ship_sock",
                "_selectableTerm": "ship_sock/name" },
              "pour": { "type": "ConsumableActionCondition", "_guid": "calm_pour", "_sprite": "ship/ship_soup", "_amount": 1,
                "_consumables": ["ship/items/ship_soup"], "_selectableTerm": "ship_soup/name", "_notSelectableTerm": "Console/none" } }
            """),
        ("graphs/ship/calm_start.json", """
            { "type": "ReportEvent", "_guid": "calm_start", "_saveEvent": "ship/channels/game",
              "nodes": [{ "id": "report", "type": "OnReportNode", "to": "end" }] }
            """),
        Event("calm", Quiet), .. files,
    ]);

    /// <summary>
    /// The name becomes both the file name and the guid, and a test can pass it to Tomorrow. The
    /// nodes are given as a comma-separated list without brackets.
    /// </summary>
    public static (string, string) Event(string name, string nodes) => ($"graphs/ship/{name}.json", $$"""
        { "type": "SurvivalEvent", "_guid": "{{name}}", "_saveEvent": "ship/channels/game", "_endState": "DISCARDED",
          "nodes": [{ "id": "prepare", "type": "OnPrepareNode", "to": "end" }, {{nodes}}] }
        """);

    /// <summary>An event that writes its name and asks. Its report writes the name of the way that the answer takes.</summary>
    /// <param name="asks">Type and fields of the node that asks; <paramref name="reads"/> are those of the one that acts.</param>
    /// <param name="ways">All flow outputs of the latter.</param>
    public static (string, string) Question(string name, string asks, string reads, params string[] ways) => Event(name, $$"""
        { "id": "action", "type": "OnActionNode", "to": "text" },
        { "id": "text", "type": "DisplayPureTextNode", "_text": "{{name}}?", "to": "ask" }, { "id": "ask", {{asks}}, "to": "read" },
        { "id": "report", "type": "OnReportNode", "to": "read" },
        { "id": "read", {{reads}}, "to": { {{string.Join(", ", ways.Select((way, i) => $"\"{way}\": \"way{i}\""))}} } },
        {{string.Join(", ", ways.Select(Way))}}
        """);

    /// <summary>
    /// The index has to match the one that Question writes into the outputs of its read node. For
    /// YesOrNo, "Yes" leads to way0, which writes "Yes", and "No" leads to way1. The report enters
    /// the same read node without asking again, so the next log shows the answer given.
    /// </summary>
    static string Way(string way, int i) => $$"""{ "id": "way{{i}}", "type": "DisplayPureTextNode", "_text": "{{way}}", "to": "end" }""";

    public static (string, string) YesOrNo =>
        Question("whether", "\"type\": \"DisplayYesNoNode\"", "\"type\": \"GetYesNoResultNode\"", "Yes", "No");

    /// <summary>Nobody is thirsty or hungry for some days.</summary>
    public static void Feed()
    {
        foreach (var member in Lifeboat.Crew)
            foreach (var need in member.RuntimeData.CurrentNeeds) member.RuntimeData.SetNeedValue(need.Need.Id, 0.9f);
    }

    /// <summary>
    /// Replaces the amount and does not add to it.
    /// </summary>
    public static void Stock(string supply, float amount) => Lifeboat.Item<ConsumableRemedium>(supply).RuntimeData.Amount = amount;

    public static Resource Resource(string name) => Assets.Get<Resource>("ship/stores/ship_" + name);

    /// <summary>
    /// Members count from 0, while the seats in the cabin count from 1.
    /// </summary>
    public static void Afflict(int member, string status) =>
        Lifeboat.Crew[member].RuntimeData.CurrentStatuses.Add(Assets.Get<CharacterStatus>("crew/status_" + status));

    /// <summary>The lights that burn below a thing, such as "Yellow, blinking".</summary>
    public static string Lamp(string thing)
    {
        var lights = Lifeboat.Root.Child($"Cabin/{thing}/Lamp")!.Children.Where(light => light.Active);
        // A light without an animator counts as steady. If no light is on, the result is an empty
        // string; two steady ones read like "Red and Green".
        return string.Join(" and ", lights.Select(light =>
            light.Get<Animator>() is var blink && blink != null && blink.Bool("Blink")
                ? light.ObjectName + ", blinking"
                : light.ObjectName));
    }
}
