namespace Murrel;

/// <summary>Actions, pads and fingers.</summary>
public sealed partial class Hands
{
    /// <summary>
    /// Works the key or button that leads to an action of the first player, for one frame. Fails when no map that is on has one.
    /// </summary>
    public void Press(string action)
    {
        Hold(action);
        Release(action);
    }

    /// <summary>Down until it is let go.</summary>
    public void Hold(string action) => Work(action, down: true);

    public void Release(string action) => Work(action, down: false);

    /// <summary>A new gamepad. It is there from the next frame on.</summary>
    public RawPad PlugIn(string name = "Pad")
    {
        var pad = new RawPad(name, motors: 2);
        _pads.Add(pad);
        RawInput.PlugIn(pad);
        return pad;
    }

    public void PullOut(RawPad pad)
    {
        _pads.Remove(pad);
        RawInput.PullOut(pad);
    }

    /// <summary>Puts a finger down, or moves it.</summary>
    public void Touch(int finger, Vector2 place)
    {
        _fingers.Add(finger);
        RawInput.SetTouch(finger, place);
    }

    public void Lift(int finger)
    {
        if (!_fingers.Remove(finger)) throw new ArgumentException($"Finger {finger} is not on the screen.");
        RawInput.LiftTouch(finger);
    }

    readonly List<RawPad> _pads = [];
    readonly HashSet<int> _fingers = [];

    void Work(string action, bool down)
    {
        if (!Input.Ready) throw new InvalidOperationException("Nothing is mapped yet: the scene has no InputManager that has started.");
        var bindings = Input.Player(0).BindingsOf(action)
            .Where(b => b.Binding.Element == ElementKind.Button && b.Binding.Contribution == Pole.Positive).ToArray();
        var (binding, map) = bindings.FirstOrDefault(b => b.Map.On);
        if (binding is null)
        {
            var categories = bindings.Select(b => Input.Vocabulary.Category(b.Map.Category)!.Name).Distinct().Select(n => $"\"{n}\"");
            throw new InvalidOperationException(bindings.Length == 0
                ? $"No key or button is bound to \"{action}\"."
                : $"\"{action}\" cannot be pressed: it is bound in {string.Join(", ", categories)}, which is off.");
        }
        switch (map.Controller)
        {
            case Keyboard:
                if (binding.Modifiers.HasFlag(ModifierKeys.Control)) RawInput.Set(Key.LeftControl, down);
                if (binding.Modifiers.HasFlag(ModifierKeys.Alt)) RawInput.Set(Key.LeftAlt, down);
                if (binding.Modifiers.HasFlag(ModifierKeys.Shift)) RawInput.Set(Key.LeftShift, down);
                RawInput.Set(binding.Key, down);
                break;
            case Mouse:
                RawInput.Set((MouseButton)binding.ElementId, down);
                break;
            case Pad pad:
                pad.Raw.Set(binding.ElementId, down);
                break;
        }
    }
}
