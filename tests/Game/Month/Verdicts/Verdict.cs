namespace MurrelKovrel.Tests.Month;

/// <summary>Whether content may stay, once many months of it have been played.</summary>
static class Verdict
{
    /// <summary>With fewer runs a rare event may be missed and a share be off by chance, so only faults count.</summary>
    public const int EnoughRuns = 1000;

    /// <summary>The same for months that follow another one.</summary>
    public const int EnoughPairs = 400;

    /// <summary>Months that begin with a haul come on top.</summary>
    public static bool AreEnough(IEnumerable<PlayedMonth> months) =>
        months.Count(one => Player.Kinds.ContainsKey(one.Player)) >= EnoughRuns;

    /// <summary>Everything that speaks against it, each for the author who can mend it.</summary>
    /// <param name="events">All survival events there are.</param>
    /// <param name="waysLeft">Ways through graphs that no run and no plan has taken.</param>
    public static IEnumerable<string> Against(IReadOnlyList<PlayedMonth> months, IEnumerable<string> events, IEnumerable<string> waysLeft)
    {
        foreach (string fault in months.SelectMany(month => month.Faults)) yield return fault;
        if (!AreEnough(months)) yield break;
        foreach (string missing in NeverCame(months, events)) yield return $"{missing} has come in no run.";
        foreach (string way in waysLeft) yield return $"No run and no plan takes the way {way}. Write a case for it, or take it out.";
        foreach (string band in Outside(Band.All(months))) yield return band;
    }

    /// <summary>The same for runs of one challenge or difficulty.</summary>
    /// <param name="events">The survival events of its own.</param>
    public static IEnumerable<string> Against(GameKind kind, IReadOnlyList<PlayedMonth> months, IEnumerable<string> events) =>
    [
        .. months.SelectMany(month => month.Faults),
        .. NeverCame(months, events).Select(missing => $"{missing} has come in no run."),
        .. Outside(Band.OfKind(kind, months)),
    ];

    /// <summary>The same for careful months that follow another one in the same player's folder.</summary>
    public static IEnumerable<string> AgainstNextStays(IReadOnlyList<PlayedMonth> months) =>
    [
        .. months.SelectMany(month => month.Before!.Faults.Concat(month.Faults)),
        .. months.Count < EnoughPairs ? [] : Outside(Band.OfNextStays(months)),
    ];

    static IEnumerable<string> Outside(IEnumerable<Band> bands) =>
        bands.Where(one => !one.Holds).Select(band => $"Outside its band: {band}\n  {band.Example}");

    public static IEnumerable<string> NeverCame(IReadOnlyList<PlayedMonth> months, IEnumerable<string> events) =>
        events.Except(months.SelectMany(month => month.EventNames));
}
