/*
 * Fills one member's ration window from the shared plan, and passes each change of a toggle on to
 * the RationingManager. A toggle calls RationItem or RationToAll, the manager changes the plan,
 * and ShowToggles then has the toggles read it again. The counts of what is left are renewed on
 * show and whenever the rationing listeners are told, from Start until TearDown. Name, icon,
 * ailments and needs are written on show. The member is known by _characterIndex alone: the
 * character list, the manager and the plan data are asked with that same number.
 */
namespace Ostrel.Tolvane;

/// <summary>One member's menu card: how they are, what is left, and what they get tonight. Its toggles only mirror the plan.</summary>
public sealed class RationingView : WindowView
{
    public const int RESET_LISTENER_LIST_PRIORITY = EndOfDayOrders.Reset.RationToggles;

    /// <summary>Tells how much of an item is not yet given out.</summary>
    public struct SItemValueLabel
    {
        [Data] IItem _item;
        [Data] Label _valueLabel;

        public readonly IItem Item => _item;
        public readonly Label ValueLabel => _valueLabel;
    }

    /// <summary>Names a need, and tells in a word how it stands.</summary>
    public struct SRationNeedEntry
    {
        [Data] CharacterNeed _need;
        [Data] Label _needNameLabel, _needStatusLabel;

        public readonly CharacterNeed Need => _need;
        public readonly Label NeedNameLabel => _needNameLabel;
        public readonly Label NeedStatusLabel => _needStatusLabel;
    }

    [Data] CharacterList _characterList;
    [Data] RationingData _rationingData;
    [Data] EndOfDayListenerList _endOfDayListenerList;
    [Data] RationingListenerList _rationingListenerList;
    [Data] int _characterIndex;
    [Data] RationingManager _rationingManager;
    [Data] List<RationingViewRationToggleController> _rationToggles = [];
    [Data] SItemValueLabel[] _itemValueLabels = [];
    [Data] Label _characterNameField;
    [Data] SRationNeedEntry[] _needEntries = [];

    /// <summary>What stands beside a need that is in order. Whoever needs first aid has other words for it.</summary>
    [Data] LocalizedText _needStatusDefaultText, _needStatusUnwellText;

    /// <summary>Whatever it would help the member against is written beside it.</summary>
    [Data] Remedium _firstAid;
    [Data] Label _ailmentsField;
    [Data] Color _positiveStatusColor, _neutralStatusColor, _negativeStatusColor, _warningStatusColor;
    [Data] Image _characterIconField;

    /// <summary>
    /// Indexed without a check, so the index must lie within CharactersInGame while the window is
    /// in use. RationsView.MouseClick looks for a member at its own index before it shows the
    /// window.
    /// </summary>
    public Character Character => _characterList.CharactersInGame[_characterIndex];

    /// <summary>
    /// A ConsumableRemedium is counted by what Free() leaves of it. Anything else is a single
    /// piece, so it reads 1 while it can still be planned and 0 once it cannot.
    /// </summary>
    public void RefreshRationItemCounts()
    {
        foreach (var count in _itemValueLabels)
            count.ValueLabel.Text = Texts.Number(count.Item is ConsumableRemedium supply ? supply.Free()
                : _rationingManager.IsItemAvailableForRationing(count.Item) ? 1 : 0);
    }

    public void ShowToggles() => _rationToggles.ForEach(toggle => toggle.OnShow());

    public void SetCharacterInfo()
    {
        // Keeps those current statuses that the first aid would remove. With none, the list is
        // empty, the ailments field is blank, and the usual icon and text are used.
        var ailments = Character.RuntimeData.CurrentStatuses.FindAll(_firstAid.StaticData.RemoveStatuses.Contains);
        var (icons, fine) = (Character.StaticData.Icons, ailments.Count == 0 ? _needStatusDefaultText : _needStatusUnwellText);
        (_characterNameField.Text, _characterIconField.Sprite) =
            (Character.StaticData.FullName, ailments.Count == 0 ? icons.JournalIcon : icons.UnwellIcon);
        _ailmentsField.Text = string.Join(Environment.NewLine, ailments.Select(ailment => ailment.Name.Text));
        foreach (var entry in _needEntries)
        {
            var need = Character.RuntimeData.GetNeedById(entry.Need.Id);
            // Two cases end in a null status. A need the member does not have blanks both labels,
            // while a need without a status shows the text for being fine. Both take the neutral
            // colour.
            var status = need?.GetCurrentCharacterStatusForNeedStatus();
            entry.NeedNameLabel.Text = need is null ? "" : entry.Need.Name.Text;
            entry.NeedStatusLabel.Text = need is null ? "" : status == null ? fine.Text : status.Name.Text;
            entry.NeedStatusLabel.Color = ColorOf(status);
        }
    }

    /// <summary>From 0 to 1.</summary>
    public float GetNeedValueForCharacter(CharacterNeed need)
    {
        if (Character.RuntimeData.GetNeedById(need.Id) is { } own) return own.Value;
        Log.Warning($"Need {need.Id} not defined for character {Character.ID}!", this);
        return 0;
    }

    public bool CanBeRationedToCharacter(IItem item) => _rationingManager.CanItemBeRationedToCharacter(item, _characterIndex);
    public bool CanBeRationedToAll(IItem item) => _rationingManager.IsThereEnoughRations(item);

    /// <summary>
    /// With three eligible members, two rations give false and three give true. With nobody
    /// eligible, 0 equals 0 and the answer is true as well.
    /// </summary>
    public bool WasRationedToAll(IItem item) =>
        _rationingManager.GetEligibleCharacterCountForRation(item) == _rationingManager.GetEligibleCharacterRationedCount(item);

    /// <summary>
    /// The second half keeps the toggle usable for taking a ration back after the last free unit
    /// has gone to this very member.
    /// </summary>
    public bool CanRationItem(IItem item) => _rationingManager.IsItemAvailableForRationing(item) || IsItemRationedForThisCharacter(item);

    public bool IsItemRationedForThisCharacter(IItem item) =>
        _rationingData.IsItemRationedForCharacter(_characterIndex, item.BaseStaticData.ItemId);

    public bool IsLastEveningFor(IItem item) => _rationingManager.IsLastEveningFor(item, _characterIndex);

    /// <summary>Gives the member a ration, or takes it back.</summary>
    public void RationItem(IItem item)
    {
        // The same call gives and takes back, so it must run once for each change. The toggles are
        // read again afterwards because this ration can change what the others may still offer.
        _rationingManager.CharacterRationed(_characterIndex, item);
        ShowToggles();
    }

    /// <summary>Gives everybody a ration, or takes all back when everybody has one.</summary>
    public void RationToAll(IItem item)
    {
        // Taking back is tried first, since an item that everybody has may no longer be available.
        // If neither branch applies the plan stays as it is, and ShowToggles sets the clicked box
        // back to match it.
        if (WasRationedToAll(item)) _rationingManager.UnrationAllCharacters(item);
        else if (_rationingManager.IsItemAvailableForRationing(item)) _rationingManager.RationAllCharacters(item);
        ShowToggles();
    }

    /// <summary>
    /// Set silently, because a reported change would end in RationItem or RationToAll and flip the
    /// plan.
    /// </summary>
    public void ResetToggles() => _rationToggles.ForEach(toggle => toggle.SetToggleWithoutInvokingValueChange(false));

    public void OnCloseWindowButtonPressed() => Hide(true);

    protected override void OnShow()
    {
        RefreshRationItemCounts();
        ShowToggles();
        SetCharacterInfo();
        Object.GetAllBelow<NeedController>(inactive: true).ForEach(gauge => gauge.OnShow());
    }

    protected override void Start()
    {
        _endOfDayListenerList.RegisterOnEndOfDay(ResetToggles, EndOfDayListenerList.RESET_LAYER, RESET_LISTENER_LIST_PRIORITY, this, true);
        _rationingListenerList.Register(RefreshRationItemCounts);
    }

    protected override void TearDown()
    {
        // Method and layer must be the same as in Start for the registration to be found again.
        _endOfDayListenerList.UnregisterOnEndOfDay(ResetToggles, EndOfDayListenerList.RESET_LAYER);
        _rationingListenerList.Unregister(RefreshRationItemCounts);
    }

    /// <summary>
    /// A status that is both positive and negative takes the warning colour. One that is neither
    /// looks the same as no status.
    /// </summary>
    Color ColorOf(CharacterStatus? status) => status == null ? _neutralStatusColor : (status.IsPositive, status.IsNegative) switch
    {
        (true, true) => _warningStatusColor,
        (true, false) => _positiveStatusColor,
        (false, true) => _negativeStatusColor,
        _ => _neutralStatusColor,
    };
}
