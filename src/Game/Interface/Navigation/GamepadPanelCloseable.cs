/*
 * Showing takes input from the master, puts this panel on top and routes cancel, shoulders and
 * triggers to it; hiding undoes that and returns the focus. With a WindowView on the same object,
 * its shown and hidden events drive both steps; otherwise enabling and disabling do. Show and Hide
 * run the same steps by hand.
 */
namespace Ostrel.Tolvane;

/// <summary>A panel that borrows the focus from its master while it is shown, and that cancel closes.</summary>
public sealed class GamepadPanelCloseable : GamepadPanel
{
    public GamepadPanel? masterPanel;
    public Button? closeButton;
    public bool ShowOnEnable = true;

    WindowView? wv;

    public void Show() => OnWindowViewShown();
    public override void Hide() => OnWindowViewHidden();

    public override void Cancel()
    {
        if (!Interactable) return;
        // A usable close button goes first, so whatever its click does happens too; with neither
        // button nor view, cancel does nothing.
        if (closeButton != null && closeButton.IsEnabled && closeButton.IsInteractable) closeButton.Click();
        else if (wv != null) wv.Hide(true);
    }

    public void OnWindowViewShown()
    {
        if (masterPanel != null) masterPanel.Interactable = false;
        TakeFocus();
        Route(true);
        if (Object.ActiveInScene) Run(SelectOnceUsable());
    }

    public void OnWindowViewHidden()
    {
        // A panel that was not shown has no focus to give back.
        bool hadFocus = _interactable || OpenPanels.TopBelowPause == this;
        // Must come after hadFocus is read, since it clears the flag that is read there.
        Interactable = false;
        OpenPanels.Remove(this);
        if (masterPanel != null && hadFocus) masterPanel.TakeFocus();
        Route(false);
    }

    protected override void Wake()
    {
        base.Wake();
        wv = Object.Get<WindowView>();
        if (wv == null) return;
        wv.OnShown += OnWindowViewShown;
        wv.OnHidden += OnWindowViewHidden;
    }

    protected override void Enable()
    {
        if (!ShowOnEnable) Interactable = false;
        else if (wv == null) OnWindowViewShown();
    }

    protected override void Disable()
    {
        if (wv == null) OnWindowViewHidden();
    }

    protected override void TearDown()
    {
        base.TearDown();
        if (wv == null) return;
        wv.OnShown -= OnWindowViewShown;
        wv.OnHidden -= OnWindowViewHidden;
    }
}
