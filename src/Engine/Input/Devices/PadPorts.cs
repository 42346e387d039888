using Raylib_cs;

namespace Murrel;

/// <summary>The gamepads that the window sees. It tells their slot and name, and cannot shake them.</summary>
internal sealed class PadPorts
{
    const int Slots = 4;

    readonly RawPad?[] _pads = new RawPad?[Slots];

    /// <summary>What is down, heard or not.</summary>
    readonly bool[,] _down = new bool[Slots, RawPad.Buttons];

    public void Poll(bool focused)
    {
        for (int slot = 0; slot < Slots; slot++)
        {
            bool there = Raylib.IsGamepadAvailable(slot), isNew = there && _pads[slot] is null;
            if (isNew) RawInput.PlugIn(_pads[slot] = new(Raylib.GetGamepadName_(slot)));
            else if (!there && _pads[slot] is { } gone)
            {
                RawInput.PullOut(gone);
                _pads[slot] = null;
            }
            if (_pads[slot] is not { } pad) continue;
            for (int button = 1; button < RawPad.Buttons; button++)
            {
                bool down = Raylib.IsGamepadButtonDown(slot, (GamepadButton)button);
                // One that is held when the pad or the focus comes has not been pressed.
                if (down != _down[slot, button] && focused && !isNew) pad.Set(button, down);
                _down[slot, button] = down;
            }
            for (int axis = 0; focused && axis < RawPad.Axes; axis++)
                pad.SetFromWindow(axis, Raylib.GetGamepadAxisMovement(slot, (GamepadAxis)axis));
        }
    }
}
