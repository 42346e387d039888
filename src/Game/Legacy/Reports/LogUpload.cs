namespace Ostrel.Legacy;

/// <summary>Posts a playtest log to "playtestUpload" of <c>config.json</c>. It belongs to no scene, so it survives the restart.</summary>
static class LogUpload
{
    /// <summary>The last one that was begun.</summary>
    public static Task Running { get; private set; } = Task.CompletedTask;

    /// <summary>The file is deleted when the server has answered with success, and only then.</summary>
    public static void Start(string path, byte[] log, bool onlyAskTime)
    {
        if (!Uri.TryCreate(Configuration.Text("playtestUpload"), UriKind.Absolute, out var address)
            || !(address.Scheme == Uri.UriSchemeHttps || address.Scheme == Uri.UriSchemeHttp && address.IsLoopback))
        {
            Log.Info("The playtest log is not sent: \"playtestUpload\" in config.json names no https or loopback address.");
            return;
        }
        var http = App.Http;
        Running = Task.Run(async () =>
        {
            try
            {
                if (onlyAskTime) await http.GetStringAsync(new Uri(address, "/time"));
                else await Post(http, address, path, log);
            }
            catch (Exception e) when (e is HttpRequestException or OperationCanceledException or ObjectDisposedException or IOException
                or UnauthorizedAccessException)
            {
                Log.Info($"The playtest log stays in its folder ({e.GetType().Name}).");
            }
        });
    }

    static async Task Post(HttpClient http, Uri address, string path, byte[] log)
    {
        using var form = new MultipartFormDataContent
        {
            { new StringContent("log upload"), "action" },
            { new StringContent("file"), "file" },
            { new ByteArrayContent(log) { Headers = { ContentType = new("text/plain") } }, "file", Path.GetFileName(path) },
        };
        using var answer = await http.PostAsync(address, form);
        answer.EnsureSuccessStatusCode();
        Files.Delete(path);
    }

    [AtStart]
    static void Begin() => Running = Task.CompletedTask;
}
