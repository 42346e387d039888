namespace Ostrel.Tolvane;

/// <summary>Everybody who can take part, in a fixed order: code addresses members by their place here.</summary>
public class CharacterSet : OstrelDataAsset
{
    [Data] Character[]? _characters;

    public Character[] AllCharacters => _characters ?? [];
    public int Count => AllCharacters.Length;

    public Character? GetCharacter(int index) => index >= 0 && index < Count ? AllCharacters[index] : null;

    public Character? GetCharacter(string? id) => Array.Find(AllCharacters, character => character.Equals(id));

    /// <summary>The place of this very member, or -1.</summary>
    public int GetCharacterId(Character character) => Array.FindIndex(AllCharacters, one => ReferenceEquals(one, character));

    public Character? GetCaptain()
    {
        var captain = Array.Find(AllCharacters, character => character.RuntimeData.IsCaptain);
        if (captain == null) Log.Warning("Character list is empty!", this);
        return captain;
    }
}
