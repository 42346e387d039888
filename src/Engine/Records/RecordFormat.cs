using System.Text.Json;

namespace Murrel;

/// <summary>How values of one type stand in a record.</summary>
internal abstract class RecordFormat<T>
{
    public static readonly RecordFormat<T> Default = (RecordFormat<T>)RecordFormats.For(typeof(T));

    public abstract void Write(Utf8JsonWriter json, T value);

    /// <summary>The reader stands on the value's first token and is left on its last. A record that is there already is filled.</summary>
    public abstract T Read(ref Utf8JsonReader json, T present);
}
