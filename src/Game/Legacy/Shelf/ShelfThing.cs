using Ostrel.Tolvane.Menu;

namespace Ostrel.Legacy;

/// <summary>A thing on a plank, which rises when it is pointed at or selected. An icon of the older menu decides that itself.</summary>
[Dormant]
public sealed class ShelfThing : Component, IPointerEnter, IPointerExit, ISelect, IDeselect
{
    [Data] Box _picture;
    [Data] float _lift = 18, _seconds = 0.15f;

    public void Lift() => MoveTo(_lift);

    public void Lower() => MoveTo(0);

    public void OnPointerEnter(PointerEvent e) => Point(true);

    public void OnPointerExit(PointerEvent e) => Point(false);

    public void OnSelect(InterfaceEvent e) => Point(true);

    public void OnDeselect(InterfaceEvent e) => Point(false);

    void Point(bool on)
    {
        var icon = Object.Get<IconManager>();
        if (icon == null) MoveTo(on ? _lift : 0);
        else if (on && icon.isInteractable)
        {
            foreach (var other in Find.All<IconManager>().Where(one => one != icon)) other.Deselect();
            icon.Select();
        }
    }

    void MoveTo(float height)
    {
        Tween.Stop(_picture.Object);
        Tween.Value(_picture.Object, _picture.AnchoredPosition.Y, height, _seconds, y => _picture.AnchoredPosition = new(0, y),
            "easeOutQuad");
    }
}
