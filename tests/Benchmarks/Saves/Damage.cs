/*
 * Spoils one file of a saved game in a way that follows from a number alone. The constructor
 * derives the file, the kind of damage and the month from it, and DoTo then reads the file,
 * damages its text and writes it back. Raw damages cut or change any text, while the others find
 * records with a regular expression and values inside them with a JSON reader. All draws come from
 * one seeded generator, so their order matters, and a second DoTo on the same object draws further
 * numbers.
 */
using System.Text;
using System.Text.Json;
using System.Text.RegularExpressions;

namespace MurrelKovrel.Benchmarks;

/// <summary>One damage of one place in a player's file. The same number is always the same damage.</summary>
sealed partial class Damage
{
    const int LongestHole = 4096, LongestGap = 600;

    /// <summary>
    /// The percentages must add up to 100, or First in the constructor may find nothing. The last
    /// two digits choose: 0 to 71 is Run, 72 to 87 GlobalGameData, 88 to 95 settings, 96 to 99
    /// store.key.
    /// </summary>
    static readonly (string File, int Percent)[] Files = [("Run", 72), ("GlobalGameData", 16), ("settings", 8), ("store.key", 4)];

    static readonly string[]
        Numbers = ["-1", "-2147483648", "2147483647", "1000000", "99", "0", "1e30", "1e999", "0.5", "12345678901234567890"],
        Plain = ["7", "\"seven\"", "true", "[]", "{}"];

    /// <summary>Raw ones fit any file; the others have to know records.</summary>
    static readonly (string Name, Func<Damage, string, string> Do)[]
        Raw =
        [
            ("a flipped bit", (one, text) => one.Flipped(text)),
            ("the end cut off", (one, text) => text[..one._chance.Next(text.Length)]),
            ("zeros", (one, text) => one.Hole(text, LongestHole, zeros: true)),
            ("a gap", (one, text) => one.Hole(text, LongestGap, zeros: false)),
        ],
        OfRecords =
        [
            ("an impossible number", (one, text) => one.Exchange(text, v => v.Kind is JsonTokenType.Number, _ => one.Any(Numbers))),
            ("another type", (one, text) => one.Exchange(text, v => v.IsPlain, v => one.Any(Plain.Where(p => p[0] != text[v.Start])))),
            ("null", (one, text) => one._chance.Next(4) == 0
                ? one.ExchangeRecord(text, (id, _) => $"{id}:null")
                : one.Exchange(text, _ => true, _ => "null")),
            ("a field gone", (one, text) => one.WithoutField(text)),
            ("a record gone", (one, text) => one.ExchangeRecord(text, (_, _) => "")),
            ("a record doubled", (one, text) => one.ExchangeRecord(text, (id, record) => $"{id}:{record},{id}:{one.Sometimes(record)}")),
            ("another id", (one, text) => one.OtherId(text)),
            ("a list element doubled", (one, text) =>
                one.Exchange(text, v => v.IsElement, v => $"{text[v.Start..v.End]},{text[v.Start..v.End]}")),
            ("a flag turned", (one, text) => one.Exchange(text, v => v.Kind is JsonTokenType.True or JsonTokenType.False,
                v => v.Kind is JsonTokenType.True ? "false" : "true")),
        ];

    readonly Random _chance;

    public Damage(int number)
    {
        Number = number;
        _chance = new(number);
        int place = number % 100;
        File = Files.First(file => (place -= file.Percent) < 0).File;
        // Adding the hundreds varies the kind for files with only the 4 raw ones: 96 and 196 both
        // leave 0 when divided by 4, but 196 + 1 leaves 1. The number must not be negative, since
        // the remainder is an index.
        var kinds = File is "Run" or "GlobalGameData" ? [.. Raw, .. OfRecords] : Raw;
        (Name, Do) = kinds[(number + number / 100) % kinds.Length];
        Month = _chance.Next(SavedMonths.Count);
    }

    public int Number { get; }
    public string File { get; }
    public string Name { get; }

    /// <summary>The saved month that it is done to.</summary>
    public int Month { get; }

    /// <summary>
    /// Relies on the flipped bit staying first in Raw.
    /// </summary>
    public bool IsFlippedBit => Do == Raw[0].Do;

    Func<Damage, string, string> Do { get; }

    /// <summary>Text of the file before and after.</summary>
    public (string Sound, string Damaged) DoTo(string folder)
    {
        string path = Path.Combine(folder, File);
        // Latin-1 turns each byte into one character and back, so binary files survive unchanged
        // elsewhere, and byte offsets of the JSON reader are also offsets in the text.
        string sound = Encoding.Latin1.GetString(System.IO.File.ReadAllBytes(path)), damaged = Do(this, sound);
        System.IO.File.WriteAllBytes(path, Encoding.Latin1.GetBytes(damaged));
        return (sound, damaged);
    }

    /// <summary>The records that can be told apart in a text, however damaged, with their places.</summary>
    public static IEnumerable<(string Id, string Record, int Start)> RecordsIn(string text) =>
        Record().Matches(text).Select(one => (one.Groups[1].Value, one.Groups[2].Value, one.Index));

    /// <summary>
    /// Ids are unquoted and field names quoted, which is how the end of a record is found. In
    /// {12:{"a":{"b":1},"c":2},13:{"a":3}} the brace before ,"c" does not end record 12, but the
    /// one before ,13: does.
    /// </summary>
    [GeneratedRegex("""(?<=[,{])([^,:{}"]+):(\{.*?\})(?=\}$|,[^,:{}"]+:)""", RegexOptions.Singleline)]
    private static partial Regex Record();

    string Flipped(string text)
    {
        int at = _chance.Next(text.Length);
        return $"{text[..at]}{(char)(text[at] ^ 1 << _chance.Next(8))}{text[(at + 1)..]}";
    }

    string Hole(string text, int longest, bool zeros)
    {
        // Between 1 and longest characters, cut at the end of the text. Zeros keep the length of
        // the file, a gap shortens it.
        int at = _chance.Next(text.Length), length = Math.Min(text.Length - at, 1 + _chance.Next(longest));
        return text[..at] + new string('\0', zeros ? length : 0) + text[(at + length)..];
    }

    /// <summary>Long records are hit more often, as by any accident.</summary>
    (string Id, string Record, int Start) AnyRecord(string text, Func<string, bool>? fits = null)
    {
        var records = RecordsIn(text).Where(one => fits is null || fits(one.Record)).ToArray();
        // With records of 30 and 70 characters, 0 to 29 hits the first and 30 to 99 the second. If
        // none fits, First throws.
        int place = _chance.Next(records.Sum(one => one.Record.Length));
        return records.First(one => (place -= one.Record.Length) < 0);
    }

    string ExchangeRecord(string text, Func<string, string, string> other)
    {
        var (id, record, start) = AnyRecord(text);
        string now = other(id, record);
        // The 1 is the colon. The pattern guarantees a character before the id and one behind the
        // record, so both looks for a comma stay inside the text.
        int end = start + id.Length + 1 + record.Length;
        // A comma goes with the record.
        if (now.Length == 0 && text[end] == ',') end++;
        else if (now.Length == 0 && text[start - 1] == ',') start--;
        return text[..start] + now + text[end..];
    }

    string Exchange(string text, Func<Value, bool> fits, Func<Value, string> other)
    {
        var (id, record, start) = AnyRecord(text, one => ValuesIn(one).Exists(value => fits(value)));
        // Values are placed relative to their record; from here start is where the record begins
        // in the file, and From shifts the chosen value by it.
        start += id.Length + 1;
        var value = Any(ValuesIn(record).Where(fits)).From(start);
        return text[..value.Start] + other(value) + text[value.End..];
    }

    string WithoutField(string text)
    {
        var (id, record, start) = AnyRecord(text, one => ValuesIn(one).Exists(value => !value.IsElement));
        var field = Any(ValuesIn(record).Where(value => !value.IsElement));
        int end = field.End, name = field.Name;
        // Only one comma goes, so the neighbours stay separated: {"a":1,"b":2} loses the one
        // behind "a" or the one before "b".
        if (record[end] == ',') end++;
        else if (record[name - 1] == ',') name--;
        start += id.Length + 1;
        return text[..(start + name)] + text[(start + end)..];
    }

    /// <summary>In place of the name of a record, or of one that a record names.</summary>
    string OtherId(string text)
    {
        string[] ids = [.. RecordsIn(text).Select(one => one.Id)];
        return _chance.Next(2) == 0
            ? ExchangeRecord(text, (_, record) => $"{Any(ids)}:{record}")
            : Exchange(text, value => value.Kind is JsonTokenType.String, _ => $"\"{Any(ids)}\"");
    }

    /// <summary>Half of the doubled records differ from the first.</summary>
    string Sometimes(string record) => _chance.Next(2) == 0 ? record
        : record.Contains("false") ? record.Replace("false", "true") : record.Replace('1', '2');

    /// <summary>
    /// Throws on an empty sequence, so callers first choose a record that has a fitting value.
    /// </summary>
    T Any<T>(IEnumerable<T> things) => things.ToArray() is var all ? all[_chance.Next(all.Length)] : default!;

    static List<Value> ValuesIn(string record)
    {
        var values = new List<Value>();
        var json = new Utf8JsonReader(Encoding.Latin1.GetBytes(record));
        int name = -1;
        while (json.Read())
        {
            int start = (int)json.TokenStartIndex;
            if (json.TokenType is JsonTokenType.PropertyName) name = start;
            else if (json.TokenType is not (JsonTokenType.EndArray or JsonTokenType.EndObject))
            {
                // The reader is a struct, so this is a copy. Skipping to the end of a list or
                // object in it leaves the loop where it was, and the inner values are listed too.
                var end = json;
                end.Skip();
                // Depth 0 is the record itself and is left out. {"a":[5,6]} gives the list with
                // its name at 1, then 5 and 6 without one, as the name is reset after each value.
                if (json.CurrentDepth > 0) values.Add(new(name, start, (int)end.BytesConsumed, json.TokenType));
                name = -1;
            }
        }
        return values;
    }

    /// <param name="Name">Where its field's name begins; below 0 for an element of a list.</param>
    readonly record struct Value(int Name, int Start, int End, JsonTokenType Kind)
    {
        public bool IsElement => Name < 0;
        public bool IsPlain => Kind is not (JsonTokenType.StartArray or JsonTokenType.StartObject);
        /// <summary>
        /// Name stays relative to the record; only Start and End become places in the file.
        /// </summary>
        public Value From(int start) => new(Name, Start + start, End + start, Kind);
    }
}
