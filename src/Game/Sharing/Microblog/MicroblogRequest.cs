using System.Net.Http.Headers;
using System.Text;
using System.Text.Json;
using System.Text.RegularExpressions;

namespace Ostrel.Sharing;

/// <summary>One signed request, and then what came of it. It is cancelled when the routine that waits for it is stopped.</summary>
sealed partial class MicroblogRequest(OAuth who, HttpMethod method, Uri? address, params (string Name, string Value)[] signed)
{
    string _header = "\"\"";

    /// <summary>In place of a form of the signed fields.</summary>
    public HttpContent? Content { get; init; }

    /// <summary>Seconds of real time.</summary>
    public float Timeout { get; init; } = 30;

    /// <summary>Why the request did not get through. An error status counts.</summary>
    public string? TransportError { get; private set; }

    public string Body { get; private set; } = "";

    /// <summary>None when the body is no JSON.</summary>
    public JsonElement? Json { get; private set; }

    /// <summary>The code of the first error that the body lists, or -1.</summary>
    public int ErrorCode => Errors is [var first, ..] ? Number(first, "code") ?? -1 : -1;

    /// <summary>What went wrong, fit for the log; none when all is well.</summary>
    public string? Failure =>
        TransportError is not null ? $"{TransportError}\n{LoggedBody}"
        : ErrorElement().Match(Body) is { Success: true } error ? who.WithoutSecrets(error.Groups[1].Value, _header)
        : Errors.Length > 0 ? LoggedBody
        : null;

    public string LoggedBody => who.WithoutSecrets(Body, _header);

    JsonElement[] Errors => Member(Json, "errors") is { ValueKind: JsonValueKind.Array } errors ? [.. errors.EnumerateArray()] : [];

    public static JsonElement? Member(JsonElement? of, string name) =>
        of is { ValueKind: JsonValueKind.Object } holder && holder.TryGetProperty(name, out var value)
            && value.ValueKind != JsonValueKind.Null
            ? value
            : null;

    public static string Text(JsonElement? of, string name) =>
        Member(of, name) is { ValueKind: JsonValueKind.String } text ? text.GetString()! : "";

    public static int? Number(JsonElement? of, string name) =>
        Member(of, name) is { ValueKind: JsonValueKind.Number } value && value.TryGetInt32(out int number) ? number : null;

    public IEnumerable<Wait> Send()
    {
        if (address is null)
        {
            TransportError = "The microblog is not connected.";
            yield break;
        }
        using var cancel = new CancellationTokenSource();
        var reply = Exchange(Message(address), cancel.Token);
        try
        {
            double end = Clock.RealTime + Timeout;
            yield return Wait.Until(() => reply.IsCompleted || Clock.RealTime >= end);
            (TransportError, Body) = reply.IsCompleted ? reply.Result : ("No answer came in time.", "");
        }
        finally
        {
            cancel.Cancel();
        }
        try
        {
            Json = JsonSerializer.Deserialize<JsonElement>(Body);
        }
        catch (JsonException)
        {
            // Tokens come as a form, and errors as anything.
        }
    }

    HttpRequestMessage Message(Uri to)
    {
        var message = method == HttpMethod.Get
            ? new HttpRequestMessage(method, $"{to}?{OAuth.Form(signed)}")
            : new(method, to)
            {
                Content = Content ?? new StringContent(OAuth.Form(signed), new MediaTypeHeaderValue("application/x-www-form-urlencoded"))
            };
        message.Headers.TryAddWithoutValidation("Authorization", _header = who.Header(method, to, signed));
        return message;
    }

    /// <summary>Never raises.</summary>
    async Task<(string? Error, string Body)> Exchange(HttpRequestMessage message, CancellationToken cancel)
    {
        try
        {
            using (message)
            using (var reply = await App.Http.SendAsync(message, cancel).ConfigureAwait(false))
                return (reply.IsSuccessStatusCode ? null : $"HTTP {(int)reply.StatusCode}",
                    Encoding.UTF8.GetString(await reply.Content.ReadAsByteArrayAsync(cancel).ConfigureAwait(false)));
        }
        catch (Exception e)
        {
            return (who.WithoutSecrets(e.Message, _header), "");
        }
    }

    [GeneratedRegex("<error>([^&]+)</error>")]
    private static partial Regex ErrorElement();
}
