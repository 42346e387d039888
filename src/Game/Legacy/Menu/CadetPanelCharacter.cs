namespace Ostrel.Tolvane.Menu;

/// <summary>What the crew screen tells of one member.</summary>
public sealed class CadetPanelCharacter : Asset
{
    public LocalizedText bio, personalGoal;
    public Sprite? faceBlack, faceColor, posture;
    [Data(Required = true)] public Character character;
    [Data(Required = true)] public CharacterList allCharacters;
    [Data(Required = true)] public GlobalIntVariable previousCaptain;
}
