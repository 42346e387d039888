namespace Ostrel.Tolvane;

/// <summary>The line of the notice that says what has ended the run, won or lost.</summary>
public sealed class EndReasonText : Component
{
    [Data] Label _text;
    [Data] EndReasons _reasons;
    [Data] EndGameData _endGameData;

    protected override void Wake()
    {
        var ending = _endGameData.RuntimeData;
        // The last line of the journal is only written by those who lose.
        _text.Text = !ending.IsGameWon ? string.Join(' ', _reasons.Notice.Select(text => text.Text))
            : ending.MainQuestSummary != null ? ending.MainQuestSummary.Cause.Text
            : "";
        Object.Active = _text.Text.Length > 0;
    }
}
