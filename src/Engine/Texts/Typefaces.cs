/*
 * Hands out SkiaSharp typefaces by family and weight and keeps them in a concurrent dictionary, so
 * later calls with the same pair get the same object. The family "Inter", and any family for which
 * SkiaSharp returns null, is served by Nearest from faces that ReadInter loads once, on first
 * need, out of an assembly embedded as a resource.
 */
using System.Collections.Concurrent;
using System.Reflection.Metadata;
using System.Reflection.PortableExecutable;
using System.Text;
using SkiaSharp;

namespace Murrel;

/// <summary>Typefaces by family and weight: those that come with the program, else those of the machine. Any thread.</summary>
internal static class Typefaces
{
    static readonly ConcurrentDictionary<(string, int), SKTypeface> Known = new();
    static readonly Lazy<Dictionary<int, SKTypeface>> Inter = new(ReadInter);

    public static SKTypeface Find(string family, int weight) => Known.GetOrAdd((family, weight), static key =>
        key.Item1 == "Inter"
            ? Nearest(key.Item2)
            : SKTypeface.FromFamilyName(key.Item1, key.Item2, 5, SKFontStyleSlant.Upright) ?? Nearest(key.Item2));

    /// <summary>
    /// With faces of 400 and 700, a weight of 500 gets 400, at a distance of 100 against 200. An
    /// empty table would make MinBy throw.
    /// </summary>
    static SKTypeface Nearest(int weight) => Inter.Value.MinBy(face => Math.Abs(face.Key - weight)).Value;

    /// <summary>
    /// The files lie in a resource of the assembly they are published in, after an index of length, version and entries.
    /// </summary>
    static Dictionary<int, SKTypeface> ReadInter()
    {
        using var assembly = new PEReader(typeof(Typefaces).Assembly.GetManifestResourceStream("Inter")!);
        var names = assembly.GetMetadataReader();
        var resource = names.ManifestResources.Select(names.GetManifestResource)
            .First(r => names.GetString(r.Name) == "!AvaloniaResources");
        var reader = assembly.GetSectionData(assembly.PEHeaders.CorHeader!.ResourcesDirectory.RelativeVirtualAddress + (int)resource.Offset)
            .GetReader();
        // The resource begins with its own length, which is read off here, so "all" starts at the
        // index.
        byte[] all = reader.ReadBytes(reader.ReadInt32());

        var faces = new Dictionary<int, SKTypeface>();
        using var index = new BinaryReader(new MemoryStream(all), Encoding.UTF8);
        // Offsets count from behind the index, whose length field takes 4 bytes itself: an index
        // of 96 bytes puts the offset 10 at 110.
        int files = 4 + index.ReadInt32();
        index.ReadInt32();
        for (int left = index.ReadInt32(); left > 0; left--)
        {
            string path = index.ReadString();
            int offset = index.ReadInt32(), size = index.ReadInt32();
            if (!path.EndsWith(".ttf", StringComparison.Ordinal)) continue;
            using var data = SKData.CreateCopy(all.AsSpan(files + offset, size));
            var face = SKTypeface.FromData(data);
            faces[face.FontWeight] = face;
        }
        return faces;
    }
}
