using System.Net;

namespace Ostrel.Sharing;

/// <summary>
/// Requests that may take twenty minutes, and that tell how much of them has gone out. Made on the main thread, used on any.
/// </summary>
public sealed class PatientWebClient
{
    static readonly TimeSpan Patience = TimeSpan.FromMilliseconds(1_200_000);

    readonly HttpClient _http = App.Http;
    readonly TimeSpan _timeout = Timeout;

    public static TimeSpan Timeout { get; set; } = Patience;

    /// <summary>The text of the reply. Raises for an error status as for a broken line.</summary>
    /// <param name="sent">Hears the percentage of the content that has been written, on a worker thread.</param>
    public async Task<string> Send(HttpRequestMessage request, Action<int>? sent, CancellationToken cancel)
    {
        using var limit = CancellationTokenSource.CreateLinkedTokenSource(cancel);
        limit.CancelAfter(_timeout);
        if (sent is not null && request.Content is { } content)
            request.Content = new Counted(await content.ReadAsByteArrayAsync(limit.Token), sent)
            {
                Headers = { ContentType = content.Headers.ContentType },
            };
        using var reply = await _http.SendAsync(request, limit.Token);
        return System.Text.Encoding.UTF8.GetString(await reply.EnsureSuccessStatusCode().Content.ReadAsByteArrayAsync(limit.Token));
    }

    sealed class Counted(byte[] bytes, Action<int> sent) : HttpContent
    {
        const int Piece = 1 << 16;

        protected override Task SerializeToStreamAsync(Stream stream, TransportContext? context) =>
            SerializeToStreamAsync(stream, context, CancellationToken.None);

        protected override async Task SerializeToStreamAsync(Stream stream, TransportContext? context, CancellationToken cancel)
        {
            for (int at = 0; at < bytes.Length;)
            {
                int length = Math.Min(Piece, bytes.Length - at);
                await stream.WriteAsync(bytes.AsMemory(at, length), cancel);
                at += length;
                sent((int)(100L * at / bytes.Length));
            }
        }

        protected override bool TryComputeLength(out long length)
        {
            length = bytes.Length;
            return true;
        }
    }

    [AtStart]
    static void Begin() => Timeout = Patience;
}
