namespace Ostrel.Tolvane;

/// <summary>The buttons that the shoulders and triggers of a pad press.</summary>
public sealed class GamepadPanelShoulderButtons
{
    public Button? LB, RB, LT, RT;

    /// <summary>Pressed while the first one is not there: another list of pages has arrows of its own.</summary>
    public Button? OtherLB, OtherRB;
}

/// <summary>
/// The controls of one screen, as a gamepad sees them. One panel has the focus at a time, and the selection stays among the buttons
/// of panels that are interactable. A plain panel takes the focus when it is enabled.
/// </summary>
public class GamepadPanel : Component
{
    /// <summary>Buttons that belong here although they stand elsewhere in the scene.</summary>
    public List<GamepadButton> ExternalButtons = [];
    public GamepadPanelShoulderButtons ShoulderButtons = new();
    public GamepadButton? AcceptButton;

    /// <summary>The selection can also go to the buttons of this panel, while its own has the focus and no notice waits there.</summary>
    public GamepadPanel? AlsoReaches;

    protected bool _interactable = true;

    readonly List<GamepadButton> _buttons = [];
    readonly HashSet<SceneObject> _buttonsObjects = [];
    readonly List<IRefreshInteractable> _refreshInteractables = [];

    /// <summary>The one that has the focus. Setting it changes nothing above it: the pause stays on top.</summary>
    public static GamepadPanel? CurrentPanel
    {
        get => OpenPanels.Top;
        set
        {
            if (value != null) OpenPanels.PutOnTop(value);
            else if (CurrentPanel != null) OpenPanels.Remove(CurrentPanel);
        }
    }

    /// <summary>
    /// Its buttons take input. Setting it refreshes the controls and, in plain gamepad mode, selects one; clearing it changes no control.
    /// Under the pause the value is kept, and holds again once the pause has gone.
    /// </summary>
    public bool Interactable
    {
        get => _interactable && !OpenPanels.IsCovered(this);
        set
        {
            _interactable = value;
            if (!value) return;
            foreach (var refresher in _refreshInteractables.ToArray())
                if (Alive(refresher)) refresher.RefreshInteractable();
            foreach (var button in _buttons.ToArray())
                if (button != null) button.RefreshInteractable(true);
            if (Interactable && HandCursor.IsPlainGamepad && !HandCursor.Present!.BlocksGamepad) SelectPriorityButton();
        }
    }

    /// <summary>The selection can go to its buttons.</summary>
    public bool IsInReach => Interactable
        || CurrentPanel is var current && current != null && current.Interactable && current.AlsoReaches == this && !current.HasGuest;

    bool HasGuest => _buttons.Exists(static button => button != null && button.Object.Get<GuestButton>() != null);

    public void RegisterButton(GamepadButton button, IRefreshInteractable? refresher)
    {
        button.Panel = this;
        _buttons.Add(button);
        _buttonsObjects.Add(button.Object);
        if (Alive(refresher) && !_refreshInteractables.Contains(refresher)) _refreshInteractables.Add(refresher);
    }

    public void UnRegisterButton(GamepadButton button, IRefreshInteractable? refresher)
    {
        _buttons.Remove(button);
        _buttonsObjects.Remove(button.Object);
        _refreshInteractables.RemoveAll(one => ReferenceEquals(one, refresher));
    }

    /// <summary>
    /// Selects the usable button of the highest priority, the first of equals, unless one of the panel's that can be used is selected already.
    /// Those that ask for the selection when they are enabled come before all others.
    /// </summary>
    public void SelectPriorityButton()
    {
        var selected = Events.Selected;
        if (selected != null && _buttonsObjects.Contains(selected) && selected.Get<Control>() is var control && control != null && control.IsReachable)
            return;
        if (PriorityButton() is var best && best != null) best.SelectThisSelectable();
    }

    /// <summary>The one with which a selection begins here.</summary>
    internal GamepadButton? PriorityButton()
    {
        GamepadButton? best = null;
        foreach (var button in _buttons)
        {
            if (button == null || button.Selectable == null || !button.Selectable.IsInteractable || !button.IsInteractable
                || !button.Object.ActiveInScene) continue;
            if (best == null || Rank(button).CompareTo(Rank(best)) > 0) best = button;
        }
        return best;

        static (bool, int) Rank(GamepadButton button) => (button.SelectOnEnable, button.SelectionPriority);
    }

    public void SelectAcceptButton()
    {
        if (AcceptButton != null) AcceptButton.SelectThisSelectable();
    }

    public virtual void Hide() { }
    public virtual void Cancel() { }

    public void LB() => ButtonInteraction(Present(ShoulderButtons.LB, ShoulderButtons.OtherLB));
    public void RB() => ButtonInteraction(Present(ShoulderButtons.RB, ShoulderButtons.OtherRB));
    public void LT() => ButtonInteraction(ShoulderButtons.LT);
    public void RT() => ButtonInteraction(ShoulderButtons.RT);

    public void ButtonInteraction(Button? button)
    {
        if (Interactable && button != null) button.Click();
    }

    static Button? Present(Button? first, Button? other) => first != null && first.IsEnabled ? first : other;

    /// <summary>Becomes the current panel. The focus is there before the selection is asked for, since the block depends on it.</summary>
    protected internal void TakeFocus()
    {
        OpenPanels.PutOnTop(this);
        Interactable = true;
    }

    /// <summary>Asks for cancel, shoulders and triggers, or gives them up.</summary>
    protected internal void Route(bool wanted)
    {
        var hand = HandCursor.Present;
        if (hand == null) return;
        if (wanted) hand.RegisterGamepadPanel(this);
        else hand.UnRegisterGamepadPanel(this);
    }

    /// <summary>
    /// A panel that is shown again comes before its buttons, and before the animation that gives them their input back.
    /// </summary>
    protected IEnumerator<Wait> SelectOnceUsable()
    {
        yield return Wait.EndOfFrame;
        var chosen = GamepadButton.SelectedGamepadButton;
        if (Interactable && HandCursor.IsPlainGamepad && (chosen == null || chosen.Panel != this)) SelectPriorityButton();
    }

    protected override void Wake()
    {
        foreach (var button in ExternalButtons) RegisterButton(button, null);
    }

    protected override void Enable()
    {
        var before = OpenPanels.TopBelowPause;
        if (before != null) before.Interactable = false;
        TakeFocus();
    }

    /// <summary>The buttons below wake after their panel, so the first selection is asked for again here.</summary>
    protected override void Start()
    {
        if (_interactable && CurrentPanel == this && HandCursor.IsPlainGamepad) SelectPriorityButton();
    }

    protected override void TearDown()
    {
        Route(false);
        _buttons.Clear();
        _buttonsObjects.Clear();
        _refreshInteractables.Clear();
        OpenPanels.Remove(this);
    }
}
