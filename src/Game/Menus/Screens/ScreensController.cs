namespace Ostrel.MurrelKovrel.Menu;

/// <summary>
/// Shows one of its screens at a time and remembers the way back, with the button that a gamepad's selection lay on. It begins with the first
/// screen whenever it is enabled.
/// </summary>
public sealed class ScreensController : Component
{
    [Data] TvButtonsController? _tvButtonsController;
    [Data] SceneObject _firstScreen;
    [Data] List<SceneObject> _screens = [];

    /// <summary>Raised before each step forward or back.</summary>
    [Data] Calls _onChange = new();

    readonly Stack<(SceneObject Screen, GamepadButton? LedOn)> _previousScreens = [];
    SceneObject? _currentScreen;

    static GamepadButton? Selected => HandCursor.IsPlainGamepad && Events.Selected != null ? Events.Selected.Get<GamepadButton>() : null;

    public SceneObject? CurrentScreen => _currentScreen;
    public bool CanGoBack => _previousScreens.Count > 0;

    internal IReadOnlyList<SceneObject> Screens => _screens;

    public void ShowScreen(SceneObject screen)
    {
        if (!_screens.Contains(screen)) Log.Error($"The 'ScreenController' doesn't contain screen '{screen.ObjectName}'.", this);
        // The robot would send whoever goes back to him forward again.
        if (_currentScreen != null && _currentScreen.Get<RobotScreenController>() == null) _previousScreens.Push((_currentScreen, Selected));
        Change(screen);
    }

    public void GoBack()
    {
        if (!CanGoBack) return;
        var (screen, ledOn) = _previousScreens.Pop();
        Change(screen, ledOn);
    }

    /// <summary>Shows a screen without a sound and without touching the way back.</summary>
    public void EnableScreen(SceneObject screen)
    {
        foreach (var other in _screens) other.Active = false;
        screen.Active = true;
        _currentScreen = screen;
    }

    protected override void Enable()
    {
        EnableScreen(_firstScreen);
        _previousScreens.Clear();
    }

    protected override void Check(Report report)
    {
        if (!_screens.Contains(_firstScreen)) report.Fault("The first screen is not in _screens.", nameof(_firstScreen));
    }

    void Change(SceneObject screen, GamepadButton? beginsWith = null)
    {
        if (_tvButtonsController != null) _tvButtonsController.SwitchRandomSelectable();
        _onChange.Raise();
        EnableScreen(screen);
        if (!HandCursor.IsPlainGamepad) return;
        GamepadPointerInputModule.Settle();
        Run(Mark(beginsWith));
    }

    /// <summary>
    /// The selection is there as soon as the screen is. A frame later its controls have decided whether they can be used.
    /// </summary>
    static IEnumerator<Wait> Mark(GamepadButton? beginsWith)
    {
        yield return Wait.Frame;
        var panel = GamepadPanel.CurrentPanel;
        var first = beginsWith != null && beginsWith.Selectable!.IsReachable ? beginsWith : panel != null ? panel.PriorityButton() : null;
        if (first != null && HandCursor.IsPlainGamepad) first.SelectAtOnce();
    }
}
