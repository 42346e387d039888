namespace Murrel;

/// <summary>Does something when it is clicked with the left button, or submitted.</summary>
public class Button : Control, IPointerClick, ISubmit
{
    [Data] Calls clicked = new();

    public Calls Clicked => clicked;

    /// <summary>As if the player had clicked.</summary>
    public void Click()
    {
        if (IsInteractable && IsEnabled) clicked.Raise();
    }

    public virtual void OnPointerClick(PointerEvent e)
    {
        if (e.Button == MouseButton.Left) Click();
    }

    public virtual void OnSubmit(InterfaceEvent e) => Click();
}
