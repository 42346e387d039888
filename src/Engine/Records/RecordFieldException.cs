using System.Text.Json;

namespace Murrel;

/// <summary>One field of a record holds a value that it cannot have. The rest of the record may be sound.</summary>
public sealed class RecordFieldException(string field, string message, Exception? cause = null) : JsonException(message, cause)
{
    readonly List<object> _steps = [field];

    /// <summary>Field names and list indexes, from the outermost record down to the field.</summary>
    public IReadOnlyList<object> Steps => _steps;

    internal void IsInside(object step) => _steps.Insert(0, step);
}
