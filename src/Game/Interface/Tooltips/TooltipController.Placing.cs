namespace Ostrel.Tolvane;

// Where the panel stands: at the pointer, toward the middle of the picture, and never over its edge. What it would cover there decides
// whether it goes aside instead, see PlaceBeside.
public sealed partial class TooltipController
{
    /// <summary>Canvas units between pointer and panel.</summary>
    public const float TOOLTIP_OFFSET = 75;

    const float EdgeMargin = 12;

    [Data] TooltipPivotOverride _gamepadTooltipPivotOverride = new();
    [Data] bool _useCustomPivot;
    [Data] Vector2 _cusomPivot;
    [Data] bool _useStaticPosition;
    [Data] SceneObject? _staticPosition;
    [Data] bool _useOffset;
    [Data] Vector2 _offset;

    Vector2 _tooltipOffset, _pivot, _place;

    /// <summary>Made anew for each time that the panel shows.</summary>
    PlaceBeside? _beside;

    /// <summary>Works out pivot and place from where the pointer is now.</summary>
    void Aim()
    {
        var pointer = HandCursor.PointerPlace.AsVector2();
        if (_useCustomPivot) _pivot = _cusomPivot;
        else
        {
            _pivot = _gamepadTooltipPivotOverride.Use && HandCursor.IsPlainGamepad
                ? new(_gamepadTooltipPivotOverride.PivotX, _gamepadTooltipPivotOverride.PivotY)
                : new(pointer.X >= Screen.Width * 0.5f ? 1 : 0, pointer.Y >= Screen.Height * 0.5f ? 1 : 0);
            // Below and right of the pointer is where the hand itself is.
            _tooltipOffset = _pivot == Vector2.UnitY
                ? new(HandCursor.SizeOnScreen.X, 0)
                : new Vector2(_pivot.X == 0 ? 1 : -1, _pivot.Y == 0 ? 1 : -1) * TOOLTIP_OFFSET * Canvas.Scale;
        }
        if (_useOffset) _tooltipOffset = _offset * Canvas.Scale;
        _place = _useStaticPosition && _staticPosition != null ? _staticPosition.Position.AsVector2() : pointer + _tooltipOffset;
    }

    void Place()
    {
        var panel = _tooltipRect!;
        if (panel.Pivot != _pivot) panel.Pivot = _pivot;
        AlignChildren(panel);
        Canvas.LayoutNow();
        var size = panel.Size * Canvas.Scale;
        var corner = (_beside ??= new(Object)).CornerOf(_place - size * _pivot, size, EdgeMargin * Canvas.Scale);
        var place = new Vector3(corner + size * _pivot, 0);
        if (panel.Position != place) panel.Position = place;
    }

    /// <summary>In a panel of a fixed size the contents gather in the corner at the pointer.</summary>
    void AlignChildren(Box panel)
    {
        var stack = panel.Object.Get<Stack>();
        if (_useCustomPivot || stack == null || panel.Object.Get<Fitter>() != null) return;
        stack.Align = (_pivot.X, _pivot.Y) switch
        {
            (0, 0) => Align.LowerLeft,
            (0, 1) => Align.UpperLeft,
            (1, 0) => Align.LowerRight,
            (1, 1) => Align.UpperRight,
            _ => stack.Align,
        };
    }
}
