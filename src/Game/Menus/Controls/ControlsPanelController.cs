/*
 * Pages through the views of the control modes while the panel is enabled. Enable blocks the
 * closing of the main panel and shows the view of the mode in _controlModeVariable; the arrows go
 * through Cycle, which writes the choice to _deskModeVariable instead. Disable and the quitting of
 * the app both lead to Close, which stores the maps, applies the mode again and saves the
 * settings, in that order.
 */
using Ostrel.Tolvane.Menu;

namespace Ostrel.MurrelKovrel.Menu;

/// <summary>Shows one control mode at a time and lets the player choose among them. Closing it stores the maps and the settings.</summary>
public sealed class ControlsPanelController : Component
{
    /// <summary>
    /// Runs parallel to _playerMovements: the view at an index belongs to the mode at the same
    /// index.
    /// </summary>
    [Data] SceneObject[] _controlModes = [];
    [Data] EPlayerInput[] _playerMovements = [];
    [Data] GlobalStringVariable _joystickMapsSaveDataVariable, _keyboardMapsSaveDataVariable, _mouseMapsSaveDataVariable;
    [Data] GlobalIntVariable _controlModeVariable;

    /// <summary>The player's choice. It holds for as long as no gamepad is in use.</summary>
    [Data] GlobalIntVariable _deskModeVariable;
    [Data] EPlayerInput _defaultPlayerMovement = EPlayerInput.KEYBOARD_MOUSE;
    [Data] OnCancelPress? _mainPanel;

    int _currentIndex;
    bool _isOpen;

    public void SetNextControlMode() => Cycle(1);

    public void SetPreviousControlMode() => Cycle(-1);

    /// <summary>Shows the view of the mode that holds, or the first one when that has none.</summary>
    public void SetCurrentControlMode()
    {
        // IndexOf gives -1 for a mode without a view, which Max turns into index 0.
        _currentIndex = Math.Max(0, Array.IndexOf(_playerMovements, (EPlayerInput)_controlModeVariable.Value));
        for (int i = 0; i < _controlModes.Length; i++) _controlModes[i].Active = i == _currentIndex;
    }

    /// <summary>A running game goes on answering to both layouts of the keyboard, as it was launched.</summary>
    public void RefreshMap()
    {
        if (!Input.Ready) return;
        var pause = BasePauseMenu.Instance;
        // Without a pause menu no game is running, so only the layout of the language is switched
        // on.
        ControlModes.Apply((EPlayerInput)_controlModeVariable.Value,
            bothLayouts: pause != null && pause.currentGameState == BasePauseMenu.EGameState.GamePlay);
    }

    public void SaveControlMaps()
    {
        if (!Input.Ready) return;
        // With no pad connected the stored text is left alone, or a list without the pad's maps
        // would replace it.
        if (ControlModes.Player.Pads.Count > 0) _joystickMapsSaveDataVariable.Value = TextOf(ControllerKind.Joystick);
        _keyboardMapsSaveDataVariable.Value = TextOf(ControllerKind.Keyboard);
        _mouseMapsSaveDataVariable.Value = TextOf(ControllerKind.Mouse);
    }

    public void SaveSettings()
    {
        RefreshMap();
        SettingsFile.Save("Saved Settings.");
    }

    protected override void Enable()
    {
        _isOpen = true;
        App.Quitting += Close;
        // A negative number means that no choice has been stored yet.
        if (_deskModeVariable.Value < 0) _deskModeVariable.Value = (int)_defaultPlayerMovement;
        if (_mainPanel != null) _mainPanel.SetCloseActionBlocked(true);
        SetCurrentControlMode();
    }

    protected override void Disable()
    {
        App.Quitting -= Close;
        if (_mainPanel != null) _mainPanel.SetCloseActionBlocked(false);
        Close();
    }

    protected override void Check(Report report)
    {
        if (_controlModes.Length != _playerMovements.Length)
            report.Fault("Each view goes with a mode, so there must be as many of each.", nameof(_controlModes));
        else if (_playerMovements.All(mode => mode == EPlayerInput.GAMEPAD))
            report.Fault("The arrows pass over GAMEPAD, so the panel needs another mode.", nameof(_playerMovements));
    }

    static string TextOf(ControllerKind kind) => Records.Write(new MapsDataWrapper
    {
        MapSaveData = [.. ControlModes.Player.Maps.Where(map => map.Controller.Kind == kind && map.UserAssignable).Select(MapText.ToJson)],
    });

    void Close()
    {
        // Quitting may be followed by Disable; the flag lets only the first of them save.
        if (!_isOpen) return;
        _isOpen = false;
        SaveControlMaps();
        SaveSettings();
    }

    void Cycle(int step)
    {
        _controlModes[_currentIndex].Active = false;
        // Steps at least once and goes on past GAMEPAD. With KEYBOARD, GAMEPAD and MOUSE_ONLY, a
        // step of 1 from index 0 meets GAMEPAD at 1 and stops at 2. If all modes were GAMEPAD the
        // loop would not end, which is why Check reports that.
        do _currentIndex = KovrelMath.Wrap(_currentIndex + step, _controlModes.Length);
        while (_playerMovements[_currentIndex] == EPlayerInput.GAMEPAD);
        _deskModeVariable.Value = (int)_playerMovements[_currentIndex];
        _controlModes[_currentIndex].Active = true;
    }
}
