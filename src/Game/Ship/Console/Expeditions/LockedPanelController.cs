/*
 * Explains on the console why no expedition can be planned. Initialize puts up the page with the
 * reason and takes the first that applies, so the order of its tests decides what the player reads
 * when several are true. SetBlockedReason writes the title and text. The other setters fill the
 * view of the trip under way from OngoingExpeditionData and play no part in choosing the reason.
 */
namespace Ostrel.Tolvane;

/// <summary>Says why nobody can be sent. Its second view, which the scene switches on and fills, shows who is out.</summary>
public class LockedPanelController : Component
{
    [Data] ExpeditionData _expeditionData;
    [Data] LocalizedText _daysTerm;
    [Data] Label _destinationName, _characterName, _elapsedDays, _blockedTitle, _blockedDescription;
    [Data] Image _destinationImage, _characterImage;
    [Data] Image[] _itemImages = [];
    [Data] SceneObject _expeditionContent, _descriptionContent;
    [Data] CraftingData _craftingData;
    [Data] SuitData _suitData;

    /// <summary>
    /// Counts the living only, so a captain whose whole crew has died is alone too.
    /// RepairedExpeditionPanelController locks its page by the same test.
    /// </summary>
    internal static bool IsCaptainAlone => CharacterManager.Instance!.GetCharacterList().GetLiveCharactersCount() == 1;

    ExpeditionRuntimeData State => _expeditionData.RuntimeData;

    public void Initialize()
    {
        (_descriptionContent.Active, _expeditionContent.Active) = (true, false);
        var texts = _expeditionData.StaticData;
        // Work on the expedition system or on the suit comes first: with someone out at the same
        // time, the upgrade is still the reason shown.
        if (_craftingData.RuntimeData.Concerns(_expeditionData) || _craftingData.RuntimeData.Concerns(_suitData))
            SetBlockedReason(State.BlockedPanelTitleTerm, texts.BlockedPanelUpgradeInProgressTerm);
        else if (State.IsOngoing) SetBlockedReason(texts.BlockedPanelOngoingTitleTerm, texts.BlockedPanelOngoingDescriptionTerm);
        else if (IsCaptainAlone) SetBlockedReason(State.BlockedPanelTitleTerm, texts.BlockedPanelCaptainAloneTerm);
        else if (State.CurrentPlanetDeck == null)
            SetBlockedReason(texts.BlockedPanelNoPlanetTitleTerm, texts.BlockedPanelNoPlanetDescriptionTerm);
        else SetBlockedReason(State.BlockedPanelTitleTerm, State.BlockedPanelDescriptionTerm);
    }

    /// <summary>An empty text stands for the system's usual one.</summary>
    public void SetBlockedReason(LocalizedText title, LocalizedText description)
    {
        var texts = _expeditionData.StaticData;
        // Title and description fall back separately, so a title of its own can stand above the
        // usual description.
        _blockedTitle.Text = (title.IsEmpty ? texts.BlockedPanelDefaultTitleTerm : title).Text;
        _blockedDescription.Text = (description.IsEmpty ? texts.BlockedPanelDefaultDescriptionTerm : description).Text;
    }

    public void SetExpeditionCharacter()
    {
        // Needs an expedition that is under way with its member set; without one this line throws.
        var member = State.OngoingExpeditionData.ExpeditionCharacter!.StaticData;
        _characterImage.Sprite = member.Icons.JournalIcon;
        _characterName.Text = member.FullName;
    }

    public void SetExpeditionDestination()
    {
        var place = State.OngoingExpeditionData.ChosenDestination!;
        _destinationName.Text = place.Name.Text;
        _destinationImage.Sprite = place.DestinationSprite;
    }

    public void SetExpeditionEquipment() => IconRow.ShowLuggage(_itemImages, State.OngoingExpeditionData.ExpeditionItems);

    public void SetElapsedDays() => _elapsedDays.Text = $"{State.ElapsedExpeditionTime} {_daysTerm.Text}";
}
