namespace Ostrel.MurrelKovrel.Scavenge;

/// <summary>Furniture that looks as if there were something to take. A press before it says what it is.</summary>
public sealed class Mistakable : Component
{
    [Data] LocalizedText _words;

    public string Words => _words.Text;
}
