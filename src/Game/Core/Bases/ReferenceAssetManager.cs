namespace Ostrel.Core;

/// <summary>Names assets that go with its scene.</summary>
public sealed class ReferenceAssetManager : Component
{
    [Data] List<OstrelDataAsset> _referenceList = [];
}
