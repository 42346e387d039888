using System.Buffers;
using System.Text;
using System.Text.Json;

namespace Murrel;

/// <summary>
/// Plain records as JSON for save files: base-class fields first, names as they stand, enumerations as numbers, everything
/// outside ASCII and braces inside texts escaped. A missing text is written as "", a missing list as [].
/// </summary>
public static class Records
{
    static readonly JsonWriterOptions Writing = new() { Encoder = RecordEncoder.Instance, SkipValidation = true, MaxDepth = 1000 };

    static readonly JsonReaderOptions Reading = new() { CommentHandling = JsonCommentHandling.Skip, AllowTrailingCommas = true };

    [ThreadStatic] static ArrayBufferWriter<byte>? t_bytes;
    [ThreadStatic] static Utf8JsonWriter? t_json;
    [ThreadStatic] static List<string>? t_overlooked;

    public static string Write(object record)
    {
        // A record may write another one as a text inside itself, so a writer in use is left alone.
        var (bytes, json) = (t_bytes ?? new(), t_json);
        (t_bytes, t_json) = (null, null);
        json ??= new(bytes, Writing);
        bytes.ResetWrittenCount();
        json.Reset(bytes);
        RecordFields.Write(json, record);
        json.Flush();
        var text = Encoding.UTF8.GetString(bytes.WrittenSpan);
        (t_bytes, t_json) = (bytes, json);
        return text;
    }

    /// <summary>What the text lacks has its constructor's value. Raises a <see cref="JsonException"/> when it is no such record.</summary>
    public static T Read<T>(string text)
    {
        object record = DataFields.New(typeof(T));
        Fill(record, text);
        return (T)record;
    }

    /// <summary>
    /// Restores something, and tells which fields in the texts that are read meanwhile the classes of their records do not know.
    /// </summary>
    public static IReadOnlyList<string> Overlooked(Action<string> restore, string text)
    {
        var (before, overlooked) = (t_overlooked, new List<string>());
        t_overlooked = overlooked;
        try
        {
            restore(text);
            return overlooked;
        }
        finally
        {
            t_overlooked = before;
        }
    }

    /// <summary>The reader stands on a field's name.</summary>
    internal static void Overlook(object record, ref Utf8JsonReader json) =>
        t_overlooked?.Add($"{record.GetType().Name}.{json.GetString()}");

    /// <summary>What the text lacks stays as it is.</summary>
    public static void Fill(object record, string text)
    {
        var bytes = ArrayPool<byte>.Shared.Rent(Encoding.UTF8.GetMaxByteCount(text.Length));
        try
        {
            var json = new Utf8JsonReader(bytes.AsSpan(0, Encoding.UTF8.GetBytes(text, bytes)), Reading);
            json.Read();
            RecordFields.Read(ref json, record);
            json.Read();
        }
        catch (FormatException e)
        {
            throw new JsonException(e.Message, e);
        }
        finally
        {
            ArrayPool<byte>.Shared.Return(bytes);
        }
    }
}
