/*
 * Posts the film on the microblog through a small graph of promises. The post requires the upload
 * and the text, and both require the sign-in when there is no session yet. Menus and
 * TwitterManager events finish the single steps, and a failure anywhere travels up to the post,
 * which resets the screen. After a success _shareToTwitter stays set, so no second post can start.
 */
namespace Ostrel.Sharing;

public abstract partial class ShareScreen
{
    static readonly float[] MicroblogRates = [0.1f, 0.05f, 0.025f, 0.0125f];

    SharePromise? _shareToTwitter, logInPromise;
    API.GIFTweet? _gifTweet;
    Action<bool>? _textIsReady;
    string _text = "";

    /// <summary>Signs in if need be; then the film goes up while the player writes; then the post follows.</summary>
    public void ShareToTwitter()
    {
        // The film is looked for last, because FilmIsThere tells the player when it has gone.
        if (_shareToTwitter is not null || !GifPreviewWindow.TwitterButtonInteractable || !FilmIsThere()) return;
        GifPreviewWindow.TwitterButtonInteractable = false;
        GifPreviewWindow.HideOperationFeedback();
        SharePromise post = new(Tweet), upload = new(WaitForUpload, this), text = new(WaitForText);
        _shareToTwitter = post;
        post.OnSuccess.AddOneTime(_ => Posted());
        post.OnFailure.AddOneTime(_ => ResetMicroblog());
        post.Require(upload);
        post.Require(text);
        // Giving up the text ends the upload step too, so later news of the transfer neither moves
        // the bar nor shows a message.
        text.OnFailure.AddOneTime(_ => upload.Failure());
        if (TwitterManager.IsLoggedIn)
        {
            upload.Process();
            text.Process();
            return;
        }
        logInPromise = new(WaitForLogIn);
        upload.Require(logInPromise);
        text.Require(logInPromise);
        // Runs only after both steps listen, since a sign-in that ends at once would otherwise go
        // unheard.
        logInPromise.Process();
    }

    public void PinConfirmed()
    {
        if (!GifPreviewWindow.TwitterPinMenu.Active) return;
        GifPreviewWindow.HideTwitterPinMenu();
        TwitterManager.EnterPin(GifPreviewWindow.TwitterPin.Text);
    }

    public void PinCancelled()
    {
        // Fails upload, text and post in turn without a message; a sign-in that has already
        // finished is not changed.
        logInPromise?.Failure();
        GifPreviewWindow.HideTwitterPinMenu();
    }

    public void NotifyTextIsReady()
    {
        // Set before the menu closes: if the upload is already done, CloseText starts Tweet at
        // once, and that reads _text.
        _text = GifPreviewWindow.TweetText.Text.Length > 0 ? GifPreviewWindow.TweetText.Text : UsualPost;
        CloseText(true);
    }

    public void TextCancelled() => CloseText(false);

    void CloseText(bool ready)
    {
        _textIsReady?.Invoke(ready);
        GifPreviewWindow.HideTwitterTextMenu();
    }

    void WaitForLogIn(SharePromise step)
    {
        TwitterManager.OnShowPINFieldRequested.AddOneTime(GifPreviewWindow.ShowTwitterPinMenu);
        TwitterManager.OnAccessTokenResponse.AddOneTime(ok => Finish(step, ok, TwitterManager.NoBrowser ? "NoBrowser" : "SignInFailure"));
        TwitterManager.LogIn();
    }

    void WaitForText(SharePromise step)
    {
        // The upload, which begins first, may have failed on the spot.
        if (_shareToTwitter is null) return;
        _textIsReady = step.Resolve;
        GifPreviewWindow.ShowTwitterTextMenu();
    }

    IEnumerator<Wait> WaitForUpload(SharePromise step)
    {
        var bar = GifPreviewWindow.TwitterSlider;
        _gifTweet = TwitterManager.PrepareTweetGIF(GrabRecorderDataSystem.Path);
        _gifTweet.OnUploadProgressChanged.Add(share => Advance(step, bar, share));
        Run(FakeProgress(step, bar, MicroblogRates));
        // The step ends here and not with the routine; the post waits for this event.
        _gifTweet.OnUploadFinished.AddOneTime(ok => Finish(step, ok, TwitterManager.IsLoggedIn ? "UploadFailure" : "SignedOut"));
        yield return Run(_gifTweet.Upload());
    }

    void Tweet(SharePromise step)
    {
        // Never null here, as the post runs only after the upload step, which sets it, has
        // succeeded.
        _gifTweet!.OnTweetPosted.AddOneTime(ok => Finish(step, ok, "PostFailure"));
        Run(_gifTweet.Tweet(_text));
    }

    void Finish(SharePromise step, bool success, string failure)
    {
        // Asked before Resolve, which would mark the step finished and so silence every failure.
        if (!step.IsFinished && !success) Tell(_failedSound, failure);
        step.Resolve(success);
    }

    void Posted()
    {
        Succeeded(GifPreviewWindow.TwitterSlider);
        Tell(_sentSound, "Posted");
    }

    void ResetMicroblog()
    {
        (_shareToTwitter, _textIsReady) = (null, null);
        GifPreviewWindow.TwitterButtonInteractable = true;
        GifPreviewWindow.TwitterSlider.Value = 0;
        GifPreviewWindow.HideTwitterTextMenu();
        GifPreviewWindow.HideTwitterPinMenu();
    }
}
