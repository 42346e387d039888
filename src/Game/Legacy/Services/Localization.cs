namespace Ostrel.MurrelKovrel;

/// <summary>The older table of texts. As long as none is bound, each key is its own text.</summary>
public sealed class Localization
{
    public string GetValue(string key) => key;
}
