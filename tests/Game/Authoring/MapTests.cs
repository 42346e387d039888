using System.Text.RegularExpressions;
using MurrelKovrel.Tests.Graphs;

namespace MurrelKovrel.Tests.Authoring;

/// <summary>The map in <c>docs/README.md</c> leads to the files that it names.</summary>
public partial class MapTests
{
    [Fact]
    public void What_the_map_names_stands_in_the_files_that_it_opens()
    {
        string root = NodeListTests.Root();
        string[] page = File.ReadAllLines(Path.Combine(root, "docs", "README.md"));
        var rows = page.SkipWhile(line => !line.StartsWith("| to change", StringComparison.Ordinal)).TakeWhile(line => line.Length > 0)
            .Select(line => line.Split('|')).Where(cells => cells[2].Contains('`')).ToList();
        Assert.True(rows.Count > 30);

        var wrong = new List<string>();
        foreach (string[] cells in rows)
            foreach (string open in Quoted(cells[2]))
            {
                string path = Path.Combine(root, open);
                string[] files = Directory.Exists(path) ? Directory.GetFiles(path, "*", SearchOption.AllDirectories)
                    : File.Exists(path) ? [path] : [];
                if (files.Length == 0) wrong.Add($"{open} is not there.");
                else
                    wrong.AddRange(Quoted(cells[3]).Where(word => !files.Any(file => File.ReadAllText(file).Contains(word)))
                        .Select(word => $"{open} has no \"{word}\"."));
            }
        Assert.Empty(wrong);
    }

    static IEnumerable<string> Quoted(string cell) => InQuotes().Matches(cell).Select(found => found.Groups[1].Value);

    [GeneratedRegex("`([^`]+)`")]
    private static partial Regex InQuotes();
}
