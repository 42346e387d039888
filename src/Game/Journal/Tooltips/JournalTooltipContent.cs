namespace Ostrel.MurrelKovrel;

/// <summary>The name of a tab, or why it is closed.</summary>
public class JournalTooltipContent : TooltipContent
{
    [Data] Button? _tab;
    [Data] LocalizedText _inactiveTab, _name;

    public virtual LocalizedText Name() => _tab != null && !_tab.Interactable && !_inactiveTab.IsEmpty ? _inactiveTab : _name;

    public override bool IsValid() => !_name.IsEmpty;
}

/// <summary>The same for the tab of outings, which has a text of its own while somebody is out.</summary>
public sealed class JournalExpeditionTooltipContent : JournalTooltipContent
{
    [Data] ExpeditionData? _expeditionData;
    [Data] LocalizedText _expeditionOngoing;
    [Data] CharacterList _defaultCharacterList;
    [Data] CharacterStatus _onExpeditionStatus;

    public override LocalizedText Name() =>
        _expeditionData!.RuntimeData.IsOngoing || _defaultCharacterList.GetCharactersWithStatus(_onExpeditionStatus).Count > 0
            ? _expeditionOngoing
            : base.Name();

    public override bool IsValid() => base.IsValid() && _expeditionData != null && !_expeditionOngoing.IsEmpty;
}
