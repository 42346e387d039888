/*
 * Uploads the film to the image host and offers the resulting link to the player. ShareToFacebook
 * opens one promise and hands the client's events to the main thread, where they move the bar or
 * reach Uploaded. Uploaded ends the promise, whose failure frees the button for another try, while
 * success leaves the field set.
 */
namespace Ostrel.Sharing;

public abstract partial class ShareScreen
{
    /// <summary>
    /// Growth of the bar per second towards each of Ceilings: from 0.05 to 0.5 at 1/15 takes 6.75
    /// seconds, and 0.9 comes after about 26.
    /// </summary>
    static readonly float[] ImageHostRates = [1 / 15f, 1 / 30f, 0.02f, 0.0125f];

    SharePromise? _facebookPromise;
    ImgurClient? _client;

    /// <summary>Uploads the film and offers its link to the social network. Once it has succeeded it cannot be done again.</summary>
    public void ShareToFacebook()
    {
        if (_facebookPromise is not null || !GifPreviewWindow.FacebookButtonInteractable || !FilmIsThere()) return;
        var bar = GifPreviewWindow.FacebookSlider;
        GifPreviewWindow.FacebookButtonInteractable = false;
        GifPreviewWindow.HideOperationFeedback();
        var step = _facebookPromise = new();
        step.OnFailure.AddOneTime(_ => (GifPreviewWindow.FacebookButtonInteractable, _facebookPromise, bar.Value) = (true, null, 0));
        step.OnSuccess.AddOneTime(_ => Succeeded(bar));

        string id = SharingSettings.Key("imageHostClientId"), key = SharingSettings.Key("imageHostGatewayKey");
        _client = _useDefaultImgurTitle ? new(id, key) : new(id, key, _customImgurTitle);
        _client.OnImageUploaded += (_, e) => OnMainThread(() => Uploaded(step, e.response?.data?.link));
        _client.OnImageUploadProgress += (_, e) => OnMainThread(() => Advance(step, bar, e.progress));
        Advance(step, bar, 0.05f);
        // When the upload does not start, the step has failed before FakeProgress runs, which then
        // leaves the bar at 0.
        if (!_client.UploadImageFromFilePath(GrabRecorderDataSystem.Path)) Uploaded(step, null);
        Run(FakeProgress(step, bar, ImageHostRates));
    }

    /// <summary>False when the player could not be asked.</summary>
    private protected virtual bool Offer(string link) => Facebook.Share(link, "Name", "Caption", "Description", link, Facebook.Home);

    void Uploaded(SharePromise step, string? reply)
    {
        // A null or unusable reply gives no link, so nothing is offered and the step fails.
        string? link = SharingSettings.Link(reply)?.AbsoluteUri;
        bool offered = link is not null && Offer(link);
        if (offered) Tell(_sentSound, "Uploaded", link);
        else Tell(_failedSound, link is null ? "UploadFailure" : "NoBrowser", place: link);
        step.Resolve(offered);
    }
}
