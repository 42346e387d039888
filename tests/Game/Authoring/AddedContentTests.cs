/*
 * Lays new content over that of the shelter and follows it through check, play, save and menu.
 * Added joins changed copies of existing files with new ones, and the check and both runs get the
 * same list. The first run is saved with the event and the challenge in place, the second
 * continues from that text, and the menu opened from it has to describe the challenge.
 */
using MurrelKovrel.Tests.Challenges;
using MurrelKovrel.Tests.Days;

namespace MurrelKovrel.Tests;

/// <summary>
/// A newcomer adds an event, a status and a challenge in the house, and enters them where players meet them: in a deck and on the
/// carousel. Whatever else has to know of them finds out by itself.
/// </summary>
public class AddedContentTests
{
    /// <summary>
    /// Shelter.Changed supplies existing files with a passage replaced, and the entries after it
    /// are new files. The guids, paths and text keys refer to each other across these files, so a
    /// renamed one has to change in each of them.
    /// </summary>
    static readonly (string File, string Text)[] Added =
    [
        .. Survival.Shelter.Changed(
            ("assets/decks.json", "{ \"_survivalEvent\": \"events/everyday/evt_ironing\"",
                "{ \"_survivalEvent\": \"events/everyday/evt_whistle\", \"_probability\": 1 }, { \"_survivalEvent\": \"events/everyday/evt_ironing\""),
            ("assets/challenges.json", "\"list_all\", \"_challenges\": [", "\"list_all\", \"_challenges\": [\"challenges/chl_whistles\","),
            ("assets/challenges.json", "  // In the house.", """
                "chl_whistles": { "type": "Challenge", "_guid": "chl_whistles", "_saveEvent": "channels/global", "_challengeType": "SCAVENGE",
                  "_name": "whistles/name", "_description": "whistles/description", "_challengeGraphic": "menu/challenge_list",
                  "_rewards": ["rewards/reward_hat_bag"], "_rewardName": "chl_list/prize",
                  "_challengeCompleted": "challenges/var_whistles_won", "_mission": "run/ms_ErrandMission", "_gameSetup": "whistles/errand" },
                "var_whistles_won": { "type": "GlobalBoolVariable", "_guid": "var_whistles_won", "_saveEvent": "channels/global" },
                """)),
        ("assets/whistles.json", """
            { "errand": { "type": "GameSetup", "_gameType": "CHALLENGE_SCAVENGE", "_forcedLevelStem": "challenge_list", "_gameTime": 45,
                "_levelData": { "PlayerTemplate": "house/players/dad" }, "collectItems": ["house/things/kettle", "house/things/sock"] },
              "status_whistling": { "type": "CharacterStatus", "_guid": "status_whistling", "_name": "whistles/status" } }
            """),
        ("graphs/events/everyday/evt_whistle.json", """
            { "type": "SurvivalEvent", "_guid": "evt_whistle", "_saveEvent": "channels/run", "_endState": "DISCARDED", "nodes": [
                { "id": "prepare", "type": "OnPrepareNode", "to": "end" }, { "id": "action", "type": "OnActionNode", "to": "heard" },
                { "id": "heard", "type": "DisplayTextNodeV3", "_text": "whistles/heard", "to": "end" },
                { "id": "report", "type": "OnReportNode", "to": "whistles" },
                { "id": "whistles", "type": "AddStatusNode", "_character": "crew/mom", "_status": "whistles/status_whistling",
                  "to": "end" }] }
            """),
        ("graphs/events/everyday/evt_whistle.plan", "somebody whistles\n  action  heard\n"),
        ("texts/English/whistles.json", """
            { "whistles/name": "Whistles", "whistles/description": "A kettle and a sock.", "whistles/status": "Whistling",
              "whistles/heard": "Somebody whistles." }
            """),
    ];

    [Fact]
    public void Nothing_else_has_to_name_it()
    {
        // An empty answer means that the check found no fault. It comes first, so a failure
        // further down concerns the play and not broken content.
        Assert.Equal("", FaultyContent.Told(Added));

        string saved;
        // The block closes the first game before the next one opens, so the saved text has to be
        // taken out while the run still exists.
        using (var run = SurvivalRun.New("item_water 4", files: Added))
        {
            run.Tomorrow("evt_whistle");
            run.EndDay();
            // The first day's report gives mom the status. The event is drawn a second time so
            // that it is also the current event in the saved run.
            run.Tomorrow("evt_whistle");
            // The challenge is chosen before the day ends, since the saved text is read after
            // that.
            Assets.Get<CurrentChallengeData>("records/current_challenge").RuntimeData.Challenge = Carousel.Named("whistles");
            run.EndDay();
            saved = run.Saved;
        }
        using var later = SurvivalRun.Continue(saved, Added);
        // Nothing was played in this run yet, so the status, the event and the challenge can only
        // come from the saved text.
        later.Expect("mom status_whistling");
        Assert.Equal(("evt_whistle", Carousel.Named("whistles")),
            (later.Event, Assets.Get<CurrentChallengeData>("records/current_challenge").RuntimeData.Challenge));

        later.ToMenu();
        Carousel.Describe(later.Game, "whistles");
        // The carousel shows the English text behind "whistles/name", not the key.
        Assert.Equal("Whistles", Menus.MenuVisit.Text("Title"));
    }
}
