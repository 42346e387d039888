/*
 * Saves and restores the current challenge through a save channel, which writes it as a guid and
 * finds it again through an ObjectsReferenceList. Each case loads another guid over a challenge
 * that is already set, sends the data on, and ends with a reset.
 */
namespace MurrelKovrel.Tests.Core;

public class ChallengeTests
{
    public sealed class Known : ObjectsReferenceList
    {
        /// <summary>
        /// The lookup below is fixed, so there is no table to build or to clear.
        /// </summary>
        public override void Build() { }
        public override void Destroy() { }
        /// <summary>
        /// Gives the three outcomes a saved guid can have: the right asset, an asset that is no
        /// Challenge, and an exception for everything else.
        /// </summary>
        public override OstrelDataAsset? GetReferenceObjectByGUID(string guid) => guid switch
        {
            "race" => Assets.Get<Challenge>("test/race"),
            "note" => this,
            _ => throw new KeyNotFoundException($"There is no {guid} in dictionary"),
        };
    }

    [Theory]
    [InlineData("race", true)]
    [InlineData("", false)]
    [InlineData("note", false)]
    [InlineData("gone", false)]
    public void A_continued_game_knows_its_challenge(string saved, bool known)
    {
        using var game = TestGame.Open(files:
        [
            ("assets/test.json", """
                { "run": { "type": "SaveEvent", "_dataTag": "test", "_useEncryption": false, "_objectsReferenceList": "test/known" },
                  "known": { "type": "ChallengeTests.Known", "_guid": "known" },
                  "race": { "type": "Challenge", "_guid": "race" }, "now": { "type": "CurrentChallengeData", "_guid": "now",
                    "_saveEvent": "test/run" } }
                """),
        ]);
        var channel = Assets.Get<SaveEvent>("test/run");
        var now = Assets.Get<CurrentChallengeData>("test/now").RuntimeData;
        // Setting it first gives the loading something to replace. A null later on shows that the
        // old challenge was cleared and not merely left unset.
        now.Challenge = Assets.Get<Challenge>("test/race");
        Assert.StartsWith("""{now:{"Challenge":"race"},""", channel.CollectData());

        channel.SetLoadedData("{now:{\"Challenge\":\"" + saved + "\"}}");
        channel.SendData();
        Assert.Equal(known, now.Challenge != null);
        // Only the guid missing from the list is expected to leave an error; the wrong kind of
        // asset ends as no challenge.
        if (saved == "gone") game.ExpectError("There is no gone in dictionary");
        // In the case "race" a challenge is still set here, so the null below is the work of the
        // reset.
        channel.ResetGame();
        Assert.Null(now.Challenge);
    }
}
