namespace Ostrel.MurrelKovrel.Scavenge;

/// <summary>Keeps the pointer free while a panel lies over the house, although the run and the end of a pause capture it.</summary>
public sealed class FreePointer : Component
{
    /// <summary>Gives the pointer back to the run.</summary>
    public void Capture()
    {
        SwitchedOn = false;
        if (HandCursor.Present != null) HandCursor.Present.MouseCursorVisible = false;
    }

    protected override void Enable() => Free();

    protected override void Late() => Free();

    static void Free()
    {
        if (HandCursor.Present != null && !HandCursor.Present.MouseCursorVisible) HandCursor.Present.MouseCursorVisible = true;
    }
}
