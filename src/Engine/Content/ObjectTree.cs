/*
 * Builds object trees from one file in two passes that share the lists of components and copies.
 * Shape goes down through an object and its children, makes components and template copies, enters
 * ids in the file and notes what still lacks its values. Fill runs over those notes and must wait
 * until all roots are shaped, so that a field may refer to an object further down in the file.
 * What is wrong becomes a fault at its place, and the walk goes on.
 */
namespace Murrel;

/// <summary>
/// Makes the objects of a scene or template file: first all of them, then their values, so that they can refer to each other.
/// </summary>
internal sealed class ObjectTree(ContentFile file)
{
    /// <summary>
    /// "set" may change these too; SetProperty has a case for each.
    /// </summary>
    static readonly string[] Properties = ["name", "tag", "layer", "active", "position", "rotation", "scale"];
    static readonly string[] Keys = [.. Properties, "id", "components", "children", "template", "set"];

    readonly List<(Component Component, Written Written)> _components = [];
    readonly List<(Template Template, TreeCopy Copy, SceneObject Root, Written Written)> _copies = [];

    public SceneObject Shape(Written w)
    {
        if (w.Kind != WrittenKind.Map) w.Fault($"An object is a map, not {WrittenValues.Told(w)}.");
        // A copy has taken its own "set" before the loop below runs, so a "position" written
        // directly on the object wins over one in "set".
        var o = w["template"] is { } template ? CopyOf(template, w) : SceneObject.Loose("");
        file.Report.Remember(o, w);
        if (w["id"] is { } id) Name(id, o);

        foreach (var item in w.Items)
            if (!Keys.Contains(item.Key)) item.Fault($"An object has no \"{item.Key}\".{Nearest.To(item.Key, Keys)}");
            else SetProperty(o, item.Key, item);
        foreach (var item in w["components"]?.Items ?? [])
        {
            var component = item.Make<Component>();
            if (component == null) continue;
            o.AddLoose(component);
            file.Report.Remember(component, item);
            if (item["id"] is { } componentId) Name(componentId, component);
            if (item["switchedOn"] is { } on) component.SwitchedOn = on.Read<bool>();
            _components.Add((component, item));
        }
        foreach (var item in w["children"]?.Items ?? []) o.AddLoose(Shape(item));
        return o;
    }

    public void Fill()
    {
        // The template gets its values before its copy is filled, and "set" comes last so that its
        // values stand.
        foreach (var (template, copy, root, written) in _copies)
        {
            template.Fill();
            copy.Fill();
            foreach (var (original, made) in copy.Copies) file.Report.UnreadLike(original, made);
            foreach (var item in written["set"]?.Items ?? []) Change(item, template, copy, root, properties: false);
        }
        // Shape has already used these three keys; they are not to be taken for fields.
        foreach (var (component, written) in _components) written.Fill(component, "type", "id", "switchedOn");
    }

    SceneObject CopyOf(Written name, Written w)
    {
        var templates = file.Content.Templates;
        if (templates.Find(name.Text) is not { } template)
        {
            name.Fault($"There is no template \"{name.Text}\".{Nearest.To(name.Text, templates.Names)}");
            return SceneObject.Loose("");
        }
        var original = template.Root;
        // A template without a root is taken for one reached through itself. An empty object
        // stands in, so that shaping goes on and further faults are found.
        if (original == null)
        {
            name.Fault($"The template \"{name.Text}\" contains itself.");
            return SceneObject.Loose("");
        }

        var copy = new TreeCopy();
        var root = copy.Shape(original);
        _copies.Add((template, copy, root, w));
        foreach (var made in copy.Copies.Values) file.Report.Remember(made, w);
        // Without an id on the copy, its inner ids stay unknown to this file. TryAdd passes over a
        // taken name in silence; Name faults the doubled id itself.
        if (w["id"] is { Text.Length: > 0 } id)
            foreach (var (inner, x) in template.Ids) file.Ids.TryAdd($"{id.Text}#{inner}", copy.Copies[x]);
        // Flags and places come now and not with the fields: a template that contains this one is copied before fields are set.
        foreach (var item in w["set"]?.Items ?? []) Change(item, template, copy, root, properties: true);
        return root;
    }

    void Name(Written id, EngineObject x)
    {
        // Both signs have a meaning in paths: # joins the id of a copy to an inner one, and Change
        // ends an id at the first point.
        if (id.Text.Length == 0 || id.Text.Contains('#') || id.Text.Contains('.')) id.Fault("An id is a text without # and point.");
        else if (!file.Ids.TryAdd(id.Text, x)) id.Fault($"The id \"{id.Text}\" is used twice.");
    }

    void SetProperty(SceneObject o, string key, Written value)
    {
        switch (key)
        {
            case "name": o.ObjectName = value.Read<string>() ?? ""; break;
            case "active": o.Active = value.Read<bool>(); break;
            case "position": o.LocalPosition = value.Read<Vector3>(); break;
            case "rotation": o.LocalRotation = value.Read<Quaternion>(); break;
            case "scale": o.LocalScale = value.Read<Vector3>(); break;
            case "layer": o.Layer = file.Content.Program.ReadLayer(value) ?? 0; break;
            case "tag":
                o.Tag = value.Text;
                var tags = file.Content.Program.Tags;
                if (!tags.Contains(value.Text)) value.Fault($"There is no tag {WrittenValues.Told(value)}.{Nearest.To(value.Text, tags)}");
                break;
        }
    }

    /// <summary>
    /// One change to a copied template: <c>Class._field</c>, <c>#id._field</c>, <c>#id.Class._field</c> or <c>#id.active</c>.
    /// </summary>
    void Change(Written change, Template template, TreeCopy copy, SceneObject root, bool properties)
    {
        // Each change comes here twice, from CopyOf for properties of objects and from Fill for
        // fields of components, and each pass leaves the other's work alone.
        // "#hat.Fx.Light._range" splits at its first point into the id "hat" and a rest, which
        // splits at its last point into the class "Fx.Light" and the key "_range".
        string path = change.Key;
        EngineObject target = root;
        if (path.StartsWith('#'))
        {
            int end = path.IndexOf('.');
            string id = end < 0 ? path[1..] : path[1..end];
            path = end < 0 ? "" : path[(end + 1)..];
            if (!template.Ids.TryGetValue(id, out var original))
            {
                // Told in the first pass only, or the report would have it twice.
                if (properties) change.Fault($"The template has no id \"{id}\".{Nearest.To(id, template.Ids.Keys)}");
                return;
            }
            target = copy.Copies[original];
        }

        int dot = path.LastIndexOf('.');
        string key = path[(dot + 1)..];
        if (dot < 0 && target is SceneObject o)
        {
            if (!properties) return;
            if (Properties.Contains(key)) SetProperty(o, key, change);
            else change.Fault($"\"{change.Key}\" is no field. Write \"Class.{(key.Length > 0 ? key : "_field")}\".");
            return;
        }
        if (properties) return;

        if (dot >= 0)
        {
            if (ClassNames.Find(change, path[..dot], typeof(Component)) is not { } type) return;
            // An id may name a component; the class is then looked for on the object that carries
            // it.
            var found = (target is SceneObject tree ? tree : ((Component)target).Object).FirstOf(type);
            if (found == null)
            {
                change.Fault($"The template has no {type.Name}.");
                return;
            }
            target = found;
        }
        // The cast holds because Name gives ids only to objects and components, and an object
        // without a class in the path has returned above.
        var component = (Component)target;
        if (key == "switchedOn") component.SwitchedOn = change.Read<bool>();
        else change.FillOne(component, key);
    }
}
