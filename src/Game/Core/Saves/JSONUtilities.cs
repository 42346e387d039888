using System.Text.Json;

namespace Ostrel.Core;

/// <summary>
/// Takes a save file's text apart: <c>{id:{record},id:{record}}</c>. Only ids stand before a colon and a brace without quotes, and braces
/// inside texts are escaped, so the next record is found whatever has become of the one before.
/// </summary>
public static class JSONUtilities
{
    const string Specials = ",:{}\"";

    /// <summary>One record of a file that nothing is restored from. None when the text does not have it, or not whole.</summary>
    public static T? Look<T>(string? text, string id) where T : class, new()
    {
        try
        {
            return text is not null && SplitJSON(text).TryGetValue(id, out string? record) ? Records.Read<T>(record) : null;
        }
        catch (Exception e) when (e is FormatException or JsonException)
        {
            return null;
        }
    }

    /// <summary>
    /// The records by their ids, in file order. A damaged one may be among them, for its object to refuse. Raises when the text has no
    /// record that has an end.
    /// </summary>
    /// <param name="damaged">Told of damage that no record in the result shows.</param>
    public static OrderedDictionary<string, string> SplitJSON(string text, Action<string>? damaged = null)
    {
        var records = new OrderedDictionary<string, string>();
        text = text.TrimEnd();
        // A channel without records writes only one of these.
        if (text is "}" or "{}") return records;

        var twice = new HashSet<string>();
        bool anyWhole = false;
        var (start, open) = NextRecord(text, 0);
        if (open >= 0 && (start != 1 || text[0] != '{')) damaged?.Invoke("The save data do not begin with a record.");
        while (open >= 0)
        {
            string id = text[start..(open - 1)];
            var (next, nextOpen) = NextRecord(text, open + 1);
            int end = nextOpen < 0 ? text.Length : next, close = EndOfRecord(text, open, end);
            anyWhole |= close < end;
            int behind = Math.Min(close + 1, end);
            string record = text[open..behind];
            var rest = text.AsSpan(behind, end - behind);
            // A record without an end is refused by its object.
            if (close < end && !rest.SequenceEqual(nextOpen < 0 ? "}" : ","))
            {
                // A brace too many ends the record early. Its object must not take the half of it for the whole.
                if (rest.StartsWith('}') || rest.StartsWith(",\"")) record = text[open..end];
                else damaged?.Invoke($"The save data are damaged behind the record \"{id}\".");
            }
            if (!records.TryAdd(id, record) && records[id] != record) twice.Add(id);
            (start, open) = (next, nextOpen);
        }
        if (!anyWhole) throw new FormatException("The save data hold no record.");

        foreach (string id in twice)
        {
            records.Remove(id);
            damaged?.Invoke($"The save data hold two different records \"{id}\", and none of them is used.");
        }
        return records;
    }

    /// <summary>Where the next record's id and its brace stand; the brace below 0 when there is none.</summary>
    static (int Id, int Open) NextRecord(string text, int from)
    {
        for (int colon = from; (colon = text.IndexOf(":{", colon, StringComparison.Ordinal)) >= 0; colon++)
        {
            int before = text.AsSpan(from, colon - from).LastIndexOfAny(Specials);
            // The first character of a file is no part of an id, even if it is no brace any more.
            int id = before < 0 ? Math.Max(from, 1) : from + before + 1;
            if (id < colon && (before < 0 ? from == 0 : text[id - 1] is ',' or '}' || id == 1)) return (id, colon + 1);
        }
        return (-1, -1);
    }

    /// <summary>The record's last brace, or the end of the text when it has none.</summary>
    static int EndOfRecord(string text, int open, int end)
    {
        int depth = 0;
        for (int at = open; at < end; at++)
            if (text[at] == '"') at = EndOfQuote(text, at, end);
            else if (text[at] == '{') depth++;
            else if (text[at] == '}' && --depth == 0) return at;
        return end;
    }

    static int EndOfQuote(string text, int at, int end)
    {
        while (++at < end && text[at] != '"')
            if (text[at] == '\\') at++;
        return at;
    }
}
