/*
 * Compares the variables that fields with certain names hold, separately for each game. Check
 * splits all objects by the ship flag. CheckGame takes them class by class, so that fields are
 * looked up once for each class, and measures each variable against the first one found for the
 * same row of Meanings.
 */
namespace Ostrel.MurrelKovrel;

/// <summary>Fields that mean the same flag, in whatever class, have to name the same asset within one game.</summary>
sealed class SharedFlagsRule : ContentRule
{
    /// <summary>
    /// Each row is one flag under its different field names. A row with a single name still counts,
    /// since several objects can have that field.
    /// </summary>
    static readonly string[][] Meanings =
    [
        ["_isGameContinue", "_isContinueAvailable"],
        ["_isGameShouldBeSave", "_shouldGameBeSaved"],
        ["_showJournal", "_isSurvivalInteractable", "_allowSurvivalInteraction"],
        ["_isTutorial"],
        ["_survivalOnly", "_isSurvivalOnly"],
        ["_shouldDisplaySendExpeditionPage", "_shouldDisplaySendExpeditionPageVariable"],
        ["_isSurvivalChallenge"],
        ["_shouldCheckAskForRatingConditions", "_shouldCheckAskConditions"],
        ["_totalWonSurvivalsCount", "_totalSurvivalsWon"],
        ["_waterConsumedVariable"],
        ["_soupConsumedVariable"],
    ];

    protected override void Check(Report report)
    {
        foreach (var game in report.All<EngineObject>().GroupBy(report.IsOfShip)) CheckGame(game, report);
    }

    static void CheckGame(IEnumerable<EngineObject> game, Report report)
    {
        // The key is the row itself, compared by reference, so rows must not be copied on the way
        // here.
        var first = new Dictionary<string[], Variable>();
        foreach (var kind in game.GroupBy(one => one.GetType()))
        {
            var fields = DataFields.Of(kind.Key);
            foreach (string[] meaning in Meanings)
                foreach (string name in meaning)
                {
                    if (fields.Named(name) is not { } field) continue;
                    foreach (var one in kind)
                    {
                        // The first variable found becomes the measure, and fields that hold none
                        // are passed over. Of A, A, B only the last is reported.
                        if (field.Get(one) is not Variable named || first.TryAdd(meaning, named) || first[meaning] == named) continue;
                        report.Fault(one, $"{string.Join(", ", meaning)} mean the same: another one names {first[meaning].Guid}.", name);
                    }
                }
        }
    }
}
