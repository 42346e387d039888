/*
 * Indexes authored asset lists by key, so that a key read from a save leads back to its asset.
 * Enabling builds the index and teardown empties it; subclasses supply the list, the key and the
 * warning text.
 */
namespace Ostrel.Tolvane;

/// <summary>Finds listed assets while a save file is read. The first of several with the same key counts.</summary>
public abstract class ReferenceList<T> : ObjectsReferenceList where T : OstrelDataAsset
{
    /// <summary>
    /// Null until the first build; a lookup then raises just as it does for an unknown key.
    /// </summary>
    Dictionary<string, T>? _objects;

    protected abstract IReadOnlyList<T?> Listed { get; }
    protected abstract string KeyOf(T asset);
    protected abstract string EmptyEntryWarning { get; }

    protected override void Enable() => Build();
    protected override void TearDown() => Destroy();

    /// <summary>
    /// Fills a new dictionary from the list as it stands, so later changes to the list are not
    /// found until this runs again.
    /// </summary>
    public override void Build()
    {
        _objects = [];
        foreach (var asset in Listed)
        {
            // If two assets share the key "a", TryAdd keeps the first, and the error names that
            // one, not the rejected one.
            if (asset == null) Log.Warning(EmptyEntryWarning, this);
            else if (!_objects.TryAdd(KeyOf(asset), asset))
                Log.Error($"Duplicate ID. Object in dictionary: {_objects[KeyOf(asset)].ObjectName}.", this);
        }
    }

    public override void Destroy() => _objects?.Clear();

    /// <summary>Raises when nothing is listed under the key.</summary>
    public override OstrelDataAsset GetReferenceObjectByGUID(string guid) =>
        _objects is not null && _objects.TryGetValue(guid, out var asset)
            ? asset
            : throw new KeyNotFoundException($"There is no {guid} in dictionary");
}

/// <summary>Finds variables by their asset name.</summary>
public class VariableReferenceList : ReferenceList<Variable>
{
    [Data] List<Variable?> _variables = [];

    public List<Variable?> Variables { get => _variables; set => _variables = value; }
    protected override IReadOnlyList<Variable?> Listed => _variables;
    /// <summary>
    /// The lookup's guid argument is an asset name here, so a renamed variable is not found under
    /// its old name.
    /// </summary>
    protected override string KeyOf(Variable asset) => asset.ObjectName;
    protected override string EmptyEntryWarning => "Null Variable in " + ObjectName;
}

/// <summary>Finds survival events by their GUID.</summary>
public class SurvivalEventReferenceList : ReferenceList<SurvivalEvent>
{
    [Data] List<SurvivalEvent?> _events = [];

    public List<SurvivalEvent?> Events { get => _events; set => _events = value; }
    protected override IReadOnlyList<SurvivalEvent?> Listed => _events;
    protected override string KeyOf(SurvivalEvent asset) => asset.Guid;
    protected override string EmptyEntryWarning => "Null event in SurvivalEventReferenceList";
}
