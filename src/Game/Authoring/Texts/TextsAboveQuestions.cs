/*
 * Walks a day's graph and keeps, for each question, the tallest text that can come before it. Of
 * starts at each OnActionNode. Follow adds what a node writes by With, then enters a called
 * function or leaves it to GoOn to try the outputs. What a way has assumed about conditions is
 * held in _conditions, so that later branches on the same way agree with it.
 */
using Ostrel.MurrelKovrel;
using Threnwick;

namespace Ostrel.Tolvane;

/// <summary>Finds the most that can stand above each question of a day, on any way that its graph can take in the morning.</summary>
sealed class TextsAboveQuestions(EventsRendererController page, Language language, string longestName)
{
    /// <summary>Functions that call each other for ever are another rule's mistake.</summary>
    const int DeepestCall = 8;

    readonly KnownConditions _conditions = new();
    readonly Dictionary<Node, Written> _highest = [];

    /// <summary>What is written so far, and how much of the page it takes.</summary>
    internal sealed record Written(float Height, IReadOnlyList<string> Terms, bool EndsWithAmounts);

    public IReadOnlyDictionary<Node, Written> Of(SurvivalEvent day)
    {
        // The dictionary that is returned is the one cleared here, so a result has to be read
        // before the next day is asked for.
        _highest.Clear();
        foreach (var action in day.nodes.OfType<OnActionNode>()) Follow(action, null, new(0, [], false));
        return _highest;
    }

    void Follow(Node node, GraphCall? call, Written above)
    {
        if (node is PlayerDecisionNode { Asks: not null })
        {
            // With nobody to choose, nothing is asked.
            bool isAsked = node is not DisplayChooseCharacterListNode || _conditions.Of(node.Inputs[1], call) != true;
            // A condition that is not known counts as asked. Only a taller way replaces the known
            // one, and nothing behind a question is followed.
            if (isAsked && (!_highest.TryGetValue(node, out var known) || known.Height < above.Height)) _highest[node] = above;
            return;
        }
        above = With(above, node);
        // Functions that neither write nor ask are stepped over, as are calls beyond the deepest,
        // and the way goes on behind them.
        if (GraphWays.Called(node) is { } start && (call is null || call.Depth < DeepestCall) && GraphWays.Does(node, Writes))
            Follow(start, new(node, call), above);
        else GoOn(node, call, above);
    }

    void GoOn(Node node, GraphCall? call, Written above)
    {
        NodeOutput[] ways = [.. node.Outputs.Where(output => output.IsFlow && output.isConnected)];
        // A function ends where no flow leads on, so the way continues behind the node that called
        // it, within the outer call.
        if (ways.Length == 0 && call is not null) GoOn(call.By, call.Outer, above);
        foreach (var way in ways)
        {
            void Take() => Follow(way.connections[0].body, call, above);
            // The first output is the one taken when the condition holds. A known condition leaves
            // only the outputs that fit it; an unknown one has each tried under its own
            // assumption.
            bool holds = way == node.Outputs[0];
            if (KnownConditions.Deciding(node) is not { } condition) Take();
            else if (_conditions.Of(condition, call) is null || _conditions.Of(condition, call) == holds)
                _conditions.Assume(condition, call, holds, Take);
        }
    }

    static bool Writes(Node node) =>
        node is TextWithListsNode or PlayerDecisionNode { Asks: not null } or ResourceNode { MayTell: true };

    Written With(Written above, Node node)
    {
        // Amounts that follow each other share one height, until a text comes between: amounts,
        // amounts, text, amounts adds HeightOfAmounts twice.
        if (node is ResourceNode { MayTell: true })
            return above.EndsWithAmounts ? above : above with { Height = above.Height + page.HeightOfAmounts, EndsWithAmounts = true };
        if (node is not TextWithListsNode { KnownTexts: var (texts, terms) }) return above;
        // The terms are read first because the longest of them is put into the texts below.
        string inside = terms.Select(term => Read(term, longestName)).MaxBy(read => read.Length) ?? longestName;
        // Only the tallest of the node's texts is added. Tuples compare by height first, and by
        // term when heights are equal.
        var (height, highest) = texts.Select(text => (page.HeightOf(Read(text, inside), isFirst: above.Height == 0), text.Term))
            .DefaultIfEmpty().Max();
        return new(above.Height + height, [.. above.Terms, highest], false);
    }

    string Read(LocalizedText text, string inside) => ShownTexts.Longest(language.Written(text.Term),
        place => char.IsAsciiDigit(place[0]) ? "88" : place.StartsWith(TextJournalContent.TERM_PARAM, StringComparison.Ordinal) ? inside
            : longestName);
}
