namespace Ostrel.Legacy;

// Control modes and their keys.
public sealed partial class Settings
{
    [Data] ControlMode[] _supportedControlModes = [];

    int _controlMode;

    /// <summary>Bindings by control name, in the order in which they were first added.</summary>
    public OrderedDictionary<string, string> Controls { get; } = [];

    /// <summary>Counted from 1; -1 for none.</summary>
    public int ActiveGamepad { get; private set; } = -1;

    /// <summary>None when the stored number is outside the list.</summary>
    public ControlMode? ControlMode => GetControlMode(_controlMode);
    public string ControlModeName => ControlMode?.Name ?? "";
    public string ControlModeIcon => ControlMode?.Icon ?? "";

    public float ControlModeRotationSensitivity
    {
        get => ControlMode?.RotationSensitivity ?? 1;
        set => ControlMode?.RotationSensitivity = value;
    }

    public ControlMode? GetControlMode(int index) => _supportedControlModes.ElementAtOrDefault(index);

    public ControlMode? GetControlMode(EPlayerInput moveType) =>
        Array.Find(_supportedControlModes, mode => mode.ScavengeControl == moveType);

    public void SetControlMode(int index)
    {
        _controlMode = index;
        if (ControlMode is { IsGamepad: true }) ActiveGamepad = GetValidGamepad();
    }

    /// <summary>To the next mode that is enabled and mobile. Without one the mode stays.</summary>
    public void ChangeControlMode(bool next)
    {
        int count = _supportedControlModes.Length;
        for (int index = _controlMode, tried = 0; tried < count; tried++)
        {
            index = Around(index + (next ? 1 : -1), count);
            if (_supportedControlModes[index] is not { Enabled: true, Mobile: true }) continue;
            SetControlMode(index);
            return;
        }
    }

    public void ChangeControlMode(string key)
    {
        int index = Array.FindIndex(_supportedControlModes, mode => mode.Key == key);
        if (index >= 0) SetControlMode(index);
    }

    public void NextControl() => ChangeControlMode(true);

    public void PrevControl() => ChangeControlMode(false);

    /// <summary>Changes to the gamepad, or away from one that is not there. Writes the file when it has asked for another mode.</summary>
    public void ForceGamepad(bool force, bool skipSafetyCheck)
    {
        bool plugged = GetValidGamepad() >= 0;
        if (force ? !plugged && !skipSafetyCheck : plugged || ControlMode is not { IsGamepad: true }) return;
        ChangeControlMode(force ? "JOY" : "KM2");
        SaveSettings(SettingsFilepath, false);
    }

    /// <summary>The number of the first pad with a name, counted from 1; -1 without one.</summary>
    public int GetValidGamepad() => Enumerable.Range(1, RawInput.Pads.Count).FirstOrDefault(number => IsGamepadValid(number - 1), -1);

    public bool IsGamepadValid(int index) => !string.IsNullOrEmpty(NamedInput.PadNames.ElementAtOrDefault(index));

    public void TryToAddMissingControl(string key, string value) => Controls.TryAdd(key, value);

    void ReloadControls()
    {
        if (InputHandler.Instance != null) InputHandler.Instance.Reload(Controls, ControlMode);
    }
}
