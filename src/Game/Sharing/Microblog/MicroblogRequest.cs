/*
 * Sends one OAuth-signed HTTP request off the main thread and turns its outcome, good or bad, into
 * a MicroblogReply. Send runs as a routine: it builds and signs the message, hands it to a worker
 * task, and waits until that task ends or the time runs out. Read Reply only after the routine has
 * ended.
 */
using System.Net.Http.Headers;
using System.Text;

namespace Ostrel.Sharing;

/// <summary>One signed request, and then what came of it. It is cancelled when the routine that waits for it is stopped.</summary>
sealed class MicroblogRequest(OAuth who, HttpMethod method, Uri? address, params (string Name, string Value)[] signed)
{
    /// <summary>
    /// Two quotes and nothing between them let WithoutSecrets find an empty signature when no
    /// request has been signed yet, as when there is no address.
    /// </summary>
    string _header = "\"\"";

    /// <summary>In place of a form of the signed fields.</summary>
    public HttpContent? Content { get; init; }

    /// <summary>Seconds of real time.</summary>
    public float Timeout { get; init; } = 30;

    /// <summary>Empty until <see cref="Send"/> has come to its end.</summary>
    public MicroblogReply Reply { get; private set; } = MicroblogReply.None;

    public IEnumerable<Wait> Send()
    {
        if (address is null)
        {
            Reply = Without("The microblog is not connected.");
            yield break;
        }
        using var cancel = new CancellationTokenSource();
        // Signing happens here, before the task starts, so _header is already set when the worker
        // strips secrets from its texts.
        var (http, message, stop) = (App.Http, Message(address), cancel.Token);
        var reply = Task.Run(() => Exchange(http, message, stop));
        try
        {
            double end = Clock.RealTime + Timeout;
            yield return Wait.Until(() => reply.IsCompleted || Clock.RealTime >= end);
            // Result neither blocks nor throws here, because the task is completed and Exchange
            // turns its exceptions into replies.
            Reply = reply.IsCompleted ? reply.Result : Without("No answer came in time.");
        }
        finally
        {
            // After a timeout this ends the request that would otherwise go on in the background.
            cancel.Cancel();
        }
    }

    HttpRequestMessage Message(Uri to)
    {
        // A GET carries the signed fields in its query, other methods in their body. Where Content
        // replaces the form, the fields still enter the signature.
        var message = method == HttpMethod.Get
            ? new HttpRequestMessage(method, $"{to}?{OAuth.Form(signed)}")
            : new(method, to)
            {
                Content = Content ?? new StringContent(OAuth.Form(signed), new MediaTypeHeaderValue("application/x-www-form-urlencoded"))
            };
        message.Headers.TryAddWithoutValidation("Authorization", _header = who.Header(method, to, signed));
        return message;
    }

    /// <summary>On a worker thread. Never raises.</summary>
    async Task<MicroblogReply> Exchange(HttpClient http, HttpRequestMessage message, CancellationToken cancel)
    {
        try
        {
            using (message)
            using (var reply = await http.SendAsync(message, cancel))
                return new(reply.IsSuccessStatusCode ? null : $"HTTP {(int)reply.StatusCode}",
                    Encoding.UTF8.GetString(await reply.Content.ReadAsByteArrayAsync(cancel)), WithoutSecrets);
        }
        catch (Exception e)
        {
            return Without(WithoutSecrets(e.Message));
        }
    }

    MicroblogReply Without(string error) => new(error, "", WithoutSecrets);

    string WithoutSecrets(string text) => who.WithoutSecrets(text, _header);
}
