using System.Text.Json;

namespace Murrel;

/// <summary>One field of a record holds a value that it cannot have. The rest of the record may be sound.</summary>
public sealed class RecordFieldException(string field, string message, Exception? cause = null) : JsonException(message, cause)
{
    readonly List<object> _steps = [field];

    /// <summary>Field names and list indexes, from the outermost record down to the field.</summary>
    public IReadOnlyList<object> Steps => _steps;

    /// <param name="remark">Goes on behind the place.</param>
    /// <param name="place">The steps.</param>
    public static RecordFieldException At(string remark, params ReadOnlySpan<object> place)
    {
        var error = new RecordFieldException((string)place[^1], $"{string.Join('.', place!)} {remark}");
        for (int i = place.Length - 2; i >= 0; i--) error.IsInside(place[i]);
        return error;
    }

    internal void IsInside(object step) => _steps.Insert(0, step);
}
