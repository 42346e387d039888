namespace Ostrel.Tolvane;

/// <summary>For trying gamepad panels by hand: each call swaps which of two panels is shown.</summary>
public sealed class TestPadScript : Component
{
    [Data] GamepadPanelCloseable _visible, _hide;

    bool _stateVisible;

    public void Show()
    {
        var (shown, hidden) = _stateVisible ? (_visible, _hide) : (_hide, _visible);
        _stateVisible = !_stateVisible;
        hidden.Hide();
        shown.Show();
    }
}
