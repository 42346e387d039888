namespace Murrel;

/// <summary>A set of layers; in files a list of their names.</summary>
public readonly record struct Layers(uint Bits)
{
    public static readonly Layers None = new(0), All = new(uint.MaxValue);

    public bool Has(int layer) => (Bits & 1u << layer) != 0;

    /// <summary>A single layer, by its name in <c>program.json</c>.</summary>
    public static Layers Named(string name) => Of(Engine.Current.Content.Program.Layers[name]);

    public static Layers Of(params ReadOnlySpan<int> numbers)
    {
        uint bits = 0;
        foreach (int n in numbers) bits |= 1u << n;
        return new(bits);
    }
}
