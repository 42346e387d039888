namespace Ostrel.Sharing;

/// <summary>The social network's own library, where a platform has one.</summary>
public interface ISocialSdk
{
    bool IsInitialized { get; }

    void Initialize(Action done);

    /// <summary>False when the player could not even be asked. The result is none when nobody can know it.</summary>
    bool ShareLink(Uri link, Action<ShareResult?> done);
}

public sealed record ShareResult(bool Cancelled = false, string Error = "", string PostId = "");

/// <summary>Offers a link to the social network. Main thread.</summary>
public static class Facebook
{
    static Uri? linkToShare;

    public static ISocialSdk Sdk { get; set; } = new FeedDialog();

    /// <summary>Through the SDK, which sends the link alone. False when it is no link, or the player cannot be asked.</summary>
    public static bool Share(string link, string name, string caption, string description, string picture, string redirect)
    {
        if (SharingSettings.Link(link) is not { } address) return false;
        linkToShare = address;
        if (Sdk.IsInitialized) return Sdk.ShareLink(address, ShareCallback);
        Sdk.Initialize(AfterInitialization);
        return true;
    }

    /// <summary>Through the feed dialog in the browser. False when that does not open.</summary>
    public static bool Share(string appId, string link, string name, string caption, string description, string picture, string redirect)
    {
        if (SharingSettings.Link(link) is null || SharingSettings.Address("socialFeedDialog") is not { } dialog) return false;
        (string Name, string Value)[] query =
        [
            ("app_id", appId), ("link", link), ("name", name), ("caption", caption), ("description", description), ("picture", picture),
            ("redirect_uri", redirect),
        ];
        string pairs = string.Join('&', query.Select(one => $"{one.Name}={Uri.EscapeDataString(one.Value)}"));
        return App.OpenAddress($"{dialog.GetLeftPart(UriPartial.Path)}?{pairs}");
    }

    internal static string Home => SharingSettings.Address("socialHome")?.AbsoluteUri ?? "";

    static void AfterInitialization()
    {
        Log.Info("Facebook Initialized");
        if (linkToShare is not null) Sdk.ShareLink(linkToShare, ShareCallback);
    }

    static void ShareCallback(ShareResult? result)
    {
        linkToShare = null;
        if (result is null) return;
        if (result.Cancelled || result.Error.Length > 0) Log.Info("ShareLink Error: " + result.Error);
        else Log.Info(result.PostId.Length > 0 ? result.PostId : "ShareLink success!");
    }

    /// <summary>On a desktop. What the player does in the browser stays unknown.</summary>
    sealed class FeedDialog : ISocialSdk
    {
        public bool IsInitialized => true;

        public void Initialize(Action done) => done();

        public bool ShareLink(Uri link, Action<ShareResult?> done)
        {
            bool opened = Share(SharingSettings.Key("socialAppId"), link.AbsoluteUri, "", "", "", link.AbsoluteUri, Home);
            done(null);
            return opened;
        }
    }

    [AtStart]
    static void Begin() => (linkToShare, Sdk) = (null, new FeedDialog());
}
