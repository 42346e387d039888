using MurrelKovrel.Tests.Scavenge;
using Ostrel.Tolvane;

namespace MurrelKovrel.Tests.Challenges;

/// <summary>
/// Wins challenges by their own rules with the way cut short, for tests of what follows a win. Each returns when the conclusion is seen.
/// The simulated runners and players prove that they can be won the long way.
/// </summary>
public static class QuickWins
{
    static readonly Dictionary<string, string> NearlyWon = new()
    {
        ["sale"] = "day 19",
        ["manages"] = "day 13, var_leaks 1",
        ["concert"] = "day 17, var_practice 14",
        ["board"] = "day 23, var_passengers 10",
    };

    /// <summary>A challenge in the shelter that is not listed above is simply declared won on its first day.</summary>
    public static void Win(this HouseRun run, string word)
    {
        if (Authored.ShelterChallenges.Contains(word))
        {
            run.Days.LaunchChallenge(word);
            if (NearlyWon.TryGetValue(word, out string? state))
            {
                run.Days.Given(state);
                run.Days.PlayOn(_ => { });
            }
            else
            {
                run.Days.Given("won");
                Assets.Get<NodeFunction>("functions/last_evening").Execute(null);
            }
            run.Days.EndDay();
        }
        else
        {
            var challenge = run.LaunchErrand(word);
            run.WaitForSiren();
            foreach (var item in challenge.Collectables) run.Deliver(item.AssetPath.Split('/')[^1]);
            run.WaitForVerdict();
        }
        if (Scenes.Named("ChallengeConclusion") == null) throw new InvalidOperationException($"The challenge \"{word}\" has been lost.");
    }

    /// <summary>Waits for the conclusion's button, clicks it and waits for the menu.</summary>
    public static void LeaveConclusion(this HouseRun run)
    {
        var button = Find.First<ConclusionScreenController>()!.Object.Child("To the menu")!;
        run.Until(() => button.Active && button.LocalScale.X > 0.9f, frame: 0.25);
        run.Game.Hands.Click(button);
        run.WaitForMenu();
    }

    public static void WaitForMenu(this HouseRun run) =>
        run.Until(() => Scenes.Active?.Name == "MainMenu" && !GameManager.Instance!.LoadingManager.CurrentlyLoading, frame: 0.25);
}
