namespace Ostrel.Tolvane;

/// <summary>Makes the button beside it continue the game in the lifeboat. It is unusable while there is none.</summary>
public sealed class ConsoleContinueButton : Component
{
    [Data] ConsoleLauncher _launcher;

    protected override void Start()
    {
        var button = this.GetRequiredComponent<Button>()!;
        button.Interactable = _launcher.CanContinue;
        button.Clicked.Add(_launcher.ContinueGame);
    }
}
