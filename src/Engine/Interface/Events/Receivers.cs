namespace Murrel;

// A component takes an event of the interface by implementing its interface. All such components of the receiving object get it, in
// their order. Enter and exit go to the object under the pointer and all its ancestors; down, click, drag and scroll to the nearest
// object upward that takes them; the others to the selected object only.

public interface IPointerEnter
{
    void OnPointerEnter(PointerEvent e);
}

/// <summary>The pointer has left the whole subtree.</summary>
public interface IPointerExit
{
    void OnPointerExit(PointerEvent e);
}

public interface IPointerDown
{
    void OnPointerDown(PointerEvent e);
}

/// <summary>Comes to the object that was pressed, wherever the button goes up.</summary>
public interface IPointerUp
{
    void OnPointerUp(PointerEvent e);
}

/// <summary>Pressed and released over the same receiver, without a drag of something else between.</summary>
public interface IPointerClick
{
    void OnPointerClick(PointerEvent e);
}

/// <summary>The pressed pointer has moved by more than a tremble. The first call tells the whole way since the press.</summary>
public interface IDrag
{
    void OnDrag(PointerEvent e);
}

/// <summary>The wheel was turned.</summary>
public interface IScroll
{
    void OnScroll(PointerEvent e);
}

public interface ISelect
{
    void OnSelect(InterfaceEvent e);
}

public interface IDeselect
{
    void OnDeselect(InterfaceEvent e);
}

/// <summary>In every frame while selected. A used event keeps move, submit and cancel from being sent.</summary>
public interface IUpdateSelected
{
    void OnUpdateSelected(InterfaceEvent e);
}

public interface ISubmit
{
    void OnSubmit(InterfaceEvent e);
}

public interface ICancel
{
    void OnCancel(InterfaceEvent e);
}

public interface IMove
{
    void OnMove(MoveEvent e);
}
