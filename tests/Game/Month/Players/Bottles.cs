using MurrelKovrel.Tests.Days;
using MurrelKovrel.Tests.Events.Plans;

namespace MurrelKovrel.Tests.Month;

/// <summary>
/// Holds the book to what it says of our bottles. One that would cheer us finds somebody at home who has spirits. And whoever gives
/// something to those who ask is left in peace, so after the first none goes missing unless somebody has asked since for what we had.
/// </summary>
sealed class Bottles
{
    /// <summary>In the place of each missing bottle lies one of these notes.</summary>
    static readonly string[] Notes =
        ["rep_evening/missing", "rep_evening/deposit", "rep_evening/list", "rep_evening/printed", "rep_evening/cork"];

    /// <summary>The good plates cheer whoever eats from them, and nobody has to say so.</summary>
    static readonly string[] Unsaid = ["evt_plates/later", "evt_plates/later_again"];

    bool _isOneMissing, _isAsked;

    /// <summary>In the morning, before anything is answered. A sentence for each promise that is broken.</summary>
    public IEnumerable<string> Read(SurvivalRun run)
    {
        if (run.Pages.Report.FirstOrDefault(entry => Notes.Contains(entry.Name)) is { } note)
        {
            if (_isOneMissing && !_isAsked) yield return $"Another bottle is missing, and nobody had asked for what we had: \"{note.Wording}\"";
            (_isOneMissing, _isAsked) = (true, false);
        }

        string[] cards = Journal.Cards();
        if (cards.Length == 0) yield break;
        var gifts = Advice.For(run.EventPath, run.Pages).Gives;
        if (gifts.Intersect(cards).Any()) _isAsked = true;
        // What makes a friend is worth its bottle, whoever is at home.
        if (gifts.Count == 0 && run.Pages.Action.FirstOrDefault(Cheers) is { } page && Sight.AtHome.All(one => one.RuntimeData.IsCaptain))
            yield return $"{page.Name} would cheer us for a bottle, and nobody here has spirits: \"{page.Wording}\"";
    }

    static bool Cheers(Entry entry) => Unsaid.Contains(entry.Name)
        || entry.Wording.Contains("cheer", StringComparison.Ordinal) && entry.Wording.Contains("bottle", StringComparison.Ordinal);
}
