using Raylib_cs;

namespace Murrel;

/// <summary>The gamepads that the window sees. It tells their slot and name, and cannot shake them.</summary>
internal sealed class PadPorts
{
    const int Slots = 4;

    readonly RawPad?[] _pads = new RawPad?[Slots];

    public void Poll(bool focused)
    {
        for (int slot = 0; slot < Slots; slot++)
        {
            bool there = Raylib.IsGamepadAvailable(slot);
            if (there && _pads[slot] is null) RawInput.PlugIn(_pads[slot] = new(Raylib.GetGamepadName_(slot)));
            else if (!there && _pads[slot] is { } gone)
            {
                RawInput.PullOut(gone);
                _pads[slot] = null;
            }
            if (_pads[slot] is not { } pad) continue;
            for (int button = 1; button < RawPad.Buttons; button++)
                pad.Set(button, focused && Raylib.IsGamepadButtonDown(slot, (GamepadButton)button));
            for (int axis = 0; axis < RawPad.Axes; axis++)
            {
                float value = focused ? Raylib.GetGamepadAxisMovement(slot, (GamepadAxis)axis) : axis < 4 ? 0 : -1;
                // Down is positive for the window, and a trigger rests at -1.
                pad.SetAxis(axis, axis is 1 or 3 ? -value : axis >= 4 ? (value + 1) / 2 : value);
            }
        }
    }
}
