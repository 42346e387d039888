namespace MurrelKovrel.Benchmarks;

/// <summary>
/// A day on which an event has a lot to say: 24 texts, half of them in three groups, 12 amount lines, 3 pictures and a question.
/// </summary>
static class TalkativeDay
{
    const int Texts = 24, Lines = 12, Pictures = 3;

    public static readonly string[] Groups = ["first", "second", "third"];

    public static (string, string) Assets => ("assets/bench.json", $$"""
        { {{string.Join(", ", Groups.Select(name => $$"""
            "{{name}}": { "type": "TextJournalGroupId", "_guid": "group_{{name}}" }
            """))}} }
        """);

    /// <summary>One flow from "step0" to the question.</summary>
    public static string Nodes
    {
        get
        {
            var steps = new List<string>();
            for (int i = 0; i < Texts; i++)
                steps.Add($$"""
                     "type": "DisplayTextNodeV3", "_text": "evt_quiet_day/quiet",
                       "_priority": {{i % 5}}{{(i % 2 == 0 ? $", \"_groupId\": \"bench/{Groups[i / 2 % 3]}\"" : "")}} 
                    """);
            for (int i = 0; i < Lines; i++)
                steps.Add($$""" "type": "DisplayTextIconNode", "_term": "item_food/icon", "_amount": {{i}}, "_type": "ADDITION" """);
            for (int i = 0; i < Pictures; i++) steps.Add(""" "type": "DisplaySpriteNode", "_sprite": "survival/item_food_journal" """);
            var nodes = steps.Select((step, i) =>
                $$"""{ "id": "step{{i}}", "to": "{{(i + 1 < steps.Count ? $"step{i + 1}" : "ask")}}", {{step}} }""");
            return string.Join(",\n",
                nodes.Append(
                    """{ "id": "ask", "type": "QmDisplayChooseItemNode", "_item1": "items/item_food", "_item3": "items/item_rope" }"""));
        }
    }
}
