namespace Murrel;

/// <summary>
/// Which layers meet. In program.json <c>"meets": { "ItemPoints": ["Player"] }</c> lets the first layer meet only those in the list;
/// layers that are not named there meet all others.
/// </summary>
internal sealed class LayerPairs
{
    readonly uint[] _meets = new uint[32];

    public LayerPairs(ProgramFile program)
    {
        Array.Fill(_meets, uint.MaxValue);
        foreach (var item in program["meets"]?.Items ?? [])
        {
            if (!program.Layers.TryGetValue(item.Key, out int layer))
            {
                item.Fault($"There is no layer \"{item.Key}\".{Nearest.To(item.Key, program.Layers.Keys)}");
                continue;
            }
            uint only = item.Read<Layers>().Bits;
            for (int other = 0; other < 32; other++)
            {
                if ((only & 1u << other) != 0) continue;
                _meets[layer] &= ~(1u << other);
                _meets[other] &= ~(1u << layer);
            }
        }
    }

    public bool Meet(int a, int b) => (_meets[a] & 1u << b) != 0;
}
