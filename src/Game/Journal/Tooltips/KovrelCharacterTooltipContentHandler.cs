namespace Ostrel.MurrelKovrel;

/// <summary>
/// Fills the tooltip of a member with their name, whether they keep the book, and their statuses, each with what comes of it and what
/// helps. Statuses are noted when the member is first pointed at and again each night, so what changes during a day is not given away.
/// </summary>
public sealed class KovrelCharacterTooltipContentHandler : TwoLineTooltipContentHandler
{
    [Data] bool _specialHandlingOfDeadCharacterStatus = true, _useFullCharacterName = true;
    [Data] EndOfDayListenerList _eodListenerList;
    [Data] CharacterStatus? _deadCharacterStatus;
    [Data] LocalizedText _captain;
    readonly Dictionary<Character, List<CharacterStatus>> _characterStatusesVisibleInUI = [];

    public override bool Fills(TooltipContent content) => content is KovrelCharacterTooltipContent;

    public override void HandleContent(TooltipContent content)
    {
        if (content is not KovrelCharacterTooltipContent about || about.Character == null) return;
        var member = about.Character;
        if (!_characterStatusesVisibleInUI.TryGetValue(member, out var statuses))
            _characterStatusesVisibleInUI[member] = statuses = StatusesOf(member);
        Show(_useFullCharacterName ? member.StaticData.FullName : member.StaticData.Name.Text,
            string.Join(Environment.NewLine, LinesAbout(member, statuses)));
    }

    IEnumerable<string> LinesAbout(Character member, List<CharacterStatus> statuses)
    {
        if (member.RuntimeData.IsCaptain) yield return _captain.Text;
        foreach (var status in statuses)
        {
            yield return IsDeath(status) ? status.Name.Text : Coloured(status.Name.Text);
            if (!IsDeath(status)) yield return status.DescribeFor(member);
        }
    }

    public void OnEndOfDay()
    {
        foreach (var member in _characterStatusesVisibleInUI.Keys.ToArray()) _characterStatusesVisibleInUI[member] = StatusesOf(member);
    }

    protected override void Wake() => _eodListenerList.RegisterOnEndOfDay(OnEndOfDay, EndOfDayListenerList.RESET_LAYER,
        EndOfDayOrders.Reset.MemberTooltips, this, true);

    protected override void TearDown() => _eodListenerList.UnregisterOnEndOfDay(OnEndOfDay, EndOfDayListenerList.RESET_LAYER);

    /// <summary>Of the dead nothing else is said.</summary>
    List<CharacterStatus> StatusesOf(Character member)
    {
        var statuses = member.RuntimeData.CurrentStatuses;
        return statuses.Exists(IsDeath)
            ? [_deadCharacterStatus!]
            : statuses.FindAll(status => status.IsVisibleInUI && !member.RuntimeData.IsOvertaken(status));
    }

    bool IsDeath(CharacterStatus status) => _specialHandlingOfDeadCharacterStatus && status == _deadCharacterStatus;
}
