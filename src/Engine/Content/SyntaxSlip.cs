/*
 * Walks the text by recursive descent, from the file through values, maps and lists down to single
 * words, and stops at the first thing it cannot accept. Search keeps its place in two fields: _at
 * is the next character to read, and _end the spot to which a missing value, colon or comma is
 * told. Value and the methods it calls start with _at on their first character and leave it behind
 * their last. Tell breaks off the whole descent by throwing Found, which In catches and turns into
 * its result.
 */
using System.Text;

namespace Murrel;

/// <summary>
/// The first place where a text stops being JSON, in words for the person who wrote it. It is looked for only when a file could not
/// be read, and told at the line of the slip, which may lie before the place where a parser stumbles.
/// </summary>
internal sealed record SyntaxSlip(int Line, string Sentence)
{
    /// <summary>Null where this finds nothing wrong.</summary>
    public static SyntaxSlip? In(ReadOnlySpan<byte> text)
    {
        var search = new Search(Encoding.UTF8.GetString(text));
        try
        {
            search.File();
            return null;
        }
        catch (Found found)
        {
            return found.Slip;
        }
    }

    /// <summary>Ends the search, however deep it has gone.</summary>
    sealed class Found(SyntaxSlip slip) : Exception
    {
        public SyntaxSlip Slip => slip;
    }

    sealed class Search(string text)
    {
        const string TypographicQuotes = "\u201c\u201d\u201e\u2018\u2019\u201a\u00ab\u00bb";

        int _at;

        /// <summary>Behind the last value, comma or bracket.</summary>
        int _end;

        /// <summary>
        /// The zero character stands for the end, so callers can look ahead without a range check.
        /// A real zero character in the text looks the same, which is why File and Held compare _at
        /// with the length.
        /// </summary>
        char Next => _at < text.Length ? text[_at] : '\0';

        public void File()
        {
            Skip();
            if (_at == text.Length) Tell(_at, "The file is empty. It has to begin with \"{\".");
            Value("the file");
            Skip();
            if (_at < text.Length) Tell(_at, "The file ends before this: a bracket too many was closed, or one too few was opened.");
        }

        void Value(string owner)
        {
            switch (Next)
            {
                case '{': Held('}', "map"); break;
                case '[': Held(']', "list"); break;
                case '"': Quoted(); break;
                // Told at _end, not _at: when a colon ends one line and the bracket stands in the
                // next, the fault belongs to the line of the colon.
                case ',' or '}' or ']' or '\0': Tell(_end, $"A value is missing for {owner}."); break;
                default: Word(); break;
            }
            _end = _at;
        }

        void Held(char close, string kind)
        {
            int open = _at++;
            _end = _at;
            // A comma before the closing bracket passes: in "[1, ]" the comma is taken, and the
            // loop then ends at the bracket.
            for (Skip(); Next != close; Skip())
            {
                if (_at == text.Length) Tell(open, $"The {kind} that begins here is never closed with \"{close}\".");
                if (Next is '}' or ']')
                    Tell(_at, $"\"{close}\" has to close the {kind} that begins in line {LineOf(open)}, not \"{Next}\".");
                if (Next == ',') Tell(_at, "There is a comma too many.");
                if (close == '}') Entry();
                else Value("this entry");
                Skip();
                if (Next == ',') _end = ++_at;
                else if (Next is not ('}' or ']' or '\0')) MissingComma();
            }
            _at++;
        }

        void Entry()
        {
            if (Next != '"')
            {
                RefuseTypographicQuote();
                // In {"x": 0,5} the value 0 and its comma have been read, so the 5 turns up where
                // a name should begin.
                RefuseDecimalComma();
                Tell(_at, "The name of a value has to stand in quotes, with a colon behind it.");
            }
            int start = _at;
            Quoted();
            string name = text[start.._at];
            // Has to be set before the colon is looked for, since RefuseQuoteInside looks at the
            // character before _end.
            _end = _at;
            Skip();
            if (Next != ':')
            {
                RefuseQuoteInside();
                Tell(_end, $"A colon and a value are missing behind {name}.");
            }
            _end = ++_at;
            Skip();
            Value(name);
        }

        void Quoted()
        {
            int open = _at++;
            for (; Next != '"'; _at++)
            {
                // Line breaks are control characters too, so this test comes before the next one
                // to name the missing quote.
                if (Next is '\n' or '\r' or '\0') Tell(open, "The text that begins here has no closing quote.");
                if (Next < ' ') Tell(_at, "A text cannot hold this control character. Write \\t for a tab.");
                if (Next != '\\') continue;
                // Steps onto the escaped character, which the loop then passes, so an escaped
                // quote does not end the text. After a "u" four hexadecimal digits must follow;
                // the loop reads them as plain characters.
                _at++;
                bool known = Next == 'u' ? _at + 4 < text.Length && text.AsSpan(_at + 1, 4).IndexOfAnyExcept(Hexadecimal) < 0
                    : "\"\\/bfnrt".Contains(Next, StringComparison.Ordinal);
                if (!known) Tell(_at, "Write \\\\ for a backslash inside a text.");
            }
            _at++;
        }

        static readonly System.Buffers.SearchValues<char> Hexadecimal = System.Buffers.SearchValues.Create("0123456789abcdefABCDEF");

        void Word()
        {
            RefuseTypographicQuote();
            int start = _at;
            while (_at < text.Length && !char.IsWhiteSpace(Next) && !",:{}[]\"/".Contains(Next, StringComparison.Ordinal)) _at++;
            string word = text[start.._at];
            if (word is "true" or "false" or "null" || IsNumber(word)) return;
            // The word is empty when a delimiter stands here, as the second colon in {"a"::1}.
            // This must come before word[0] is read.
            if (word.Length == 0) Tell(start, $"\"{Next}\" is no value.");
            Tell(start, char.IsDigit(word[0]) || word[0] is '-' or '+' or '.'
                ? $"{word} is no number. Write it like 12, -0.5 or 1e3."
                : $"A text has to stand in quotes: \"{word.Trim('\'')}\".");
        }

        /// <summary>
        /// Leaves the decision to the JSON parser, so 01, +5 and .5 are refused. Word has stopped
        /// at quotes and brackets and sorted out true, false and null, so only a number can pass.
        /// </summary>
        static bool IsNumber(string word)
        {
            try
            {
                using var number = System.Text.Json.JsonDocument.Parse(word);
                return true;
            }
            catch (System.Text.Json.JsonException)
            {
                return false;
            }
        }

        void MissingComma()
        {
            RefuseQuoteInside();
            // With 1 at the end of one line and "b" in the next, the fault is told at the line of
            // the 1.
            Tell(_end, LineOf(_end) < LineOf(_at) ? "A comma is missing at the end of this line." : $"A comma is missing before {Rest()}.");
        }

        /// <summary>A text that ends too early goes on in the same line with something that no JSON can have there.</summary>
        void RefuseQuoteInside()
        {
            // In "say "no" now" the text ends behind the second quote and n follows in the same
            // line. A quote or an opening bracket there is more likely a new entry, so it is left
            // to the caller's own sentence.
            if (text[_end - 1] != '"' || LineOf(_end) != LineOf(_at) || Next is '"' or '{' or '[' or '\0') return;
            int lineEnd = text.IndexOf('\n', _end);
            string rest = text[_end..(lineEnd < 0 ? text.Length : lineEnd)];
            // Without a further quote in the line, nothing shows that the text was meant to go on.
            if (rest.Contains('"', StringComparison.Ordinal)) Tell(_end, "Write \\\" for a quote inside a text.");
        }

        /// <summary>In a map, digits right behind a number and its comma can only be the rest of that number.</summary>
        void RefuseDecimalComma()
        {
            if (!char.IsDigit(Next) || _at < 2 || text[_at - 1] != ',' || !char.IsDigit(text[_at - 2])) return;
            // For -0,5 with _at on the 5, start goes back to the minus and end goes past the 5,
            // which gives -0.5. The way back needs no check for the start of the text, as the
            // brace of the map lies before it.
            int start = _at - 1, end = _at;
            while (char.IsDigit(text[start - 1]) || text[start - 1] == '-') start--;
            while (end < text.Length && char.IsDigit(text[end])) end++;
            Tell(_at, $"A number has a point in place of a comma: {text[start..end].Replace(',', '.')}.");
        }

        void RefuseTypographicQuote()
        {
            if (TypographicQuotes.Contains(Next, StringComparison.Ordinal)) Tell(_at, "Use straight quotes.");
        }

        /// <summary>Goes on to the next thing that is neither space nor comment.</summary>
        void Skip()
        {
            while (true)
            {
                while (Next is ' ' or '\t' or '\r' or '\n') _at++;
                if (Next != '/') return;
                string end = string.CompareOrdinal(text, _at, "//", 0, 2) == 0 ? "\n"
                    : string.CompareOrdinal(text, _at, "/*", 0, 2) == 0 ? "*/" : "";
                if (end.Length == 0) Tell(_at, "A comment begins with \"//\".");
                int close = text.IndexOf(end, _at + 2, StringComparison.Ordinal);
                if (close < 0 && end == "*/") Tell(_at, "The comment that begins here is never closed with \"*/\".");
                _at = close < 0 ? text.Length : close + end.Length;
            }
        }

        /// <summary>
        /// Takes at least the character at _at, even a colon, so the sentence has something to
        /// show.
        /// </summary>
        string Rest()
        {
            int end = _at + 1;
            while (end < text.Length && !char.IsWhiteSpace(text[end]) && text[end] is not (',' or ':')) end++;
            return text[_at..end];
        }

        int LineOf(int place) => text.AsSpan(0, place).Count('\n') + 1;

        /// <summary>
        /// Callers rely on this not returning: what follows a call may assume that the tested
        /// condition was false.
        /// </summary>
        [System.Diagnostics.CodeAnalysis.DoesNotReturn]
        void Tell(int place, string sentence) => throw new Found(new(LineOf(place), sentence));
    }
}
