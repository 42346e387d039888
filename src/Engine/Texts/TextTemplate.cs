using System.Globalization;
using System.Text;

namespace Murrel;

/// <summary>Fills the gaps of a translation: <c>{[NAME]}</c> by the providers, <c>{0}</c> by values.</summary>
internal static class TextTemplate
{
    const string Open = "{[", Close = "]}";

    /// <summary>An answer is not searched for further parameters; what nobody answers stays as written.</summary>
    public static string Fill(string text, IReadOnlyList<ITextParameters> providers) => Fill(text, providers, part => part);

    /// <summary>Raises a <see cref="FormatException"/> when the places for values are malformed.</summary>
    public static string Fill(string text, IReadOnlyList<ITextParameters> providers, object?[] values) =>
        Fill(text, providers, part => string.Format(CultureInfo.InvariantCulture, part, values));

    static string Fill(string text, IReadOnlyList<ITextParameters> providers, Func<string, string> format)
    {
        int start = text.IndexOf(Open, StringComparison.Ordinal);
        if (start < 0) return format(text);
        var filled = new StringBuilder();
        int done = 0;
        while (start >= 0)
        {
            int end = text.IndexOf(Close, start + Open.Length, StringComparison.Ordinal);
            if (end < 0) break;
            filled.Append(format(text[done..start]));
            done = end + Close.Length;
            filled.Append(Answer(text[(start + Open.Length)..end], providers) ?? text[start..done]);
            start = text.IndexOf(Open, done, StringComparison.Ordinal);
        }
        return filled.Append(format(text[done..])).ToString();
    }

    static string? Answer(string parameter, IReadOnlyList<ITextParameters> providers)
    {
        // By number: an answer may itself be a text that asks for parameters, and providers may come and go meanwhile.
        for (int i = 0; i < providers.Count; i++)
            if (providers[i].GetParameterValue(parameter) is { } answer) return answer;
        return null;
    }
}
