/*
 * Keeps the statistics over all runs in global variables. While enabled it listens to the Counting
 * event of EndGameData, which marks the run as counted before raising it, so one run is not added
 * twice. Count first raises the totals and then works out average and win ratio from them, an
 * order that the results depend on.
 */
namespace Ostrel.MurrelKovrel;

/// <summary>
/// Counts a run that has ended among all runs, when its ending says so. Lessons, challenges and looting alone do not count.
/// </summary>
public class EndGameStats : Component
{
    [Data] EndGameData _endGameData;
    [Data] SurvivalData _survivalData;
    [Data] GlobalIntVariable _survivalGamesSurvivedVariable;
    [Data] GlobalIntVariable _survivalGamesLostVariable;
    [Data] GlobalIntVariable _totalDaysSurvivedVariable;
    [Data] GlobalIntVariable _longestSurvivalVariable;
    [Data] GlobalFloatVariable _winRatioVariable;
    /// <summary>
    /// Mean length of won runs only; lost ones enter the total of days but not this.
    /// </summary>
    [Data] GlobalIntVariable _averageSurvivalTimeVariable;
    [Data] GlobalIntVariable _totalWinDayCount;
    [Data] CurrentChallengeData _currentChallengeData;
    [Data] GlobalBoolVariable _isTutorial;
    [Data] GlobalBoolVariable _isScavengeOnly;

    /// <summary>
    /// A run whose event is raised while this component is disabled is missing from these totals.
    /// </summary>
    protected override void Enable() => _endGameData.Counting += Count;
    protected override void Disable() => _endGameData.Counting -= Count;

    void Count()
    {
        if (_isTutorial.Value || _currentChallengeData.RuntimeData.Challenge != null || _isScavengeOnly.Value) return;
        int days = _survivalData.CurrentDay;
        if (days > _longestSurvivalVariable.Value) _longestSurvivalVariable.SetValue(days);
        Add(_totalDaysSurvivedVariable, days);
        if (_endGameData.RuntimeData.IsGameWon)
        {
            Add(_survivalGamesSurvivedVariable, 1);
            Add(_totalWinDayCount, days);
            // Both counters already include this win, so a first win divides by 1. Whole division
            // drops the rest: 45 days in 2 wins give 22.
            _averageSurvivalTimeVariable.SetValue(_totalWinDayCount.Value / _survivalGamesSurvivedVariable.Value);
        }
        else
        {
            Add(_survivalGamesLostVariable, 1);
        }
        // Read after the branch above, so this run is included. With 2 won and 1 lost the ratio is
        // 200 / 3, cut to 66.
        int won = _survivalGamesSurvivedVariable.Value, games = won + _survivalGamesLostVariable.Value;
        // Whole per cents.
        _winRatioVariable.SetValue(games < 1 ? 0f : won * 100 / games);
    }

    static void Add(GlobalIntVariable counter, int amount) => counter.SetValue(counter.Value + amount);
}
