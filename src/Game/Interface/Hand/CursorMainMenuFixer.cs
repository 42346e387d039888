namespace Ostrel.Tolvane;

/// <summary>Puts the hand into the lower left corner when its scene starts.</summary>
public sealed class CursorMainMenuFixer : Component
{
    public void TryToFixHandCursorPosition()
    {
        if (HandCursor.Present != null) HandCursor.Present.SetMousePosition(Vector3.Zero, tween: false);
    }

    protected override void Start() => TryToFixHandCursorPosition();
}
