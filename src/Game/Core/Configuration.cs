using System.Text.Json;

namespace Ostrel.Core;

/// <summary>
/// What the player or a distributor may set for this machine in <c>config.json</c> in the player's folder: keys, addresses,
/// secrets. Its values are never logged.
/// </summary>
public static class Configuration
{
    const string FileName = "config.json";

    static readonly JsonSerializerOptions Lenient = new() { AllowTrailingCommas = true, ReadCommentHandling = JsonCommentHandling.Skip };

    static Dictionary<string, JsonElement>? _values;

    /// <summary>None when it is not set.</summary>
    public static string? Text(string name) => Value(name) is { ValueKind: JsonValueKind.String } value ? value.GetString() : null;

    /// <summary>None when it is not set or no whole number.</summary>
    public static int? Number(string name) =>
        Value(name) is { ValueKind: JsonValueKind.Number } value && value.TryGetInt32(out int number) ? number : null;

    static JsonElement? Value(string name) => (_values ??= Read()).TryGetValue(name, out var value) ? value : null;

    static Dictionary<string, JsonElement> Read()
    {
        string path = Path.Combine(Files.Home, FileName);
        if (!Files.Exists(path)) return [];
        try
        {
            return JsonSerializer.Deserialize<Dictionary<string, JsonElement>>(Files.Read(path), Lenient) ?? [];
        }
        catch (JsonException e)
        {
            // The message of the exception may quote the file.
            Log.Error($"{path}:{e.LineNumber + 1}: This is not valid JSON. The file is not used.");
            return [];
        }
    }

    [AtStart]
    static void Begin() => _values = null;
}
