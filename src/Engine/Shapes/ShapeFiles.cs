using System.Collections.Concurrent;

namespace Murrel;

/// <summary>
/// The shapes of <c>content/shapes</c>, each a recipe of coloured parts. One is built when something first needs it. Any thread.
/// </summary>
public static class ShapeFiles
{
    static ConcurrentDictionary<string, Lazy<Mesh>> _all = [];

    /// <summary>By its path below the folder, without ending. Null when there is none.</summary>
    public static Mesh? Named(string path) => _all.GetValueOrDefault(path)?.Value;

    [AtStart(-100)]
    static void Begin(Engine engine)
    {
        var content = engine.Content;
        _all = new(content.Files.In("shapes", ".json").Select(path =>
            KeyValuePair.Create(ContentFiles.NameOf(path), new Lazy<Mesh>(() => content.ReadLate(path, Make)))));
        content.ReadValues<Mesh>(w => w.Kind == WrittenKind.Nothing ? null
            : _all.TryGetValue(w.Text, out var shape) ? shape.Value
                : w.Fault<Mesh>($"There is no shape \"{w.Text}\".{Nearest.To(w.Text, _all.Keys)}"));
    }

    static Mesh Make(ContentFile file)
    {
        var files = file.Content.Files;
        var built = files.IsLaidOver(Content.PaletteFile) ? Build(file) : files.Once(file.Path, typeof(Mesh), () => Build(file));
        return built.Twin();
    }

    static Mesh Build(ContentFile file)
    {
        var builder = new ShapeBuilder();
        foreach (var item in file.Root.Items)
            if (item.Key != "parts") item.Fault($"A shape has no \"{item.Key}\", only \"parts\".");
        foreach (var part in file.Root["parts"]?.Items ?? []) part.Read<ShapePart>()?.Build(builder, part);
        return builder.Finish(file.Name);
    }

    /// <summary>Shapes that nothing uses are built too.</summary>
    sealed class ShapesRule : ContentRule
    {
        protected internal override void Check(Report report)
        {
            foreach (var shape in _all.Values) _ = shape.Value;
        }
    }
}
