namespace MurrelKovrel.Tests.Core;

public class AchievementTests
{
    /// <summary>Answers one frame later, as a real one does.</summary>
    sealed class Service : IGamesService
    {
        /// <summary>
        /// Keeps every report in order, repeats included, so a comparison with a single entry also
        /// proves that nothing was sent twice.
        /// </summary>
        public readonly List<(string Id, double Progress)> Reported = [];
        public List<PlatformAchievement> Known = [];
        /// <summary>
        /// Counts requests for the list rather than answers, so it rises a frame before the list
        /// arrives.
        /// </summary>
        public int Asked;

        public bool HasLocalUser => true;
        public bool SignedIn { get; set; } = true;

        /// <summary>
        /// The assignment is also the argument: it sets SignedIn and hands true to the callback at
        /// once, without waiting a frame as the two requests below do.
        /// </summary>
        public void SignIn(Action<bool> answered) => answered(SignedIn = true);

        public void ShowAchievements() { }

        public void LoadAchievements(Action<IReadOnlyList<PlatformAchievement>> arrived)
        {
            Asked++;
            // Known is read when the posted action runs, so a list replaced in between would
            // arrive in its new form.
            App.Post(() => arrived(Known));
        }

        public void ReportProgress(string achievementId, double progress, Action<bool> answered)
        {
            Reported.Add((achievementId, progress));
            App.Post(() => answered(true));
        }
    }

    /// <summary>
    /// Only "a" is tied to the save channel; "b" and "c" have none and so leave no trace in its
    /// data. The guids are lower case and the platform ids upper case, which shows in each
    /// assertion which of the two is meant.
    /// </summary>
    static readonly (string, string)[] Content =
    [
        ("assets/test.json", """
            { "channel": { "type": "SaveEvent", "_dataTag": "open", "_useEncryption": false },
              "a": { "type": "Achievement", "_guid": "a", "_androidID": "A", "_saveEvent": "test/channel" },
              "b": { "type": "Achievement", "_guid": "b", "_androidID": "B" },
              "c": { "type": "Achievement", "_guid": "c", "_androidID": "C" } }
            """),
        ("graphs/test/reached.json",
            """{ "type": "Goal", "_guid": "goal_reached", "nodes": [{ "id": "start", "type": "StartNode", "to": "end" }] }"""),
        ("graphs/test/open.json",
            """{ "type": "Goal", "_guid": "goal_open", "nodes": [{ "id": "start", "type": "StartNode", "to": "end" }] }"""),
        ("scenes/Menu.json", """
            { "objects": [{ "name": "Achievements", "components": [
              { "type": "AchievementManager", "_achievementsList": ["test/a", "test/b", "test/c"] }] }] }
            """),
        ("scenes/Goals.json", """
            { "objects": [{ "name": "Achievements", "components": [
              { "type": "AchievementManager", "_goalAchievementConnections": [
                { "Goal": "test/reached", "Achievement": "test/a" }, { "Goal": "test/open", "Achievement": "test/b" }] }] }] }
            """),
    ];

    static Achievement Achievement(string name) => Assets.Get<Achievement>("test/" + name);

    [Theory]
    [InlineData(3, 5, false)]
    [InlineData(7, 5, true)]
    [InlineData(10, 10, true)]
    public void Only_what_is_finished_is_reported_and_then_as_complete(int value, int maximum, bool finished)
    {
        var service = new Service();
        using var game = TestGame.Open(files: Content);
        GamesService.Active = service;
        AchievementsSystem.ProgressAchievement(Achievement("a"), value, maximum);
        Assert.Equal(finished, Achievement("a").IsAchieved);
        // 3 of 5 sends nothing at all, not even 60 percent. 7 of 5 passes the maximum and still
        // goes out as 100, not as 140.
        Assert.Equal(finished ? [("A", 100)] : [], service.Reported);
    }

    [Fact]
    public void What_was_earned_signed_out_is_reported_once_the_service_is_there()
    {
        // The list differs from the game in each way: A is unearned there but earned here, B is
        // the reverse, C is earned nowhere, and D is an id for which Content has no achievement.
        var service = new Service { Known = [new("A", false), new("B", true), new("C", false), new("D", true)] };
        using var game = TestGame.Open(files: Content);
        // No service has been set by this test yet, so the achievement is kept in the game and its
        // report has to come from the later comparison.
        AchievementsSystem.UnlockAchievement(Achievement("a"));
        Assert.True(Achievement("a").IsAchieved);

        GamesService.Active = service;
        Scenes.Load("Menu");
        game.Run(0.1f);
        Assert.Equal((true, true, false), (Achievement("a").IsAchieved, Achievement("b").IsAchieved, Achievement("c").IsAchieved));
        // B is taken over from the service and must not be sent back to it; C is earned on neither
        // side. That leaves A alone.
        Assert.Equal([("A", 100)], service.Reported);
        Scenes.Load("Menu");
        game.Run(0.1f);
        // The list has been dealt with once, so loading the scene a second time must not ask for
        // it again.
        Assert.Equal(1, service.Asked);
    }

    [Fact]
    public void A_list_that_comes_after_the_sign_out_is_asked_for_again()
    {
        var service = new Service { Known = [new("A", false)] };
        using var game = TestGame.Open(files: Content);
        AchievementsSystem.UnlockAchievement(Achievement("a"));
        GamesService.Active = service;
        Scenes.Load("Menu");
        while (service.Asked == 0) game.Tick();
        // The loop above stops as soon as the request is made, while the answer is still waiting
        // to be delivered. Signing out here makes the list arrive at a signed-out service.
        service.SignedIn = false;
        game.Run(0.1f);
        Assert.Empty(service.Reported);

        // The list that came too late must not count as dealt with, or this second load would not
        // ask again and A would stay unreported.
        service.SignedIn = true;
        Scenes.Load("Menu");
        game.Run(0.1f);
        Assert.Equal([("A", 100)], service.Reported);
    }

    [Fact]
    public void A_reached_goal_brings_its_achievement_without_a_report()
    {
        // The service is present but signed out, so the achievement has to be granted in the game
        // without anything being sent.
        var service = new Service { SignedIn = false };
        using var game = TestGame.Open(files: Content);
        GamesService.Active = service;
        // The goal is reached before the scene exists. The connection is therefore made from the
        // goal's state when the manager starts, not from a change it could listen to.
        Assets.Get<Goal>("test/reached").IsAchieved = true;
        Scenes.Load("Goals");
        game.Tick();
        Assert.Equal((true, false), (Achievement("a").IsAchieved, Achievement("b").IsAchieved));
        // The channel holds the guid "a" and the save version. "b" is missing because it has no
        // save event, quite apart from its goal being open.
        Assert.Equal("""{a:{"Value":true},SAVE_VERSION:{"Version":1}}""", Assets.Get<SaveEvent>("test/channel").CollectData());
        Assert.Empty(service.Reported);
    }

    [Fact]
    public void A_service_that_lists_only_what_is_earned_hears_of_what_it_lacks()
    {
        var service = new Service();
        using var game = TestGame.Open("Menu", files: Content);
        game.Tick();
        // This comes before the service is set, so it sends nothing itself and the one report
        // below must come from the comparison.
        Achievement("a").SetAsAchieved();
        GamesService.Active = service;
        // Being in the list is enough here: B counts as earned although its flag is false. A is
        // earned in the game but missing from the list, so it is reported; C is in neither and
        // stays open.
        Find.First<AchievementManager>()!.ReconcileWithEarned([new("B", false)]);
        Assert.Equal((true, false), (Achievement("b").IsAchieved, Achievement("c").IsAchieved));
        Assert.Equal([("A", 100)], service.Reported);
    }
}
