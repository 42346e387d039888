/*
 * Turns controller maps, input behaviours and calibrations into text and back by way of a
 * TextTree, which alone deals with JSON and XML. The TreeOf overloads choose the names of the
 * entries when writing, and the reading methods look for the same names, so a renamed entry must
 * change on both sides. A map is read into a new ControllerMap, while behaviours and calibrations
 * are filled in place. Text that TextTree cannot read, or whose root has another name, gives null
 * or false.
 */
using System.Globalization;

namespace Murrel;

/// <summary>
/// Maps, input behaviours and calibrations as JSON or XML, to be stored. Both read back equal. Keys and actions stand by name, numbers
/// without regard to the player's language.
/// </summary>
public static class MapText
{
    static readonly CultureInfo Plain = CultureInfo.InvariantCulture;

    public static string ToJson(ControllerMap map) => TreeOf(map).ToJson();
    public static string ToXml(ControllerMap map) => TreeOf(map).ToXml();
    public static string ToJson(InputBehaviour behaviour) => TreeOf(behaviour).ToJson();
    public static string ToXml(InputBehaviour behaviour) => TreeOf(behaviour).ToXml();
    public static string ToJson(Calibration calibration) => TreeOf(calibration).ToJson();
    public static string ToXml(Calibration calibration) => TreeOf(calibration).ToXml();

    /// <summary>
    /// Either form, for a controller. Null when it is no map; a binding of an unknown action or key is left out with a warning.
    /// </summary>
    public static ControllerMap? Read(string text, Controller controller)
    {
        // A missing entry is null, which TryParse turns down, so both numbers must be there, and
        // the category must be in the vocabulary. The layout is not looked up, and the stored
        // controller type is not compared with the given controller.
        if (TextTree.Read(text) is not { Name: "map" } tree || !int.TryParse(tree["category"], Plain, out int category)
            || !int.TryParse(tree["layout"], Plain, out int layout) || Input.Vocabulary.Category(category) is null)
        {
            Log.Warning($"A stored map of the controller \"{controller.Name}\" cannot be read. It is left out.");
            return null;
        }
        var map = new ControllerMap(controller, category, layout);
        foreach (var item in tree.Below)
        {
            // Where Elements lists anything for this kind of controller, the binding must match
            // one of those entries. One that fails costs only itself, as the loop goes on with the
            // rest.
            if (ReadBinding(item) is { } binding && Has(controller, binding)) map.Add(binding);
            else
                Log.Warning(
                    $"A stored binding of \"{item["action"]}\" to \"{item["key"] ?? item["element"]}\" is unknown here. It is left out.");
        }
        return map;
    }

    /// <summary>Takes over what the text says. False when it is none of an input behaviour.</summary>
    public static bool Fill(InputBehaviour behaviour, string text)
    {
        // The stored name is neither compared nor applied. A number that is missing or unreadable
        // leaves the present value.
        if (TextTree.Read(text) is not { Name: "behaviour" } tree) return false;
        behaviour.RepeatDelay = Number(tree, "repeatDelay", behaviour.RepeatDelay);
        behaviour.RepeatEvery = Number(tree, "repeatEvery", behaviour.RepeatEvery);
        return true;
    }

    public static bool Fill(Calibration calibration, string text)
    {
        if (TextTree.Read(text) is not { Name: "calibration" } tree) return false;
        // Axes are paired by position, since the text holds no axis names. Zip stops at the
        // shorter side: with four axes and three stored ones, the fourth keeps its values.
        foreach (var (axis, item) in calibration.Axes.Zip(tree.Below))
        {
            axis.DeadZone = Number(item, "deadZone", axis.DeadZone);
            axis.Rest = Number(item, "rest", axis.Rest);
            axis.Lowest = Number(item, "lowest", axis.Lowest);
            axis.Highest = Number(item, "highest", axis.Highest);
            // Unlike the numbers, a missing entry does not keep the present value but sets false.
            axis.Inverted = item["inverted"] == "true";
        }
        return true;
    }

    static TextTree TreeOf(ControllerMap map)
    {
        var tree = new TextTree("map")
        {
            ["controller"] = map.Controller.MapType,
            ["category"] = Text(map.Category),
            ["layout"] = Text(map.Layout)
        };
        foreach (var binding in map.Bindings)
        {
            var item = new TextTree("binding") { ["action"] = Input.Vocabulary.Action(binding.Action)?.Name ?? Text(binding.Action) };
            // The key wins over the element, and ReadBinding likewise asks for it first.
            if (binding.Key != Key.None) item["key"] = binding.Key.ToString();
            else (item["kind"], item["element"]) = (binding.Element.ToString(), Text(binding.ElementId));
            // From here to the scale, only what differs from the default is written. ReadBinding
            // puts the same defaults back, so both must change together: a scale of 1 is left out
            // and read as 1.
            if (binding.Modifiers != 0) item["modifiers"] = binding.Modifiers.ToString();
            if (binding.Range != AxisRange.Full) item["range"] = binding.Range.ToString();
            if (binding.Contribution != Pole.Positive) item["pole"] = binding.Contribution.ToString();
            if (binding.Inverted) item["inverted"] = "true";
            if (binding.Scale != 1) item["scale"] = binding.Scale.ToString(Plain);
            item["name"] = binding.ElementName;
            tree.Below.Add(item);
        }
        return tree;
    }

    static TextTree TreeOf(InputBehaviour behaviour) => new("behaviour")
    {
        ["name"] = behaviour.Name,
        ["repeatDelay"] = behaviour.RepeatDelay.ToString(Plain),
        ["repeatEvery"] = behaviour.RepeatEvery.ToString(Plain),
    };

    static TextTree TreeOf(Calibration calibration)
    {
        var tree = new TextTree("calibration");
        foreach (var axis in calibration.Axes)
            tree.Below.Add(new("axis")
            {
                ["deadZone"] = axis.DeadZone.ToString(Plain),
                ["rest"] = axis.Rest.ToString(Plain),
                ["lowest"] = axis.Lowest.ToString(Plain),
                ["highest"] = axis.Highest.ToString(Plain),
                ["inverted"] = axis.Inverted ? "true" : "false",
            });
        return tree;
    }

    /// <summary>Mice and pads have a fixed set of buttons and axes.</summary>
    static bool Has(Controller controller, Binding binding) =>
        Elements.Of(controller.Kind) is var all
            && (all.Count == 0 || all.Any(one => one.Kind == binding.Element && one.Id == binding.ElementId));

    static Binding? ReadBinding(TextTree item)
    {
        if (Input.Vocabulary.Action(item["action"] ?? "") is not { } action) return null;
        var key = Key.None;
        int element = 0;
        // With a key entry, its name must be known and not None, and the element stays 0. Without
        // one, the element must be a whole number: "7" gives element 7 and Key.None. An empty key
        // entry still counts as a key and turns the binding down.
        if (item["key"] is { } name ? !TryName(name, out key) || key == Key.None : !int.TryParse(item["element"], Plain, out element))
            return null;
        // Unknown names below do not turn the binding down: they fall back to the default, and any
        // kind but Axis counts as a button.
        return new()
        {
            Action = action.Number,
            Key = key,
            Element = item["kind"] == nameof(ElementKind.Axis) ? ElementKind.Axis : ElementKind.Button,
            ElementId = element,
            Modifiers = TryName(item["modifiers"], out ModifierKeys modifiers) ? modifiers : 0,
            Range = TryName(item["range"], out AxisRange range) ? range : AxisRange.Full,
            Contribution = item["pole"] == nameof(Pole.Negative) ? Pole.Negative : Pole.Positive,
            Inverted = item["inverted"] == "true",
            Scale = Number(item, "scale", 1),
            ElementName = item["name"] ?? "",
        };
    }

    /// <summary>Names only: numbers would read as anything.</summary>
    static bool TryName<T>(string? text, out T value) where T : struct, Enum
    {
        // Set first, because the checks below may stop before Enum.TryParse assigns it.
        value = default;
        return !string.IsNullOrEmpty(text) && char.IsLetter(text[0]) && Enum.TryParse(text, out value);
    }

    /// <summary>
    /// A null text, an unreadable one, NaN and infinity all give the fallback, so no such value
    /// gets into a calibration or scale.
    /// </summary>
    static float Number(TextTree tree, string key, float otherwise) =>
        float.TryParse(tree[key], NumberStyles.Float, Plain, out float value) && float.IsFinite(value) ? value : otherwise;

    static string Text(int number) => number.ToString(Plain);
}
