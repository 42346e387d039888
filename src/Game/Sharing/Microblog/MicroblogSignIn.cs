/*
 * Runs the sign-in by PIN and the posting of tweets, and holds the access token that posting
 * needs. LogIn fetches a request token, and its callback asks for the PIN field and opens the
 * authorization page. EnterPin then trades that token and the PIN for an access token, which Keep
 * puts in memory, in Stored and in the settings file. A post refused with one of the listed codes
 * wipes the token again.
 */
namespace Ostrel.Sharing;

/// <summary>
/// Signs the player in to the microblog by PIN, and keeps the token with the settings until the service refuses it. Its kinds differ in
/// where the settings hold it.
/// </summary>
public abstract class MicroblogSignIn : Component
{
    /// <summary>By these the service refuses the token or the account.</summary>
    static readonly int[] Refusals = [32, 50, 63, 64, 87, 89, 99, 215];

    /// <summary>
    /// Carries the request token from LogIn's callback to EnterPin, so EnterPin has to come after
    /// that callback.
    /// </summary>
    RequestTokenResponse m_RequestTokenResponse = new();
    AccessTokenResponse m_AccessTokenResponse = new();

    public GenericEvent OnShowPINFieldRequested { get; } = new();
    public GenericEvent<bool> OnAccessTokenResponse { get; } = new();

    public bool IsLoggedIn => m_AccessTokenResponse.IsComplete;

    /// <summary>The last sign-in failed because the page with the PIN could not be opened.</summary>
    public bool NoBrowser { get; private set; }

    static string CONSUMER_KEY => SharingSettings.Key("microblogConsumerKey");
    static string CONSUMER_SECRET => SharingSettings.Key("microblogConsumerSecret");

    private protected abstract AccessTokenResponse Stored { get; set; }

    public void LogIn()
    {
        NoBrowser = false;
        Run(API.GetRequestToken(CONSUMER_KEY, CONSUMER_SECRET, OnRequestTokenCallback));
    }

    public void EnterPin(string pin) =>
        Run(API.GetAccessToken(CONSUMER_KEY, CONSUMER_SECRET, m_RequestTokenResponse.Token, pin, OnAccessTokenCallback));

    public API.GIFTweet PrepareTweetGIF(string path) =>
        API.PrepareGIFTweet(path, CONSUMER_KEY, CONSUMER_SECRET, m_AccessTokenResponse, OnPostTweet);

    public void PostTweet(string text) => Run(API.PostTweet(text, CONSUMER_KEY, CONSUMER_SECRET, m_AccessTokenResponse, OnPostTweet));

    public void PostTweetGIF(string text, string path) =>
        Run(API.PostGIFTweet(path, text, CONSUMER_KEY, CONSUMER_SECRET, m_AccessTokenResponse, OnPostTweet));

    /// <summary>
    /// Saves an empty response over the stored one, so the old sign-in does not come back at the
    /// next Start.
    /// </summary>
    public void UnlinkTwitter() => Keep(new());

    protected override void Start()
    {
        m_AccessTokenResponse = Stored;
        if (IsLoggedIn) Log.Info("LoadTwitterUserInfo - succeeded");
    }

    void OnRequestTokenCallback(bool success, RequestTokenResponse? response)
    {
        Log.Info("OnRequestTokenCallback - " + (success ? "succeeded" : "failed."));
        if (response is not null)
        {
            m_RequestTokenResponse = response;
            OnShowPINFieldRequested.Invoke();
            NoBrowser = !API.OpenAuthorizationPage(response.Token);
        }
        // When the page did open, nothing is reported yet: listeners hear the outcome after
        // EnterPin.
        if (!success || NoBrowser) OnAccessTokenResponse.Invoke(false);
    }

    void OnAccessTokenCallback(bool success, AccessTokenResponse? response)
    {
        Log.Info("OnAccessTokenCallback - " + (success ? "succeeded" : "failed."));
        // An attempt that brings no response leaves the former token in place.
        if (response is not null) Keep(response);
        OnAccessTokenResponse.Invoke(success);
    }

    void OnPostTweet(bool success, int code)
    {
        // A failure with a code outside the list keeps the sign-in, so the player can try again.
        if (!success && Refusals.Contains(code)) UnlinkTwitter();
        Log.Info("OnPostTweet - " + (success ? "succedded." : "failed."));
    }

    void Keep(AccessTokenResponse access)
    {
        // The new values are set before the save is asked for, so that it finds them. Without a
        // store they are set but not saved.
        Stored = m_AccessTokenResponse = access;
        var store = StorageDataManager.TheInstance;
        if (store != null) store.Save(StorageDataManager.SETTINGS_FILENAME, () => Log.Info("done"), null, syncToCloud: true);
    }
}
