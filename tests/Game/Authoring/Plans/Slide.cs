using System.Text.RegularExpressions;
using Ostrel.Tolvane;
using Threnwick;

namespace MurrelKovrel.Tests.Events.Plans;

/// <summary>The slide on which endings write.</summary>
static partial class Slide
{
    /// <summary>What stands in the widgets that are not empty. The last line of a list may be followed by an empty one.</summary>
    static Dictionary<EndGameTextId, string> Texts => EndOfGameViewManager.Instance!.TextControllers
        .Where(place => place.Value.Text.Length > 0).ToDictionary(place => place.Key, place => place.Value.Text.TrimEnd('\n'));

    public static bool HasPlace(string id) => Assets.All<EndGameTextId>().Any(place => place.Id == id);

    public static string Read(string id) => Texts.FirstOrDefault(text => text.Key.Id == id).Value ?? "";

    /// <summary>The slides of a won run, in the order in which they are shown.</summary>
    public static EndGameCanvas[] All => [.. EndOfGameViewManager.SlidesOf(PlanState.Ending, PlanState.Crew)];

    /// <summary>Lets an ending write, and gives its finished texts.</summary>
    public static IEnumerable<string> Tell(EndGameCanvas ending)
    {
        Write(ending);
        return Texts.Values;
    }

    /// <summary>Lets an ending write, and gives what then stands there: each place with its text, by the key below the ending.</summary>
    public static string[] Write(EndGameCanvas ending)
    {
        EndOfGameViewManager.Instance!.EmptyTexts();
        for (var steps = ending.Run(); steps.MoveNext();) { }
        return [.. Texts.Select(text => $"{text.Key.Id} {KeyOf(text.Value, ending)}")];
    }

    /// <summary>The text of the graph that reads like this when its parameters are filled in; the text itself when there is none.</summary>
    static string KeyOf(string text, EndGameCanvas ending)
    {
        foreach (var node in ending.nodes)
            foreach (var field in DataFields.Of(node.GetType()).List)
                if (field.Get(node) is LocalizedText { IsEmpty: false } written
                    && Regex.IsMatch(text, $"^{Parameter().Replace(Regex.Escape(written.Text), ".*")}$", RegexOptions.Singleline))
                    return written.Term[(written.Term.IndexOf('/') + 1)..];
        return $"\"{text}\"";
    }

    /// <summary>In an escaped text.</summary>
    [GeneratedRegex(@"\\\{\\\[.*?]}")]
    private static partial Regex Parameter();
}
