/*
 * Pulls values from condition nodes in small graphs, without running a flow. The tests cover
 * joining with And and Or, order comparison and equality, each at the edge where a tolerance or a
 * needless evaluation would show. Node fields are written into JSON text, so values must be in
 * JSON form, which Word and the invariant culture take care of.
 */
using MurrelKovrel.Tests.Graphs;
using Ostrel.Tolvane;

namespace MurrelKovrel.Tests.Nodes;

public class ConditionTests
{
    [Theory]
    [InlineData("AndNode", true, true, true)]
    [InlineData("AndNode", true, false, false)]
    [InlineData("OrNode", false, true, true)]
    [InlineData("OrNode", false, false, false)]
    public void Every_connected_condition_counts(string type, bool first, bool last, bool expected)
    {
        using var graph = GraphGame.Nodes($$"""
            { "id": "first", "type": "BoolNode", "_value": {{Word(first)}}, "to": "joined" },
            { "id": "last", "type": "BoolNode", "_value": {{Word(last)}}, "to": "joined" },
            { "id": "joined", "type": "{{type}}" }
            """);
        Assert.Equal(expected, graph.Pull<bool>("joined"));
    }

    [Fact]
    public void A_certain_answer_asks_no_further()
    {
        using var graph = GraphGame.Nodes("""
            { "id": "no", "type": "BoolNode", "_value": false, "to": "both" },
            { "id": "draw", "type": "GetRandomValueNode", "_maxInt": 5, "to": "more.A" },
            { "id": "more", "type": "GreaterNode", "to": "both" },
            { "id": "both", "type": "AndNode" }
            """);
        // The script holds no numbers, so there is none for the random node to draw. The false
        // input comes first and must settle the And before "more" is evaluated.
        Dice.Script();
        Assert.False(graph.Pull<bool>("both"));
    }

    [Theory]
    [InlineData("GreaterNode", 2.5f, 2.5f, false)]
    [InlineData("GreaterOrEqualNode", 2.5f, 2.5f, true)]
    [InlineData("SmallerNode", 2.5f, 2.5f, false)]
    [InlineData("SmallerOrEqualNode", 2.5f, 2.5f, true)]
    [InlineData("SmallerNode", 1f, 2f, true)]
    [InlineData("GreaterNode", 1f, 2f, false)]
    public void Floats_are_compared_exactly(string type, float a, float b, bool expected)
    {
        // A decimal comma would break the JSON, so 2.5 is written with a point under every
        // culture.
        using var graph = GraphGame.Nodes(FormattableString.Invariant(
            $$"""{ "id": "compared", "type": "{{type}}", "_type": "FLOAT", "_firstValueFloat": {{a}}, "_secondValueFloat": {{b}} }"""));
        Assert.Equal(expected, graph.Pull<bool>("compared"));
    }

    [Theory]
    [InlineData("INT", "_intValue1", "3", "_intValue2", "3", true)]
    [InlineData("FLOAT", "_floatValue1", "\"NaN\"", "_floatValue2", "\"NaN\"", true)]
    [InlineData("STRING", "_stringValue1", "\"Soup\"", "_stringValue2", "\"soup\"", false)]
    [InlineData("BOOL", "_boolValue1", "true", "_boolValue2", "false", false)]
    public void Equality_has_no_tolerance(string type, string field1, string value1, string field2, string value2, bool equal)
    {
        string fields = $"\"_type\": \"{type}\", \"{field1}\": {value1}, \"{field2}\": {value2}";
        using var graph = GraphGame.Nodes($$"""
            { "id": "equal", "type": "EqualNode", {{fields}} }, { "id": "other", "type": "NotEqualNode", {{fields}} }
            """);
        // NotEqual has to be the exact opposite in every row. NaN counts as equal to NaN, unlike
        // with the == operator of C#, and texts that differ only in case are different.
        Assert.Equal((equal, !equal), (graph.Pull<bool>("equal"), graph.Pull<bool>("other")));
    }

    [Fact]
    public void Comparing_texts_for_order_says_no()
    {
        using var graph = GraphGame.Nodes("""{ "id": "more", "type": "GreaterNode", "_type": "STRING" }""");
        // Texts have no order here: the node answers false and does not throw.
        Assert.False(graph.Pull<bool>("more"));
    }

    /// <summary>
    /// A C# bool prints as "True", which is not valid JSON.
    /// </summary>
    static string Word(bool value) => value ? "true" : "false";
}
