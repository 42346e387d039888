/*
 * Carries one member's run state between memory and the save. Character.Serialize writes what Of
 * gathers; Character.Deserialize reads it back and calls RestoreTo. Statuses and attributes are
 * stored by id, so they are looked up again on loading. RestoreTo can throw midway, and what it
 * has set by then stays set.
 */
namespace Ostrel.Tolvane;

/// <summary>What is saved of a member. Needs are known by their place.</summary>
class CharacterWrapper
{
    public string ID = "";
    public bool IsCaptain;
    public List<string> CurrentStatusesID = [];
    public List<string> PreviousStatusesID = [];
    public List<NeedWrapper> Needs = [];
    public bool IsLocked;
    public bool ShowsEndOfGameSlide;
    /// <summary>
    /// Of hands over the member's own list, not a copy, and RestoreTo gives this one to the member.
    /// </summary>
    public List<LocalizedText> History = [];
    public List<AttributeWrapper> Attributes = [];

    public static CharacterWrapper Of(RuntimeCharacterData data) => new()
    {
        ID = data.CharacterId,
        IsCaptain = data.IsCaptain,
        CurrentStatusesID = [.. data.CurrentStatuses.Select(status => status.Guid)],
        PreviousStatusesID = [.. data.PreviousStatuses.Select(status => status.Guid)],
        Needs = [.. data.CurrentNeeds.Select(need => new NeedWrapper { NeedStatus = need.GetNeedStatus(), Value = need.Value })],
        IsLocked = data.Locked,
        ShowsEndOfGameSlide = data.ShowsEndOfGameSlide,
        History = data.CharacterHistory,
        Attributes = [.. data.CurrentAttributes.Select(one => new AttributeWrapper { ID = one.Attribute.Guid, Value = one.Value })],
    };

    /// <summary>The member has just been reset.</summary>
    public void RestoreTo(RuntimeCharacterData data, SaveEvent channel)
    {
        data.CharacterId = ID;
        data.IsCaptain = IsCaptain; // Takes needs away, which would otherwise shift the places of the others.
        data.Locked = IsLocked;
        data.ShowsEndOfGameSlide = ShowsEndOfGameSlide;
        // Statuses come before needs, because FindCachedStatus searches the restored current ones.
        RestoreStatuses(data.CurrentStatuses, CurrentStatusesID, "Current", channel);
        RestoreStatuses(data.PreviousStatuses, PreviousStatusesID, "Previous", channel);
        // Fewer saved needs are accepted: those past the end keep their reset values.
        if (Needs.Count > data.CurrentNeeds.Count) throw new InvalidDataException(GetNeedsMismatchErrorMessage(data));
        for (int i = 0; i < Needs.Count; i++)
        {
            // Checked first, since the Value setter would quietly pull a number outside 0 to 1
            // back to the nearest bound.
            RecordNumber.Check(Needs[i].Value, 0, 1, nameof(Needs), i, nameof(NeedWrapper.Value));
            data.CurrentNeeds[i].Value = Needs[i].Value;
            // Must follow Value, whose setter works out a level from the reset one. With the
            // default thresholds, 0.4 stays NORMAL when coming from NORMAL, though a need that had
            // risen from LOW is still LOW there.
            data.CurrentNeeds[i].SetNeedStatus(Needs[i].NeedStatus);
            // Needs the final level, as only MIN or MAX can keep an earlier status.
            data.CurrentNeeds[i].FindCachedStatus(data.CurrentStatuses);
        }
        data.CharacterHistory = History;
        for (int i = 0; i < Attributes.Count; i++)
        {
            var (id, value) = (Attributes[i].ID, Attributes[i].Value);
            RecordNumber.Check(value, 0, 1, nameof(Attributes), i, nameof(AttributeWrapper.Value));
            // Attributes are matched by id, so their order is free and unlisted ones keep their
            // reset values.
            if (data.GetAttributeById(id) is null)
                throw RecordFieldException.At($"is \"{id}\", which nobody has.", nameof(Attributes), i, nameof(AttributeWrapper.ID));
            data.SetAttributeValue(id, value);
        }
    }

    void RestoreStatuses(List<CharacterStatus> statuses, List<string> ids, string which, SaveEvent channel)
    {
        statuses.Clear();
        for (int i = 0; i < ids.Count; i++)
        {
            // An empty id is skipped, so the restored list may be shorter than the saved one.
            if (string.IsNullOrEmpty(ids[i]))
                Log.Warning($"{which} status id is null or empty - index {i} character {ID} in character deserialization");
            else
                statuses.Add(channel.Find<CharacterStatus>(ids[i]));
        }
    }

    string GetNeedsMismatchErrorMessage(RuntimeCharacterData data) => string.Join('\n',
    [
        "Error during character deserialization. The Need count in the serialized wrapper exceeds the need count in the character.",
        $"Needs count in wrapper: {Needs.Count}",
        "Current character needs:",
        .. data.CurrentNeeds.Select(need => need.Need.Guid),
    ]);
}

class NeedWrapper
{
    public CharacterNeedParameters.ECharacterNeedStatus NeedStatus;
    public float Value;
}

class AttributeWrapper
{
    public string ID = "";
    public float Value;
}
