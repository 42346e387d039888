namespace Ostrel.MurrelKovrel.Menu;

/// <summary>Gives one panel to all tooltip triggers below it that have none.</summary>
public sealed class PanelForTooltips : Component
{
    [Data] Box _panel;

    protected override void Wake()
    {
        foreach (var trigger in Object.GetAllBelow<TooltipController>(inactive: true))
            if (trigger.Panel == null) trigger.SetTooltipRect(_panel);
    }
}
