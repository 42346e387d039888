namespace Ostrel.Tolvane;

/// <summary>The registry of games that are played on the console alone.</summary>
public class SurvivalReferenceList : SurvivalAssetRegistry
{
    protected override string Duplicate(string key, OstrelDataAsset kept, OstrelDataAsset refused) =>
        $"Duplicate ID. Object in dictionary: {kept.ObjectName}, Object which was tried to added: {refused.ObjectName}";

    protected override string DuplicateStory(string key, OstrelDataAsset kept, OstrelDataAsset refused) => refused.ObjectName;
}
