namespace Ostrel.Core;

/// <summary>Names one bundle of pictures among the files of the program.</summary>
public sealed class AssetBundleData
{
    [Data] string _name = "";
    public bool StreamingAssets = true;
    public string DirectoryPath = "";

    /// <summary>The folder below the program's content, with a slash at its beginning.</summary>
    public string RelativePath = "";

    /// <summary>Sizes in which the bundle exists, each as a file of its own.</summary>
    public List<string>? Variants;

    /// <summary>Raises when there are variants: then the name alone is no file.</summary>
    public string Name
    {
        get => HasVariants
            ? throw new OstrelException("This bundle has variants so you can't use name directly. Use GetNameWithVariant() instead.")
            : _name;
        set => _name = value;
    }

    internal bool HasVariants => Variants is { Count: > 0 };

    public string GetNameWithVariant(string variant)
    {
        if (!HasVariants) return _name;
        if (!Variants!.Contains(variant))
            Log.Warning($"There is no variant {variant} for bundle {_name}. Available variants: {GetVariantsList()}");
        return $"{_name}.{variant}";
    }

    public string GetVariantsList() => string.Join(", ", Variants ?? []);

    public string GetFullDirectoryPath() => (Files.Shipped + RelativePath).Replace('\\', '/');
}
