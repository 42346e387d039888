namespace Ostrel.Tolvane;

/// <summary>Makes a menu's controls usable again, then lets the menu lock those that it must.</summary>
public sealed class MenuManagerInteractableRefresher : Component, IRefreshInteractable
{
    public Menu.MenuManager? Menu;
    public Control[] Selectables = [];

    public void RefreshInteractable()
    {
        foreach (var control in Selectables) control.Interactable = true;
        if (Menu != null) Menu.RefreshInteractable();
    }
}
