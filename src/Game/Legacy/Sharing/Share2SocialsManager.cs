namespace Ostrel.Sharing;

/// <summary>The older share screen, which can open the feed dialog under an app id of its own. It stands in no scene.</summary>
public sealed class Share2SocialsManager : ShareScreen
{
    [Data] bool _useDefaultFbAppId = true;
    [Data] string _customFbAppId = "";

    private protected override bool Offer(string link) =>
        _useDefaultFbAppId ? base.Offer(link) : Facebook.Share(_customFbAppId, link, "Name", "Caption", "Description", link, Facebook.Home);
}
