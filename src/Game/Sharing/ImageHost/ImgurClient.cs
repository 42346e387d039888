/*
 * Uploads a base64 picture as a form field and turns the host's JSON answer into an event. Files,
 * ready text and screenshots all meet in Upload, which starts a thread, sends through Send and
 * lets Attempt turn an exception into null. One cancellation source serves all requests of the
 * object, so after Dispose it can send nothing more.
 */
namespace Ostrel.Sharing;

/// <summary>
/// Uploads a picture to the image host. It works and reports on worker threads; disposing of it cancels what is under way.
/// </summary>
public sealed class ImgurClient : IDisposable
{
    /// <summary>
    /// The response is null exactly when success is false. Success means that a reply arrived and
    /// could be parsed; the reply's own success field is not consulted.
    /// </summary>
    public sealed record OnImageUploadedEventArgs(ImgurUploadResponse? response, bool success);
    public sealed record OnImageUploadProgressEventArgs(float progress);

    readonly string _clientId, _mashapeKey, _title;
    readonly Uri? _imageEndpoint = SharingSettings.Address("imageHostEndpoint"), _credits = SharingSettings.Address("imageHostCredits");
    readonly PatientWebClient _web = new();
    readonly CancellationTokenSource _cancel = new();

    public ImgurClient(string clientId, string key, string title = "Tolvane!")
    {
        (_clientId, _mashapeKey, _title) = (clientId, key, title);
        if (clientId.Length == 0)
            Log.Error("You need a client ID to use the API! You can get one from here: "
                + SharingSettings.Address("imageHostRegistration"));
    }

    public event EventHandler<OnImageUploadedEventArgs>? OnImageUploaded;
    public event EventHandler<OnImageUploadProgressEventArgs>? OnImageUploadProgress;

    /// <summary>How long a screenshot may take to arrive on the disk.</summary>
    public TimeSpan ScreenshotWait { get; init; } = TimeSpan.FromSeconds(10);

    /// <summary>Tells whether the upload has begun. If not, no event follows.</summary>
    public bool UploadImageFromFilePath(string path)
    {
        // Reading and encoding happen on the caller's thread; only the sending is left to a
        // worker.
        try
        {
            UploadImage(Convert.ToBase64String(Files.Read(path)));
            return true;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Error(Files.Exists(path) ? $"The film cannot be read: {e.Message}" : "[Imgur] That file does not exist: " + path);
            return false;
        }
    }

    /// <summary>
    /// Listeners get a share rather than a percentage: 50 becomes 0.5.
    /// </summary>
    public void UploadImage(string base64Text) =>
        Upload(base64Text, Report, percent => OnImageUploadProgress?.Invoke(this, new(percent / 100f)));

    /// <param name="OnUploadProgress">Hears percentages.</param>
    public void Upload(string base64Text, Action<bool, ImgurUploadResponse?> OnUploadCompleted, Action<int>? OnUploadProgress) =>
        InBackground(() =>
        {
            var form = new FormUrlEncodedContent([new("image", base64Text), new("title", _title)]);
            // Parsing lies inside the attempt, so an unreadable reply counts as a failed upload,
            // just like a broken connection.
            var reply = Attempt(() => ImgurUploadResponse.Parse(Send(HttpMethod.Post, _imageEndpoint, form, OnUploadProgress)));
            OnUploadCompleted(reply is not null, reply);
        });

    public void TakeAndUploadScreenshot(string fileName, bool deleteLocalFileAfterUpload)
    {
        // Only the last part of the name is used, which keeps the picture inside the Screenshots
        // folder.
        string path = Path.Combine(Files.Folder(Path.Combine(Files.Data, "Screenshots")), Path.GetFileName(fileName));
        // The wait below ends as soon as a file of this name exists, so an older picture left here
        // would be uploaded instead.
        Files.Delete(path);
        Capture.ToFile(path);
        InBackground(() =>
        {
            for (var waited = System.Diagnostics.Stopwatch.StartNew(); !Files.Exists(path) && waited.Elapsed < ScreenshotWait;)
                Thread.Sleep(10);
            // When the wait runs out without a file, the read raises and the failure is reported
            // from here.
            if (Attempt(() => Files.Read(path)) is not { } picture) Report(false, null);
            else Upload(Convert.ToBase64String(picture), Uploaded, null);
        });

        void Uploaded(bool success, ImgurUploadResponse? reply)
        {
            Report(success, reply);
            // The local file goes after a failed upload too, but only once the listeners have been
            // told.
            if (deleteLocalFileAfterUpload) RawFrames.DeleteNow(path);
        }
    }

    /// <summary>Nobody hears the answer.</summary>
    public void CheckCredits() => InBackground(() => Attempt(() => Send(HttpMethod.Get, _credits, null, null)));

    /// <summary>
    /// An upload under way still raises OnImageUploaded, with success false; only the log stays
    /// silent.
    /// </summary>
    public void Dispose() => _cancel.Cancel();

    void Report(bool success, ImgurUploadResponse? reply) => OnImageUploaded?.Invoke(this, new(reply, success));

    string Send(HttpMethod method, Uri? address, HttpContent? content, Action<int>? progress)
    {
        // A missing address raises the same kind of exception as a network failure, so Attempt
        // handles both alike.
        using var request = new HttpRequestMessage(method, address ?? throw new HttpRequestException("No address is set."))
        {
            Content = content
        };
        request.Headers.TryAddWithoutValidation("Authorization", "Client-ID " + _clientId);
        request.Headers.TryAddWithoutValidation("X-Mashape-Key", _mashapeKey);
        // Blocks the worker until the reply is there. GetResult raises the request's own
        // exception, not an AggregateException, and Attempt needs that to find the status.
        return _web.Send(request, progress, _cancel.Token).GetAwaiter().GetResult();
    }

    /// <summary>The message of a failure may quote a header, so the log gets only its kind.</summary>
    T? Attempt<T>(Func<T> work) where T : class
    {
        try
        {
            return work();
        }
        catch (Exception e)
        {
            // A 404 is logged as NotFound. Without a status the kind of network error stands in,
            // and for other exceptions the name of their type.
            string why = e is HttpRequestException web ? $"{(object?)web.StatusCode ?? web.HttpRequestError}" : e.GetType().Name;
            if (!_cancel.IsCancellationRequested) Log.Warning($"A request to the image host failed: {why}");
            return null;
        }
    }

    static void InBackground(ThreadStart work) => new Thread(work) { IsBackground = true, Name = "Image host" }.Start();
}
