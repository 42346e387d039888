/*
 * Decides once for each type T how its values are carried into a TreeCopy, and keeps the answer as
 * a delegate. References and records go back to the TreeCopy, which knows their copies; lists and
 * arrays go to ListCopy, which asks ValueCopy of the element type for each item, so nested lists
 * are copied too.
 */
namespace Murrel;

/// <summary>How values of one type are taken into a copy.</summary>
internal static class ValueCopy<T>
{
    public static readonly Func<T, TreeCopy, T> Make = Choose();

    static Func<T, TreeCopy, T> Choose() => DataSorts.Of(typeof(T)) switch
    {
        DataSort.Reference => (value, copy) => (T)(object)copy.Counterpart((EngineObject?)(object?)value)!,
        DataSort.Calls => (value, copy) => value is null ? value : (T)(object)((CallList)(object)value).CopyFor(copy),
        DataSort.Record => (value, copy) => value is null ? value : (T)copy.Record(value),
        DataSort.Open => (value, copy) => (T)Open(value, copy)!,
        DataSort.List => (Func<T, TreeCopy, T>)Delegate.CreateDelegate(typeof(Func<T, TreeCopy, T>), typeof(ListCopy)
            .GetMethod(typeof(T).IsArray
                ? nameof(ListCopy.Array)
                : nameof(ListCopy.List))!.MakeGenericMethod(DataSorts.ElementOf(typeof(T))!)),
        _ => (value, _) => value,
    };

    /// <summary>
    /// The declared type says too little here, so the value's own type decides; what is neither
    /// reference nor record is handed on as it is.
    /// </summary>
    static object? Open(object? value, TreeCopy copy) => value switch
    {
        null => null,
        EngineObject x => copy.Counterpart(x),
        _ => DataSorts.Of(value.GetType()) == DataSort.Record ? copy.Record(value) : value,
    };
}

internal static class ListCopy
{
    /// <summary>
    /// Unlike a record, a list that two fields share becomes two lists.
    /// </summary>
    public static List<T>? List<T>(List<T>? from, TreeCopy copy)
    {
        if (from is null) return null;
        var to = new List<T>(from.Count);
        var make = ValueCopy<T>.Make;
        foreach (var item in from) to.Add(make(item, copy));
        return to;
    }

    public static T[]? Array<T>(T[]? from, TreeCopy copy) =>
        from is null ? null : System.Array.ConvertAll(from, item => ValueCopy<T>.Make(item, copy));
}
