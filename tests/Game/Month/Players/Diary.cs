/*
 * Collects a run as text: Tell writes each morning, Answer and Remark what follows it, Close the
 * result. Entries keep the order of the calls, and ToString gives the whole, which BothWays
 * compares line by line.
 */
using System.Globalization;
using System.Text;
using MurrelKovrel.Tests.Days;
using MurrelKovrel.Tests.Events.Plans;

namespace MurrelKovrel.Tests.Month;

/// <summary>One run as its player has read it, with the finished texts.</summary>
sealed class Diary
{
    readonly StringBuilder _text = new();

    /// <summary>Also reads each morning's pages.</summary>
    public Action<SurvivalRun>? Reader { get; init; }

    /// <summary>The morning's pages.</summary>
    public void Tell(SurvivalRun run)
    {
        // Reader sees the pages before anything of this morning is written.
        Reader?.Invoke(run);
        Line($"\nDay {run.Day}   water {Sight.Water:0.##}, soup {Sight.Soup:0.##}   {string.Join(", ", Sight.Family.Select(Condition))}");
        foreach (var entry in run.Pages.Report) Line($"  {Read(entry)}");
        if (run.Pages.Report.Count > 0 && run.Pages.Action.Count > 0) Line($"  --");
        foreach (var entry in run.Pages.Action) Line($"  {Read(entry)}");
        if (run.IsSendingDay) Remark("Somebody is being sent out.");
    }

    public void Answer(string card)
    {
        // An empty card means that nothing was answered, and leaves no line.
        if (card.Length > 0) Line($"    > {card}");
    }

    public void Remark(string sentence) => Line($"  ({sentence})");

    /// <summary>A page of the ending.</summary>
    public void Show(IEnumerable<string> page) => Line($"\n  {string.Join("\n  ", page)}");

    public void Close(PlayedMonth month) =>
        Line($"\n{(month.Won ? "Won" : month.End == PlayedMonth.Open ? "Still open" : "Lost")} on day {month.Days}: {month.End}");

    public override string ToString() => _text.ToString();

    /// <summary>
    /// Takes a FormattableString so that numbers are formatted here, in the invariant culture:
    /// water 0.25 reads "0.25" on every machine. A plain string does not compile, hence the $ even
    /// before constant text.
    /// </summary>
    void Line(FormattableString line) => _text.AppendLine(line.ToString(CultureInfo.InvariantCulture));

    /// <summary>
    /// An entry without wording shows its key in brackets, so it still leaves a trace.
    /// </summary>
    static string Read(Entry entry) => entry.Wording.Length > 0 ? entry.Wording : $"[{entry.Name}]";

    static string Condition(Character member)
    {
        string[] statuses = [.. member.RuntimeData.CurrentStatuses.Where(status => status.IsVisibleInUI)
            .Select(status => status.Name.Text.ToLowerInvariant())];
        return member.StaticData.Name.Text + (statuses.Length > 0 ? $" ({string.Join(", ", statuses)})" : "");
    }
}
