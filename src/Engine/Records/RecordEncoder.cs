using System.Text;
using System.Text.Encodings.Web;

namespace Murrel;

/// <summary>Escapes everything outside ASCII, and braces, so that plain files stay ASCII and even a brace counter reads them.</summary>
internal sealed unsafe class RecordEncoder : JavaScriptEncoder
{
    public static readonly RecordEncoder Instance = new();

    public override int MaxOutputCharactersPerInputCharacter => 12;

    public override bool WillEncode(int scalar) => scalar is < ' ' or > '~' or '"' or '\\' or '{' or '}';

    public override int FindFirstCharacterToEncode(char* text, int length)
    {
        for (int i = 0; i < length; i++)
            if (WillEncode(text[i])) return i;
        return -1;
    }

    public override bool TryEncodeUnicodeScalar(int scalar, char* buffer, int length, out int written)
    {
        var target = new Span<char>(buffer, length);
        char shortForm = scalar switch
        {
            '"' => '"',
            '\\' => '\\',
            '\n' => 'n',
            '\r' => 'r',
            '\t' => 't',
            '\b' => 'b',
            '\f' => 'f',
            _ => '\0'
        };
        if (shortForm != '\0') return target.TryWrite($"\\{shortForm}", out written);

        Span<char> units = stackalloc char[2];
        int count = new Rune(scalar).EncodeToUtf16(units);
        // TryWrite returns false when the buffer is too short for the whole escape.
        return count == 1
            ? target.TryWrite($"\\u{(int)units[0]:X4}", out written)
            : target.TryWrite($"\\u{(int)units[0]:X4}\\u{(int)units[1]:X4}", out written);
    }
}
