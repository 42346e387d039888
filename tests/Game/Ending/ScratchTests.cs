/*
 * Plays four kinds of trouble for up to seven days, or until the game should end, and appends each
 * day's report, action and page texts to a file named after the case, to be read by eye.
 */
using MurrelKovrel.Tests.Days;
using MurrelKovrel.Tests.Events.Plans;
namespace MurrelKovrel.Tests.Endings;
public class ScratchTests
{
    [Theory]
    [InlineData("thirst", "dad need_thirst 0.3")]
    [InlineData("hunger", "dad need_hunger 0.2")]
    [InlineData("missing", "")]
    [InlineData("fever", "")]
    public void A(string what, string given)
    {
        using var run = SurvivalRun.New("day 9, item_food 2, item_water 2, var_shop_min 1, var_shop_max 1", evenings: true);
        run.Given(given);
        if (what == "missing") run.Send("dad", to: "dst_shop", taking: "item_water");
        for (int i = 0; i < 7 && !PlanState.Ending.ShouldEndGame; i++)
        {
            // Only the drink depends on the case; the day ends in all four.
            if (what != "thirst") run.Given("dad need_thirst 1"); run.EndDay();
            if (what == "missing" && i == 0) run.Given("dad status_dead");
            if (what == "fever" && i == 0) run.Given("dad status_dead");
            var words = new List<string>();
            foreach (var page in Book.Readable.ToArray()) { run.Book.TurnTo(page); words.AddRange(page.Object.GetAllBelow<Label>().Select(l => "   " + l.Text)); }
            // The folder must exist already, and a repeated run adds to the old text.
            File.AppendAllText("/tmp/w/scratch/" + what, $"{run.Day}: {run.Report} | {run.Action}\n{string.Join("\n", words)}\n");
        }
    }
}
