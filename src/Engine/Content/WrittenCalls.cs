/*
 * Turns a written list of operation names into a CallList whose calls are already bound to their
 * targets. Read splits each entry into a name and perhaps a constant; ReadCall then finds the
 * target, picks an overload and reads the constant to fit it. An entry that yields no call is left
 * out, while the others are kept.
 */
namespace Murrel;

/// <summary>Reads callback lists: <c>["#lamp.Flash", ["#guest.Active", true]]</c>.</summary>
internal static class WrittenCalls
{
    public static CallList? Read(Written w, Type type)
    {
        if (w.Kind != WrittenKind.List) return WrittenValues.Wrong(w, "a list of operations such as [\"#lamp.Flash\"]") as CallList;
        var calls = (CallList)DataFields.New(type);
        foreach (var item in w.Items)
        {
            // Only a list of exactly two is split; a list of one or three fails the text test
            // below.
            var name = item.Kind == WrittenKind.List && item.Items.Count == 2 ? item.Items[0] : item;
            if (name.Kind != WrittenKind.Text)
                item.Fault("An entry is an operation, \"#lamp.Flash\", or one with a constant, [\"#lamp.Dim\", 0.5].");
            else if (ReadCall(name, ReferenceEquals(name, item) ? null : item.Items[1], calls.ValueType) is { } call) calls.Add(call);
        }
        return calls;
    }

    static Call? ReadCall(Written name, Written? constant, Type? valueType)
    {
        // The last dot divides, so the path may have dots of its own: "#lamp.Flash" gives "#lamp"
        // and "Flash". No dot (-1) or a leading one (0) leaves no path.
        int dot = name.Text.LastIndexOf('.');
        if (dot <= 0)
        {
            name.Fault($"\"{name.Text}\" names no operation. Write \"#id.Operation\" or \"path.Operation\".");
            return null;
        }
        var found = References.Find(name, name.Text[..dot]);
        if (found == null) return null;
        string operation = name.Text[(dot + 1)..];
        // The object stands before its components, so its own operation wins over a component's of
        // the same name.
        List<EngineObject> possible = found is SceneObject o ? [found, .. o.ComponentList] : [found];
        var target = possible.Find(x => Operations.Named(x.GetType(), operation).Count > 0);
        if (target == null)
        {
            var names = possible.SelectMany(x => Operations.Names(x.GetType()));
            name.Fault($"{found.GetType().Name} has no public operation \"{operation}\" with at most one "
                + $"parameter.{Nearest.To(operation, names)}");
            return null;
        }

        var type = target.GetType();
        var overloads = Operations.Named(type, operation);
        if (constant is null)
        {
            var fitting = (valueType is null ? null : Operations.Taking(type, operation, valueType)) ?? Operations.Bare(type, operation);
            if (fitting is not null) return new(target, fitting, false, null);
            name.Fault($"{overloads[0]} takes {ClassNames.Article(overloads[0].Parameter!)}. Write it behind the operation: "
                + $"[\"{name.Text}\", ...].");
            return null;
        }

        // If no parameter suits the constant's form, the first overload with a parameter is taken,
        // so that reading the constant reports what was wanted.
        var taking = overloads.FirstOrDefault(o => o.Parameter is not null && WrittenValues.Suits(constant, o.Parameter))
            ?? overloads.FirstOrDefault(o => o.Parameter is not null);
        if (taking is null)
        {
            constant.Fault($"{overloads[0]} takes no value.");
            return null;
        }
        // Null can be a proper value, so the count of faults tells whether the reading failed.
        int before = constant.File.Faults;
        object? value = WrittenValues.Read(constant, taking.Parameter!, null, null);
        return constant.File.Faults == before ? new(target, taking, true, value) : null;
    }
}
