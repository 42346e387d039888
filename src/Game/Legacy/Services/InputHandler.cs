/*
 * Turns text bindings into lookup tables and answers questions about controls and axes from them.
 * Reload fills the tables: Bind sorts each entry by the words in its text into mouse, pad button,
 * pad axis or key, and RegisterMovement then adds the walking and turning axes that fit the mode.
 * Frame passes the held keys on to the axes, which GetAxis and its relatives read. IsHeld, IsDown
 * and IsUp look only at the keyboard table, while GetControl and its relatives look only at the
 * pad table.
 */
using System.Globalization;

namespace Ostrel.Legacy;

/// <summary>
/// The older input: the bindings of one control mode of the older settings, read past all maps. What is not bound reads as 0 or
/// false. The first one that wakes outlives all scenes.
/// </summary>
[Dormant]
public sealed class InputHandler : Component
{
    public const string JOY_BUTTON_PREFIX = "joystick {0} button {1}";

    const string MousePrefix = "MOUSE_", JoyPrefix = "JOY_", JoyAxis = "JoyAxis";
    const float WalkSeconds = 1, TurnSeconds = 0.35f;

    readonly Dictionary<EControl, Key> _keyboardSetup = [];
    readonly Dictionary<EControl, int> _mouseSetup = [];
    /// <summary>
    /// A value is either the name of a pad button or the name of an axis in _axisD. PadButton lets
    /// only existing buttons through, and GetControlNullable tries the rest as an axis.
    /// </summary>
    readonly Dictionary<EControl, string> _joySetup = [];
    readonly Dictionary<string, ControlAxis> _axisD = [];

    public static InputHandler? Instance { get; private set; }

    public static string GetJoyAxis(string code) => code;

    public static string GetJoyButtonCode(string code) => code;

    /// <summary>Builds all tables anew. An entry that cannot be used is logged and skipped.</summary>
    public void Reload(IEnumerable<KeyValuePair<string, string>> controls, ControlMode? mode)
    {
        // RegisterAxis raises on a name that is already present, so the old tables have to go
        // before anything is bound again. Without a mode they stay empty.
        _axisD.Clear();
        _keyboardSetup.Clear();
        _mouseSetup.Clear();
        _joySetup.Clear();
        if (mode is null) return;
        foreach (var (key, binding) in controls)
        {
            // Only the first underscore splits: "A_GLOBAL_ACTION1" gives the prefix "A" and the
            // control name "GLOBAL_ACTION1". A key without an underscore is logged whatever the
            // mode, but a prefix without the mode's key is passed over silently.
            if (key.Split('_', 2) is not [var prefix, var name]) Log.Error(key, this);
            else if (prefix.Contains(mode.Key, StringComparison.Ordinal) && !Bind(key, name, binding)) Log.Error(name, this);
        }
        // This runs outside the catch in Bind, so a name used twice would raise to the caller. It
        // cannot clash with a bound axis, because those names contain an underscore and these do
        // not.
        RegisterMovement(mode.ScavengeControl);
    }

    /// <summary>
    /// Replaces a key that is already set, whereas Bind keeps the first one.
    /// </summary>
    public void SetKeyboardControl(EControl control, Key key) => _keyboardSetup[control] = key;

    public void RegisterAxis(string name, EControl min, EControl max, float filter, string? nativeAxisName = null) =>
        _axisD.Add(name, new(min, max, filter, nativeAxisName));

    public int ResolveMouseButton(string binding) => NumberBehind(MousePrefix, binding);

    public int ResolveJoyButton(string binding) => NumberBehind(JoyPrefix, binding);

    /// <summary>Raises for a text that is not the name of a <see cref="Key"/>.</summary>
    public Key ResolveKeyboardKey(string binding) => Named<Key>(binding);

    public bool IsHeld(EControl control) => _keyboardSetup.TryGetValue(control, out var key) && RawInput.Held(key);

    public bool IsDown(EControl control) => _keyboardSetup.TryGetValue(control, out var key) && RawInput.Down(key);

    public bool IsUp(EControl control) => _keyboardSetup.TryGetValue(control, out var key) && RawInput.Up(key);

    /// <summary>Whether its button on the pad is held.</summary>
    public bool GetControl(EControl control) => PadButton(control) is { } button && NamedInput.Held(button);

    /// <summary>Only the pad is asked.</summary>
    public bool GetControlDownUp(EControl control, bool keyboardTestDown, bool mouseTestDown, bool gamepadTestDown) =>
        PadButton(control) is { } button && (gamepadTestDown ? NamedInput.Down(button) : NamedInput.Up(button));

    /// <summary>1 for its held button on the pad, or the sign of its axis there.</summary>
    public int GetControlNullable(EControl control) =>
        GetControl(control) ? 1 : _joySetup.TryGetValue(control, out string? axis) ? GetAxisPolar(axis) : 0;

    public float GetAxis(string name) => _axisD.TryGetValue(name, out var axis) ? axis.Value : 0;

    public float GetAxisRaw(string name) => _axisD.TryGetValue(name, out var axis) ? axis.RawValue : 0;

    public int GetAxisPolar(string name) => Math.Sign(GetAxis(name));

    public int GetRawAxisPolar(string name) => Math.Sign(GetAxisRaw(name));

    /// <summary>
    /// At 0, and so for an unknown name too, the answer is false for both directions.
    /// </summary>
    public bool TestAxisPositive(string name, bool positive) => GetAxisPolar(name) == (positive ? 1 : -1);

    /// <summary>
    /// A ramp starts at the first call that finds its key held, so this has to run in every frame.
    /// Axes with NONE on both sides stay inactive, since Bind never gives NONE a key.
    /// </summary>
    public void UpdateAxis()
    {
        foreach (var (_, axis) in _axisD)
        {
            axis.Activate(false, IsHeld(axis.Min));
            axis.Activate(true, IsHeld(axis.Max));
        }
    }

    protected override void Wake()
    {
        if (Instance == null) Instance = this;
        Scenes.Keep(this);
    }

    protected override void Frame() => UpdateAxis();

    /// <summary>
    /// IsDefined compares the text with the names, case included. Parse alone would also accept a
    /// number such as "5" as text.
    /// </summary>
    static T Named<T>(string name) where T : struct, Enum =>
        Enum.IsDefined(typeof(T), name) ? Enum.Parse<T>(name) : throw new ArgumentException($"There is no {typeof(T).Name} \"{name}\".");

    /// <summary>
    /// "MOUSE_1" gives 1 and "JOY_-1" gives -1. A text without a readable number gives 0, which
    /// counts as a button.
    /// </summary>
    static int NumberBehind(string prefix, string binding) =>
        int.TryParse(binding.Split(prefix)[^1], CultureInfo.InvariantCulture, out int number) ? number : 0;

    string? PadButton(EControl control) => _joySetup.TryGetValue(control, out string? name) && NamedInput.HasButton(name) ? name : null;

    bool Bind(string key, string name, string binding)
    {
        bool Has(string word) => binding.Contains(word, StringComparison.Ordinal);
        try
        {
            var control = Named<EControl>(name);
            // A control that has a key already ignores later entries without an error. Mouse and
            // pad entries do not block each other or a later key, as each has its own table.
            if (control == EControl.NONE || _keyboardSetup.ContainsKey(control)) return true;
            // A negative number means no button and counts as success; a second mouse button for
            // the same control fails and is logged.
            if (Has(MousePrefix)) return ResolveMouseButton(binding) is var mouse && (mouse < 0 || _mouseSetup.TryAdd(control, mouse));
            if (Has(JoyPrefix))
            {
                // The pad's number becomes part of the stored name, so another active gamepad
                // takes effect only after the next Reload.
                int pad = Settings.Data != null ? Settings.Data.ActiveGamepad : -1, button = ResolveJoyButton(binding);
                return button < 0 || _joySetup.TryAdd(control, FormattableString.Invariant($"joystick {pad} button {button}"));
            }
            if (Has(JoyAxis))
            {
                // The table points to the axis by the entry's whole key, under which the next line
                // registers it. Add raises an ArgumentException for a control that has a pad
                // entry, and the catch turns that into a logged failure.
                _joySetup.Add(control, key);
                RegisterAxis(key, EControl.NONE, EControl.NONE, 1, binding);
            }
            else if (ResolveKeyboardKey(binding) is not Key.None and var pressed) SetKeyboardControl(control, pressed);
            return true;
        }
        catch (ArgumentException)
        {
            return false;
        }
    }

    /// <summary>
    /// The first control of each pair is the negative side, so walking backward gives -1 on
    /// "Vertical". An input that is none of the three gets no movement axes.
    /// </summary>
    void RegisterMovement(EPlayerInput input)
    {
        if (input is EPlayerInput.KEYBOARD or EPlayerInput.KEYBOARD_MOUSE)
            RegisterAxis("Vertical", EControl.SCAVENGE_BACKWARD, EControl.SCAVENGE_FORWARD, WalkSeconds);
        if (input == EPlayerInput.KEYBOARD)
            RegisterAxis("Rotate", EControl.SCAVENGE_ROTATE_LEFT, EControl.SCAVENGE_ROTATE_RIGHT, TurnSeconds);
        if (input == EPlayerInput.KEYBOARD_MOUSE)
            RegisterAxis("Horizontal", EControl.SCAVENGE_STRAFE_LEFT, EControl.SCAVENGE_STRAFE_RIGHT, WalkSeconds);
        if (input != EPlayerInput.GAMEPAD) return;
        // "Vertical" reads the engine's axis "JoyAxisY". The filter of 1 has no effect here,
        // because a native axis is not ramped.
        foreach (var (name, native) in new[] { ("Vertical", "Y"), ("Horizontal", "X"), ("Rotate", "4") })
            RegisterAxis(name, EControl.NONE, EControl.NONE, 1, JoyAxis + native);
    }

    [AtStart]
    static void Begin() => Instance = null;
}
