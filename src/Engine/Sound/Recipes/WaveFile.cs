/*
 * Builds the file in memory, a 44-byte header whose sizes are worked out beforehand, then the
 * samples as they lie in memory.
 */
using System.Runtime.InteropServices;

namespace Murrel;

/// <summary>A finished sound as a WAV file, 16 bits a sample.</summary>
internal static class WaveFile
{
    public static byte[] Of(Samples sound)
    {
        using var file = new MemoryStream();
        using var to = new BinaryWriter(file);
        var data = MemoryMarshal.AsBytes<short>(sound.Data);
        to.Write("RIFF"u8);
        // Counts all that follows this number: 4 for "WAVE", 24 for the format chunk, 8 for the
        // data header, then the samples.
        to.Write(36 + data.Length);
        to.Write("WAVEfmt "u8);
        to.Write(16);
        to.Write((short)1);
        to.Write((short)sound.Channels);
        to.Write(Mixer.Rate);
        to.Write(Mixer.Rate * sound.Channels * 2);
        to.Write((short)(sound.Channels * 2));
        to.Write((short)16);
        to.Write("data"u8);
        to.Write(data.Length);
        to.Write(data);
        return file.ToArray();
    }
}
