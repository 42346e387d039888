using Ostrel.Legacy;

namespace Ostrel.MurrelKovrel;

/// <summary>Begins the run through the house anew.</summary>
public static class ResetGame
{
    public static string? GameLevel { get; set; }

    /// <summary>A tutorial or challenge keeps its house, every other game draws one. Does nothing in a game without a house.</summary>
    public static void RestartLevel()
    {
        var setup = GameSessionData.Instance!.Setup!;
        bool draws = setup.IsScavengeGame() && !setup.IsChallengeGame() && !setup.IsTutorialGame();
        GameLevel = draws ? setup.GetRandomScavengeLevelName() : setup.ForcedLevelStem;
        if (setup.IsScavengeGame() && GameLevel is not null) DoRestart();
    }

    /// <summary>Loads <see cref="GameLevel"/>.</summary>
    public static void DoRestart()
    {
        AudioManager.Instance!.StopPlayingSfxFadeOut();
        if (ScavengeDataLogger.Instance != null) ScavengeDataLogger.Instance.EndLog(false, false, false);
        GameManager.Instance!.ScavangeSceneName = GameLevel!;
        GameManager.Instance.StartScavenge();
    }

    [AtStart]
    static void Begin() => GameLevel = null;
}
