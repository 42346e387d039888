namespace Ostrel.Tolvane;

/// <summary>The player's hand on the screen.</summary>
public sealed class HandCursor : Singleton<HandCursor>
{
    bool _mouseCursorVisible = true;

    public bool IsGamepadInputBlocked { get; set; }
    public bool HandSpriteVisible { get; set; }

    /// <summary>Shows the pointer and lets it go where it will, or hides it and keeps it in the window.</summary>
    public bool MouseCursorVisible
    {
        get => _mouseCursorVisible;
        set
        {
            _mouseCursorVisible = value;
            Pointer.Look = value ? PointerLook.Shown : PointerLook.Captured;
        }
    }

    /// <summary>The player points, with whatever device, instead of going from control to control.</summary>
    public bool isPointerMode { get; } = true;

    /// <summary>Something of the interface lies under the pointer.</summary>
    public bool IsPointerOverSceneObject() => Events.HitAll(Pointer.Position).Count > 0;

    protected override void Wake() => WakeUp();
}
