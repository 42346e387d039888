/*
 * Compresses palette indices into a stream by LZW. Encode extends the current string while Find
 * knows it, otherwise passes its code to Put, which packs bits, lowest first, through Append into
 * length-prefixed blocks. The methods share table, code width and bit buffer, so an instance
 * encodes one image at a time.
 */
namespace Ostrel.Sharing;

/// <summary>Writes the image data of a GIF with 256 colours: codes of 9 to 12 bits, in blocks of at most 255 bytes.</summary>
sealed class LzwEncoder(Stream output)
{
    const int ColorDepth = 8, Clear = 1 << ColorDepth, End = Clear + 1, MostCodes = 1 << 12, Slots = 5003;

    readonly int[] _strings = new int[Slots], _codes = new int[Slots];
    readonly byte[] _block = new byte[255];
    int _filled, _bits, _bitCount, _width, _next;

    public void Encode(ReadOnlySpan<byte> pixels)
    {
        output.WriteByte(ColorDepth);
        Forget();
        Put(Clear);
        // Needs at least one pixel; an empty span throws here.
        int prefix = pixels[0];
        foreach (byte pixel in pixels[1..])
        {
            // A prefix stays below 4096, so each pair has its own non-negative key and -1 can mark
            // free slots.
            int text = pixel << 12 | prefix, slot = Find(text, pixel << 4 ^ prefix);
            if (_strings[slot] == text)
            {
                prefix = _codes[slot];
                continue;
            }
            Put(prefix);
            prefix = pixel;
            if (_next < MostCodes) (_strings[slot], _codes[slot]) = (text, _next++);
            else
            {
                // Must precede Forget, which drops the width from 12 bits to 9.
                Put(Clear);
                Forget();
            }
        }
        Put(prefix);
        Put(End);
        if (_bitCount > 0) Append((byte)_bits);
        if (_filled > 0) WriteBlock();
        output.WriteByte(0);
        _bits = _bitCount = 0;
    }

    void Forget()
    {
        Array.Fill(_strings, -1);
        (_width, _next) = (ColorDepth + 1, End + 1);
    }

    /// <summary>The slot that holds a string, or the free one that it would take.</summary>
    int Find(int text, int slot)
    {
        // Slots is prime, so probing reaches every slot; at most 3838 are taken.
        int step = slot == 0 ? 1 : Slots - slot;
        while (_strings[slot] >= 0 && _strings[slot] != text)
            if ((slot -= step) < 0) slot += Slots;
        return slot;
    }

    void Put(int code)
    {
        _bits |= code << _bitCount;
        for (_bitCount += _width; _bitCount >= 8; _bitCount -= 8, _bits >>= 8) Append((byte)_bits);
        // With _next at 512, this code still took 9 bits; the following one takes 10.
        if (_next >= 1 << _width && _next < MostCodes) _width++;
    }

    void Append(byte value)
    {
        _block[_filled++] = value;
        if (_filled == _block.Length) WriteBlock();
    }

    void WriteBlock()
    {
        output.WriteByte((byte)_filled);
        output.Write(_block, 0, _filled);
        _filled = 0;
    }
}
