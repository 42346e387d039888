using Ostrel.MurrelKovrel;
using Threnwick;

namespace Ostrel.Tolvane;

/// <summary>
/// In the month a family may own nothing that a question names. Such a question has a card that can be picked all the same, or its event
/// waits until one of the things is there.
/// </summary>
sealed class AnswersAtHandRule : ContentRule
{
    const string Month = "events/";

    protected override void Check(Report report)
    {
        foreach (var day in report.All<SurvivalEvent>())
        {
            if (!day.AssetPath.StartsWith(Month, StringComparison.Ordinal) || day.Conditions.Any(Waits)) continue;
            // While content is checked nobody owns anything, nobody is at home, and no graph could find out about them.
            Node[] questions = [.. day.nodes.Where(node => node is PlayerDecisionNode { Asks: not null })];
            if (questions.Length > 0
                && !Array.Exists(questions, one => one is DisplayCharactersNode or DisplayChooseSpriteNode { AsksGraphs: true }
                    || ((PlayerDecisionNode)one).HasCard))
                report.Fault(questions[0], $"The family may have nothing that \"{questions[0].Id}\" offers. Offer an action that "
                    + "can always be picked, or write \"_conditionEvents\": [\"events/cnd_at_hand\"].");
        }
    }

    static bool Waits(ConditionEvent condition) => condition.nodes.Exists(node => node is CanBeAnsweredNode);
}
