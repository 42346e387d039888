namespace Ostrel.MurrelKovrel;

/// <summary>Its identity groups entries of the journal. It has no state: only what it groups is saved.</summary>
public class TextJournalGroupId : OstrelDataAsset, ISaveable
{
    [Data] SaveEvent? _saveEvent;

    public string ID => Guid;

    public string Serialize() => throw new NotImplementedException();
    public void Deserialize(string jsonData) => throw new NotImplementedException();
    public void Register() => throw new NotImplementedException();
    public void Unregister() => throw new NotImplementedException();
    public void ResetData() => throw new NotImplementedException();
}
