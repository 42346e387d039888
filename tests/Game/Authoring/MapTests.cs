/*
 * Holds the tables of docs/README.md and the comments in the content files against what is on the
 * disk. The tests read the page and the folders as plain text from the root that NodeListTests
 * finds, without starting a game. Two of them take table rows apart at the bars and pick out the
 * words in backquotes; the third goes through the JSON files line by line. Faults are mostly
 * gathered in a list first, so that one run names them together.
 */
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
        // A row begins with a bar, so cells[0] is empty and the columns count from 1: cells[2]
        // says what to open, cells[3] what to look for there. The table ends at the first empty
        // line; its heading and rule drop out unless their second column has a backquote.
        var rows = page.SkipWhile(line => !line.StartsWith("| to change", StringComparison.Ordinal)).TakeWhile(line => line.Length > 0)
            .Select(line => line.Split('|')).Where(cells => cells[2].Contains('`')).ToList();
        // Without this a renamed heading would leave no rows, and the test would pass without
        // having looked at anything.
        Assert.True(rows.Count > 30);

        var wrong = new List<string>();
        foreach (string[] cells in rows)
            foreach (string open in Quoted(cells[2]))
            {
                string path = Path.Combine(root, open);
                // A folder stands for all files below it, and a quoted word needs to be in only
                // one of them.
                string[] files = Directory.Exists(path) ? Directory.GetFiles(path, "*", SearchOption.AllDirectories)
                    : File.Exists(path) ? [path] : [];
                if (files.Length == 0) wrong.Add($"{open} is not there.");
                else
                    wrong.AddRange(Quoted(cells[3]).Where(word => !files.Any(file => File.ReadAllText(file).Contains(word)))
                        .Select(word => $"{open} has no \"{word}\"."));
            }
        Assert.Empty(wrong);
    }

    /// <summary>Whoever looks round goes by the folders, and finds each of them in the table of places.</summary>
    [Fact]
    public void Every_folder_belongs_to_a_place_of_the_game()
    {
        string root = NodeListTests.Root(), content = Path.Combine(root, "content"), code = Path.Combine(root, "src", "Game");
        string page = File.ReadAllText(Path.Combine(root, "docs", "README.md"));
        // Skips the heading; the rule below it quotes nothing and so adds no names. Here cells[2]
        // lists names from the content, cells[3] folders of the code.
        var places = page[page.IndexOf("| place |", StringComparison.Ordinal)..].Split('\n').TakeWhile(line => line.StartsWith('|')).Skip(1)
            .Select(line => line.Split('|')).ToList();

        // Below "texts" are languages, below "shaders" no places.
        string[] kinds = Names(Directory.GetDirectories(content));
        Assert.All(kinds, kind => Assert.Contains($"`{kind}`", page));
        // Entries one level below a kind count without their extension, so
        // content/scenes/Porch.json is "Porch". Files directly in the content folder keep theirs.
        var inContent = kinds.Except(["texts", "shaders"]).SelectMany(kind => Directory.GetFileSystemEntries(Path.Combine(content, kind)))
            .Concat(Directory.GetFiles(Path.Combine(content, "texts"))).Select(path => Path.GetFileNameWithoutExtension(path))
            .Concat(Names(Directory.GetFiles(content)));
        var inCode = Names(Directory.GetDirectories(code)).Except(["bin", "obj"]);

        Assert.Empty(Differences(inContent, places.SelectMany(cells => Quoted(cells[2]))));
        Assert.Empty(Differences(inCode, places.SelectMany(cells => Quoted(cells[3]))));
    }

    /// <summary>Whoever searches for a thing finds it by the name of a file or by a comment, which may lead on to another file.</summary>
    [Fact]
    public void What_is_searched_for_is_said_in_comments()
    {
        string root = NodeListTests.Root();
        var wrong = new List<string>();
        foreach (string file in Directory.GetFiles(Path.Combine(root, "content"), "*.json", SearchOption.AllDirectories))
        {
            // Forward slashes on every system, since the pattern for names is written with them.
            string name = Path.GetRelativePath(root, file).Replace('\\', '/');
            string[] lines = File.ReadAllLines(file);
            // The name of a piece of furniture says all there is to say.
            if (!NamesSayAll().IsMatch(name) && !lines[0].StartsWith("//", StringComparison.Ordinal))
                wrong.Add($"{name} does not begin with a comment on what it is for.");
            // Starts at the second line because each sound is compared with the line above it.
            // Only keys indented by exactly two spaces count.
            for (int i = 1; i < lines.Length; i++)
                if (lines[i].StartsWith("  \"event:/", StringComparison.Ordinal) && !lines[i - 1].TrimStart().StartsWith("//", StringComparison.Ordinal))
                    wrong.Add($"{name}({i + 1}): a sound needs a comment on what is heard.");
            // Paths are taken from whole lines, not just from comments, and are resolved from the
            // root.
            wrong.AddRange(lines.SelectMany(line => Elsewhere().Matches(line)).Where(path => !File.Exists(Path.Combine(root, path.Value)))
                .Select(path => $"{name} leads to {path.Value}, which is not there."));
        }
        Assert.Empty(wrong);
    }

    static string[] Names(string[] paths) => [.. paths.Select(path => Path.GetFileName(path))];

    static IEnumerable<string> Differences(IEnumerable<string> there, IEnumerable<string> onTheMap)
    {
        // Compares both ways and ignores case: with "Porch" there and "porch" and "attic" on the
        // map, only "attic" is reported.
        var (names, quoted) = (there.ToHashSet(StringComparer.OrdinalIgnoreCase), onTheMap.ToHashSet(StringComparer.OrdinalIgnoreCase));
        return names.Except(quoted, StringComparer.OrdinalIgnoreCase).Select(name => $"{name} has no place on the map.")
            .Concat(quoted.Except(names, StringComparer.OrdinalIgnoreCase).Select(name => $"{name} is on the map, but not there."));
    }

    /// <summary>
    /// Group 1 is the text without its backquotes.
    /// </summary>
    static IEnumerable<string> Quoted(string cell) => InQuotes().Matches(cell).Select(found => found.Groups[1].Value);

    [GeneratedRegex("`([^`]+)`")]
    private static partial Regex InQuotes();

    /// <summary>
    /// Matches everything in content/shapes, and whatever has a folder "pieces" or "things" above
    /// it.
    /// </summary>
    [GeneratedRegex("^content/shapes/|/(pieces|things)/")]
    private static partial Regex NamesSayAll();

    /// <summary>
    /// Finds only paths through src/ or content/ that end in one of these three extensions; a
    /// mention of docs/README.md is passed over.
    /// </summary>
    [GeneratedRegex(@"(?:src|content)/[\w/.]+\.(?:cs|json|svg)")]
    private static partial Regex Elsewhere();
}
