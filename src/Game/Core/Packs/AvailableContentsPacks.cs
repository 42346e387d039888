namespace Ostrel.Core;

/// <summary>The content packs of one platform, in the order in which they are looked through.</summary>
public sealed class AvailableContentsPacks : Asset
{
    [Data] List<ContentPack> _contentPacks = [];

    public IReadOnlyList<ContentPack> ContentPacks => _contentPacks;

    /// <summary>For authoring tools. Raises when the name is taken and must not be replaced.</summary>
    public void AddEntry(ContentPack contentPack, bool overrideEntry)
    {
        if (overrideEntry)
        {
            if (RemovePack(contentPack.Name)) Log.Info($"Successfully removed {contentPack.Name} from list of Contents.");
        }
        else if (DoesContainPack(contentPack.Name))
        {
            throw new OstrelException($"There already is an entry {contentPack.Name} in {ObjectName} object.");
        }
        _contentPacks.Add(contentPack);
    }

    /// <summary>Removes the first pack of that name and tells whether there was one.</summary>
    public bool RemovePack(string name)
    {
        int at = _contentPacks.FindIndex(pack => pack.Name == name);
        if (at >= 0) _contentPacks.RemoveAt(at);
        return at >= 0;
    }

    public bool DoesContainPack(string name) => _contentPacks.Exists(pack => pack.Name == name);
}
