namespace Ostrel.Tolvane;

/// <summary>
/// Keeps a slider and a scroll view in step. The slider's "changed" leads to <see cref="ChangeScrollRectPos"/>, the view's to
/// <see cref="SetSliderValueWithoutUpdatingScrollRect"/>.
/// </summary>
public sealed class SetScrollRectPosition : Component
{
    /// <summary>What becomes of the slider while there is nothing to scroll.</summary>
    public enum EScrollbarBehaviour { PERMANANENT_VISIBILITY = 0, AUTO_HIDE = 1, AUTO_DISABLE = 2 }

    const float Tolerance = 0.01f;

    [Data] ScrollView _scrollRect;
    [Data] Slider _slider;
    [Data] bool _horizontalSlider;
    [Data] EScrollbarBehaviour _scrollbarBehaviour;
    bool _updateScrollRect = true;

    bool IsScrollingNeeded
    {
        get
        {
            var (content, view) = (_scrollRect.Content, _scrollRect.View);
            if (content == null) return false;
            var size = Vector2.Abs(content.PointIn(view, content.Area.Max) - content.PointIn(view, content.Area.Min));
            return Along(size - view.Size) > Tolerance;
        }
    }

    public void RefreshScrollBarVisibility()
    {
        switch (_scrollbarBehaviour)
        {
            case EScrollbarBehaviour.AUTO_DISABLE:
                _slider.Interactable = IsScrollingNeeded;
                break;
            case EScrollbarBehaviour.AUTO_HIDE:
                _slider.Object.Active = IsScrollingNeeded;
                break;
            case EScrollbarBehaviour.PERMANANENT_VISIBILITY:
                _slider.Object.Active = true;
                break;
            default:
                throw new ArgumentOutOfRangeException(nameof(_scrollbarBehaviour), _scrollbarBehaviour, "There is no such behaviour.");
        }
    }

    public void ChangeScrollRectPos()
    {
        if (_updateScrollRect) SetScrollRectPos(new(_slider.Value));
    }

    /// <summary>Scrolls to where a slider with this value would.</summary>
    public void SetScrollRectPos(Vector2 pos)
    {
        var (old, share) = (_scrollRect.ScrollPosition, Mirrored(Along(pos)));
        _scrollRect.ScrollPosition = _horizontalSlider ? old with { X = share } : old with { Y = share };
    }

    public void SetSliderValueWithoutUpdatingScrollRect(Vector2 value)
    {
        _updateScrollRect = false;
        _slider.Value = _slider.Interactable ? Mirrored(Along(value)) : 0;
        _updateScrollRect = true;
    }

    protected override void Enable() => RefreshScrollBarVisibility();
    protected override void Frame() => RefreshScrollBarVisibility();

    float Along(Vector2 value) => _horizontalSlider ? value.X : value.Y;

    /// <summary>Turns the slider's value into the view's position, and back.</summary>
    float Mirrored(float value) =>
        Math.Clamp(_slider.Way == (_horizontalSlider ? SliderWay.LeftToRight : SliderWay.TopToBottom) ? 1 - value : value, 0, 1);
}
