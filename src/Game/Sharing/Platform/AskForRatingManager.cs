namespace Ostrel.Sharing;

/// <summary>Asks for a rating once: in the menu, straight after a won game, from the third on.</summary>
public sealed class AskForRatingManager : Component
{
    /// <summary>How many games have to be won before the player is asked.</summary>
    public const int TOTAL_SURVIVALS_WON_TO_ASK_FOR_RATING = 3;

    [Data] GlobalBoolVariable _canAskForRating, _shouldCheckAskConditions;
    [Data] GlobalIntVariable _totalSurvivalsWon, _questionsCount;
    [Data] RateGamePanel _askForRatingPanel;

    internal RateGamePanel Panel => _askForRatingPanel;

    public void CheckConditionsToAskForRating()
    {
        if (!_canAskForRating.Value || !_shouldCheckAskConditions.Value || _totalSurvivalsWon.Value < TOTAL_SURVIVALS_WON_TO_ASK_FOR_RATING)
            return;
        _askForRatingPanel.Show(_questionsCount.Value == 0);
        _shouldCheckAskConditions.Value = false;
        _totalSurvivalsWon.Value = 0;
        _questionsCount.Value++;
    }

    public void TestReview() => _askForRatingPanel.Show(true);

    protected override void Start() => CheckConditionsToAskForRating();
}
