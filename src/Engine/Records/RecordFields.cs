/*
 * Carries a record to and from a JSON object by the table of fields that DataFields holds for its
 * runtime type. Reading fills the record in place: a field that the text does not name keeps its
 * value, and a key without a field is skipped. A nested record comes back here through its field's
 * format, and an error gathers its path on the way out.
 */
using System.Text.Json;

namespace Murrel;

/// <summary>Writes and reads the fields of one record.</summary>
internal static class RecordFields
{
    public static void Write(Utf8JsonWriter json, object record)
    {
        json.WriteStartObject();
        foreach (var field in Of(record))
        {
            json.WritePropertyName(field.Key);
            field.Write(json, record);
        }
        json.WriteEndObject();
    }

    public static void Read(ref Utf8JsonReader json, object record)
    {
        if (json.TokenType != JsonTokenType.StartObject)
            throw new FormatException($"A {record.GetType().Name} was expected, but the text has {RecordFormats.Told(json.TokenType)}.");
        var fields = Of(record);
        int next = 0;
        while (json.Read() && json.TokenType == JsonTokenType.PropertyName)
        {
            // Nearly every text was written by ourselves, so the keys come in the order of the fields.
            DataField? field = null;
            for (int i = 0; i < fields.Length && field is null; i++)
            {
                // The search starts behind the last match and wraps around. With three fields and
                // the second just read, the third is compared first; after it, 3 % 3 leads back to
                // the first.
                int at = (next + i) % fields.Length;
                if (!json.ValueTextEquals(fields[at].Key.EncodedUtf8Bytes)) continue;
                field = fields[at];
                next = at + 1;
            }
            if (field is null) Records.Overlook(record, ref json);
            json.Read();
            if (field is null)
            {
                // Passes over a whole list or record, so that the loop goes on at the next key.
                json.Skip();
                continue;
            }
            ReadField(ref json, record, field);
        }
    }

    static void ReadField(ref Utf8JsonReader json, object record, DataField field)
    {
        // Kept for the message, since a failing read may have moved the reader on.
        var token = json.TokenType;
        try
        {
            field.Read(ref json, record);
        }
        catch (RecordFieldException e)
        {
            // Steps are added from the inside outwards: "count", then 2, then "items" give items,
            // 2, count.
            e.IsInside(field.Name);
            throw;
        }
        catch (Exception e) when (e is InvalidOperationException or FormatException or OverflowException)
        {
            throw new RecordFieldException(field.Name,
                $"{record.GetType().Name}.{field.Name} is a {field.Type.Name}, and cannot take what the text has: "
                + $"{RecordFormats.Told(token)}.", e);
        }
    }

    static DataField[] Of(object record)
    {
        if (record is EngineObject)
            throw new NotSupportedException($"{record} is an engine object, not a record.");
        var table = DataFields.Of(record.GetType());
        return table.RecordFault is null ? table.All : throw new NotSupportedException(table.RecordFault);
    }
}
