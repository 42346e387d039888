namespace Murrel;

/// <summary>Compares numbers that have been read from a record with what can be.</summary>
public static class RecordNumber
{
    /// <summary>Raises when the number lies outside the bounds, which are included.</summary>
    /// <param name="place">Field names and list indexes, from the record that was read down to the number.</param>
    public static void Check(double value, double least, double most, params ReadOnlySpan<object> place)
    {
        if (value < least || value > most)
            throw RecordFieldException.At(FormattableString.Invariant($"goes from {least} to {most}, but the text has {value}."), place);
    }
}
