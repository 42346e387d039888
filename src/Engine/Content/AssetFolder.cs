namespace Murrel;

/// <summary>Data assets: each file is a map from name to asset.</summary>
internal sealed class AssetFolder() : ContentFolder("assets")
{
    protected internal override void Create(ContentFile file)
    {
        foreach (var item in file.Root.Items)
        {
            var asset = item.Make<Asset>();
            if (asset != null) file.Add(asset, item, $"{file.Name}/{item.Key}");
        }
    }

    protected internal override void Fill(ContentFile file)
    {
        foreach (var (asset, written) in file.Assets) written.Fill(asset, "type");
    }
}
