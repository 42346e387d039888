using System.Runtime.InteropServices;
using Raylib_cs;

namespace Murrel;

/// <summary>A compiled shader. Values that a drawing does not set keep what the last one gave, except those of materials.</summary>
internal sealed unsafe class ShaderProgram
{
    static readonly Dictionary<string, ShaderProgram> All = [];

    readonly uint _id;
    readonly ShaderText _text;
    readonly Dictionary<string, int> _places = [];
    static int _pass;

    Material? _material;
    int _version, _usedIn = -1;

    ShaderProgram(ShaderText text)
    {
        _text = text;
        sbyte* vertex = Text(text.VertexText), fragment = Text(text.FragmentText);
        _id = Rlgl.LoadShaderCode(vertex, fragment);
        Marshal.FreeCoTaskMem((nint)vertex);
        Marshal.FreeCoTaskMem((nint)fragment);
        if (_id == 0 || _id == Rlgl.GetShaderIdDefault()) Log.Error($"The shader \"{text.Name}\" cannot be used; the lines above say why.");
    }

    /// <summary>The shader of that name, ready for drawing; "unlit" in place of one that does not exist.</summary>
    public static ShaderProgram Use(string name)
    {
        if (!All.TryGetValue(name, out var program))
        {
            var text = ShaderText.Named(name) ?? ShaderText.Named("unlit")
                ?? throw new InvalidOperationException("The content has no shaders.");
            All[name] = program = new(text);
        }
        Rlgl.EnableShader(program._id);
        return program;
    }

    public void Set(string name, float value) => Rlgl.SetUniform(Place(name), &value, (int)ShaderUniformDataType.Float, 1);

    public void Set(string name, Vector2 value) => Rlgl.SetUniform(Place(name), &value, (int)ShaderUniformDataType.Vec2, 1);

    public void Set(string name, Vector3 value) => Rlgl.SetUniform(Place(name), &value, (int)ShaderUniformDataType.Vec3, 1);

    public void Set(string name, Vector4 value) => Rlgl.SetUniform(Place(name), &value, (int)ShaderUniformDataType.Vec4, 1);

    /// <summary>The first places of an array.</summary>
    public void Set(string name, ReadOnlySpan<Vector4> values)
    {
        fixed (Vector4* first = values) Rlgl.SetUniform(Place(name), first, (int)ShaderUniformDataType.Vec4, values.Length);
    }

    public void Set(string name, Color value) => Set(name, new Vector4(value.R, value.G, value.B, value.A));

    /// <summary>Points are rows here and columns in shaders.</summary>
    public void Set(string name, in Matrix4x4 value) => Rlgl.SetUniformMatrix(Place(name), Matrix4x4.Transpose(value));

    public void Set(string name, uint texture, int slot)
    {
        Rlgl.ActiveTextureSlot(slot);
        Rlgl.EnableTexture(texture);
        Rlgl.ActiveTextureSlot(0);
        Rlgl.SetUniform(Place(name), &slot, (int)ShaderUniformDataType.Int, 1);
    }

    /// <summary>Another camera begins to draw: light and shadows have to be given anew.</summary>
    public static void NextPass() => _pass++;

    /// <summary>True once for each shader and pass.</summary>
    public bool IsFirstOfPass()
    {
        if (_usedIn == _pass) return false;
        _usedIn = _pass;
        return true;
    }

    /// <summary>All values of the material, and the defaults of those it does not set.</summary>
    public void Set(Material? material)
    {
        int version = material == null ? 0 : material.Version;
        bool same = ReferenceEquals(material, _material) && _version == version;
        (_material, _version) = (material, version);
        int slot = 2;
        foreach (var value in _text.Values.Values)
        {
            var setting = material == null ? new(value.Default) : material.Get(value);
            if (value.Kind == ShaderValueKind.Texture)
            {
                // Other shaders may have used the slot meanwhile.
                Set(value.Name, setting.Drawn is var texture && texture != null
                    ? ((CardSurface)texture.Surface).Texture
                    : Rlgl.GetTextureIdDefault(), slot++);
                if (!same) Set(value.Name + ShaderValue.AreaEnding, setting.Numbers);
            }
            else if (!same && value.Kind == ShaderValueKind.Number) Set(value.Name, setting.Numbers.X);
            else if (!same) Set(value.Name, setting.Numbers);
        }
    }

    int Place(string name)
    {
        if (_places.TryGetValue(name, out int place)) return place;
        sbyte* text = Text(name);
        place = Rlgl.GetLocationUniform(_id, text);
        Marshal.FreeCoTaskMem((nint)text);
        return _places[name] = place;
    }

    static sbyte* Text(string text) => (sbyte*)Marshal.StringToCoTaskMemUTF8(text);

    /// <summary>Another engine may have other texts.</summary>
    [AtStart(-900)]
    internal static void FreeAll()
    {
        if (Card.Ready)
            foreach (var program in All.Values) Rlgl.UnloadShaderProgram(program._id);
        All.Clear();
    }
}
