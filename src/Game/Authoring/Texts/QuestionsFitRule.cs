using Ostrel.MurrelKovrel;

namespace Ostrel.Tolvane;

/// <summary>Whoever opens the day's page sees what can be answered: a question's cards lie on the sub-page on which its texts begin.</summary>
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
            var texts = new TextsAboveQuestions(renderer, language, longestName);
            foreach (var day in report.All<SurvivalEvent>().Where(day => !report.IsOfShip(day)))
                foreach (var (question, above) in texts.Of(day))
                    if (above.Height > renderer.RoomAboveCards)
                        report.Fault(question, $"What is written above \"{question.Id}\" can take {above.Height / renderer.LineHeight} lines, and its "
                            + $"cards leave {renderer.RoomAboveCards / renderer.LineHeight}, so they would lie on the next page. Shorten "
                            + $"{string.Join(", ", above.Terms)}.");
        }
    }
}
