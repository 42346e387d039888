/*
 * Lists a platform's packs for ContentManager, which looks them up by name and loads the bundles
 * of their atlases. Authoring tools edit the list through AddEntry and RemovePack, while Check
 * goes over the authored data and reports what would go wrong when a mode is loaded or left. Order
 * matters, because a lookup by name stops at the first match.
 */
namespace Ostrel.Core;

/// <summary>The content packs of one platform, in the order in which they are looked through.</summary>
public sealed class AvailableContentsPacks : Asset
{
    [Data] List<ContentPack> _contentPacks = [];

    public IReadOnlyList<ContentPack> ContentPacks => _contentPacks;

    /// <summary>For authoring tools. Raises when the name is taken and must not be replaced.</summary>
    public void AddEntry(ContentPack contentPack, bool overrideEntry)
    {
        // A replaced pack doesn't keep its place: with A, B, C in the list, overriding B leaves A,
        // C, B.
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

    protected override void Check(Report report)
    {
        // Bundle name with variant, mapped to the first pack that lists it. It spans all packs of
        // this list.
        var known = new Dictionary<string, string>();
        foreach (var pack in _contentPacks)
        {
            // An empty pack opens no bundle, so none is registered for its scene, and the unload
            // request raises if other bundles are registered. Common is left out because
            // ContentManager has no unload for it.
            if (pack.SpriteAtlases.Count == 0
                && pack.Name is ContentManager.Menu or ContentManager.Scavenge or ContentManager.Survival or ContentManager.Ship)
                report.Fault(pack, $"The pack \"{pack.Name}\" needs a bundle, or leaving its mode fails.");
            foreach (var bundle in pack.SpriteAtlases)
            {
                string name = bundle.GetNameWithVariant(ContentManager.LowVariant);
                // StorageManager knows open bundles by name alone, without the directory. A second
                // pack would get the bundle that is already open, which stays registered for the
                // first one's scene and closes with it.
                if (!known.TryAdd(name, pack.Name))
                    report.Fault(bundle, $"\"{name}\" is already in the pack \"{known[name]}\" and would go with that.");
                if (!bundle.RelativePath.StartsWith('/')) report.Fault(bundle, "The path to a bundle begins with \"/\".", "RelativePath");
                else if (!Engine.Current.Content.Files.Exists($"{bundle.RelativePath.Trim('/')}/{name}"))
                    report.Fault(bundle, $"There is no file \"{name}\" in content{bundle.RelativePath}.");
                if (bundle.HasVariants && !bundle.Variants!.Contains(ContentManager.LowVariant))
                    report.Fault(bundle, $"Among the variants is no \"{ContentManager.LowVariant}\", which is the one that is asked for.",
                        "Variants");
            }
        }
    }
}
