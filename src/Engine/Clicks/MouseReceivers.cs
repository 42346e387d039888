namespace Murrel;

// What the left mouse button and the pointer do to objects of the scene that have a ClickShape. The interface does not stand in the way
// of these messages: receivers ask Events.HitAll themselves. They come once for each frame in which they are true.

public interface IMouseEnter
{
    void MouseEnter();
}

/// <summary>In every frame while the pointer is over the shape, the first included.</summary>
public interface IMouseOver
{
    void MouseOver();
}

public interface IMouseExit
{
    void MouseExit();
}

public interface IMouseDown
{
    void MouseDown();
}

/// <summary>Comes to the object that was pressed, wherever the button goes up.</summary>
public interface IMouseUp
{
    void MouseUp();
}

/// <summary>Released over the object it was pressed on.</summary>
public interface IMouseClick
{
    void MouseClick();
}
