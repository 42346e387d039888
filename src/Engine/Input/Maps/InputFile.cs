/*
 * Turns the input file into entries of the InputVocabulary, from which players later build their
 * maps. Create goes through the sections in a fixed order, since a map names its category,
 * actions, layout and custom controller, and these are looked up while it is read. Each map goes
 * from ReadMap through ReadBinding to ElementNamed, which finds the key, button or axis. What
 * cannot be resolved is reported with Fault at the entry concerned, with the nearest known name
 * where there is a list to compare.
 */
namespace Murrel;

/// <summary>Reads <c>content/input.json</c>.</summary>
internal sealed class InputFile(InputVocabulary vocabulary) : ContentFolder("input.json")
{
    static readonly string[] Keys = ["actions", "categories", "layouts", "custom", "maps"];

    protected internal override void Create(ContentFile file)
    {
        var root = file.Root;
        foreach (var item in root.Items)
            if (!Keys.Contains(item.Key)) item.Fault($"There is no \"{item.Key}\" here.{Nearest.To(item.Key, Keys)}");
        foreach (var item in root["categories"]?.Items ?? []) ReadCategory(item);
        foreach (var item in root["actions"]?.Items ?? []) ReadAction(item);
        // A missing or empty list leaves the vocabulary's own "Default" in place. Otherwise the
        // names replace it, and a name's position becomes its layout number.
        if (root["layouts"]?.Read<List<string>>() is { Count: > 0 } layouts) vocabulary.SetLayouts(layouts);
        foreach (var item in root["custom"]?.Items ?? [])
            vocabulary.CustomControllers[item.Key] = [.. item.Items.Select(axis => (axis.Read<int>(), axis.Key))];
        foreach (var item in root["maps"]?.Items ?? []) ReadMap(item);
    }

    void ReadCategory(Written w)
    {
        int number = w["number"]?.Read<int>() ?? -1;
        if (number < 0 || vocabulary.Category(number) is not null) w.Fault("A category needs a number of its own.");
        // Without "on", maps of this category start switched off, and without "assignable" players
        // cannot change them.
        vocabulary.Add(new MapCategory(number, w.Key, w["assignable"]?.Read<bool>() ?? false, w["on"]?.Read<bool>() ?? false));
    }

    void ReadAction(Written w)
    {
        int number = w["number"]?.Read<int>() ?? -1;
        if (number < 0 || vocabulary.Action(number) is not null) w.Fault("An action needs a number of its own.");
        var names = w["names"]?.Read<List<string>>() ?? [];
        foreach (string name in names) Texts.Name(name);
        // The names are, in order, for the whole action, its positive and its negative direction.
        // Without any, the key serves as the first; an empty direction makes InputAction.NameOf
        // fall back to the whole.
        vocabulary.Add(new InputAction
        {
            Number = number,
            Name = w.Key,
            IsAxis = w["axis"]?.Read<bool>() ?? false,
            Category = w["category"]?.Read<int>() ?? 0,
            UserAssignable = w["assignable"]?.Read<bool>() ?? false,
            DescriptiveName = names.ElementAtOrDefault(0) ?? w.Key,
            PositiveName = names.ElementAtOrDefault(1) ?? "",
            NegativeName = names.ElementAtOrDefault(2) ?? "",
        });
    }

    void ReadMap(Written w)
    {
        string controller = w["controller"]?.Text ?? "";
        bool custom = vocabulary.CustomControllers.ContainsKey(controller);
        // "Custom" is a valid enum name but does not say which controller is meant, so it is
        // refused unless a custom controller bears that very name. Such a name is checked first
        // and would also win over "Mouse".
        if (!custom && (!Enum.TryParse<ControllerKind>(controller, out var named) || named == ControllerKind.Custom))
        {
            (w["controller"] ?? w).Fault("A map belongs to \"Keyboard\", \"Mouse\", \"Joystick\" or a custom controller.");
            return;
        }
        var kind = custom ? ControllerKind.Custom : Enum.Parse<ControllerKind>(controller);
        var category = vocabulary.Category(w["category"]?.Text ?? "");
        if (category is null)
            (w["category"] ?? w)
                .Fault($"There is no such category.{Nearest.To(w["category"]?.Text ?? "", vocabulary.Categories.Select(c => c.Name))}");
        // With layouts "Default" and "Left", "Left" gives 1, an unknown name -1, and no entry 0.
        // Any number but 0 therefore means that the entry exists, which the next line relies on.
        int layout = w["layout"] is { } l ? vocabulary.KeyboardLayouts.ToList().IndexOf(l.Text) : 0;
        if (layout < 0 || layout > 0 && kind != ControllerKind.Keyboard) w["layout"]!.Fault("There is no such layout for this controller.");
        var bindings = new List<Binding>();
        // A binding that comes back null is left out; the rest of the map is kept.
        foreach (var item in w["bindings"]?.Items ?? [])
            if (ReadBinding(item, kind, controller) is { } binding) bindings.Add(binding);
        vocabulary.Maps.Add(new(kind, custom ? controller : "", category?.Number ?? 0, layout, bindings));
    }

    /// <summary>
    /// ["action", "element"], with the scale after it if it is not 1. "+" and "-" after a name mean one direction of it.
    /// </summary>
    Binding? ReadBinding(Written w, ControllerKind kind, string controller)
    {
        if (w.Items.Count is not (2 or 3))
            return w.Fault<Binding>("A binding is [\"action\", \"element\"], with a scale behind it if need be.");
        string action = w.Items[0].Text, element = w.Items[1].Text;
        // The sign has to be read before it is trimmed. ["Move-", "A", 0.5] becomes action Move
        // with a negative pole and scale 0.5, so holding A adds -0.5 to the axis.
        var pole = action.EndsWith('-') ? Pole.Negative : Pole.Positive;
        action = action.TrimEnd('+', '-');
        if (vocabulary.Action(action) is not { } known)
            return w.Items[0]
                .Fault<Binding>($"There is no action \"{action}\".{Nearest.To(action, vocabulary.Actions.Select(a => a.Name))}");
        var binding = new Binding { Action = known.Number, Contribution = pole, Scale = w.Items.Count == 3 ? w.Items[2].Read<float>() : 1 };
        return ElementNamed(binding, kind, element, controller) ?? w.Items[1].Fault<Binding>($"This controller has no \"{element}\".");
    }

    Binding? ElementNamed(Binding binding, ControllerKind kind, string name, string controller)
    {
        if (kind == ControllerKind.Keyboard)
        {
            // Enum.TryParse would take "5" as the numeric value 5, hence "Digit5". Signs are not
            // trimmed for keys, and Element keeps its default, Button.
            return Enum.TryParse<Key>(name.Length == 1 && char.IsDigit(name[0]) ? "Digit" + name : name, out var key) && key != Key.None
                ? binding with { Key = key, ElementName = Elements.Shown(key) } : null;
        }
        // The sign here picks the half of the axis that counts, apart from the action's pole. With
        // "X-" an axis at -0.7 gives 0.7, which a negative pole turns into -0.7 again.
        var range = name.EndsWith('+') ? AxisRange.Positive : name.EndsWith('-') ? AxisRange.Negative : AxisRange.Full;
        name = name.TrimEnd('+', '-');
        if (kind == ControllerKind.Custom)
        {
            // The lookup by key cannot miss: ReadMap chooses this kind only for a name that
            // CustomControllers contains.
            int at = vocabulary.CustomControllers[controller].FindIndex(a => a.Name == name);
            return at < 0
                ? null
                : binding with
                {
                    Element = ElementKind.Axis,
                    ElementId = vocabulary.CustomControllers[controller][at].Id,
                    Range = range,
                    ElementName = name
                };
        }
        // Range is stored for buttons as well, but InputPlayer.ValueOf heeds it only for axes.
        return Elements.Of(kind).FirstOrDefault(e => e.Name == name) is { } element
            ? binding with { Element = element.Kind, ElementId = element.Id, Range = range, ElementName = element.Shown } : null;
    }
}
