namespace Murrel;

/// <summary>A JSON file of the content while it is read.</summary>
public sealed class ContentFile
{
    internal ContentFile(Content content, string path, Report report)
    {
        Content = content;
        Path = path;
        Report = report;
        if (content.Files.Exists(path)) Root = WrittenFile.Parse(this, content.Files.Bytes(path));
        else
        {
            Root = new(this, 1, "", WrittenKind.Map);
            Root.Fault("The file is missing.");
        }
    }

    /// <summary>Below the content folder, with ending: <c>graphs/events/storm.json</c>.</summary>
    public string Path { get; }

    /// <summary>Below its own folder, without ending: <c>events/storm</c>.</summary>
    public string Name => ContentFiles.NameOf(Path);

    /// <summary>The map that the file consists of; an empty one when it is damaged.</summary>
    public Written Root { get; }

    internal Content Content { get; }

    /// <summary>Where the faults of this file are told.</summary>
    public Report Report { get; }


    /// <summary>How many faults this file has until now: more than before means that a value could not be read.</summary>
    public int Faults { get; private set; }

    /// <summary>Objects and components by their id. What stands in a copied template is named after the copy: <c>guest#hat</c>.</summary>
    internal Dictionary<string, EngineObject> Ids { get; } = new(StringComparer.OrdinalIgnoreCase);

    /// <summary>The assets that were made of this file, in order, with the place where each is written.</summary>
    public IReadOnlyList<(Asset Asset, Written Written)> Assets => Made;

    List<(Asset Asset, Written Written)> Made { get; } = [];

    /// <summary>Announces an asset. References find it under the path, which is the name of the file unless given.</summary>
    public void Add(Asset asset, Written written, string? path = null)
    {
        asset.AssetPath = path ?? Name;
        asset.ObjectName = asset.AssetPath[(asset.AssetPath.LastIndexOf('/') + 1)..];
        Made.Add((asset, written));
        Report.Remember(asset, written);
        Content.Table.Add(asset, written);
    }

    public void Fault(int line, string sentence) => Fault(line, sentence, ofSyntax: false);

    internal void Fault(int line, string sentence, bool ofSyntax)
    {
        Faults++;
        Report.Add(new("content/" + Path, line, sentence), ofSyntax);
    }
}
