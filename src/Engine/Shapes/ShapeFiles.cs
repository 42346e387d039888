using System.Collections.Concurrent;

namespace Murrel;

/// <summary>The shapes of <c>content/shapes</c>, each a recipe of coloured parts.</summary>
public static class ShapeFiles
{
    static readonly Dictionary<string, Mesh> All = [];

    /// <summary>By its path below the folder, without ending. Null when there is none.</summary>
    public static Mesh? Named(string path) => All.GetValueOrDefault(path);

    [AtStart(-100)]
    static void Begin(Engine engine)
    {
        All.Clear();
        engine.Content.ReadFolder(new Folder());
        engine.Content.ReadValues<Mesh>(w => w.Kind == WrittenKind.Nothing ? null
            : All.TryGetValue(w.Text, out var shape) ? shape
                : w.Fault<Mesh>($"There is no shape \"{w.Text}\".{Nearest.To(w.Text, All.Keys)}"));
    }

    sealed class Folder() : ContentFolder("shapes")
    {
        readonly ConcurrentDictionary<string, Mesh> _built = [];

        protected internal override void Read(ContentFile file)
        {
            var files = file.Content.Files;
            _built[file.Name] = files.IsLaidOver("palette.json") ? Build(file) : files.Once(file.Path, typeof(Mesh), () => Build(file));
        }

        protected internal override void Create(ContentFile file) => All[file.Name] = _built[file.Name].Twin();

        static Mesh Build(ContentFile file)
        {
            var builder = new ShapeBuilder();
            foreach (var item in file.Root.Items)
                if (item.Key != "parts") item.Fault($"A shape has no \"{item.Key}\", only \"parts\".");
            foreach (var part in file.Root["parts"]?.Items ?? []) part.Read<ShapePart>()?.Build(builder, part);
            return builder.Finish(file.Name);
        }
    }
}
