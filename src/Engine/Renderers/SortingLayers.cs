namespace Murrel;

/// <summary>The layers of sprites that <c>program.json</c> names, back to front.</summary>
public static class SortingLayers
{
    public static IReadOnlyList<string> Names { get; private set; } = [];

    /// <summary>Sprites without a name lie in the first layer, as do those with a wrong one.</summary>
    internal static int NumberOf(string name, object about)
    {
        if (name.Length == 0) return 0;
        for (int i = 0; i < Names.Count; i++)
            if (Names[i] == name) return i;
        WrongNames.Tell($"There is no sorting layer \"{name}\".", about, LogLevel.Error);
        return 0;
    }

    /// <summary>Tells a fault at the field "layer" when it names none of them.</summary>
    internal static void Check(string layer, Report report)
    {
        if (layer.Length > 0 && !Names.Contains(layer))
            report.Fault($"There is no sorting layer \"{layer}\".{Nearest.To(layer, Names)}", nameof(layer));
    }

    [AtStart(-100)]
    static void Begin(Engine engine) => Names = engine.Content.Program["sortingLayers"]?.Read<List<string>>() ?? [];
}
