using System.Text.Json;

namespace Ostrel.Sharing;

/// <summary>
/// What came of a request. All of it is worked out once, off the main thread, in time that grows no faster than the reply's length.
/// </summary>
sealed class MicroblogReply
{
    public static readonly MicroblogReply None = new("", "", text => text);

    /// <param name="transportError">Why the request did not get through, if it did not. An error status counts.</param>
    /// <param name="withoutSecrets">Makes a text from outside fit for the log.</param>
    public MicroblogReply(string? transportError, string body, Func<string, string> withoutSecrets)
    {
        (TransportError, Body, LoggedBody) = (transportError, body, withoutSecrets(body));
        try
        {
            Json = JsonSerializer.Deserialize<JsonElement>(body);
        }
        catch (JsonException)
        {
            // Tokens come as a form, and errors as anything.
        }
        JsonElement? error = Member(Json, "errors") is { ValueKind: JsonValueKind.Array } errors && errors.GetArrayLength() > 0
            ? errors[0]
            : null;
        ErrorCode = Number(error, "code") ?? -1;
        Failure = transportError is not null ? $"{transportError}\n{LoggedBody}"
            : ErrorElement(body) is { } words ? withoutSecrets(words)
            : error is not null ? LoggedBody
            : null;
    }

    public string? TransportError { get; }

    public string Body { get; }

    /// <summary>The body as the log may have it.</summary>
    public string LoggedBody { get; }

    /// <summary>None when the body is no JSON.</summary>
    public JsonElement? Json { get; }

    /// <summary>The code of the first error that the body lists, or -1.</summary>
    public int ErrorCode { get; }

    /// <summary>What went wrong, fit for the log; none when all is well.</summary>
    public string? Failure { get; }

    public static JsonElement? Member(JsonElement? of, string name) =>
        of is { ValueKind: JsonValueKind.Object } holder && holder.TryGetProperty(name, out var value)
            && value.ValueKind != JsonValueKind.Null
            ? value
            : null;

    public static string Text(JsonElement? of, string name) =>
        Member(of, name) is { ValueKind: JsonValueKind.String } text ? text.GetString()! : "";

    public static int? Number(JsonElement? of, string name) =>
        Member(of, name) is { ValueKind: JsonValueKind.Number } value && value.TryGetInt32(out int number) ? number : null;

    /// <summary>What stands between the marks of an error, with no "&amp;" in it.</summary>
    static string? ErrorElement(string body)
    {
        const string Begin = "<error>", End = "</error>";
        foreach (var range in body.AsSpan().Split('&'))
        {
            var part = body.AsSpan()[range];
            int from = part.IndexOf(Begin) + Begin.Length, to = part.LastIndexOf(End);
            if (from >= Begin.Length && to > from) return part[from..to].ToString();
        }
        return null;
    }
}
