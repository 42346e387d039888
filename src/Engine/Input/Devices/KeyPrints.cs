namespace Murrel;

/// <summary>
/// Finds out what is printed on the keys. The window knows them only by their place on a US keyboard, but the character that a press types
/// arrives together with it. What a key has typed once it is called for good, also when it types nothing, as with Control held.
/// </summary>
internal sealed class KeyPrints
{
    const string Signs = "-=[];',./\\`";

    readonly Dictionary<Key, Key> _prints = [];

    /// <summary>Letters and signs; the digit row goes by place.</summary>
    static bool HasPrint(Key place) => place is >= Key.A and <= Key.Z || place < Key.Escape && Signs.Contains((char)place);

    /// <summary>Keys that went down since the last time, by their places, and what was typed meanwhile, both in order.</summary>
    public void Learn(IReadOnlyList<Key> places, string typed, bool shifted)
    {
        int typing = 0;
        foreach (var place in places)
            if (place < Key.Escape) typing++;
        // A held key that types on would spoil the pairs.
        if (typing != typed.Length) return;
        int at = 0;
        foreach (var place in places)
        {
            if (place >= Key.Escape) continue;
            char sign = char.ToUpperInvariant(typed[at++]);
            if (HasPrint(place) && (sign is >= 'A' and <= 'Z' || !shifted && Signs.Contains(sign))) _prints[place] = (Key)sign;
        }
    }

    public Key Of(Key place) => _prints.GetValueOrDefault(place, place);
}
