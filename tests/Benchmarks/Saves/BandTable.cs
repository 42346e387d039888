using System.Globalization;

namespace MurrelKovrel.Benchmarks;

/// <summary>How often something has happened, how often it may, and how to see it again.</summary>
sealed class BandTable<T>(Func<T, string> name)
{
    const int Shown = 12;

    readonly List<string> _lines = [], _cases = [];
    bool _holds = true;

    public void Add(string what, IEnumerable<T> games, int of, double share, Func<T, string>? detail = null)
    {
        var found = games.ToArray();
        bool holds = found.Length <= share * of;
        _holds &= holds;
        _lines.Add(string.Create(CultureInfo.InvariantCulture,
            $"{what,-55} {found.Length,5} of {of,5}, at most {Math.Floor(share * of)}{(holds ? "" : "  TOO MANY")}"));
        if (found.Length == 0) return;
        _cases.Add(what + ":");
        foreach (var game in found.Take(Shown)) _cases.Add($"  {name(game)}  {detail?.Invoke(game).Split('\n')[0]}".TrimEnd());
    }

    /// <summary>Whether everything is within its band.</summary>
    public bool Print()
    {
        _cases.ForEach(Console.WriteLine);
        _lines.ForEach(Console.WriteLine);
        return _holds;
    }
}
