namespace Ostrel.Tolvane;

/// <summary>
/// Stands beside a control in a list that scrolls up and down. When a gamepad selects it, the list moves until it is in view.
/// </summary>
public sealed class ScrollIntoView : Component, ISelect
{
    public void OnSelect(InterfaceEvent e)
    {
        var scroll = Object.GetAbove<ScrollView>();
        if (!HandCursor.IsPlainGamepad || scroll == null || scroll.Content == null) return;
        var (box, view) = (Object.Get<Box>()!, scroll.View);
        float above = box.PointIn(view, box.Area.Max).Y - view.Area.Max.Y, below = view.Area.Min.Y - box.PointIn(view, box.Area.Min).Y;
        scroll.Content.AnchoredPosition += new Vector2(0, Math.Max(0, below) - Math.Max(0, above));
    }
}
