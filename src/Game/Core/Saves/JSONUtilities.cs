namespace Ostrel.Core;

/// <summary>Takes a save file's text apart: <c>{id:{record},id:{record}}</c>, with the ids not quoted.</summary>
public static class JSONUtilities
{
    /// <summary>
    /// The records by their ids, in file order. Raises when the text does not have that form to its end or names an id twice.
    /// </summary>
    public static OrderedDictionary<string, string> SplitJSON(string text)
    {
        var records = new OrderedDictionary<string, string>();
        text = text.TrimEnd();
        // A channel without records writes only this.
        if (text == "}") return records;
        if (text.Length < 2 || text[0] != '{' || text[^1] != '}') throw new FormatException("The save data do not stand between braces.");

        int at = 1, end = text.Length - 1;
        while (at < end)
        {
            int colon = text.IndexOf(':', at, end - at);
            int open = colon < 0 ? -1 : text.IndexOf('{', colon, end - colon);
            if (open < 0) throw new FormatException($"The save data have no record at character {at}.");
            string key = text[at..colon];
            int close = EndOfRecord(text, open, end);
            if (!records.TryAdd(key, text[open..(close + 1)])) throw new FormatException($"The save data hold \"{key}\" twice.");
            at = close + 1;
            if (at < end && text[at++] != ',') throw new FormatException($"The save data do not go on after \"{key}\".");
        }
        return records;
    }

    static int EndOfRecord(string text, int open, int end)
    {
        int depth = 0;
        for (int at = open; at < end; at++)
        {
            int step = text.AsSpan(at, end - at).IndexOfAny('{', '}', '"');
            if (step < 0) break;
            at += step;
            if (text[at] == '"') at = EndOfQuote(text, at, end);
            else if (text[at] == '{') depth++;
            else if (--depth == 0) return at;
        }
        throw new FormatException($"The save data's record at character {open} has no end.");
    }

    static int EndOfQuote(string text, int at, int end)
    {
        while (++at < end && text[at] != '"')
            if (text[at] == '\\') at++;
        return at;
    }
}
