/*
 * Joins the listeners of the save event in Enable and leaves them in TearDown, with its GUID as
 * the ID. Level and availability live in the runtime data, the highest level and the influences in
 * the authored data. Both are read through virtual properties, and Serialize and Deserialize pass
 * on to virtual inner methods, so a subclass can bring its own data or its own record.
 */
namespace Ostrel.Tolvane;

/// <summary>A remedy: there is one or there is none. A ration of it changes a member's needs and statuses.</summary>
public class Remedium : IItem, ISaveable
{
    [Data] RemediumStaticData _staticData = new();
    IItemRuntimeData _runtimeData = new();

    public override IItemStaticData BaseStaticData => StaticData;
    public override IItemRuntimeData BaseRuntimeData => RuntimeData;

    public override void CreateNewRuntimeData() => _runtimeData = new();

    /// <summary>
    /// The bound is looked at here and not in Upgrade, so callers ask this first.
    /// </summary>
    public override bool IsUpgradable() => RuntimeData.Level < StaticData.MaxLevel && RuntimeData.IsAvailable;
    public override void Upgrade() => RuntimeData.Level++;
    public override void Downgrade() => RuntimeData.Level--;
    public override void Use() => RuntimeData.IsAvailable = false;
    public override void Remove() => RuntimeData.IsAvailable = false;

    public override void Add()
    {
        if (!RuntimeData.IsAvailable) InitializeWithDefaultData();
        RuntimeData.IsAvailable = true;
    }

    public InfluencesList GetInfluencesForCurrentLevel() => StaticData.InfluencesLevel[RuntimeData.Level - 1];

    protected override void Enable() => Register();
    protected override void TearDown() => Unregister();

    public virtual string Serialize() => InnerSerialize();
    public virtual void Deserialize(string jsonData) => InnerDeserialize(jsonData);
    public virtual void Register() => _saveEvent.RegisterListener(this);
    public virtual void Unregister() => _saveEvent.UnregisterListener(this);
    public virtual string ID => Guid;
    public virtual void ResetData() => InitializeWithDefaultData();

    public virtual RemediumStaticData StaticData => _staticData;
    public virtual IItemRuntimeData RuntimeData => _runtimeData;
    protected virtual string InnerSerialize() => Records.Write(RuntimeData);
    /// <summary>
    /// Fills the object that is already there, so references to the runtime data stay good.
    /// </summary>
    protected virtual void InnerDeserialize(string jsonData) => Records.Fill(RuntimeData, jsonData);
}
