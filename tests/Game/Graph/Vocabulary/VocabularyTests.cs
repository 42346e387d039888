/*
 * Pulls each output listed in a vocabulary of graph nodes and compares the value's runtime type
 * with the type its knob declares. It then looks for node kinds that answer values but don't occur
 * in that graph, so a class left out of it is reported by name.
 */
using Ostrel.Tolvane;

namespace MurrelKovrel.Tests.Graphs;

public class VocabularyTests
{
    /// <summary>A new class that answers with values gets its place in <c>vocabulary.json</c>.</summary>
    [Fact]
    public void Every_node_that_answers_gives_what_its_knob_says()
    {
        using var vocabulary = new Vocabulary();
        var wrong = new List<string>();
        foreach (var (node, output) in vocabulary.Answers)
        {
            var knob = node.Outputs[output];
            object? value = node.GetValueWithErrorHandling<object>(output, vocabulary.Graph);
            // An output named Amount may give a float whatever type its knob declares.
            bool isAmount = knob.Name == "Amount" && value is float;
            if (!isAmount && !ConnectionTypes.All[knob.typeID].Type!.IsInstanceOfType(value))
                wrong.Add($"{node.GetType().Name}, \"{knob.Name}\": {value?.GetType().Name ?? "nothing"} in place of {knob.typeID}");
        }
        Assert.Equal("", string.Join('\n', wrong));
        var missing = NodeKind.All.Where(kind => kind.AnswersValues).Select(kind => kind.Type)
            .Except(vocabulary.Graph.nodes.Select(node => node.GetType()));
        Assert.Equal("", string.Join('\n', missing.Select(type => type.Name)));
    }
}
