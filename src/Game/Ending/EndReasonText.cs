namespace Ostrel.Tolvane;

/// <summary>The line of the notice that says why the run was lost. A won run has none.</summary>
public sealed class EndReasonText : Component
{
    [Data] Label _text;
    [Data] EndReasons _reasons;
    [Data] EndGameData _endGameData;

    protected override void Wake()
    {
        Object.Active = !_endGameData.RuntimeData.IsGameWon;
        _text.Text = string.Join(' ', _reasons.Notice.Select(text => text.Text));
    }
}
