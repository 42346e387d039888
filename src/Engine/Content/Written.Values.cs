namespace Murrel;

/// <summary>Turns what is written into values, objects and references. Every fault is told at its line.</summary>
public sealed partial class Written
{
    /// <summary>True or false; false for anything else.</summary>
    public bool Flag => Kind == WrittenKind.Flag && Number != 0;

    /// <summary>The value as a field of that type would read it; the type's default after a fault.</summary>
    public T? Read<T>()
    {
        int before = File.Faults;
        object? value = WrittenValues.Read(this, typeof(T), null, null);
        return File.Faults == before && value is T read ? read : default;
    }

    /// <summary>
    /// Sets the fields of an object from this map. Keys that are no fields are faults, but for those that the caller reads itself.
    /// What is not given keeps its value.
    /// </summary>
    public void Fill(object target, params ReadOnlySpan<string> ownKeys)
    {
        File.Report.Remember(target, this);
        var fields = DataFields.Of(target.GetType());
        foreach (var item in Held)
        {
            if (ownKeys.Contains(item.Key)) continue;
            item.FillOne(target, item.Key);
        }
        foreach (var field in fields.All)
            if (field.Required && this[field.Name] is null or { Kind: WrittenKind.Nothing })
                Fault($"{target.GetType().Name} needs \"{field.Name}\".");
    }

    /// <summary>Makes an object of the class named under <c>type</c>, as its constructor leaves it; null after a fault.</summary>
    public T? Make<T>() where T : class
    {
        if (Kind != WrittenKind.Map)
            return Fault<T>($"{WrittenValues.Place(this)} takes a map with a \"type\", not {WrittenValues.Told(this)}.");
        if (this["type"] is not { Kind: WrittenKind.Text } type) return Fault<T>("A \"type\" is missing.");
        return ClassNames.Find(type, typeof(T)) is { } found ? (T)DataFields.New(found) : null;
    }

    /// <summary>Sets one field to this value, unless there is a fault. A list only loses its faulty entries.</summary>
    internal void FillOne(object target, string name)
    {
        var fields = DataFields.Of(target.GetType());
        if (fields.Named(name) is not { } field)
        {
            Fault($"{target.GetType().Name} has no field \"{name}\".{Nearest.To(name, fields.List.Select(f => f.Name))}");
            return;
        }
        int before = File.Faults;
        object? value = WrittenValues.Read(this, field.Type, field.Sort == DataSort.Record ? field.Get(target) : null, field);
        if (File.Faults > before) File.Report.Unread(target, name);
        if (File.Faults == before || value is System.Collections.IList) field.Set(target, value);
    }
}
