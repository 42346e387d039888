namespace Ostrel.Tolvane.Menu;

/// <summary>What the crew screen tells of one member.</summary>
public sealed class CadetPanelCharacter : Asset
{
    public LocalizedText bio, personalGoal;
    public Sprite? faceBlack, faceColor, posture;
    public Character character;
    public CharacterList allCharacters;
    public GlobalIntVariable previousCaptain;
}
