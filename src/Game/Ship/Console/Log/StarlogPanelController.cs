namespace Ostrel.Tolvane;

public enum EStarlogPanelType { REPORT = 0, GOALS = 1, CREW = 2, STATS = 3 }

/// <summary>One of the panels between which the log's knob switches.</summary>
public class StarlogPanelController : Component
{
    [Data] EStarlogPanelType _panelType;

    public EStarlogPanelType PanelType => _panelType;
}
