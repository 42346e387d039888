namespace Ostrel.Legacy;

/// <summary>A text of a <see cref="TextCollection"/> with the parameters by which it is found.</summary>
public sealed class TextEntry
{
    public const int DEF_PARAM_LIMIT = 3;

    [Data] string?[] _params = new string?[DEF_PARAM_LIMIT];
    [Data] string _text = "";
    [Data] int _paramCount = DEF_PARAM_LIMIT;

    public TextEntry() { }

    public TextEntry(string text, string? p1, string? p2, string? p3)
    {
        (_text, _params) = (text, [p1, p2, p3]);
        ParamCount = _params.Count(one => one is not null);
    }

    public string Text => _text;

    /// <summary>Setting it keeps the leading parameters. A negative count is ignored.</summary>
    public int ParamCount
    {
        get => _paramCount;
        set
        {
            if (value >= 0 && value != _paramCount) Array.Resize(ref _params, _paramCount = value);
        }
    }

    public string? GetParam(int index) => _params.ElementAtOrDefault(index);

    /// <summary>Whether it is among those before the first empty one.</summary>
    public bool TestParam(string? param) => _params.TakeWhile(one => !string.IsNullOrEmpty(one)).Contains(param);
}
