namespace Ostrel.Tolvane;

/// <summary>What the decks have given in the last stay. It outlives that one, and the next one takes it over when it begins.</summary>
public sealed class LastStay : SavedAsset
{
    /// <summary>By the ids of the events, since the progress looks up no assets.</summary>
    public IReadOnlyList<string> Events { get; set; } = [];

    public override void ResetData() => Events = [];
    public override string Serialize() => Records.Write(new StringListWrapper { List = [.. Events] });
    public override void Deserialize(string jsonData) => Events = Records.Read<StringListWrapper>(jsonData).List;
}
