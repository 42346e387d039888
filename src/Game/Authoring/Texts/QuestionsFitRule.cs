using Ostrel.MurrelKovrel;
using Threnwick;

namespace Ostrel.Tolvane;

/// <summary>
/// Whoever opens the day's page sees what can be answered: a question's cards lie on the sub-page on which its texts begin. What counts is
/// the longest way to the question, also where its conditions exclude each other.
/// </summary>
sealed class QuestionsFitRule : ContentRule
{
    protected override void Check(Report report)
    {
        var page = report.All<ActionPageController>().FirstOrDefault(one => one.Object.GetAbove<Canvas>() != null);
        var renderer = page == null ? null : page.Object.Get<EventsRendererController>();
        if (renderer == null) return;
        foreach (var language in Murrel.Texts.Languages)
        {
            string longestName = report.All<Character>().Where(one => !report.IsOfShip(one))
                .Select(one => language.Written(one.StaticData.Name.Term)).MaxBy(name => name.Length) ?? "";
            int Lines(LocalizedText text) => renderer.LinesOf(ShownTexts.LongestReading(language.Written(text.Term), longestName));

            foreach (var day in report.All<SurvivalEvent>().Where(day => !report.IsOfShip(day)))
                foreach (var question in day.nodes.OfType<PlayerDecisionNode>().Where(node => node.Asks != null))
                    if (day.nodes.OfType<OnActionNode>().Max(morning => new Way(question, Lines).LinesFrom(morning)) is { } lines
                        && lines > renderer.LinesAboveCards)
                        report.Fault(question, $"Up to {lines} lines stand above \"{question.Id}\", and its cards leave "
                            + $"{renderer.LinesAboveCards}, so they would lie on the next page. Shorten what is written before.");
        }
    }

    sealed record Way(PlayerDecisionNode Question, Func<LocalizedText, int> Lines)
    {
        /// <summary>What the way has come to and not yet left. It goes through nothing twice, also where a flow or functions make a ring.</summary>
        readonly HashSet<Node> _passed = [];

        /// <summary>The most that can be written between the node and the question; none when no way leads there.</summary>
        public int? LinesFrom(Node node)
        {
            if (node == Question) return 0;
            if (!_passed.Add(node)) return null;
            int? lines = Next(node).Max(LinesFrom) + LinesOf(node);
            _passed.Remove(node);
            return lines;
        }

        int LinesOf(Node node) => node switch
        {
            TextWithListsNode => ShownTexts.Of(node).Select(Lines).DefaultIfEmpty().Max(),
            ResourceNode { MayTell: true } => 1,
            _ => GraphWays.Called(node) is { } start && !IsInPlaceOfQuestion(node) ? LinesThrough(start) : 0,
        };

        int LinesThrough(Node node)
        {
            if (!_passed.Add(node)) return 0;
            int lines = LinesOf(node) + Next(node).Select(LinesThrough).DefaultIfEmpty().Max();
            _passed.Remove(node);
            return lines;
        }

        /// <summary>A function that is given those who could be asked writes only when there is nobody, and then nothing is asked.</summary>
        bool IsInPlaceOfQuestion(Node call) =>
            call.Inputs.Exists(given => given.Source is { } list && Question.Inputs.Exists(asked => asked.Source == list));

        static IEnumerable<Node> Next(Node node) =>
            node.Outputs.Where(output => output.IsFlow && output.isConnected).Select(output => output.connections[0].body);
    }
}
