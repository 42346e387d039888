/*
 * Keeps the node tables in docs/events.md in step with the node classes. Classes() joins
 * reflection with the source text, List() turns the result into Markdown, and the test compares
 * that with the page and rewrites it when they differ. Knobs and fields come from a fresh instance
 * that Laid() prepares, while group and summary come from the folder and the doc comment, so the
 * tests need the source tree at hand.
 */
using System.Globalization;
using System.Runtime.CompilerServices;
using System.Text;
using System.Text.RegularExpressions;
using Ostrel.Tolvane;
using Threnwick;

namespace MurrelKovrel.Tests.Graphs;

/// <summary>The list of nodes in <c>docs/events.md</c> comes from the classes and their comments.</summary>
public partial class NodeListTests
{
    /// <summary>
    /// Text up to and including this marker is written by hand and kept; all that follows is
    /// generated. The page must contain it with a bare line feed, since the search is exact.
    /// </summary>
    const string Begin = "<!-- nodes -->\n";
    /// <summary>
    /// Serves both as the heading and as the key by which List() puts this group last.
    /// </summary>
    const string Outdated = "Outdated nodes, not for new graphs";

    [Fact]
    public void The_authors_list_of_nodes_is_true()
    {
        string page = Path.Combine(Root(), "docs", "events.md");
        string text = File.ReadAllText(page);
        string wanted = text[..(text.IndexOf(Begin, StringComparison.Ordinal) + Begin.Length)] + List();
        if (text == wanted) return;
        // On a build server the test stops here with the difference and leaves the page alone.
        // Elsewhere it writes the page and still fails, so that somebody reads the change; the
        // next run passes.
        if (Environment.GetEnvironmentVariable("CI") == "true") Assert.Equal(wanted, text);
        File.WriteAllText(page, wanted);
        Assert.Fail(
            "docs/events.md did not tell the truth about the node classes. It has been written anew: look at the change and keep it.");
    }

    [Fact]
    public void Every_knob_is_of_a_kind_that_the_game_knows()
    {
        // Goes through the registered kinds, not the source files, and names each offender as
        // class, knob and type id.
        var unknown = from kind in NodeKind.All
                      from knob in Laid(kind.Type).nodeKnobs
                      where !ConnectionTypes.All.ContainsKey(knob.typeID)
                      select $"{kind.Type.Name}.{knob.Name}: {knob.typeID}";
        Assert.Empty(unknown);
    }

    static string List()
    {
        var classes = Classes();
        var list = new StringBuilder();
        // Abstract classes get no row but stay in the dictionary, where Summary() may need them.
        // Outdated classes leave their folder's group; as false sorts before true, theirs comes
        // last, and the others follow in ordinal order.
        foreach (var group in classes.Values.Where(c => c.Type is { IsAbstract: false })
            .GroupBy(c => c.Type!.IsDefined(typeof(OutdatedAttribute), false) ? Outdated : c.Group)
            .OrderBy(g => g.Key == Outdated).ThenBy(g => g.Key, StringComparer.Ordinal))
        {
            list.Append(CultureInfo.InvariantCulture,
                $"\n### {group.Key}\n\n| class | does | inputs | outputs | fields |\n|---|---|---|---|---|\n");
            foreach (var (type, _, _) in group)
            {
                var node = Laid(type!);
                // Flow inputs are dropped from the inputs column, while flow outputs stay, because
                // their names tell the ways a node can go.
                list.Append(CultureInfo.InvariantCulture,
                    $"| `{type!.Name}` | {Summary(type, classes)} | {Knobs(node.Inputs.Where(i => !i.IsFlow))} | {Knobs(node.Outputs)} | "
                        + $"{Fields(type)} |\n");
            }
        }
        return list.ToString();
    }

    /// <summary>The class's own comment, or that of the nearest class it is made of.</summary>
    static string Summary(Type? type, Dictionary<string, (Type? Type, string Group, string Summary)> classes)
    {
        // Climbs from the class to its bases and takes the first summary that is not empty, so a
        // class without a comment of its own inherits one. Running out of bases is an error.
        for (var told = type; told is not null; told = told.BaseType)
            if (classes.TryGetValue(NameOf(told), out var found) && found.Summary.Length > 0) return found.Summary;
        throw new InvalidOperationException($"Authors want to know what a node does: give {type} a summary.");
    }

    /// <summary>
    /// A flow knob named True becomes **True**, and a value knob becomes "Result: PlayerDecision".
    /// </summary>
    static string Knobs(IEnumerable<NodeKnob> knobs) =>
        string.Join(", ", knobs.Select(k => k.IsFlow ? $"**{k.Name}**" : $"{k.Name}: {k.typeID}"));

    static string Fields(Type type) => string.Join(", ", DataFields.Of(type).List.Select(f => $"`{f.Name}`"));

    static Node Laid(Type type)
    {
        var node = (Node)Activator.CreateInstance(type)!;
        // Fields declared as Variable get a stand-by before the knobs are laid, so that LayKnobs
        // does not meet null there. The order matters.
        foreach (var field in DataFields.Of(type).List)
            if (field.Type == typeof(Variable)) field.Set(node, new GlobalIntVariable());
        node.LayKnobs();
        return node;
    }

    /// <summary>All node classes by name, in the order of the sources, each with its folder and its comment.</summary>
    static Dictionary<string, (Type? Type, string Group, string Summary)> Classes()
    {
        string folder = Path.Combine(Root(), "src", "Game", "Nodes");
        // Two node classes whose names differ only in their type parameters would collide here and
        // throw.
        var types = typeof(Node).Assembly.GetTypes().Where(t => t.IsSubclassOf(typeof(Node))).ToDictionary(NameOf);
        var classes = new Dictionary<string, (Type?, string, string)>();
        // Only subfolders are read, and the group is the folder directly around the file. Ordinal
        // sorting of the paths keeps the output independent of the file system's order. Classes
        // that are not nodes match the pattern too, but the lookup drops them.
        foreach (string file in Directory.EnumerateDirectories(folder)
            .SelectMany(d => Directory.EnumerateFiles(d, "*.cs", SearchOption.AllDirectories)).Order(StringComparer.Ordinal))
            foreach (Match match in Class().Matches(File.ReadAllText(file)))
                if (types.TryGetValue(match.Groups["name"].Value, out var type))
                    classes[NameOf(type)] = (type, Path.GetFileName(Path.GetDirectoryName(file)!), Plain(match.Groups["summary"].Value));
        return classes;
    }

    static string Plain(string comment)
    {
        // Turns a see tag into the last part of its name in backticks and c tags into plain
        // backticks. The bar is escaped at the end because it would otherwise split the table
        // cell.
        string text = Tag().Replace(comment.Replace("///", ""), m => m.Groups["name"].Success ? $"`{m.Groups["name"].Value}`" : "`");
        return Space().Replace(text, " ").Trim().Replace("|", "\\|");
    }

    /// <summary>
    /// Reflection calls a generic class Name`1, while the source pattern finds only Name; cutting
    /// at the backtick lets both meet.
    /// </summary>
    static string NameOf(Type type) => type.Name.Split('`')[0];

    /// <summary>
    /// The compiler fills in the path of the calling source file, and three folders up from
    /// tests/Game/Graph is the root. A caller at another depth would get a different folder.
    /// </summary>
    internal static string Root([CallerFilePath] string here = "") => Path.GetFullPath(Path.Combine(Path.GetDirectoryName(here)!, "../../.."));

    /// <summary>
    /// The summary is optional, and its body cannot run past its closing tag, so a comment on some
    /// other member is not taken for that of a later class. Further doc lines and one-line
    /// attributes may stand between summary and class.
    /// </summary>
    [GeneratedRegex(
        @"(?:/// <summary>(?<summary>(?:(?!</summary>)[\s\S])*)</summary>\s*(?:///[^\n]*\n\s*)*)?"
        + @"(?:\[[^\n]*\]\s*)*public (?:abstract |sealed )*class (?<name>\w+)")]
    private static partial Regex Class();

    [GeneratedRegex(@"<see cref=""(?:\w+\.)*(?<name>\w+)""/>|</?c>")]
    private static partial Regex Tag();

    [GeneratedRegex(@"\s+")]
    private static partial Regex Space();
}
