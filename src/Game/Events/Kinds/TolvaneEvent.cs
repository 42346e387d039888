using Ostrel.Core;
using Threnwick;

namespace Ostrel.Tolvane;

/// <summary>
/// A graph that the survival phase runs step by step. Each <see cref="Run"/> is one phase: it runs the entry node of that phase and
/// moves on to the next. A failure in the graph leaves the phase where it was.
/// </summary>
public abstract class TolvaneEvent : NodeCanvas, ISaveable
{
    public const string EVENT_PREFIX = "event";
    public const string EVENT_WAS_INVOKED_WHEN_FINISHED =
        "Event `{0}` was invoked but it's state was already finished. Are events cleaned up propely after they've finished their "
            + "execution?";

    [Data] SaveEvent? _saveEvent;
    [Data] LocalizedText _name;
    [Data] LocalizedText _shortDescription;
    [Data] List<CharacterParameter> _characterParameters = [];
    [Data] List<ItemParameter> _itemParameters = [];

    /// <summary>The channel that saves and resets the event; without one nobody does.</summary>
    public SaveEvent? SaveEvent { get => _saveEvent; set => _saveEvent = value; }
    public LocalizedText Name => _name;
    public LocalizedText ShortDescription => _shortDescription;
    public IReadOnlyList<CharacterParameter> CharacterParameters => _characterParameters;
    public IReadOnlyList<ItemParameter> ItemParameters => _itemParameters;
    public ETolvaneEventPhase CurrentPhase { get; set; }

    public override string GuidPrefix => EVENT_PREFIX;
    public string ID => Guid;

    public void Run()
    {
        if (CurrentPhase == ETolvaneEventPhase.READY)
        {
            SetInitialPhase();
            BeginEvent();
        }
        else if (CurrentPhase == ETolvaneEventPhase.FINISHED)
        {
            Log.Warning(EVENT_WAS_INVOKED_WHEN_FINISHED.Replace("{0}", ObjectName, StringComparison.Ordinal), this);
            return;
        }
        PreExecute();
        Execute();
        PostExecute();
        UpdateCurrentPhase();
        if (CurrentPhase == ETolvaneEventPhase.FINISHED) EndEvent();
    }

    /// <summary>Runs the first node with this ID. Raises when there is none.</summary>
    public void ExecuteNode(string nodeId) => Enter(nodeId);

    /// <summary>Leads from READY into the first phase.</summary>
    protected abstract void SetInitialPhase();
    protected abstract void Execute();
    protected internal abstract void UpdateCurrentPhase();
    protected virtual void BeginEvent() { }
    protected virtual void PreExecute() { }
    protected virtual void PostExecute() { }
    protected virtual void EndEvent() { }

    public Character? GetCharacterParameterByName(string name)
    {
        foreach (var parameter in _characterParameters)
            if (parameter.Name == name) return parameter.Character;
        throw new TolvaneEventParameterNotFoundException(this, name);
    }

    public IItem? GetItemParameterByName(string name)
    {
        foreach (var parameter in _itemParameters)
            if (parameter.Name == name) return parameter.Item;
        throw new TolvaneEventParameterNotFoundException(this, name);
    }

    /// <summary>Sets every parameter of that name. Raises when there is none.</summary>
    public void SetCharacterParameterByName(string name, Character? character)
    {
        var named = _characterParameters.FindAll(p => p.Name == name);
        if (named.Count == 0) throw new TolvaneEventParameterNotFoundException(this, name);
        foreach (var parameter in named) parameter.Character = character;
    }

    /// <summary>Sets every parameter of that name. Raises when there is none.</summary>
    public void SetItemParameterByName(string name, IItem? item)
    {
        var named = _itemParameters.FindAll(p => p.Name == name);
        if (named.Count == 0) throw new TolvaneEventParameterNotFoundException(this, name);
        foreach (var parameter in named) parameter.Item = item;
    }

    public bool ContainsParameter(string name) =>
        _characterParameters.Exists(p => p.Name == name) || _itemParameters.Exists(p => p.Name == name);

    protected override void Enable()
    {
        base.Enable();
        Register();
    }

    protected override void TearDown()
    {
        Unregister();
        base.TearDown();
    }

    public void Register()
    {
        if (_saveEvent != null) _saveEvent.RegisterListener(this);
    }

    public void Unregister()
    {
        if (_saveEvent != null) _saveEvent.UnregisterListener(this);
    }

    public abstract void ResetData();

    public virtual string Serialize() => Records.Write(new StandardEventStatusCurrentWrapper { CurrentPhase = CurrentPhase });

    public virtual void Deserialize(string jsonData) =>
        CurrentPhase = Records.Read<StandardEventStatusCurrentWrapper>(jsonData).CurrentPhase;
}
