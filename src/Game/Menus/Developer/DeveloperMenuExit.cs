namespace Ostrel.MurrelKovrel.Menu;

/// <summary>Leads back to the main menu, by a button or by cancel.</summary>
public sealed class DeveloperMenuExit : OnCancelPress
{
    public void BackToMenu() => StepBack();

    protected override bool StepBack()
    {
        if (GameManager.Instance!.LoadingManager.CurrentlyLoading) return false;
        GameManager.Instance.LoadMenu();
        return true;
    }
}
