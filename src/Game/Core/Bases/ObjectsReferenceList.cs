namespace Ostrel.Core;

/// <summary>Finds assets by GUID while a save file is being read.</summary>
public abstract class ObjectsReferenceList : OstrelDataAsset
{
    /// <summary>Prepares the look-up.</summary>
    public abstract void Build();

    /// <summary>Drops it again.</summary>
    public abstract void Destroy();

    public abstract OstrelDataAsset? GetReferenceObjectByGUID(string guid);
}
