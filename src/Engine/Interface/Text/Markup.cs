/*
 * Cuts a tagged text into pieces of one style each. Read goes from one '<' to the next, hands the
 * text before a known tag to Add, then lets Apply change the list of open tags, from which Add
 * takes the style of the next piece. That list lives for one call. Colours are looked up in the
 * current engine's palette, so the same text can read differently under another one.
 */
using System.Globalization;

namespace Murrel;

/// <summary>A stretch of text in one style.</summary>
internal readonly record struct TextPiece(string Text, Color? Color, bool Bold, bool Italic, string? Icon);

/// <summary>
/// Reads the tags in a text: <c>&lt;b&gt; &lt;i&gt; &lt;uppercase&gt; &lt;color=V&gt; &lt;icon=name&gt;</c>. A closing tag ends the latest
/// open one of its own kind, however they are nested. What is no known tag is text.
/// </summary>
internal static class Markup
{
    public static List<TextPiece> Read(string text)
    {
        text = text.Replace("\r\n", "\n", StringComparison.Ordinal);
        var pieces = new List<TextPiece>();
        var open = new List<(string Kind, Color? Color)>();
        int start = 0;
        for (int at = text.IndexOf('<'); at >= 0; at = at + 1 < text.Length ? text.IndexOf('<', at + 1) : -1)
        {
            int end = text.IndexOf('>', at);
            // Without a '>' no further tag can follow; the rest is added as text below the loop.
            if (end < 0) break;
            string tag = text[(at + 1)..end];
            // Goes on from the next '<', not from behind the '>': in "a < b <b>c" the first try
            // reads " b <b", which is no tag, and the second finds the real one.
            if (!IsTag(tag)) continue;
            // Must come before Apply, since this text still has the style that was open before the
            // tag.
            Add(pieces, text[start..at], open);
            Apply(tag, open, pieces);
            start = end + 1;
            at = end;
        }
        Add(pieces, text[start..], open);
        return pieces;
    }

    /// <summary>Names of the icons that a text shows.</summary>
    public static IEnumerable<string> Icons(string text) => Read(text).Select(p => p.Icon).OfType<string>();

    static bool IsTag(string tag) =>
        tag.StartsWith("color=", StringComparison.Ordinal) || tag.StartsWith("icon=", StringComparison.Ordinal)
        || tag.StartsWith("/color=", StringComparison.Ordinal)
        || tag is "b" or "i" or "uppercase" or "/b" or "/i" or "/uppercase" or "/color";

    static void Apply(string tag, List<(string Kind, Color? Color)> open, List<TextPiece> pieces)
    {
        string kind = tag.TrimStart('/').Split('=')[0];
        // An icon takes one character as its place and ignores all open tags. It opens nothing, so
        // "/icon" is no tag and stays text.
        if (kind == "icon") pieces.Add(new("\uFFFC", null, false, false, tag[5..]));
        else if (tag[0] != '/') open.Add((kind, kind == "color" ? ReadColor(tag[6..]) : null));
        else if (open.FindLastIndex(o => o.Kind == kind) is >= 0 and var last) open.RemoveAt(last);
    }

    static void Add(List<TextPiece> pieces, string text, List<(string Kind, Color? Color)> open)
    {
        if (text.Length == 0) return;
        if (open.Exists(o => o.Kind == "uppercase")) text = text.ToUpperInvariant();
        // The innermost colour wins; with none open, FindLast gives the default, whose colour is
        // null.
        pieces.Add(new(text, open.FindLast(o => o.Kind == "color").Color, open.Exists(o => o.Kind == "b"), open.Exists(o => o.Kind == "i"),
            null));
    }

    /// <summary>Null keeps the label's colour.</summary>
    static Color? ReadColor(string value)
    {
        if (Engine.Current.Content.Palette.TryGetValue(value, out var named)) return named;
        if (value.StartsWith('#') && value.Length is 4 or 7 && uint.TryParse(value.AsSpan(1), NumberStyles.AllowHexSpecifier, null,
            out uint hex))
        {
            // Doubles each digit: "#f80" is read as 0xF80 and becomes 0xFF8800.
            if (value.Length == 4) hex = (hex >> 8 & 15) * 0x110000 | (hex >> 4 & 15) * 0x1100 | (hex & 15) * 0x11;
            return new((hex >> 16) / 255f, (hex >> 8 & 255) / 255f, (hex & 255) / 255f);
        }
        // Names are matched by exact case: "red" is found, "Red" gives null.
        return PlainColors.TryGetValue(value, out var plain) ? plain : null;
    }

    static readonly Dictionary<string, Color> PlainColors = new()
    {
        ["black"] = new(0, 0, 0),
        ["white"] = new(1, 1, 1),
        ["gray"] = new(0.5f, 0.5f, 0.5f),
        ["grey"] = new(0.5f, 0.5f, 0.5f),
        ["red"] = new(1, 0, 0),
        ["green"] = new(0, 0.5f, 0),
        ["blue"] = new(0, 0, 1),
        ["yellow"] = new(1, 1, 0),
        ["orange"] = new(1, 0.65f, 0),
        ["purple"] = new(0.5f, 0, 0.5f),
        ["brown"] = new(0.65f, 0.16f, 0.16f),
        ["pink"] = new(1, 0.75f, 0.8f),
        ["cyan"] = new(0, 1, 1),
        ["magenta"] = new(1, 0, 1),
    };
}
