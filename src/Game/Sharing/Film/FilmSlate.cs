/*
 * Compares the day in each Late and formats the label only when it has changed.
 */
namespace Ostrel.Sharing;

/// <summary>Writes the day into the film's corner.</summary>
public sealed class FilmSlate : Component
{
    [Data] SurvivalData _survivalData;
    [Data] LabelRenderer _label;
    [Data] LocalizedText _textDay;

    /// <summary>
    /// Below zero, so that day 0 is written too.
    /// </summary>
    int _shown = -1;

    protected override void Late()
    {
        if (_shown != _survivalData.DisplayDay) _label.Text = _textDay.Format(_shown = _survivalData.DisplayDay);
    }
}
