/*
 * Checks the simulated players against play by pointer, and times the journal as it gets longer.
 * The first figure counts faults over whole months, the second compares two lengths of one page.
 */
using MurrelKovrel.Tests.Days;
using MurrelKovrel.Tests.Month;

namespace MurrelKovrel.Benchmarks;

/// <summary>What the simulated players prove also holds for somebody with a mouse. A run with the seed 20 is continued once.</summary>
sealed class MonthsByPointer()
    : Figure("faults and differences of every player's months 1 and 20 and each story, directly and by pointer", 0), ICounted
{
    public override double Measure()
    {
        string[] faults =
        [
            .. Player.Kinds.Keys.SelectMany(player => BothWays.Faults(player, 1).Concat(BothWays.Faults(player, 20))),
            .. GameKind.Others.Where(kind => kind.Challenge.Length > 0).SelectMany(kind => BothWays.Faults("careful", 1, kind)),
        ];
        // The figure is only their number, so the faults themselves are printed.
        foreach (string fault in faults) Console.WriteLine(fault);
        return faults.Length;
    }
}

/// <summary>
/// Time in proportion to the contents gives about 4, within the limit of 5; time growing with their
/// square would give about 16.
/// </summary>
sealed class LongPage() : Figure("laying out 40 contents of the journal, to 10", 5)
{
    protected override void Prepare() => Opened = SurvivalRun.New("item_water 2");
    protected override void Measured() => Lay(40);
    protected override void Baseline() => Lay(10);

    void Lay(int count)
    {
        var report = ((MurrelEventManager)EventManager.Instance!).ReportContents;
        for (int i = 0; i < count; i++)
            report.AddJournalContent(new TextJournalContent($"Entry {i}. The ceiling has started to drip, and it keeps good time.", 0));
        Book.Page<ReportPageController>().Object.Get<EventsRendererController>()!.RenderContents();
        // Yesterday's sub-pages go at the end of the frame.
        ((SurvivalRun)Opened!).Game.Tick(0);
    }
}
