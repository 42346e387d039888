/*
 * Turns Written values into objects of the type that a field, a list entry or a constant asks for.
 * Read picks the reader by type; List calls Read again for each entry, while Record finds or makes
 * an object and lets Written.Fill set its fields. A mismatch is reported as a fault on the value,
 * and reading goes on. Since a written null can be proper, a caller that must know whether a
 * reading succeeded compares File.Faults before and after, as List does.
 */
using System.Collections;
using System.Globalization;
using System.Numerics;

namespace Murrel;

/// <summary>
/// Reads values of every type that a field can have. After a fault the result means nothing, but a list keeps its sound entries.
/// </summary>
internal static class WrittenValues
{
    /// <summary>A record that is there already is filled. The field, if there is one, says what its texts must be.</summary>
    public static object? Read(Written w, Type type, object? present, DataField? field)
    {
        // A reader registered for the type comes first and so overrides everything below.
        if (w.File.Content.Kinds.TryGetValue(type, out var kind)) return kind(w);
        if (Nullable.GetUnderlyingType(type) is { } inner) return w.Kind == WrittenKind.Nothing ? null : Read(w, inner, null, field);
        if (type == typeof(string)) return Text(w, field);
        if (type == typeof(bool)) return w.Kind == WrittenKind.Flag ? w.Flag : Wrong(w, "true or false");
        if (type.IsEnum) return Enumeration(w, type);
        // Like bool above, char has to be handled before the IsPrimitive test, which is true of
        // both and would send them to Number.
        if (type == typeof(char)) return w.Text.Length == 1 ? w.Text[0] : Wrong(w, "a single letter");
        if (type.IsPrimitive || type == typeof(decimal)) return Number(w, type);
        if (type == typeof(Vector2)) return Numbers(w, 2) is { } v2 ? new Vector2(v2) : null;
        if (type == typeof(Vector3)) return Numbers(w, 3) is { } v3 ? new Vector3(v3) : null;
        if (type == typeof(Vector4)) return Numbers(w, 4) is { } v4 ? new Vector4(v4) : null;
        // Written as three numbers that Angles.ToRotation turns into a rotation, not as the four
        // components.
        if (type == typeof(Quaternion)) return Numbers(w, 3) is { } turn ? Angles.ToRotation(new(turn)) : null;
        if (type == typeof(Color)) return Colour(w);
        if (type == typeof(Curve)) return ReadCurve(w);
        if (type == typeof(Layers)) return ReadLayers(w);
        // The value itself decides here: 2 becomes an int and 2.5 a float. 3000000000 becomes a
        // float too, because it does not survive the cast to int. The cast to object keeps the int
        // from being widened to float.
        if (type == typeof(object))
            return w.Kind switch
            {
                WrittenKind.Text => w.Text,
                WrittenKind.Flag => w.Flag,
                WrittenKind.Number => w.Number == (int)w.Number ? (int)w.Number : (object)(float)w.Number,
                _ => Wrong(w, "a text, a number, true or false"),
            };
        // The field goes along, so its marks test each text in a list as well.
        if (DataSorts.ElementOf(type) is { } element) return List(w, type, element, field);
        // An open type takes a map as a record and anything else as a reference. Its record is
        // given no present object, so it is made anew.
        return DataSorts.Of(type) switch
        {
            DataSort.Calls => WrittenCalls.Read(w, type),
            DataSort.Reference => References.Find(w, type),
            DataSort.Record => Record(w, type, present),
            DataSort.Open => w.Kind == WrittenKind.Map ? Record(w, type, null) : References.Find(w, type),
            _ => w.Fault<object>($"{Place(w)} is {ClassNames.Article(type)}, which cannot be written in a file."),
        };
    }

    public static float[]? Numbers(Written w, int count)
    {
        // The count has to match exactly: two numbers for a Vector3 are a fault, and none is
        // filled in.
        if (w.Kind == WrittenKind.List && w.Items.Count == count && w.Items.All(i => i.Kind == WrittenKind.Number))
            return [.. w.Items.Select(i => (float)i.Number)];
        return Wrong(w, $"{count} numbers in a list") as float[];
    }

    /// <summary>Whether a value has the right form for a type, to choose among overloads.</summary>
    public static bool Suits(Written w, Type type) => w.Kind switch
    {
        WrittenKind.Flag => type == typeof(bool),
        WrittenKind.Number => type.IsPrimitive && type != typeof(bool) || type == typeof(decimal),
        WrittenKind.Text => !type.IsPrimitive,
        _ => !type.IsPrimitive && type != typeof(string),
    };

    /// <summary>
    /// The root and the entries of lists have an empty key, so they cannot be called by name.
    /// </summary>
    public static string Place(Written w) => w.Key.Length > 0 ? $"\"{w.Key}\"" : "This entry";

    public static string Told(Written w) => w.Kind switch
    {
        WrittenKind.Flag => w.Flag ? "true" : "false",
        WrittenKind.Number => w.Number.ToString(CultureInfo.InvariantCulture),
        WrittenKind.Text => $"\"{w.Text}\"",
        WrittenKind.List => "a list",
        WrittenKind.Map => "a map",
        _ => "null",
    };

    /// <summary>
    /// Hands back the result of Fault, so that a reader can report and return in one expression.
    /// </summary>
    public static object? Wrong(Written w, string wanted) => w.Fault<object>($"{Place(w)} takes {wanted}, not {Told(w)}.");

    static object? Text(Written w, DataField? field)
    {
        if (w.Kind == WrittenKind.Nothing) return null;
        if (w.Kind != WrittenKind.Text) return Wrong(w, "a text");
        // An empty text is not tested, nor is one read without a field, such as the constant of a
        // call.
        if (field is null || field.Marks.Count == 0 || w.Text.Length == 0) return w.Text;
        foreach (var (mark, test) in w.File.Content.TextChecks)
            if (field.Marks.Contains(mark) && test(w.Text) is { } fault) w.Fault(fault);
        return w.Text;
    }

    static object? Enumeration(Written w, Type type)
    {
        if (w.Kind == WrittenKind.Text)
        {
            // IsDefined demands the exact name. Enum.Parse alone would also accept "3" or "A, B".
            if (Enum.IsDefined(type, w.Text)) return Enum.Parse(type, w.Text);
            return w.Fault<object>($"{type.Name} has no \"{w.Text}\".{Nearest.To(w.Text, Enum.GetNames(type))}");
        }
        if (w.Kind != WrittenKind.List || !type.IsDefined(typeof(FlagsAttribute), false)) return Wrong(w, $"a name out of {type.Name}");
        // Flags with the values 1 and 4 join to 5; an empty list gives 0.
        long bits = 0;
        foreach (var item in w.Items)
            if (Enumeration(item, type) is { } flag) bits |= Convert.ToInt64(flag, CultureInfo.InvariantCulture);
        return Enum.ToObject(type, bits);
    }

    static object? Number(Written w, Type type)
    {
        double number = w.Number;
        bool whole = type != typeof(float) && type != typeof(double) && type != typeof(decimal);
        // JSON has no numbers for these three, so float and double take them as texts. Fractions
        // are refused for whole types because ChangeType would round them: 2.5 would become the
        // int 2.
        if (w.Kind == WrittenKind.Text && !whole && type != typeof(decimal) && w.Text is "NaN" or "Infinity" or "-Infinity")
            number = double.Parse(w.Text, CultureInfo.InvariantCulture);
        else if (w.Kind != WrittenKind.Number || whole && number != Math.Floor(number))
            return Wrong(w, whole ? "a whole number" : "a number");
        try
        {
            // Whole types and decimal throw when the number does not fit, as 300 does not fit a
            // byte.
            return Convert.ChangeType(number, type, CultureInfo.InvariantCulture);
        }
        catch (OverflowException)
        {
            return w.Fault<object>($"{Told(w)} is too large or too small for {Place(w)}.");
        }
    }

    static object? Colour(Written w)
    {
        if (w.Kind == WrittenKind.List && w.Items.Count is 3 or 4 && Numbers(w, w.Items.Count) is { } n)
            return new Color(n[0], n[1], n[2], n.Length == 4 ? n[3] : 1);
        if (w.Text.Length is 7 or 9 && w.Text[0] == '#' && uint.TryParse(w.Text.AsSpan(1), NumberStyles.AllowHexSpecifier, null,
            out uint hex))
        {
            // Six digits lack the alpha, so they move up a byte and get a full one: ffcc00 becomes
            // ffcc00ff, which is 1, 0.8, 0, 1.
            if (w.Text.Length == 7) hex = hex << 8 | 0xff;
            return new Color((hex >> 24) / 255f, (hex >> 16 & 0xff) / 255f, (hex >> 8 & 0xff) / 255f, (hex & 0xff) / 255f);
        }
        // The palette itself has no other colours to name.
        if (w.Text.Length > 0 && w.Text[0] != '#' && w.File.Path != Content.PaletteFile && w.File.Content.Palette is { Count: > 0 } palette)
            return palette.TryGetValue(w.Text, out var named)
                ? named
                : w.Fault<object>($"There is no colour \"{w.Text}\".{Nearest.To(w.Text, palette.Keys)}");
        // A malformed "#" text ends here, and so does a name when the palette is empty or is the
        // file being read.
        return Wrong(w, "a colour such as \"#ffcc00\" or [1, 0.8, 0, 1]");
    }

    static object? ReadCurve(Written w)
    {
        if (w.Kind != WrittenKind.List) return Wrong(w, "a curve such as [[0, 1], [2, 0.5]]");
        var curve = new Curve();
        foreach (var key in w.Items)
        {
            // The order of the tests matters: the count is checked before items are reached by
            // index. A bad key is left out, so the next one is measured against the sound keys
            // only. Equal times pass.
            if (key.Items.Count is not (2 or 3) || key.Items[0].Kind != WrittenKind.Number || key.Items[1].Kind != WrittenKind.Number)
                key.Fault("A key of a curve is [time, value].");
            else if (curve.Keys.Count > 0 && key.Items[0].Number < curve.End)
                key.Fault("The keys of a curve stand in the order of their times.");
            else if (key.Items.Count == 3 && Ease.Find(key.Items[2].Text) is null)
                key.Items[2].Fault(Ease.FaultOf(key.Items[2].Text));
            else
                curve.Add((float)key.Items[0].Number, (float)key.Items[1].Number, key.Items.Count == 3 ? key.Items[2].Text : null);
        }
        return curve;
    }

    static object? ReadLayers(Written w)
    {
        if (w.Kind != WrittenKind.List) return Wrong(w, "a list of layers");
        uint bits = 0;
        // Each layer sets the bit of its number, so layers 0 and 3 give 9. The shift counts on
        // numbers from 0 to 31.
        foreach (var item in w.Items)
            if (w.File.Content.Program.ReadLayer(item) is { } layer) bits |= 1u << layer;
        return new Layers(bits);
    }

    static object? List(Written w, Type type, Type element, DataField? field)
    {
        if (w.Kind == WrittenKind.Nothing) return null;
        if (w.Kind != WrittenKind.List) return Wrong(w, "a list");
        var sound = new List<object?>(w.Items.Count);
        foreach (var written in w.Items)
        {
            // Counted for each entry, so one bad entry does not cost the others their place; the
            // sound ones close up.
            int before = w.File.Faults;
            object? item = Read(written, element, null, field);
            // A record keeps its sound fields, so that what it names counts as named.
            if (w.File.Faults == before || item is not null && DataSorts.Of(element) == DataSort.Record) sound.Add(item);
        }
        var items = Array.CreateInstance(element, sound.Count);
        for (int i = 0; i < items.Length; i++) items.SetValue(sound[i], i);
        // The variable is typed Array, so it is passed to the constructor of the list as one
        // argument and not spread out.
        return type.IsArray ? items : (IList)Activator.CreateInstance(type, items)!;
    }

    /// <summary>
    /// A structure comes as a box in present, and filling changes only that box, so the caller has
    /// to store what is returned.
    /// </summary>
    static object? Record(Written w, Type type, object? present)
    {
        if (w.Kind == WrittenKind.Nothing && !type.IsValueType) return null;
        if (w.Kind != WrittenKind.Map) return Wrong(w, $"a map with the fields of {ClassNames.Article(type)}");
        // A "type" key names the class only if the declared type has no field of that name;
        // otherwise it is plain data.
        bool named = w["type"] is not null && DataFields.Of(type).Named("type") is null;
        if (named || type.IsAbstract)
        {
            if (w["type"] is not { } name)
                return w.Fault<object>($"{Place(w)} needs a \"type\", because there are several kinds of {type.Name}.");
            if (ClassNames.Find(name, type) is not { } found) return null;
            // A present object is kept only if its class is exactly the one named. Otherwise its
            // values are dropped for those of a new object.
            if (present is null || present.GetType() != found) present = DataFields.New(found);
        }
        present ??= DataFields.New(type);
        // The key has done its work in choosing the class, so Fill is told of it.
        if (named) w.Fill(present, "type");
        else w.Fill(present);
        return present;
    }
}
