namespace Murrel;

/// <summary>
/// One line of music. Bars stand between "|"; each is divided evenly. Notes: "c2 . e2+g2 -", where "." is silence, "-" goes on with
/// the note before, "+" joins notes. Strokes: "x.xX", where "X" is a strong one. A short line begins again until the music ends.
/// </summary>
internal static class Line
{
    public static List<Stroke> Read(string line, bool notes, int bars, float barSeconds, out string? fault)
    {
        var strokes = new List<Stroke>();
        fault = null;
        var written = line.Split('|', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries);
        if (written.Length == 0) fault = "The line is empty.";
        if (bars % Math.Max(written.Length, 1) != 0) fault = $"A line of {written.Length} bars does not come out even in {bars}.";
        int sounding = 0;
        for (int bar = 0; bar < bars && fault is null; bar++)
        {
            string[] places = notes
                ? written[bar % written.Length].Split(' ', StringSplitOptions.RemoveEmptyEntries)
                : [.. written[bar % written.Length].Where(c => c != ' ').Select(c => c.ToString())];
            float room = barSeconds / places.Length;
            for (int i = 0; i < places.Length; i++)
            {
                string place = places[i];
                if (place == "-")
                {
                    for (int s = strokes.Count - sounding; s < strokes.Count; s++)
                        strokes[s] = strokes[s] with { Room = strokes[s].Room + room };
                    continue;
                }
                sounding = 0;
                if (place == ".") continue;
                float time = bar * barSeconds + i * room;
                foreach (string note in place.Split('+'))
                {
                    float hertz = 0;
                    if (notes ? !Notes.TryRead(note, out hertz) : note is not ("x" or "X"))
                    {
                        fault = notes
                            ? $"\"{note}\" is no note. Notes are written as c4, f#2 or bb3."
                            : $"\"{note}\" is no stroke. Strokes are x, X and dots.";
                        break;
                    }
                    strokes.Add(new(time, room, hertz, note == "x" ? 0.7f : 1));
                    sounding++;
                }
            }
        }
        return strokes;
    }
}
