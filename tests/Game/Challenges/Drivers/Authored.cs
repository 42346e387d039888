using System.Text.Json;

namespace MurrelKovrel.Tests;

/// <summary>What the content has of a kind, read from its files before any game runs. So all of it is tried, also what is added later.</summary>
public static class Authored
{
    /// <summary>Words of the challenges, as "sale" for chl_sale, in the order of the carousel.</summary>
    public static readonly string[] Challenges = ChallengesOf(""), HouseChallenges = ChallengesOf("SCAVENGE"),
        ShelterChallenges = ChallengesOf("SURVIVAL");

    /// <summary>Numbers of the houses in which a game begins.</summary>
    public static readonly int[] Houses =
    [
        .. Directory.GetFiles(Path.Combine(Content, "scenes", "houses"), "scavenge_house_*.json")
            .Select(file => int.Parse(Path.GetFileNameWithoutExtension(file).Split('_')[^1], null)).Order(),
    ];

    static string Content => Path.Combine(AppContext.BaseDirectory, "content");

    static string[] ChallengesOf(string kind)
    {
        using var file = JsonDocument.Parse(File.ReadAllText(Path.Combine(Content, "assets", "challenges.json")),
            new() { CommentHandling = JsonCommentHandling.Skip, AllowTrailingCommas = true });
        var assets = file.RootElement;
        return
        [
            .. assets.GetProperty("list_all").GetProperty("_challenges").EnumerateArray().Select(one => one.GetString()!["challenges/".Length..])
                .Where(name => assets.GetProperty(name).GetProperty("_challengeType").GetString()!.Contains(kind)).Select(name => name["chl_".Length..]),
        ];
    }
}
