namespace Ostrel.Tolvane;

/// <summary>What an event is about. Its identity is all there is to it.</summary>
public class EventTag : OstrelDataAsset
{
    /// <summary>With the tag's asset name after it, the name in save files.</summary>
    public const string KEY_PREFIX = "etag_";
}
