namespace Ostrel.Tolvane;

/// <summary>A variable that holds an asset or none. Its record names the asset; the channel finds it again.</summary>
public abstract class AssetVariable<T>(string kindInMessages, string typeConnection, string guidPrefix)
    : AuthoredVariable<T>(kindInMessages, typeConnection, guidPrefix) where T : OstrelDataAsset
{
    protected abstract string IdOf(T value);

    public override string Serialize() => Records.Write(new StringWrapper { Value = Value == null ? "" : IdOf(Value) });

    public override void Deserialize(string jsonData)
    {
        string? id = Records.Read<StringWrapper>(jsonData).Value;
        Value = string.IsNullOrEmpty(id) ? null : (T?)SaveEvent!.GetReferenceObjectByID(id);
    }
}

/// <summary>Holds a member, saved by GUID.</summary>
public abstract class CharacterVariable(string kindInMessages, string guidPrefix)
    : AssetVariable<Character>(kindInMessages, CharacterConnection.ID, guidPrefix)
{
    protected override string IdOf(Character value) => value.ID;
}

/// <summary>Holds an item, saved by its item id.</summary>
public abstract class ItemVariable(string kindInMessages, string guidPrefix)
    : AssetVariable<IItem>(kindInMessages, ItemConnection.ID, guidPrefix)
{
    protected override string IdOf(IItem value) => value.BaseStaticData.ItemId;
}
