/*
 * Reads the touches each frame: two of them scale the object, and their ids are remembered until
 * no finger is down. Those ids decide whether the scroll view may move. With a scroll view set,
 * the panel is then shifted to close gaps at the view's edges.
 */
namespace Ostrel.MurrelKovrel;

/// <summary>Two fingers zoom the box beside it. While they do, a scroll view around it does not scroll.</summary>
public sealed class ZoomablePanel : Component
{
    const int NoFinger = -1;

    [Data] float _minimumScaleFactor = 1, _maximumScaleFactor = 2, _zoomSpeed = 2;
    [Data] ScrollView? _parentScrollRect;
    [Data] bool _fixPositionWhenScaling;
    (int First, int Second) _zoomingTouchesIds = (NoFinger, NoFinger);

    public void ResetZoomingTouchesIds() => _zoomingTouchesIds = (NoFinger, NoFinger);

    protected override void Frame()
    {
        var touches = Input.Touches;
        if (touches.Count == 2) Zoom(touches[0], touches[1]);
        // A single touch leaves the ids alone, so a pinching finger is still known after the other
        // has lifted.
        if (touches.Count == 0) ResetZoomingTouchesIds();
        else if (touches.Count > 1) _zoomingTouchesIds = (touches[0].Id, touches[1].Id);
        if (_parentScrollRect == null) return;

        // The finger that is left over from a pinch does not scroll either.
        _parentScrollRect.Vertical = touches.Count == 0 || touches[0].Id != _zoomingTouchesIds.First
            && touches[0].Id != _zoomingTouchesIds.Second;
        if (touches.Count > 1) CloseGap(Object.Get<Box>()!, _parentScrollRect.Box.Height / 2);
    }

    void Zoom(Touch a, Touch b)
    {
        // The distance now less that of the frame before: from 200 to 210 gives 10, which at a
        // step of 0.02 and a speed of 2 adds 0.4 to the scale.
        float spread = Vector2.Distance(a.Position, b.Position) - Vector2.Distance(a.Position - a.Movement, b.Position - b.Movement);
        if (spread == 0) return;
        Object.LocalScale =
            new(Math.Clamp(Object.LocalScale.X + spread * Clock.Step * _zoomSpeed, _minimumScaleFactor, _maximumScaleFactor));
    }

    void CloseGap(Box panel, float halfView)
    {
        float half = Object.LocalScale.Y * panel.Height / 2, y = panel.AnchoredPosition.Y;
        // With half 150, halfView 100 and y 80 the lower edge lies at -70, above the view's -100,
        // so way is -30.
        float way = y - half > -halfView ? -halfView - (y - half) : y + half < halfView ? halfView - (y + half) : 0;
        if (way != 0) panel.AnchoredPosition = _fixPositionWhenScaling ? panel.AnchoredPosition + new Vector2(0, way) : Vector2.Zero;
    }
}
