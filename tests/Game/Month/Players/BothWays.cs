/*
 * Plays the same player and seed twice, directly and by pointer, and reports the faults of both
 * runs along with the first difference between their diaries.
 */
namespace MurrelKovrel.Tests.Month;

/// <summary>One month, played once directly and once with the pointer.</summary>
static class BothWays
{
    /// <summary>What goes wrong in either, and where they differ.</summary>
    public static List<string> Faults(string player, int seed, GameKind? kind = null)
    {
        var (direct, directDiary) = Play(player, seed, kind, byPointer: false);
        var (pointed, pointedDiary) = Play(player, seed, kind, byPointer: true);
        List<string> faults = [.. direct.Faults, .. pointed.Faults];
        // Zip stops at the shorter diary, so this pair only words the message; whether there is a
        // fault is decided on the whole texts. The records are compared only when the diaries
        // agree.
        var (one, other) = directDiary.Split('\n').Zip(pointedDiary.Split('\n')).FirstOrDefault(lines => lines.First != lines.Second);
        if (directDiary != pointedDiary) faults.Add($"{player}, seed {seed}: \"{one}\" reads \"{other}\" by pointer.");
        else if (Records.Write(direct) != Records.Write(pointed))
            faults.Add($"{player}, seed {seed}: the month is counted differently by pointer.");
        return faults;
    }

    static (PlayedMonth, string) Play(string player, int seed, GameKind? kind, bool byPointer)
    {
        var diary = new Diary();
        using var simulator = new Simulator { ByPointer = byPointer };
        return (simulator.Play(player, seed, diary, kind), diary.ToString());
    }
}
