namespace Murrel;

/// <summary>What the system's pointer looks like over the game.</summary>
public enum PointerLook
{
    Shown,
    Hidden,
    /// <summary>Hidden and held in the window: only its movement counts, without bounds.</summary>
    Captured,
}

/// <summary>The system's pointer.</summary>
public static class Pointer
{
    /// <summary>In pixels of the picture, origin lower left. While captured it is where freeing will leave it.</summary>
    public static Vector2 Position => RawInput.Mouse;

    /// <summary>Without the window's focus the pointer is free whatever this says.</summary>
    public static PointerLook Look { get; set; }

    /// <summary>
    /// Moves it along with what it points at, to a pixel of the picture. It stays there while the window is on its way to another size.
    /// </summary>
    public static void CarryTo(Vector2 pixel)
    {
        RawInput.CarryTo(pixel);
        Window.PutPointer(pixel);
    }

    [AtStart(-100)]
    static void Begin() => Look = PointerLook.Shown;
}
