namespace Ostrel.Tolvane;

/// <summary>The postcard of an expedition: where to, who and with what. It only shows, and changes nothing.</summary>
public class ExpeditionSummaryController : Component
{
    [Data] ExpeditionData _expeditionData;
    [Data] LengthsRanges _lengthsRanges;
    [Data] Sprite? _lengthSprite;
    [Data] Image _iconTemplate;
    [Data] Label _destinationName, _characterName;
    [Data] Image _destinationImage, _characterImage;
    [Data] SceneObject _chanceForHolder, _hazardsHolder, _lengthHolder;
    [Data] Image[] _itemImages = [];

    readonly List<Image> _currentChancesFor = [], _currentHazards = [], _currentLengths = [];

    /// <param name="temporaryCard">The plan is wanted, although it has not been accepted yet.</param>
    public ExpeditionRuntimeData.OngoingExpData GetOngoingExpData(bool temporaryCard)
    {
        var state = _expeditionData.RuntimeData;
        return (temporaryCard || state.IsPlanned ? state.PlannedExpeditionData : state.IsOngoing ? state.OngoingExpeditionData : null)
            ?? throw new InvalidOperationException("OngoingExpData is null in ExpeditionSummaryController.");
    }

    public void SetExpeditionDestination(bool temporaryCard)
    {
        var place = GetOngoingExpData(temporaryCard).ChosenDestination!;
        _destinationName.Text = place.Name.Text;
        _destinationImage.Sprite = place.DestinationSprite;
        IconRow.Fill(_currentChancesFor, _iconTemplate, _chanceForHolder, place.ResourcesToFind.Select(resource => resource.Icon)
            .Concat(place.DynamicData.Items.Select(item => item.BaseStaticData.IconJournal)));
        IconRow.Fill(_currentHazards, _iconTemplate, _hazardsHolder, place.Threats.Select(threat => threat.StaticData.Icon));
        // The night of leaving comes before the days away. Of a trip that is under way, those that are over count no more.
        int nights = 1 - (temporaryCard || _expeditionData.RuntimeData.IsPlanned ? 0 : _expeditionData.RuntimeData.ElapsedExpeditionTime);
        int clocks = _lengthsRanges.GetAmountOfLengthsIconsForRange(
            place.Event!.MinimumDaysAway + nights, place.Event.MaximumDaysAway + nights);
        IconRow.Fill(_currentLengths, _iconTemplate, _lengthHolder, Enumerable.Repeat(_lengthSprite, clocks));
    }

    public void SetExpeditionCharacter(bool temporaryCard)
    {
        var member = GetOngoingExpData(temporaryCard).ExpeditionCharacter!.StaticData;
        _characterName.Text = Sentences.Begin(member.Name.Text);
        _characterImage.Sprite = member.Icons.JournalIcon;
    }

    public void SetExpeditionEquipment(bool temporaryCard) =>
        IconRow.ShowLuggage(_itemImages, GetOngoingExpData(temporaryCard).ExpeditionItems);
}
