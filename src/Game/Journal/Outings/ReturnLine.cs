namespace Ostrel.MurrelKovrel;

/// <summary>Says between which days whoever goes is back, wherever that leads them.</summary>
public sealed class ReturnLine : Component
{
    [Data] ExpeditionDestinationList _places;
    [Data] GlobalBoolVariable _isTutorial;
    [Data] Label _line;

    /// <summary>Nobody leaves before tomorrow.</summary>
    [Data] bool _isBooking;

    /// <summary>With the first and the last day, or with the only one.</summary>
    [Data] LocalizedText _between, _onDay;

    /// <param name="before">Read before it, in the same paragraph.</param>
    public void Refresh(LocalizedText before = default)
    {
        var (first, last) = _places.DaysOfReturn(EndOfDayManager.Instance!.AcutalDay + (_isBooking ? 1 : 0), _isTutorial.Value);
        _line.Text = $"{before.Text} {(first == last ? _onDay.Format(last) : _between.Format(first, last))}".TrimStart();
    }
}
