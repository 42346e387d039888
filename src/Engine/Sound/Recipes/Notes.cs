/*
 * Turns a note's name into hertz by counting semitones from a4, and returns false for malformed
 * text.
 */
using System.Globalization;

namespace Murrel;

/// <summary>Names of notes, as "c4", "f#2" or "bb3"; a4 has 440 hertz.</summary>
internal static class Notes
{
    const string Steps = "c d ef g a b";

    public static bool TryRead(ReadOnlySpan<char> text, out float hertz)
    {
        hertz = 0;
        if (text.IsEmpty || text[0] == ' ') return false;
        // The index is the semitone above c; spaces hold the places of the black keys.
        int step = Steps.IndexOf(text[0]);
        if (step < 0) return false;
        int at = 1;
        if (at < text.Length && text[at] is '#' or 'b') step += text[at++] == '#' ? 1 : -1;
        if (!int.TryParse(text[at..], NumberStyles.None, CultureInfo.InvariantCulture, out int octave) || octave > 9) return false;
        // For bb3, step 10 gives 2^(-11/12), about 233 hertz.
        hertz = 440 * MathF.Pow(2, octave - 4 + (step - 9) / 12f);
        return true;
    }
}
