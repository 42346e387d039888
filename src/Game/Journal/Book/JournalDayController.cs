namespace Ostrel.MurrelKovrel;

/// <summary>The header of the page: the day's number, or the words for the last day.</summary>
public sealed class JournalDayController : Component
{
    [Data] LocalizedText _dayTerm, _endGameTerm;
    [Data] Label _dayTextField;
    [Data] SurvivalData _survivalData;
    [Data] EndGameData _endGameData;

    public void ShowCurrentDay()
    {
        if (!_dayTerm.IsEmpty) _dayTextField.Text = _dayTerm.Format(_survivalData.DisplayDay);
    }

    public void SetCurrentDayText()
    {
        if (_endGameData.RuntimeData.ShouldEndGame && !_dayTerm.IsEmpty && !_endGameTerm.IsEmpty) _dayTextField.Text = _endGameTerm.Text;
        else ShowCurrentDay();
    }

    protected override void Wake() => SetCurrentDayText();
}
