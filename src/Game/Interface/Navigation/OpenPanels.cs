namespace Ostrel.Tolvane;

/// <summary>
/// The panels that are open, in the order in which they took the gamepad's focus. The pause lies above all others: whatever opens,
/// closes or is destroyed below it only decides who gets the focus back.
/// </summary>
static class OpenPanels
{
    static readonly List<GamepadPanel> Below = [];
    static GamepadPanelPause? _pause;

    /// <summary>Who has the focus.</summary>
    public static GamepadPanel? Top => _pause != null ? _pause : TopBelowPause;

    /// <summary>Who has the focus, or gets it back after the pause.</summary>
    public static GamepadPanel? TopBelowPause => Below.FindLast(static panel => panel != null && panel.IsEnabled);

    /// <summary>The pause lies over the panel, which therefore gets no input, whatever its own state.</summary>
    public static bool IsCovered(GamepadPanel panel) => _pause != null && _pause != panel;

    public static void PutOnTop(GamepadPanel panel)
    {
        if (panel is GamepadPanelPause pause)
        {
            _pause = pause;
            return;
        }
        Remove(panel);
        Below.Add(panel);
    }

    public static void Remove(GamepadPanel panel)
    {
        if (ReferenceEquals(_pause, panel)) _pause = null;
        Below.RemoveAll(one => ReferenceEquals(one, panel));
    }

    [AtStart]
    static void Begin()
    {
        Below.Clear();
        _pause = null;
    }
}
