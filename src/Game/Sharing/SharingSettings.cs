namespace Ostrel.Sharing;

/// <summary>
/// The addresses and keys of the outside services, all from <c>config.json</c> and none with a default. A value that cannot be used
/// counts as missing.
/// </summary>
public static class SharingSettings
{
    const int LongestLink = 2000;

    static readonly string[] ImageHostAddresses = ["imageHostEndpoint", "socialFeedDialog", "socialHome"];
    static readonly string[] ImageHostKeys = ["imageHostClientId", "imageHostGatewayKey", "socialAppId"];
    static readonly string[] MicroblogAddresses = ["microblogApi", "microblogUpload"];
    static readonly string[] MicroblogKeys = ["microblogConsumerKey", "microblogConsumerSecret"];

    /// <summary>An https address; plain http only to this machine.</summary>
    public static Uri? Address(string name) =>
        Link(Configuration.Text(name)) is { } address && (address.Scheme == "https" || address.IsLoopback) ? address : null;

    /// <summary>Empty unless it is made of what a header can carry.</summary>
    public static string Key(string name) => Configuration.Text(name) is { } key && key.All(c => c is > ' ' and <= '~') ? key : "";

    /// <summary>None unless it is an absolute http or https address that a browser takes.</summary>
    public static Uri? Link(string? text) =>
        text is { Length: <= LongestLink } && Uri.TryCreate(text, UriKind.Absolute, out var link) && link.Scheme is "http" or "https"
            ? link
            : null;

    /// <summary>False when the page is not set, or no browser opens.</summary>
    public static bool OpenPage(string name) => Address(name) is { } page && App.OpenAddress(page.AbsoluteUri);

    /// <summary>When it is not, the log names the keys.</summary>
    internal static bool ImageHostIsConnected() => Connected("image host", ImageHostAddresses, ImageHostKeys);

    /// <inheritdoc cref="ImageHostIsConnected"/>
    internal static bool MicroblogIsConnected() => Connected("microblog", MicroblogAddresses, MicroblogKeys);

    static bool Connected(string service, string[] addresses, string[] keys)
    {
        string[] missing = [.. addresses.Where(name => Address(name) is null), .. keys.Where(name => Key(name).Length == 0)];
        if (missing.Length > 0)
            Log.Info($"The {service} is not connected. Missing or unusable in config.json: {string.Join(", ", missing)}.");
        return missing.Length == 0;
    }
}
