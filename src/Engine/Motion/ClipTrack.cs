namespace Murrel;

/// <summary>
/// How one value goes over the length of a clip. The target is a path of names down from the moved object, then what is moved there,
/// as <c>Panel/Title.alpha</c>: see <see cref="Channel"/>.
/// </summary>
internal sealed class ClipTrack(Written written)
{
    readonly Dictionary<Type, object?> _keys = [];

    public string Target => written.Key;

    /// <summary>A single value holds all the time; several have a time each.</summary>
    bool HasTimes => written.Kind == WrittenKind.List && written.Items.Count > 0 && written.Items.All(k => k.Kind == WrittenKind.List);

    /// <summary>Its values are plain numbers.</summary>
    public bool HasNumbers => (HasTimes ? written.Items[0].Items.ElementAtOrDefault(1) : written)?.Kind == WrittenKind.Number;

    /// <summary>Time of the last key.</summary>
    public float End => HasTimes && written.Items[^1].Items.Count > 0 ? (float)written.Items[^1].Items[0].Number : 0;

    /// <summary>The values read for a type; null when they do not suit it.</summary>
    public Keys<T>? As<T>()
    {
        lock (_keys)
        {
            if (!_keys.TryGetValue(typeof(T), out object? keys)) _keys[typeof(T)] = keys = Read<T>();
            return (Keys<T>?)keys;
        }
    }

    /// <summary>Tells what is wrong with the times and eases, whatever is moved.</summary>
    public void CheckTimes()
    {
        if (!HasTimes) return;
        double before = 0;
        foreach (var key in written.Items)
        {
            if (key.Items.Count is not (2 or 3) || key.Items[0].Kind != WrittenKind.Number)
                key.Fault("A key is [time, value], or [time, value, ease].");
            else if (key.Items[0].Number < before) key.Fault("The keys stand in the order of their times, from 0 on.");
            else if (key.Items.Count == 3 && Ease.Find(key.Items[2].Text) is null) key.Items[2].Fault(Ease.FaultOf(key.Items[2].Text));
            else before = key.Items[0].Number;
        }
    }

    Keys<T>? Read<T>()
    {
        int before = written.File.Faults;
        var keys = new Keys<T>();
        if (!HasTimes) keys.Add(0, written.Read<T>()!, null);
        else
            foreach (var key in written.Items)
                keys.Add((float)key.Items[0].Number, key.Items[1].Read<T>()!, key.Items.Count == 3 ? Ease.Find(key.Items[2].Text) : null);
        return written.File.Faults == before ? keys : null;
    }
}
