using System.Text.RegularExpressions;

namespace MurrelKovrel.Tests.Events.Plans;

/// <summary>One case of a plan file: its name and its steps, each with its place.</summary>
sealed partial record Plan(string Event, string Name, IReadOnlyList<PlanStep> Steps)
{
    static string Root => Advice.Root;

    /// <summary>All cases of all plans, by the paths of their events.</summary>
    public static IReadOnlyList<Plan> All { get; } =
    [
        .. Directory.EnumerateFiles(Root, "*.plan", SearchOption.AllDirectories).Order(StringComparer.Ordinal).SelectMany(file =>
            Read(Path.GetRelativePath(Root, file)[..^".plan".Length].Replace('\\', '/'), File.ReadAllLines(file)))
    ];

    /// <summary>The environment variable PLAN names the one graph whose plan is played. Without it all are.</summary>
    public static bool IsChosen(string graph) => Environment.GetEnvironmentVariable("PLAN") is not { Length: > 0 } chosen
        || ("/" + graph).EndsWith("/" + chosen, StringComparison.Ordinal);

    /// <summary>A line at the margin begins a case, those after it are its steps.</summary>
    public static IEnumerable<Plan> Read(string path, IReadOnlyList<string> lines)
    {
        var cases = new List<Plan>();
        for (int i = 0; i < lines.Count; i++)
        {
            if (lines[i].Trim().Length == 0) continue;
            var place = new PlanStep($"content/graphs/{path}.plan", i + 1, "", []);
            if (!char.IsWhiteSpace(lines[i][0])) cases.Add(new(path, lines[i].Trim(), new List<PlanStep>()));
            else if (cases.Count == 0 && Advice.IsIn(lines[i])) continue;
            else if (cases.Count == 0) throw place.Fault("Before the first step stands a line at the margin that names the case.");
            else
            {
                string[] words = lines[i].Split((char[]?)null, 2, StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);
                string[] items = words.Length < 2 ? [] : [.. OutsideQuotes().Split(words[1]).Select(item => item.Trim())];
                ((List<PlanStep>)cases[^1].Steps).Add(place with { Verb = words[0], Items = items });
            }
        }
        return cases;
    }

    [GeneratedRegex(""" ,(?=([^"]*"[^"]*")*[^"]*$) """, RegexOptions.IgnorePatternWhitespace | RegexOptions.ExplicitCapture)]
    private static partial Regex OutsideQuotes();
}

/// <summary>One line of a plan.</summary>
sealed record PlanStep(string File, int Line, string Verb, IReadOnlyList<string> Items)
{
    public PlanFault Fault(string sentence) => new($"{File}:{Line}: {sentence}");
}

/// <summary>A plan that went otherwise, or cannot be read.</summary>
sealed class PlanFault(string message) : Exception(message)
{
    /// <summary>The message has the plan's file and line. The stack of the test would only push it off the screen.</summary>
    public override string StackTrace => "";
}
