namespace Ostrel.Tolvane;

/// <summary>The key of one of the log's panels.</summary>
public sealed class KnobToggle : ToggleController
{
    [Data] KnobController _knobController;
    [Data] GoalsGlowController? _goalsGlowController;
    [Data] Slider _slider;

    /// <summary>The number of its <see cref="EStarlogPanelType"/>.</summary>
    [Data] int _knobIndex;

    protected override void OnToggleValueChangedAction(bool toggleValue)
    {
        if (!toggleValue) return;
        if (_goalsGlowController != null) _goalsGlowController.Hide();
        _knobController.OnStarlogButtonPressed(_knobIndex);
        _slider.Value = 0;
    }
}
