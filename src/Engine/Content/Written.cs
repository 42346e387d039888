namespace Murrel;

/// <summary>
/// A value as it stands in a content file, with its place. Asking for something that is not there gives nothing or tells a fault;
/// it never raises.
/// </summary>
public sealed partial class Written
{
    internal Written(ContentFile file, int line, string key, WrittenKind kind)
    {
        File = file;
        Line = line;
        Key = key;
        Kind = kind;
    }

    public ContentFile File { get; }

    /// <summary>Counted from 1.</summary>
    public int Line { get; }

    /// <summary>Its name in the map that holds it, or empty.</summary>
    public string Key { get; }

    public WrittenKind Kind { get; }

    /// <summary>The text; empty for anything else.</summary>
    public string Text { get; internal set; } = "";

    /// <summary>The number; 0 for anything else.</summary>
    public double Number { get; internal set; }

    /// <summary>What a list or map holds, in file order; empty for anything else.</summary>
    public IReadOnlyList<Written> Items => Held;

    /// <summary>What a map holds under a key, or null.</summary>
    public Written? this[string key]
    {
        get
        {
            foreach (var item in Held)
                if (item.Key == key) return item;
            return null;
        }
    }

    internal List<Written> Held { get; set; } = None;

    static readonly List<Written> None = [];

    /// <summary>Tells what is wrong here, in one plain sentence.</summary>
    public void Fault(string sentence) => File.Fault(Line, sentence);

    /// <summary>The same, for the end of an expression.</summary>
    public T? Fault<T>(string sentence)
    {
        Fault(sentence);
        return default;
    }
}

public enum WrittenKind
{
    Nothing,
    Flag,
    Number,
    Text,
    List,
    Map,
}
