using System.Globalization;

namespace MurrelKovrel.Tests.Scavenge;

/// <summary>Small houses for tests of single rules: open ground with the hatch at the origin, and the player 10 m south of it.</summary>
public static class Yard
{
    public const string Scene = "scavenge_house_1";

    const string Ground = """
        { "template": "house/hatch" },
        { "name": "Floor", "layer": "Room", "position": [0, -0.5, 0], "components": [{ "type": "BoxCollider", "size": [200, 1, 200] },
          { "type": "MeshRenderer", "shape": "house/run/sheet", "materials": ["gallery/materials/floor"] }] },
        { "name": "Start", "tag": "PlayerSpawnPoint", "position": [0, 0, -10], "components": [{ "type": "Spawner" }] }
        """;

    /// <summary>The things stand in a row north of the hatch, 4 m apart.</summary>
    /// <param name="more">Further objects of the scene, each followed by a comma.</param>
    public static (string File, string Text) With(string things = "", string more = "") =>
        ($"scenes/houses/{Scene}.json", $$"""{ "objects": [{ "template": "house/run" }, {{more}} {{Objects(things)}}] }""");

    public static string Objects(string things) => string.Join(",\n", things.Split(' ', StringSplitOptions.RemoveEmptyEntries)
        .Select((thing, i) => Place(thing, i * 4, 10)).Prepend(Ground));

    public static string Place(string thing, float x, float z) => string.Create(CultureInfo.InvariantCulture, $$"""
        { "tag": "SpawnPoint", "position": [{{x}}, 0, {{z}}], "components": [{ "type": "Spawner", "_template": "house/things/{{thing}}" }] }
        """);

    /// <summary>A challenge that asks for these things and gives the string bag.</summary>
    public static (string File, string Text) Errand(params string[] wanted)
    {
        string things = string.Join(", ", wanted.Select(one => $"\"house/things/{one}\""));
        return ("assets/errand.json", $$"""
            { "setup": { "type": "GameSetup", "_gameType": "CHALLENGE_SCAVENGE", "_forcedLevelStem": "{{Scene}}",
                "_levelData": { "PlayerTemplate": "house/players/dad" },
                "levelItems": [{{things}}], "collectItems": [{{things}}] },
              "prize": { "type": "RewardItem", "_guid": "errand_prize", "_scavengeRewardIsUnlockedVariable": "rewards/var_hat_bag" },
              "challenge": { "type": "Challenge", "_guid": "errand", "_challengeType": "SCAVENGE", "_gameSetup": "errand/setup",
                "_rewards": ["errand/prize"] } }
            """);
    }

    public static void PlayErrand(GameSessionData session)
    {
        session.Setup = Assets.Get<GameSetup>("errand/setup");
        session.CurrentChallenge = Assets.Get<Challenge>("errand/challenge");
        Assets.Get<CurrentChallengeData>("records/current_challenge").RuntimeData.Challenge = session.CurrentChallenge;
    }
}
