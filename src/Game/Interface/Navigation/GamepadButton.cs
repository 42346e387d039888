namespace Ostrel.Tolvane;

/// <summary>Is told when the gamepad's selection comes to the control on its object, and when it leaves.</summary>
public interface IGamepadHover
{
    void GamepadEnter();
    void GamepadExit();
}

/// <summary>
/// Stands beside a control and makes it part of a <see cref="GamepadPanel"/>. The hand goes to it when it is selected, and a submit
/// does what a click on the thing behind it does.
/// </summary>
public sealed class GamepadButton : Component, ISelect, IDeselect, ISubmit, INavigationGuide
{
    public enum ERefreshInteractableMode { UseParenteRefreshInteractable = 0, Always = 1 }

    const float SelectDelay = 0.1f;

    /// <summary>Where the hand rests instead of on the control's own place.</summary>
    public SceneObject? CenterOfMass;
    public bool ConvertPositionToScreen;
    public bool RegisterAutomatically = true;
    public ERefreshInteractableMode RefreshInteractableMode;

    /// <summary>The larger one wins when a panel chooses its selection.</summary>
    public int SelectionPriority;

    /// <summary>Gets the selection after a press. While it cannot be used, the panel's accept button does, if that is set as well.</summary>
    public GamepadButton? SelectOnSubmit;
    public bool SelectPanelAcceptButtonOnSubmit;
    public SceneObject? RefreshInteractableSource;
    public bool SelectOnEnable;

    /// <summary>
    /// It is drawn in the colour of what the screen expects to be pressed. It looks selected then, so Enter presses it, also for somebody
    /// who has had the mouse in hand.
    /// </summary>
    public bool IsExpected;
    public bool HideCursorOnSelect;

    /// <summary>
    /// For whatever a second press would take back: a press too many does nothing. It answers again after a pause, or once the selection has left it
    /// and come back.
    /// </summary>
    public bool AnswersOnce;

    /// <summary>A panel that gets the focus leaves the control as its owner has set it.</summary>
    public bool DontRefreshInteractable;

    [Data] bool _useSelectable = true;

    IRefreshInteractable? refreshInteractable;
    OnUIClickedSoundPlayer? _uiSoundPlayer;
    OnSpriteClickedSoundPlayer? _spriteSoundPlayer;
    TooltipController? _tooltipController;
    Toggle? _toggle;
    Navigation _navigationMode;
    bool _isInteractable, _onCanvas;

    /// <summary>The button that has the selection or is about to get it.</summary>
    public static GamepadButton? SelectedGamepadButton { get; private set; }

    public Control? Selectable { get; set; }
    public GamepadPanel? Panel { get; set; }

    public bool IsInteractable => _useSelectable || _isInteractable && Selectable != null && Selectable.Interactable;

    /// <summary>It has been pressed, and a press too many would take that back.</summary>
    public bool HasAnswered { get; private set; }

    public bool IsReachable => Panel == null ? RegisterAutomatically : Panel.IsInReach;

    public Vector2? WorldPlaceInPicture => _onCanvas ? null : GetPosition().AsVector2();

    static bool IsBlocked => HandCursor.Present != null && HandCursor.Present.BlocksGamepad;

    public void SetInteractable()
    {
        if (!_useSelectable) _isInteractable = true;
    }

    public bool BindSelectable()
    {
        if (Selectable == null) Selectable = Object.Get<Control>();
        if (Selectable != null) return true;
        Log.Error("Selectable is null. GamepadButton needs to be a sibling to the Selectable because of OnSelect events that drive "
            + "cursor position.", this);
        return false;
    }

    /// <summary>
    /// Takes the selection after one frame and a tenth of a second. Dropped while the gamepad is blocked, and under the pause.
    /// </summary>
    public void SelectThisSelectable()
    {
        if (IsBlocked || !IsEnabled || Panel != null && OpenPanels.IsCovered(Panel)) return;
        SelectedGamepadButton = this;
        Run(SelectAsSoonAsPossible());
    }

    /// <summary>The same without the wait, for what is known to be usable.</summary>
    public void SelectAtOnce()
    {
        if (IsBlocked || !IsReachable) return;
        Events.Select(Object);
        SelectedGamepadButton = this;
    }

    public void RefreshInteractable(bool value)
    {
        if (RefreshInteractableMode == ERefreshInteractableMode.UseParenteRefreshInteractable
            && (value && Alive(refreshInteractable) || DontRefreshInteractable)) return;
        if (!BindSelectable()) return;
        if (_useSelectable) Selectable!.Interactable = value;
        else ChangeNavigationMode(value);
    }

    public void ChangeNavigationMode(bool value)
    {
        _isInteractable = value;
        if (Selectable != null) Selectable.Navigation = value ? _navigationMode : Navigation.None;
    }

    /// <summary>Where the hand goes, in pixels.</summary>
    public Vector3 GetPosition()
    {
        var place = CenterOfMass != null ? CenterOfMass.Position : Position;
        var camera = Camera.Main;
        return (ConvertPositionToScreen || !_onCanvas) && camera != null ? camera.ToPicture(place) with { Z = 0 } : place;
    }

    public void OnSelect(InterfaceEvent e)
    {
        HasAnswered = false;
        if (!HandCursor.IsPlainGamepad) return;
        var hand = HandCursor.Present!;
        hand.HandSpriteVisible = !HideCursorOnSelect;
        hand.SetMousePosition(GetPosition(), tween: true);
        SelectedGamepadButton = this;
        if (_tooltipController != null) Events.Send<IGamepadHover>(_tooltipController.Object, hover => hover.GamepadEnter());
    }

    public void OnDeselect(InterfaceEvent e)
    {
        if (_tooltipController != null) Events.Send<IGamepadHover>(_tooltipController.Object, hover => hover.GamepadExit());
        if (SelectedGamepadButton == this) SelectedGamepadButton = null;
    }

    public void OnSubmit(InterfaceEvent e)
    {
        HasAnswered = AnswersOnce;
        if (IsBlocked) return;
        if (_uiSoundPlayer != null && !_uiSoundPlayer.HasJustPlayed) _uiSoundPlayer.PlaySound();
        if (_spriteSoundPlayer != null) _spriteSoundPlayer.InvokePlaySound();
        OpenWindow();
        if (!HandCursor.IsPlainGamepad || _toggle != null && !_toggle.On) return;
        var next = SelectOnSubmit == null ? null : SelectOnSubmit.Selectable;
        if (next != null && next.IsReachable) SelectOnSubmit!.SelectAtOnce();
        else if (SelectPanelAcceptButtonOnSubmit && Panel != null) Panel.SelectAcceptButton();
    }

    protected override void Wake()
    {
        (_uiSoundPlayer, _spriteSoundPlayer) = (HereOrParent<OnUIClickedSoundPlayer>(), HereOrParent<OnSpriteClickedSoundPlayer>());
        (_tooltipController, _toggle) = (HereOrParent<TooltipController>(), HereOrParent<Toggle>());
        _onCanvas = (CenterOfMass != null ? CenterOfMass : Object).GetAbove<Canvas>() != null;
        if (BindSelectable()) _navigationMode = Selectable!.Navigation;
        refreshInteractable = RefreshInteractableSource != null
            ? RefreshInteractableSource.Get<IRefreshInteractable>()
            : Object.GetAbove<IRefreshInteractable>();
        if (!RegisterAutomatically) return;

        var panel = Object.GetAbove<GamepadPanel>();
        if (panel != null) panel.RegisterButton(this, refreshInteractable);
        else if (HandCursor.Present != null) Log.Error("GamepadButton without GamepadPanel", this);
    }

    protected override void Enable()
    {
        var other = SelectedGamepadButton;
        if (SelectOnEnable && HandCursor.IsPlainGamepad && IsReachable && other != this
            && (other == null || !other.IsReachable || other.SelectionPriority < SelectionPriority)) SelectThisSelectable();
    }

    protected override void Disable()
    {
        if (Events.Selected == Object) Events.Select(null);
        if (SelectedGamepadButton == this) SelectedGamepadButton = null;
    }

    protected override void TearDown()
    {
        if (Panel != null) Panel.UnRegisterButton(this, refreshInteractable);
        (Panel, Selectable, refreshInteractable) = (null, null, null);
        if (SelectedGamepadButton == this) SelectedGamepadButton = null;
    }

    IEnumerator<Wait> SelectAsSoonAsPossible()
    {
        if (Events.Selected == Object) yield break;
        yield return Wait.Frame;
        Events.Select(null);
        yield return Wait.RealSeconds(SelectDelay);
        // The latest wish counts.
        if (IsBlocked || !IsReachable || SelectedGamepadButton != null && SelectedGamepadButton != this) yield break;
        // Its owner may have made it unusable since it was asked for.
        if (Panel != null && Selectable != null && !Selectable.IsInteractable && Panel.PriorityButton() is var other && other != null)
        {
            other.SelectAtOnce();
            yield break;
        }
        Events.Select(Object);
        SelectedGamepadButton = this;
    }

    void OpenWindow()
    {
        var (view, controller) = (Object.GetAbove<DisplayView>(), Object.GetAbove<DisplayViewController>());
        if (view != null) view.ShowWindowView();
        else if (controller != null)
        {
            if (Panel != null) Panel.Hide();
            controller.ShowWindowView();
        }
        else if (Object.GetAbove<CharacterSlot>() is var slot && slot != null) slot.ShowRationing();
    }

    T? HereOrParent<T>() where T : Component
    {
        var here = Object.Get<T>();
        return here != null || Object.Parent == null ? here : Object.Parent.Get<T>();
    }

    [AtStart]
    static void Begin() => SelectedGamepadButton = null;
}
