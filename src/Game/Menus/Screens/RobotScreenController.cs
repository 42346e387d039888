namespace Ostrel.MurrelKovrel.Menu;

/// <summary>
/// The screen between "Play" and the kinds of game. It moves on by itself, unless the player has left it. Whoever knows what comes may
/// press the arrows already.
/// </summary>
public sealed class RobotScreenController : Component
{
    [Data] float _screenVisibleTime = 1;
    [Data] SceneObject _chooseGameModeScreen;
    [Data] ScreensController _screensController;

    readonly List<Direction> _moves = [];
    double _movesOnAt;

    public void ShowGameModeScreen()
    {
        if (_screensController.CurrentScreen != Object) return;
        _screensController.ShowScreen(_chooseGameModeScreen);
        GamepadPointerInputModule.MoveOn(_moves);
    }

    protected override void Enable()
    {
        _movesOnAt = Clock.Time + _screenVisibleTime;
        _moves.Clear();
    }

    protected override void Frame()
    {
        if (GamepadPointerInputModule.ReadAhead() is { } move) _moves.Add(move);
        if (Clock.Time >= _movesOnAt) ShowGameModeScreen();
    }

    protected override void Check(Report report)
    {
        if (_screensController != null && !_screensController.Screens.Contains(_chooseGameModeScreen))
            report.Fault("The robot shows a screen that is not in _screens.", nameof(_chooseGameModeScreen));
    }
}
