namespace Ostrel.MurrelKovrel;

/// <summary>
/// At the end of a game nothing is left to pause. There the key that pauses presses whichever of its buttons can be used, once that has been
/// seen for a while.
/// </summary>
public sealed class GoOnByPauseKey : Component
{
    [Data] List<Button> _ways = [];

    /// <summary>For how many seconds a button is seen before the key presses it.</summary>
    [Data] float _seenAfter = 2;

    Button? _shown;
    double _shownSince;

    protected override void Frame()
    {
        var way = _ways.Find(one => one.IsReachable);
        if (way != _shown) (_shown, _shownSince) = (way, Clock.Time);
        if (way != null && Clock.Time >= _shownSince + _seenAfter && Input.Ready && Input.Player(0).Down(InputMapConsts.Action.PAUSEMENU)) way.Click();
    }
}
