/*
 * Parses UTF-8 JSON in one forward pass into a tree of Written values that carry line numbers for
 * later faults. Parse sets up the reader, Value calls itself for whatever lists and maps hold, and
 * Line counts newlines up to the current token. Syntax errors, bad encoding and a root that is no
 * map become faults, after which Parse returns an empty map.
 */
using System.Text.Json;
using System.Text.Unicode;

namespace Murrel;

/// <summary>Reads a JSON text into values that know their lines.</summary>
internal ref struct WrittenFile
{
    static readonly JsonReaderOptions Options = new()
    {
        CommentHandling = JsonCommentHandling.Skip,
        AllowTrailingCommas = true,
        MaxDepth = 256
    };

    readonly ContentFile _file;
    readonly ReadOnlySpan<byte> _text;
    Utf8JsonReader _json;
    int _line = 1, _counted;

    WrittenFile(ContentFile file, ReadOnlySpan<byte> text)
    {
        _file = file;
        _text = text;
        _json = new(text, Options);
    }

    public static Written Parse(ContentFile file, ReadOnlySpan<byte> text)
    {
        if (text.StartsWith("\uFEFF"u8)) text = text[3..];
        var reader = new WrittenFile(file, text);
        try
        {
            reader._json.Read();
            var root = reader.Value("", reader.Line());
            // Nothing may follow the root: this second read throws a JsonException if something
            // does.
            reader._json.Read();
            if (root.Kind == WrittenKind.Map) return root;
            root.Fault("The file has to begin with \"{\".");
        }
        catch (JsonException e)
        {
            // LineNumber counts from 0, the lines of faults from 1.
            var slip = SyntaxSlip.In(text) ?? new((int)(e.LineNumber ?? 0) + 1, "The file cannot be read on from here.");
            file.Fault(slip.Line, slip.Sentence, ofSyntax: true);
        }
        catch (InvalidOperationException) when (!Utf8.IsValid(text))
        {
            int line = 1;
            foreach (var end in text.Split((byte)'\n'))
                if (Utf8.IsValid(text[end])) line++;
                else break;
            file.Fault(line, "This line is not saved as UTF-8.", ofSyntax: true);
        }
        return new(file, 1, "", WrittenKind.Map);
    }

    /// <summary>
    /// Starts on the first token of a value and leaves the reader on its last; the loops below rely
    /// on that to find the next entry or the end.
    /// </summary>
    Written Value(string key, int line)
    {
        switch (_json.TokenType)
        {
            case JsonTokenType.String: return new(_file, line, key, WrittenKind.Text) { Text = _json.GetString()! };
            case JsonTokenType.Number: return new(_file, line, key, WrittenKind.Number) { Number = _json.GetDouble() };
            case JsonTokenType.True: return new(_file, line, key, WrittenKind.Flag) { Number = 1 };
            case JsonTokenType.False: return new(_file, line, key, WrittenKind.Flag);
            case JsonTokenType.StartArray:
                var list = new Written(_file, line, key, WrittenKind.List) { Held = [] };
                while (_json.Read() && _json.TokenType != JsonTokenType.EndArray) list.Held.Add(Value("", Line()));
                return list;
            case JsonTokenType.StartObject:
                var map = new Written(_file, line, key, WrittenKind.Map) { Held = [] };
                while (_json.Read() && _json.TokenType != JsonTokenType.EndObject)
                {
                    string name = _json.GetString()!;
                    // Taken before the reader moves on to the value, so an entry has the line of
                    // its key.
                    int at = Line();
                    if (map[name] is { } first) _file.Fault(at, $"\"{name}\" has been given already, in line {first.Line}.");
                    _json.Read();
                    map.Held.Add(Value(name, at));
                }
                return map;
            default: return new(_file, line, key, WrittenKind.Nothing);
        }
    }

    /// <summary>
    /// Has to be called in the order of the text, because it searches only the bytes since the last
    /// call. If a key follows "{" and one newline, that newline raises _line from 1 to 2.
    /// </summary>
    int Line()
    {
        int at = (int)_json.TokenStartIndex;
        _line += _text[_counted..at].Count((byte)'\n');
        _counted = at;
        return _line;
    }
}
