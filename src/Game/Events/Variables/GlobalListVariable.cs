using System.Collections;
using System.Globalization;

namespace Ostrel.Tolvane;

/// <summary>
/// A list of anything, for the whole game. Saved with its members, items, other assets, numbers and texts; other elements are left
/// out with a warning.
/// </summary>
public class GlobalListVariable() : Variable<IList>("Global List", ListConnection.ID, GLOBAL_LIST_VAR_PREFIX)
{
    public const string GLOBAL_LIST_VAR_PREFIX = "GlobalListVar";

    /// <summary>A new list each time, or the next game would begin with what was added in the last.</summary>
    public override void ResetData() => Value = new List<object?>();

    protected override void Enable()
    {
        ResetData();
        base.Enable();
    }

    public override string Serialize()
    {
        var record = new ListWrapper();
        foreach (var element in Value ?? Array.Empty<object>())
        {
            if (Write(element) is { } written) record.Elements.Add(written);
            else Log.Warning($"{ObjectName} holds {element ?? "nothing"}, which cannot be saved in a list.", this);
        }
        return Records.Write(record);
    }

    public override void Deserialize(string jsonData)
    {
        var list = new List<object?>();
        foreach (var element in Records.Read<ListWrapper>(jsonData).Elements)
        {
            if (Read(element) is { } value) list.Add(value);
            else
                Log.Warning($"{ObjectName}: \"{element.Value}\" of the kind \"{element.Kind}\" is not known any more and is left out.",
                    this);
        }
        Value = list;
    }

    static ListElementWrapper? Write(object? element) => element switch
    {
        bool or int or float or string => new(KindOf(element), Convert.ToString(element, CultureInfo.InvariantCulture)!),
        LocalizedText text => new(LocalizeStringConnection.ID, text.Term),
        IItem item when item != null => new(ItemConnection.ID, item.BaseStaticData.ItemId),
        EventTag tag when tag != null => new(KindOf(tag), EventTag.KEY_PREFIX + tag.ObjectName),
        OstrelDataAsset asset when asset != null => new(KindOf(asset), asset.Guid),
        _ => null,
    };

    object? Read(ListElementWrapper element)
    {
        switch (element.Kind)
        {
            case BoolConnection.ID: return bool.Parse(element.Value);
            case IntConnection.ID: return int.Parse(element.Value, CultureInfo.InvariantCulture);
            case FloatConnection.ID: return float.Parse(element.Value, CultureInfo.InvariantCulture);
            case StringConnection.ID: return element.Value;
            case LocalizeStringConnection.ID: return new LocalizedText(element.Value);
        }
        if (!ConnectionTypes.All.TryGetValue(element.Kind, out var kind) || kind.Type is null) return null;
        try
        {
            object? asset = SaveEvent!.GetReferenceObjectByID(element.Value);
            return kind.Type.IsInstanceOfType(asset) ? asset : null;
        }
        catch (KeyNotFoundException)
        {
            return null;
        }
    }

    /// <summary>The narrowest kind of knob that can carry the value.</summary>
    static string KindOf(object value)
    {
        ConnectionType? best = null;
        foreach (var kind in ConnectionTypes.All.Values)
            if (kind.Type is not null && kind.Type.IsInstanceOfType(value) && (best is null || best.Type!.IsAssignableFrom(kind.Type)))
                best = kind;
        return best?.Identifier ?? ObjectConnection.ID;
    }
}

public sealed class ListWrapper
{
    /// <summary>Always empty; kept for the form of the record.</summary>
    public List<string> Value = [];
    public List<ListElementWrapper> Elements = [];
}

/// <summary>An element of a saved list: the kind of knob that carries it, and its id or plain value.</summary>
public sealed class ListElementWrapper()
{
    public string Kind = "", Value = "";

    public ListElementWrapper(string kind, string value) : this()
    {
        Kind = kind;
        Value = value;
    }
}
