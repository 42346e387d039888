namespace Murrel;

/// <summary>
/// How something is drawn: a shader and the values it is given. Authored ones are shared by all who name them; a renderer makes its
/// own copy when one is asked for with <see cref="Renderer.Materials"/>.
/// </summary>
public sealed class Material : Asset
{
    [Data] string shader = "unlit";
    [Data] WrittenMaterial? values;

    readonly Dictionary<string, Setting> _set = [];
    bool _read;

    public Material() { }

    /// <summary>A material of one's own, named after a file of <c>content/shaders</c>.</summary>
    public Material(string shader)
    {
        this.shader = shader;
        _read = true;
    }

    /// <summary>A copy that can be changed without the original.</summary>
    public Material(Material original)
    {
        ObjectName = original.ObjectName;
        shader = original.shader;
        foreach (var (name, setting) in original.Settings) _set[name] = setting;
        _read = true;
    }

    public string ShaderName => shader;

    /// <summary>Goes up with each change.</summary>
    internal int Version { get; private set; }

    /// <param name="Texture">Set by code.</param>
    /// <param name="Picture">Authored: a sprite or a camera's picture.</param>
    internal readonly record struct Setting(Vector4 Numbers, Texture? Texture = null, EngineObject? Picture = null)
    {
        public Texture? Drawn => Picture is Sprite sprite ? sprite.Tile : Picture is CameraPicture camera ? camera.Target : Texture;
    }

    /// <summary>Its "_Color" has an alpha below 1.</summary>
    internal bool IsSeeThrough => Settings.TryGetValue("_Color", out var color) && color.Numbers.W < 1;

    internal ShaderText? Shader => ShaderText.Named(shader);

    Dictionary<string, Setting> Settings
    {
        get
        {
            if (_read) return _set;
            _read = true;
            if (values is not null)
                foreach (var (name, setting) in values.Settings) _set[name] = setting;
            return _set;
        }
    }

    public void Set(string name, float value) => Put(name, ShaderValueKind.Number, new(new(value)));

    /// <summary>Components above 1 are kept.</summary>
    public void Set(string name, Color value) => Put(name, ShaderValueKind.Vector, new(new(value.R, value.G, value.B, value.A)));

    public void Set(string name, Vector4 value) => Put(name, ShaderValueKind.Vector, new(value));

    /// <summary>The texture is repeated <paramref name="tiling"/> times, from <paramref name="offset"/> on; once unless given.</summary>
    public void Set(string name, Texture? value, Vector2? tiling = null, Vector2 offset = default)
    {
        var times = tiling ?? Vector2.One;
        Put(name, ShaderValueKind.Texture, new(new(times, offset.X, offset.Y), value));
    }

    /// <summary>A sprite, painted by itself as an authored one is, whether or not its atlas is loaded. Its painting begins now.</summary>
    public void Set(string name, Sprite? value, Vector2 tiling, Vector2 offset)
    {
        if (value != null) _ = value.Tile;
        Put(name, ShaderValueKind.Texture, new(new(tiling, offset.X, offset.Y), Picture: value));
    }

    /// <summary>Begins to paint the authored pictures, so that they are there when something is first drawn with them.</summary>
    internal void PaintAhead()
    {
        foreach (var setting in Settings.Values)
            if (setting.Picture is Sprite sprite) _ = sprite.Tile;
    }

    /// <summary>Repeats a texture that is already set.</summary>
    public void SetTiling(string name, Vector2 tiling, Vector2 offset = default)
    {
        var present = Get(name, ShaderValueKind.Texture);
        Put(name, ShaderValueKind.Texture, present with { Numbers = new(tiling, offset.X, offset.Y) });
    }

    public float NumberOf(string name) => Get(name, ShaderValueKind.Number).Numbers.X;

    public Color ColorOf(string name)
    {
        var v = Get(name, ShaderValueKind.Vector).Numbers;
        return new(v.X, v.Y, v.Z, v.W);
    }

    public Vector4 VectorOf(string name) => Get(name, ShaderValueKind.Vector).Numbers;

    public Texture? TextureOf(string name) => Get(name, ShaderValueKind.Texture).Drawn;

    internal Setting Get(ShaderValue value) =>
        Settings.TryGetValue(value.Name, out var setting) ? setting
        : value.Kind == ShaderValueKind.Texture ? new(new(1, 1, 0, 0)) : new(value.Default);

    protected internal override void Check(Report report)
    {
        if (Shader is { } known) values?.Check(known);
        else report.Fault($"There is no shader \"{shader}\".{Nearest.To(shader, ShaderText.Names)}", nameof(shader));
    }

    Setting Get(string name, ShaderValueKind kind) => Known(name, kind) is { } value ? Get(value) : default;

    void Put(string name, ShaderValueKind kind, Setting setting)
    {
        if (Known(name, kind) is null) return;
        if (Settings.TryGetValue(name, out var old) && old == setting) return;
        Settings[name] = setting;
        Version++;
    }

    ShaderValue? Known(string name, ShaderValueKind kind)
    {
        var value = Shader?.Values.GetValueOrDefault(name);
        if (value is not null && value.Kind == kind) return value;
        WrongNames.Tell(
            $"The material \"{ObjectName}\" has no {kind.ToString().ToLowerInvariant()} \"{name}\"; its shader is \"{shader}\".",
            level: LogLevel.Error);
        return null;
    }
}
