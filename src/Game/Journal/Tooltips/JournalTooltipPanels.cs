namespace Ostrel.MurrelKovrel;

/// <summary>Gives each tooltip trigger below it the panel for its kind of content, so that the scene names each panel once.</summary>
public sealed class JournalTooltipPanels : Component
{
    [Data] Box? _tab, _supply, _member, _plain;

    protected override void Wake()
    {
        foreach (var trigger in Object.GetAllBelow<TooltipController>(inactive: true))
            trigger.SetTooltipRect(trigger.Object.Get<TooltipContent>() switch
            {
                JournalTooltipContent => _tab,
                ConsumableTooltipContent => _supply,
                KovrelCharacterTooltipContent => _member,
                _ => _plain,
            });
    }
}
