namespace Ostrel.MurrelKovrel;

/// <summary>
/// Something that takes its next look on a right click or a double click, unless the interface covers it. What the player has chosen is
/// written at once.
/// </summary>
public abstract class LookChanger : Component, IMouseClick, IMouseOver
{
    internal const string Action = "CHANGEHATORSKIN";

    [Data] bool _useRightClick = true;
    [Data] bool _useLeftClick;
    [Data] float _doubleTapTime = 0.4f;
    double _previousTapTime = double.NegativeInfinity;

    public void ChangeLook()
    {
        TakeNextLook();
        GlobalSave.Request();
    }

    protected abstract void TakeNextLook();

    public void MouseClick()
    {
        if (HandCursor.IsOverInterface) return;
        if (_useLeftClick) ChangeLook();
        if (_doubleTapTime > Clock.Time - _previousTapTime) ChangeLook();
        _previousTapTime = Clock.Time;
    }

    public void MouseOver()
    {
        if (_useRightClick && Input.Player(0).Up(Action) && !HandCursor.IsOverInterface) ChangeLook();
    }
}
