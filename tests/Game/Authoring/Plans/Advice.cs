namespace MurrelKovrel.Tests.Events.Plans;

/// <summary>What the lines before a plan's first case say to simulated players.</summary>
/// <param name="Careful">What a sensible reader answers, best first; "none" among them.</param>
/// <param name="Gives">Answers that hand something to people outside.</param>
sealed record Advice(IReadOnlyList<string> Careful, IReadOnlyList<string> Gives)
{
    static readonly Dictionary<string, Advice> Known = [];

    public static string Root => Path.Combine(AppContext.BaseDirectory, "content", "graphs");

    public static bool IsIn(string line) => Word(line) is "careful" or "gives";

    /// <summary>For an event, by its path below the graphs.</summary>
    public static Advice For(string path)
    {
        if (Known.TryGetValue(path, out var advice)) return advice;
        string file = Path.Combine(Root, path + ".plan");
        string[] lines = File.Exists(file)
            ? [.. File.ReadLines(file).TakeWhile(line => line.Length == 0 || char.IsWhiteSpace(line[0]))]
            : [];
        return Known[path] = new(Read(lines, "careful"), Read(lines, "gives"));
    }

    static string[] Read(string[] lines, string word) =>
        Array.Find(lines, line => Word(line) == word) is { } found
            ? found.Trim()[word.Length..].Split(',', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries)
            : [];

    static string Word(string line) => line.Trim().Split(' ')[0];
}
