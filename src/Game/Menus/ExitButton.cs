namespace Ostrel.Tolvane.Menu;

/// <summary>Lets a button of a scene end the program: callback lists do not reach into other scenes.</summary>
public sealed class ExitButton : Component
{
    public void CloseGame() => GameManager.Instance!.CloseGame();
}
