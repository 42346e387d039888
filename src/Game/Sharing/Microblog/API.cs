/*
 * Signs a player in and posts for them. GetRequestToken comes first, its token opens the
 * authorization page, and the PIN shown there goes with the same token into GetAccessToken; the
 * resulting AccessTokenResponse is then needed for each post. The routines build a signed request,
 * step through its Send and judge the reply before they call back. Posts with a film run through
 * GIFTweet, which returns to PostStatus for the text.
 */
using System.Text.Json;
using System.Text.RegularExpressions;

namespace Ostrel.Sharing;

// No records: these would print their secrets.
public sealed class RequestTokenResponse
{
    /// <summary>
    /// Good for the sign-in only: Token goes to the authorization page and then into
    /// GetAccessToken.
    /// </summary>
    public string Token = "", TokenSecret = "";
}

public sealed class AccessTokenResponse
{
    public string Token = "", TokenSecret = "", UserId = "", ScreenName = "";

    /// <summary>
    /// Fields that the reply lacks are empty strings, not null, so the lengths show whether all
    /// four arrived.
    /// </summary>
    public bool IsComplete => Token.Length > 0 && TokenSecret.Length > 0 && UserId.Length > 0 && ScreenName.Length > 0;
}

/// <summary>
/// The response is null whenever success is false.
/// </summary>
public delegate void RequestTokenCallback(bool success, RequestTokenResponse? response);
public delegate void AccessTokenCallback(bool success, AccessTokenResponse? response);

/// <param name="code">The service's own for the error, where it is known; else -1.</param>
public delegate void PostTweetCallback(bool success, int code);

/// <summary>The microblog: signing in by PIN, and posting. Everything is a routine that reports on the main thread.</summary>
public static partial class API
{
    /// <summary>
    /// Counted in UTF-16 units, as string.Length does, so an emoji outside the basic plane takes
    /// two.
    /// </summary>
    public const int LongestText = 140;

    public static IEnumerator<Wait> GetRequestToken(string consumerKey, string consumerSecret, RequestTokenCallback callback)
    {
        // In OAuth, "oob" means that there is no address to return to, which is why the player has
        // to carry a PIN over by hand.
        var request = new MicroblogRequest(new(consumerKey, consumerSecret), HttpMethod.Post, OnApiHost("/oauth/request_token"),
            ("oauth_callback", "oob"));
        foreach (var wait in request.Send()) yield return wait;
        var reply = new RequestTokenResponse { Token = Field(request, "oauth_token"), TokenSecret = Field(request, "oauth_token_secret") };
        bool got = GotToken(request, reply.Token.Length > 0 && reply.TokenSecret.Length > 0, "GetRequestToken");
        callback(got, got ? reply : null);
    }

    /// <summary>False when no browser opens.</summary>
    public static bool OpenAuthorizationPage(string requestToken) =>
        OnApiHost("/oauth/authenticate") is { } page && App.OpenAddress($"{page}?oauth_token={Uri.EscapeDataString(requestToken)}");

    public static IEnumerator<Wait> GetAccessToken(string consumerKey, string consumerSecret, string requestToken, string pin,
        AccessTokenCallback callback)
    {
        // The PIN travels as the OAuth verifier; blanks around it, as left by typing or pasting,
        // are cut off.
        var request = new MicroblogRequest(new(consumerKey, consumerSecret, requestToken, verifier: pin.Trim()), HttpMethod.Post,
            OnApiHost("/oauth/access_token"))
        { Content = new ByteArrayContent([0]) };
        foreach (var wait in request.Send()) yield return wait;
        var reply = new AccessTokenResponse
        {
            Token = Field(request, "oauth_token"),
            TokenSecret = Field(request, "oauth_token_secret"),
            UserId = Field(request, "user_id"),
            ScreenName = Field(request, "screen_name"),
        };
        bool got = GotToken(request, reply.IsComplete, "GetAccessToken");
        callback(got, got ? reply : null);
    }

    /// <summary>
    /// The code is 0 for a post that was taken and -1 otherwise; the service's own code is not
    /// passed on. The keys are read at the call, but the text is checked only at the first step.
    /// </summary>
    public static IEnumerator<Wait> PostTweet(string text, string consumerKey, string consumerSecret, AccessTokenResponse response,
        PostTweetCallback callback) =>
        PostStatus(new(consumerKey, consumerSecret, response.Token, response.TokenSecret), text, null,
            posted => callback(posted, posted ? 0 : -1)).GetEnumerator();

    /// <summary>
    /// Sends nothing yet, so the caller can subscribe to the events before starting the upload.
    /// </summary>
    public static GIFTweet PrepareGIFTweet(string filePath, string consumerKey, string consumerSecret, AccessTokenResponse response,
        PostTweetCallback callback) => new(filePath, new(consumerKey, consumerSecret, response.Token, response.TokenSecret), callback);

    /// <summary>
    /// The GIFTweet stays hidden here, so the caller learns the outcome through the callback alone.
    /// </summary>
    public static IEnumerator<Wait> PostGIFTweet(string filePath, string text, string consumerKey, string consumerSecret,
        AccessTokenResponse response, PostTweetCallback callback) =>
        PrepareGIFTweet(filePath, consumerKey, consumerSecret, response, callback).UploadAndTweet(text);

    /// <summary>
    /// Calls done once, whether the text is refused, the request fails or the post is taken. A null
    /// mediaId leaves media_ids out of the form.
    /// </summary>
    static IEnumerable<Wait> PostStatus(OAuth who, string text, string? mediaId, Action<bool> done)
    {
        if (!CanBePosted(text))
        {
            done(false);
            yield break;
        }
        var request = new MicroblogRequest(who, HttpMethod.Post, OnApiHost("/1.1/statuses/update.json"),
            mediaId is null ? [("status", text)] : [("status", text), ("media_ids", mediaId)]);
        foreach (var wait in request.Send()) yield return wait;
        // The service describes the post that it has taken. Any other page was written by somebody else.
        string? failure = request.Reply.Failure
            ?? (request.Reply.Json is { ValueKind: JsonValueKind.Object } ? null : "The reply is no post.");
        if (failure is not null) Log.Warning($"PostTweet - failed. {failure}");
        done(failure is null);
    }

    /// <summary>
    /// Accepts 1 to 140 units: an empty text and one of 141 are refused before a request is made.
    /// </summary>
    static bool CanBePosted(string text)
    {
        if (text.Length is > 0 and <= LongestText) return true;
        Log.Warning($"PostTweet - text[{text}] is empty or too long.");
        return false;
    }

    /// <summary>The body of these replies never reaches the log.</summary>
    static bool GotToken(MicroblogRequest request, bool complete, string step)
    {
        // A transport error is named first, since it also leaves the fields empty and would
        // otherwise be logged as an incomplete reply.
        string? error = request.Reply.TransportError ?? (complete ? null : "The reply is incomplete.");
        if (error is not null) Log.Warning($"{step} - failed. error : {error}");
        return error is null;
    }

    /// <summary>
    /// Takes what stands between "name=" and the next "&amp;", without decoding it, or an empty
    /// string if there is no match. In "oauth_token=ab&amp;oauth_token_secret=cd" the name
    /// oauth_token yields "ab"; the second pair cannot match, because "_secret" stands before its
    /// equals sign.
    /// </summary>
    static string Field(MicroblogRequest request, string name) => Regex.Match(request.Reply.Body, name + "=([^&]+)").Groups[1].Value;

    /// <summary>
    /// Null when no host is configured; OpenAuthorizationPage then returns false without opening a
    /// browser.
    /// </summary>
    static Uri? OnApiHost(string path) => SharingSettings.Address("microblogApi") is { } host ? new(host, path) : null;
}
