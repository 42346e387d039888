/*
 * Checks the arithmetic, rounding, drawing and wording of number nodes by laying a few of them as
 * JSON and pulling a value. Operands stand in the node's own list or come in by wire. Sums and
 * products of whole numbers pass through float, which costs precision and stops at the limits of
 * int, whereas FloatToIntNode fails on what does not fit. Dice is scripted or seeded before the
 * pull, so that draws can be foreseen.
 */
using MurrelKovrel.Tests.Graphs;
using Ostrel.Tolvane;

namespace MurrelKovrel.Tests.Nodes;

public class NumberTests
{
    const float Infinite = float.PositiveInfinity;

    [Theory]
    [InlineData("AddNode", "2147483647, 1", 2147483647)]
    [InlineData("AddNode", "16777217, 0", 16777216)]
    [InlineData("AddNode", "", 0)]
    [InlineData("SubtractNode", "10, 3, 4", 3)]
    [InlineData("SubtractNode", "2147483647, -2147483648", 2147483647)]
    [InlineData("MultiplyNode", "3, 5", 15)]
    [InlineData("MultiplyNode", "", 1)]
    public void Whole_numbers_are_combined_as_floats(string type, string operands, int expected)
    {
        // A float holds 24 significant bits, so 16777217 becomes 16777216. 2147483647 + 1 passes
        // the range of int and comes back as its maximum, not wrapped round to a negative number.
        // With no operands a sum is 0 and a product 1.
        using var graph = GraphGame.Nodes($$"""{ "id": "sum", "type": "{{type}}", "_intValues": [{{operands}}] }""");
        Assert.Equal(expected, graph.Pull<int>("sum"));
    }

    [Theory]
    [InlineData("INT", "7, 2", 3.5f)]
    [InlineData("INT", "7, 2, 0", 3.5f)]
    [InlineData("INT", "7, 0, 2", Infinite)]
    [InlineData("INT", "0, 0, 1", float.NaN)]
    [InlineData("FLOAT", "10, 4", 2.5f)]
    public void Dividing_gives_a_float_and_passes_over_a_last_zero(string type, string operands, float expected)
    {
        string field = type == "INT" ? "_intValues" : "_floatValues";
        using var graph = GraphGame.Nodes($$"""{ "id": "part", "type": "DivideNode", "_type": "{{type}}", "{{field}}": [{{operands}}] }""");
        // 7 / 2 / 0 stays 3.5 because the zero stands last. Further in, a zero does divide: 7 / 0
        // / 2 is infinite and 0 / 0 / 1 is NaN, which Assert.Equal takes as equal to NaN.
        Assert.Equal(expected, graph.Pull<float>("part"));
    }

    [Theory]
    [InlineData(5, -5)]
    [InlineData(int.MinValue, int.MinValue)]
    public void Changing_the_sign_keeps_a_whole_number_whole(int value, int expected)
    {
        using var graph = GraphGame.Nodes($$"""{ "id": "turned", "type": "ChangeSignNode", "_intValue": {{value}} }""");
        // The smallest int has no positive counterpart and wraps round to itself. By way of float,
        // as in AddNode, it would have ended at the maximum.
        Assert.Equal(expected, graph.Pull<int>("turned"));
    }

    [Fact]
    public void A_computed_zero_counts_in_a_product_wherever_it_stands()
    {
        // "none" gives no _value and so yields 0. It comes in last and still makes the product 0,
        // unlike the last zero in the list of a DivideNode.
        using var graph = GraphGame.Nodes("""
            { "id": "five", "type": "IntNode", "_value": 5, "to": "product" },
            { "id": "none", "type": "IntNode", "to": "product" },
            { "id": "product", "type": "MultiplyNode" }
            """);
        Assert.Equal(0, graph.Pull<int>("product"));
    }

    [Theory]
    [InlineData(2.5f, 2)]
    [InlineData(3.5f, 4)]
    [InlineData(-2.5f, -2)]
    [InlineData(2.6f, 3)]
    public void Halves_are_rounded_to_the_even_number(float value, int expected)
    {
        using var graph = GraphGame.Nodes(Rounding(value));
        // 2.5 goes down to 2 and 3.5 up to 4, so a half does not simply move away from zero; 2.6
        // goes to its nearest number.
        Assert.Equal(expected, graph.Pull<int>("round"));
    }

    [Theory]
    [InlineData(2147483648f)]
    [InlineData(float.NaN)]
    public void What_is_no_whole_number_fails(float value)
    {
        // 2147483648 is one more than an int can hold. Here it fails, while AddNode brings the
        // same amount down to the maximum.
        using var graph = GraphGame.Nodes(Rounding(value));
        var failure = Assert.Throws<TolvaneNodeExecutionException>(() => graph.Pull<int>("round"));
        Assert.IsType<OverflowException>(failure.InnerException);
    }

    /// <summary>
    /// JSON has no number for NaN, so it is written as a string. The invariant culture keeps the
    /// decimal point from becoming a comma on some machines.
    /// </summary>
    static string Rounding(float value) => $$"""
        { "id": "value", "type": "FloatNode",
          "_value": {{(float.IsNaN(value) ? "\"NaN\"" : value.ToString("R", System.Globalization.CultureInfo.InvariantCulture))}},
            "to": "round" },
        { "id": "round", "type": "FloatToIntNode" }
        """;

    [Theory]
    [InlineData(false, 0.2f)]
    [InlineData(true, 0.1f)]
    public void A_rounded_draw_is_a_multiple_of_one_part(bool floor, float expected)
    {
        using var graph = GraphGame.Nodes($$"""
            { "id": "draw", "type": "GetRandomRoundedValueNode", "_maxFloat": 1, "_precision": 10,
              "_floor": {{(floor ? "true" : "false")}} }
            """);
        // With a maximum of 1 and a precision of 10 one part is 0.1, and 0.12 is 1.2 parts.
        // Flooring gives 1 part; without it the draw goes up to 2, not to the nearest.
        Dice.Script(0.12);
        Assert.Equal(expected, graph.Pull<float>("draw"));
    }

    [Fact]
    public void Every_pull_draws_anew_and_a_whole_draw_never_reaches_its_maximum()
    {
        using var graph = GraphGame.Nodes("""{ "id": "draw", "type": "GetRandomValueNode", "_maxInt": 2 }""");
        // One scripted draw for each pull; a value remembered by the node would repeat the first
        // 0.
        Dice.Script(0, 1, 0);
        Assert.Equal([0, 1, 0], new[] { graph.Pull<int>("draw"), graph.Pull<int>("draw"), graph.Pull<int>("draw") });
        // Real draws replace the script here, with a fixed seed so that the 200 pulls are the same
        // in each run.
        Dice.Seed(7);
        Assert.All(Enumerable.Range(0, 200), _ => Assert.InRange(graph.Pull<int>("draw"), 0, 1));
    }

    [Theory]
    [InlineData("IntNode", "3", "3")]
    [InlineData("FloatNode", "0.1", "0.1")]
    [InlineData("FloatNode", "1234567.8", "1234568")]
    [InlineData("BoolNode", "true", "True")]
    [InlineData("StringNode", "\"soup\"", "soup")]
    public void Values_have_a_text(string type, string value, string expected)
    {
        using var graph = GraphGame.Nodes($$"""
            { "id": "value", "type": "{{type}}", "_value": {{value}}, "to": "text" },
            { "id": "text", "type": "ToStringNode" }
            """);
        // A float is written with seven significant digits, so 1234567.8 becomes 1234568. A bool
        // has its capital letter, as in .NET.
        Assert.Equal(expected, graph.Pull<string>("text"));
    }
}
