namespace Ostrel.MurrelKovrel.Menu;

/// <summary>The screen between "Play" and the kinds of game. It moves on by itself, unless the player has left it.</summary>
public sealed class RobotScreenController : Component
{
    [Data] float _screenVisibleTime = 1;
    [Data] SceneObject _chooseGameModeScreen;
    [Data] ScreensController _screensController;

    double _movesOnAt;

    public void ShowGameModeScreen()
    {
        if (_screensController.CurrentScreen == Object) _screensController.ShowScreen(_chooseGameModeScreen);
    }

    protected override void Enable() => _movesOnAt = Clock.Time + _screenVisibleTime;

    protected override void Frame()
    {
        if (Clock.Time >= _movesOnAt) ShowGameModeScreen();
    }

    protected override void Check(Report report)
    {
        if (_screensController != null && !_screensController.Screens.Contains(_chooseGameModeScreen))
            report.Fault("The robot shows a screen that is not in _screens.", nameof(_chooseGameModeScreen));
    }
}
