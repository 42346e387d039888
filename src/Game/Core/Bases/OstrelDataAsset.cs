namespace Ostrel.Core;

/// <summary>Base of the game's data assets. The GUID is an asset's name in save files and in references from them.</summary>
public abstract class OstrelDataAsset : Asset
{
    [Data] string _guid = "";

    public virtual string Guid => _guid;

    /// <summary>A short word for the kind, with which authors begin its GUIDs.</summary>
    public virtual string GuidPrefix => GetType().Name;

    protected override string Identity => Guid;
}
