using System.Globalization;
using System.Text.RegularExpressions;

namespace Murrel;

/// <summary>
/// A file of <c>content/shaders</c>. Its uniforms that begin with an underscore are the values a material can set; what the text
/// assigns to them is what they are without one. A uniform <c>_Texture_Area</c> receives tiling and offset of <c>_Texture</c>.
/// </summary>
internal sealed partial class ShaderText
{
    const string Folder = "shaders", Ending = ".glsl", Common = "shaders/common.glsl";

    static Dictionary<string, ShaderText> _all = [];
    static string _common = "";

    readonly string _text;

    ShaderText(string name, string text)
    {
        Name = name;
        _text = text;
        Values = Uniform().Matches(text)
            .Select(m => new ShaderValue(m.Groups["name"].Value, KindOf(m.Groups["type"].Value), Numbers(m.Groups["value"].Value)))
            .Where(v => !v.Name.EndsWith(ShaderValue.AreaEnding, StringComparison.Ordinal)).ToDictionary(v => v.Name);
    }

    /// <summary>The file's name without ending.</summary>
    public string Name { get; }

    public IReadOnlyDictionary<string, ShaderValue> Values { get; }

    public string VertexText => $"#version 330 core\n#define VERTEX\n{_common}\n#line 1\n{_text}";

    public string FragmentText => $"#version 330 core\n#define FRAGMENT\n{_common}\n#line 1\n{_text}";

    public static IEnumerable<string> Names => _all.Keys;

    public static ShaderText? Named(string name) => _all.GetValueOrDefault(name);

    [AtStart(-900)]
    static void Read(Engine engine)
    {
        var files = new ContentFiles(engine.Settings);
        _common = files.Exists(Common) ? files.Text(Common) : "";
        _all = files.In(Folder, Ending).Where(path => path != Common)
            .Select(path => new ShaderText(Path.GetFileNameWithoutExtension(path), files.Text(path))).ToDictionary(s => s.Name);
    }

    static ShaderValueKind KindOf(string type) => type switch
    {
        "float" => ShaderValueKind.Number,
        "sampler2D" => ShaderValueKind.Texture,
        _ => ShaderValueKind.Vector,
    };

    /// <summary>One number stands for all four.</summary>
    static Vector4 Numbers(string text)
    {
        float[] found = [.. Number().Matches(text).Select(m => float.Parse(m.Value, CultureInfo.InvariantCulture))];
        return found.Length switch
        {
            0 => Vector4.Zero,
            1 => new(found[0]),
            _ => new(found[0], found[1], found.ElementAtOrDefault(2), found.ElementAtOrDefault(3)),
        };
    }

    [GeneratedRegex(@"^\s*uniform\s+(?<type>float|vec4|sampler2D)\s+(?<name>_\w+)\s*(=\s*(vec\d)?(?<value>[^;]*))?;",
        RegexOptions.Multiline)]
    private static partial Regex Uniform();

    [GeneratedRegex(@"-?\d*\.?\d+")]
    private static partial Regex Number();
}

internal enum ShaderValueKind
{
    Number,
    Vector,
    Texture,
}

/// <summary>Something that a material can set.</summary>
internal sealed record ShaderValue(string Name, ShaderValueKind Kind, Vector4 Default)
{
    public const string AreaEnding = "_Area";
}
