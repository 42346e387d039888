/*
 * Turns a written name into the object it refers to in two steps: the overload of Find that takes
 * a string looks the name up, and Fit then takes from what was found the thing of the wanted type.
 * A failure in either step is told as a fault at the line of the reference and gives null. ById
 * serves both kinds of ids, those of the same file and those of a template.
 */
namespace Murrel;

/// <summary>Finds what a file refers to: <c>crew/dad</c>, <c>people/visitor#hat</c>, or <c>#bell</c> in the same file.</summary>
internal static class References
{
    public static object? Find(Written w, Type type)
    {
        if (w.Kind == WrittenKind.Nothing) return null;
        if (w.Kind != WrittenKind.Text) return WrittenValues.Wrong(w, $"the path or \"#id\" of {ClassNames.Article(type)}");
        var found = Find(w, w.Text);
        if (found == null)
        {
            // The lookup has told its fault already. Noting the type keeps Report.Unnamed silent
            // about assets of that type.
            w.File.Report.Unfound(type);
            return null;
        }
        return Fit(found, type)
            ?? w.Fault<object>($"\"{w.Text}\" is {Told(found)}, but {WrittenValues.Place(w)} takes {ClassNames.Article(type)}.");
    }

    /// <summary>Whatever stands under that name, or null after a fault.</summary>
    public static EngineObject? Find(Written w, string name)
    {
        if (name.StartsWith('#')) return ById(w, name, w.File.Ids);
        int hash = name.IndexOf('#');
        // For "people/visitor#hat" the hash is at 14: the path is the first 14 characters, and
        // "#hat" keeps its hash, which ById cuts off.
        string path = hash < 0 ? name : name[..hash];
        var table = w.File.Content.Table;
        var found = table.Find(path);
        if (found == null)
        {
            w.Fault($"There is no \"{path}\".{Nearest.To(path, table.Paths)}");
            return null;
        }
        if (hash < 0) return found;
        // A path that is no template has no ids here, so the empty table makes ById tell a fault.
        return ById(w, name[hash..], w.File.Content.Templates.Find(path)?.Ids ?? []);
    }

    /// <summary>The thing itself, or what it has of the kind.</summary>
    public static object? Fit(EngineObject? found, Type type)
    {
        if (type.IsInstanceOfType(found)) return found;
        if (found is Component c && type == typeof(SceneObject)) return c.Object;
        // The first component that fits wins.
        return found is SceneObject o ? o.ComponentList.Find(type.IsInstanceOfType) : null;
    }

    public static string Told(EngineObject found) =>
        found is SceneObject o
            ? o.ComponentList.Count == 0 ? "an object without components"
                : $"an object with {string.Join(", ", o.ComponentList.Select(c => c.GetType().Name))}"
            : ClassNames.Article(found.GetType());

    static EngineObject? ById(Written w, string name, Dictionary<string, EngineObject> ids)
    {
        string id = name[1..];
        if (ids.TryGetValue(id, out var found)) return found;
        w.Fault($"Nothing here has the id \"{id}\".{Nearest.To(id, ids.Keys)}");
        return null;
    }
}
