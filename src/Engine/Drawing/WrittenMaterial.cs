namespace Murrel;

/// <summary>
/// The values of an authored material: <c>{ "_Cutoff": 0.5, "_Color": "mustard", "_Texture": "house/tiles" }</c>. A texture is a sprite,
/// painted by itself so that it can be repeated, or a camera's picture; tiling and offset follow it: <c>["house/tiles", 4, 4, 0,
/// 0]</c>.
/// </summary>
internal sealed class WrittenMaterial
{
    readonly List<Written> _items;

    WrittenMaterial(Written written)
    {
        _items = [.. written.Items];
        foreach (var item in _items) Settings[item.Key] = Read(item);
    }

    public Dictionary<string, Material.Setting> Settings { get; } = [];

    /// <summary>Only here the shader is known, and with it the names.</summary>
    public void Check(ShaderText shader)
    {
        foreach (var item in _items)
        {
            if (!shader.Values.TryGetValue(item.Key, out var value))
                item.Fault($"The shader \"{shader.Name}\" has no value \"{item.Key}\".{Nearest.To(item.Key, shader.Values.Keys)}");
            else if (value.Kind == ShaderValueKind.Number && item.Kind != WrittenKind.Number)
                item.Fault($"\"{item.Key}\" takes a number.");
            else if ((value.Kind == ShaderValueKind.Texture) != (Settings[item.Key].Picture != null) || value.Kind == ShaderValueKind.Vector
                && item.Kind == WrittenKind.Number)
                item.Fault($"\"{item.Key}\" takes a {(value.Kind == ShaderValueKind.Texture ? "picture" : "colour or four numbers")}.");
        }
        _items.Clear();
    }

    static Material.Setting Read(Written w)
    {
        if (w.Kind == WrittenKind.Number) return new(new((float)w.Number));
        // A colour is a text too, but its name is never a path.
        bool texture = w.Kind == WrittenKind.Text ? w.Text.Contains('/') : w.Items.Count > 0 && w.Items[0].Kind == WrittenKind.Text;
        if (!texture)
        {
            var color = w.Read<Color>();
            return new(new(color.R, color.G, color.B, color.A));
        }
        var name = w.Kind == WrittenKind.Text ? w : w.Items[0];
        float[] area = [1, 1, 0, 0];
        for (int i = 1; i < w.Items.Count && i <= area.Length; i++) area[i - 1] = w.Items[i].Read<float>();
        return new(new(area), Picture: Art.Sprite(name.Text) is var sprite && sprite != null ? sprite : name.Read<CameraPicture>());
    }

    [AtStart(-100)]
    static void Begin(Engine engine) => engine.Content.ReadValues<WrittenMaterial>(w => new(w));
}
