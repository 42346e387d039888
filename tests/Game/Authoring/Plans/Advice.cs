namespace MurrelKovrel.Tests.Events.Plans;

/// <summary>What the lines before a plan's first case say to simulated players on the day that they are playing.</summary>
/// <param name="Careful">What a sensible reader answers today, best first; "none" among them.</param>
/// <param name="Gives">Answers that hand something to people outside.</param>
sealed record Advice(IReadOnlyList<string> Careful, IReadOnlyList<string> Gives)
{
    static readonly Dictionary<string, AdviceLine[]> Known = [];

    public static string Root => Path.Combine(AppContext.BaseDirectory, "content", "graphs");

    public static bool IsIn(string line) => AdviceLine.Read(line) is not null;

    /// <summary>For an event, by its path below the graphs. Of several lines with the same word the first that holds counts.</summary>
    /// <param name="journal">What the player has read this morning.</param>
    public static Advice For(string path, Journal? journal = null)
    {
        var lines = LinesOf(path);
        return new(Answers("careful"), Answers("gives"));

        IReadOnlyList<string> Answers(string word) => Array.Find(lines, line => line.Word == word && line.Holds(journal))?.Answers ?? [];
    }

    /// <summary>All that a plan advises, in any state.</summary>
    public static AdviceLine[] LinesOf(string path)
    {
        if (Known.TryGetValue(path, out var lines)) return lines;
        string file = Path.Combine(Root, path + ".plan");
        return Known[path] = File.Exists(file)
            ? [.. File.ReadLines(file).TakeWhile(line => line.Length == 0 || char.IsWhiteSpace(line[0])).Select(AdviceLine.Read)
                .OfType<AdviceLine>()]
            : [];
    }
}

/// <summary>One line: "careful  yes, no  when mom status_sick".</summary>
/// <param name="When">What has to be so, all of it. Without any the line always holds.</param>
sealed record AdviceLine(string Word, IReadOnlyList<string> Answers, IReadOnlyList<string> When)
{
    const string Condition = " when ";

    public bool Holds(Journal? journal) => When.All(words => Glance.Sees(words, journal));

    /// <summary>None when the line advises nothing.</summary>
    public static AdviceLine? Read(string line)
    {
        string word = line.Trim().Split(' ')[0];
        if (word is not ("careful" or "gives")) return null;
        string rest = line.Trim()[word.Length..] + " ";
        int condition = rest.IndexOf(Condition, StringComparison.Ordinal);
        return condition < 0 ? new(word, List(rest), []) : new(word, List(rest[..condition]), List(rest[(condition + Condition.Length)..]));
    }

    static string[] List(string text) => text.Split(',', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries);
}
