namespace Ostrel.Tolvane;

/// <summary>The corner of a panel that stands at the pointer: 0 is left or bottom, 1 is right or top.</summary>
public sealed class TooltipPivotOverride
{
    public bool Use;
    public int PivotX, PivotY;
}

/// <summary>
/// The trigger of a tooltip, on a control or on a thing of the scene. It decides when and where its panel shows, and hands the
/// <see cref="TooltipContent"/> beside it to the panel's filler in every frame of a hover.
/// </summary>
public sealed partial class TooltipController : Component, IPointerEnter, IPointerExit, IPointerClick, IGamepadHover,
    IMouseEnter, IMouseOver, IMouseExit, IMouseClick
{
    public enum TooltipFlow { ON_CLICK = 0, HOVER = 1, HOVER_KEEP_POSITION = 2 }

    static double _lastTimeFromMouseDown;

    [Data] TooltipFlow _tooltipFlow = TooltipFlow.HOVER;
    [Data] List<TooltipTag> _tooltipTags = [];
    [Data] TooltipTagData? _tagData;
    [Data] Box? _tooltipRect;

    /// <summary>How soon a tooltip appears beside the pointer, in seconds, and how long one stays that a click has opened.</summary>
    [Data] float _timeToDisplayTooltip = 0.5f;
    [Data] float _tooltipShowTime = 3;

    TooltipContent? _content;
    double _mouseOverTime;
    bool _tooltipShouldBeDisplayed, _tooltipHasFilteredTag, _isMouseOver, _isGamepadOver, _isTouched, _hasRect;

    bool IsHover => _tooltipFlow != TooltipFlow.ON_CLICK;

    double Now => Handler is var handler && handler != null && handler.IsInRealTime ? Clock.RealTime : Clock.Time;

    TooltipContentHandler? Handler => _tooltipRect == null ? null : _tooltipRect.Object.Get<TooltipContentHandler>();

    public Box? Panel => _tooltipRect;

    /// <summary>The last one beside it, so that a copy of a control can bring a content of its own.</summary>
    public TooltipContent? Content => Object.GetAll<TooltipContent>().LastOrDefault();

    public void SetTooltipRect(Box? panel) => _tooltipRect = panel;

    public void OnPointerEnter(PointerEvent e) => (_isMouseOver, _isTouched, _mouseOverTime) = (true, Input.Touches.Count > 0, Now);

    public void OnPointerExit(PointerEvent e)
    {
        if (!_isGamepadOver || !HandCursor.IsPlainGamepad) Leave();
    }

    public void OnPointerClick(PointerEvent e)
    {
        if (!IsHover) ShowOnClickTooltip();
    }

    public void GamepadEnter() => (_isMouseOver, _isGamepadOver, _isTouched, _mouseOverTime) = (true, true, false, Now);

    /// <summary>A control that the mouse has selected is deselected too, and the mouse may still rest on it.</summary>
    public void GamepadExit()
    {
        if (_isGamepadOver) Leave();
    }

    /// <summary>The delay begins anew.</summary>
    public void MouseEnter() => _mouseOverTime = Now;

    public void MouseOver()
    {
        if (IsSceneInReach()) Hover();
        else
        {
            if (_tooltipShouldBeDisplayed && !_isGamepadOver) Exit();
            if (!_isGamepadOver) _mouseOverTime = Now;
        }
    }

    public void MouseExit()
    {
        if (!_isGamepadOver) Exit();
    }

    public void MouseClick()
    {
        if (!IsHover && !HandCursor.IsOverInterface) ShowOnClickTooltip();
    }

    protected override void Wake()
    {
        _hasRect = Object.GetAbove<Canvas>() != null;
        _content = Content;
        if (_tagData == null) return;
        _tagData.Register(UpdateTags);
        UpdateTags();
    }

    protected override void Frame()
    {
        if (_isTouched && Input.Touches.Count == 0) Leave();
        if (_isMouseOver && (_hasRect || _isGamepadOver)) Hover();
        if (!_tooltipShouldBeDisplayed) return;
        if (_beside is { IsCovered: true })
        {
            Hide();
            _mouseOverTime = Now;
            return;
        }
        if (!IsHover)
        {
            if (Now - _lastTimeFromMouseDown > _tooltipShowTime) Hide();
        }
        else if (!_tooltipHasFilteredTag && _content != null && _content.IsValid())
        {
            if (_tooltipFlow == TooltipFlow.HOVER) Aim();
            Show();
        }
    }

    protected override void Disable()
    {
        Leave();
        Hide();
    }

    protected override void TearDown()
    {
        if (_tagData != null) _tagData.Unregister(UpdateTags);
    }

    bool IsSceneInReach()
    {
        var (game, hand) = (GameManager.Instance, HandCursor.Present);
        if (HandCursor.IsOverInterface || HandCursor.IsPlainGamepad || EndGameRaycastCatcher.Visible) return false;
        if (game != null && game.RaycastCatcher.IsBlockingRaycasts) return false;
        return hand == null || !hand.isGamepadMode || hand.OverMe(Object);
    }

    void Hover()
    {
        if (!IsHover || Now <= _mouseOverTime + _timeToDisplayTooltip) return;
        if (!_tooltipShouldBeDisplayed) Aim();
        _tooltipShouldBeDisplayed = true;
    }

    void ShowOnClickTooltip()
    {
        (_lastTimeFromMouseDown, _tooltipShouldBeDisplayed) = (Now, true);
        Aim();
        Show();
    }

    /// <summary>The panel is filled and laid out before it is placed, so it has its final size in its first frame.</summary>
    void Show()
    {
        var handler = Handler;
        if (handler == null || _content == null) return;
        handler.ShownBy = this;
        handler.Object.Active = true;
        handler.HandleContent(_content);
        Place();
    }

    void Leave()
    {
        (_isMouseOver, _isGamepadOver, _isTouched) = (false, false, false);
        Exit();
    }

    void Exit()
    {
        if (IsHover) Hide();
    }

    /// <summary>Many triggers share a panel; only the one that shows it takes it away.</summary>
    void Hide()
    {
        _tooltipShouldBeDisplayed = false;
        _beside = null;
        var handler = Handler;
        if (handler != null && handler.ShownBy == this) handler.Object.Active = false;
    }

    void UpdateTags() => _tooltipHasFilteredTag = _tooltipTags.Exists(_tagData!.CurrentFilteredTags.Contains);

    [AtStart]
    static void Begin() => _lastTimeFromMouseDown = 0;
}
