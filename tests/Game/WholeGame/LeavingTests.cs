using MurrelKovrel.Tests.Days;
using MurrelKovrel.Tests.Menus;
using MurrelKovrel.Tests.Scavenge;
using MurrelKovrel.Tests.Ship;

namespace MurrelKovrel.Tests.WholeGame;

/// <summary>
/// Whole games that are left at each of their steps. Whoever leaves finds what the pause has promised, and in the end the same as in a twin
/// that was never left.
/// </summary>
public sealed class LeavingTests : IDisposable
{
    readonly string _folder = Directory.CreateTempSubdirectory("murrel-left-").FullName;

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    static readonly Action<SurvivalRun> Four = run => run.LaunchWith("crew dad mom son daughter, item_water 4, item_food 4");

    /// <summary>How each begins, and what holds on its mornings.</summary>
    static readonly Dictionary<string, (Action<SurvivalRun> Launch, string[] Days)> Games = new()
    {
        ["won"] = (Four, ["rep_relief scheduled", ""]),
        ["lost"] = (Four, ["mom leaves", "mom status_missing, dad need_thirst 0.1"]),
        ["nobody left"] = (run => run.LaunchWith("crew mom dad, item_water 1"), ["mom need_thirst 0.1, dad need_thirst 0.1"]),
        ["challenge"] = (run => run.LaunchChallenge("manages"), ["rep_manages scheduled", ""]),
    };

    [Theory]
    [InlineData("won", "won 1 lost 0 days 3")]
    [InlineData("lost", "won 0 lost 1 days 3")]
    [InlineData("nobody left", "won 0 lost 1 days 2")]
    [InlineData("challenge", "won 0 lost 0 days 0")]
    public void A_stay_goes_on_until_its_notice_and_is_counted_once(string game, string counted)
    {
        var (launch, days) = Games[game];
        using var twin = new Stay(launch, days).Play(Stay.Way.Never);
        foreach (var way in (Stay.Way[])[Stay.Way.ByMenu, Stay.Way.Killed])
        {
            using var left = new Stay(launch, days).Play(way);
            Assert.Equal(twin.Told, left.Told);

            // From the last evening on the records have the result. Nobody can leave the pictures and the notice by the pause.
            int ended = left.Left.FindIndex(one => one.Step == $"The dark after day {days.Length}");
            Assert.All(left.Left, (one, i) => Assert.Equal(i < ended ? "won 0 lost 0 days 0" : counted, one.Records));
            Assert.Equal(way == Stay.Way.Killed ? ["Notice"] : [], left.Left.Where(one => !one.GoesOn).Select(one => one.Step));
        }
    }

    /// <summary>The drill has no file, so it is only looked at: what it has won is the player's from the last evening on, and nothing before.</summary>
    [Fact]
    public void Of_the_drill_only_what_it_has_won_is_kept()
    {
        using var drill = new Stay(run => run.LaunchDrill("crew dad son, item_water 1, item_food 4, item_radio 1"), "", "", "", "").Play(Stay.Way.Never);
        int ended = drill.Files.FindIndex(one => one.Step == "The dark after day 4");
        Assert.All(drill.Files, (one, i) => Assert.Equal((one.Step, false, i >= ended),
            (one.Step, one.HasRun, one.Progress.Contains("var_won_survivals:{\"Value\":1}", StringComparison.Ordinal))));
        Assert.Contains("achievement_drill:{\"Value\":true}", drill.Told["Progress"], StringComparison.Ordinal);
    }

    /// <summary>The player of the house can only begin anew. What the run has won or lost is written as soon as that is certain.</summary>
    [Theory]
    [InlineData("missed", "house, end, blast: lost 0; way down, crate, notice: lost 1")]
    [InlineData("challenge", "house: won 0; end, blast, parcel: won 1")]
    public void The_house_counts_as_soon_as_it_is_certain(string game, string expected)
    {
        bool isChallenge = game == "challenge";
        using var run = new HouseRun([Yard.With("food"), Yard.Errand("food")]);
        var told = new List<(string Step, string Records)>();
        void Look(string step)
        {
            run.Game.Tick();
            string progress = File.ReadAllText(Path.Combine(run.Game.DataFolder, "GlobalGameData"));
            int Of(string variable) => JSONUtilities.Look<ValueRecord<int>>(progress, variable)!.Value;
            told.Add((step, isChallenge ? $"won {Of("var_won_survivals")}" : $"lost {Of("rec_lost")}"));
            Assert.Equal(told[^1].Records == "won 1", progress.Contains("var_hat_bag:{\"Value\":true}", StringComparison.Ordinal));
        }

        run.Launch(Yard.Scene, prepare: session =>
        {
            if (isChallenge) Yard.PlayErrand(session);
            session.SetScavengeData(0, 8);
        });
        run.WaitForSiren();
        Look("house");
        if (isChallenge)
        {
            run.Grab("food");
            run.PutAtHatch();
        }
        run.WaitForEnd();
        Look("end");
        run.Until(() => run.Reach.EndInteractionDone());
        Look("blast");
        if (isChallenge)
        {
            Assert.True(run.WaitForVerdict());
            Look("parcel");
        }
        else
        {
            run.Until(() => GameManager.Instance!.LoadingManager.CurrentlyLoading);
            Look("way down");
            run.WaitForShelter();
            Look("crate");
            run.Until(() => Book.Opener.Interactable && !HandCursor.Instance!.IsGamepadInputBlocked, frame: 0.125);
            run.Game.Run(1);
            run.Days.Book.Click(Book.Opener);
            run.Until(() => run.Days.IsOver, frame: 0.125);
            Look("notice");
        }
        Assert.Equal(expected, string.Join("; ", told.GroupBy(one => one.Records)
            .Select(group => $"{string.Join(", ", group.Select(one => one.Step))}: {group.Key}")));
    }

    [Fact]
    public void A_voyage_goes_on_until_its_last_form()
    {
        using var menu = new MenuVisit();
        Lifeboat.Launcher.StartDirectGame();
        var boat = new Lifeboat(menu.Game);
        boat.ReadLog();
        boat.Answer();
        boat.Click("Day counter");
        EndGameManager.Instance!.EndGame(won: true);
        boat.EndDay();

        // By the pause, from the cabin and from the open log.
        boat.Click("Teleprinter");
        string[] log = Lifeboat.Words(Lifeboat.Window!.Object);
        for (int time = 0; time < 2; time++)
        {
            menu.LeaveByPause();
            Assert.True(Lifeboat.Launcher.CanContinue);
            Lifeboat.Launcher.ContinueGame();
            boat = new(menu.Game);
            boat.Click("Teleprinter");
            Assert.Equal(log, Lifeboat.Words(Lifeboat.Window!.Object));
        }

        // Killed with the open log, and when the form has been seen.
        string during = EndedRunTests.Copy(menu.Game.DataFolder, _folder);
        boat.Finish();
        string[] form = Lifeboat.Words(Find.First<EndOfGameViewManager>()!.Object);
        boat.Pass(3);
        string after = EndedRunTests.Copy(menu.Game.DataFolder, _folder);
        menu.Dispose();

        using (var later = Lifeboat.Continue(during))
        {
            later.Finish();
            Assert.Equal(form, Lifeboat.Words(Find.First<EndOfGameViewManager>()!.Object));
        }
        using (new MenuVisit(folder: after)) Assert.False(Lifeboat.Launcher.CanContinue);
    }
}
