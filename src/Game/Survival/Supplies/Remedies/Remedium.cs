/*
 * Keeps a remedy in two pieces: the authored data, which give the highest level and the
 * influences, and the runtime data, which hold the level and whether there is one. Use and Remove
 * only lower the flag, and Add raises it again. Saving writes the runtime data alone; loading
 * fills the same object and then checks the level.
 */
namespace Ostrel.Tolvane;

/// <summary>A remedy: there is one or there is none. A ration of it changes a member's needs and statuses.</summary>
public class Remedium : IItem
{
    [Data] RemediumStaticData _staticData = new();
    IItemRuntimeData _runtimeData = new();

    public override IItemStaticData BaseStaticData => StaticData;
    public override IItemRuntimeData BaseRuntimeData => RuntimeData;

    public override void CreateNewRuntimeData() => _runtimeData = new();

    public override bool IsUpgradable() => RuntimeData.Level < StaticData.MaxLevel && RuntimeData.IsAvailable;
    public override void Upgrade() => RuntimeData.Level++;
    public override void Downgrade() => RuntimeData.Level--;
    public override void Use() => RuntimeData.IsAvailable = false;
    public override void Remove() => RuntimeData.IsAvailable = false;

    public override void Add()
    {
        // A remedy that was gone starts from the default data, while one already held keeps its
        // level.
        if (!RuntimeData.IsAvailable) InitializeWithDefaultData();
        RuntimeData.IsAvailable = true;
    }

    /// <summary>
    /// Levels count from 1 and the list from 0, so level 1 reads entry 0.
    /// </summary>
    public InfluencesList GetInfluencesForCurrentLevel() => StaticData.InfluencesLevel[RuntimeData.Level - 1];

    public override string Serialize() => InnerSerialize();
    public override void Deserialize(string jsonData) => InnerDeserialize(jsonData);
    public override void ResetData() => InitializeWithDefaultData();

    public virtual RemediumStaticData StaticData => _staticData;
    public virtual IItemRuntimeData RuntimeData => _runtimeData;
    protected virtual string InnerSerialize() => Records.Write(RuntimeData);

    protected virtual void InnerDeserialize(string jsonData)
    {
        Records.Fill(RuntimeData, jsonData);
        CheckSavedLevel();
    }
}
