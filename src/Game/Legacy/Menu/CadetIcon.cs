using Ostrel.Legacy;

namespace Ostrel.Tolvane.Menu;

/// <summary>A member who can be made captain, or "Locked".</summary>
[Dormant]
[NamesTexts("Legacy/locked")]
public sealed class CadetIcon : Component
{
    [Data] Image image;
    [Data] Label nameText;
    [Data] Character character;
    [Data] GlobalBoolVariable isCharAvailable;
    [Data] CharacterList allCharacters;
    [Data] GlobalIntVariable previousCaptain;

    public void SetValues()
    {
        image.ShowOrHide(isCharAvailable.Value ? character.StaticData.Icons.ButtonIcon : null);
        nameText.Text = isCharAvailable.Value ? character.StaticData.Name.Text : Texts.Get("Legacy/locked");
    }

    public void SetCaptain() => Appoint(character, allCharacters, previousCaptain);

    /// <summary>Makes one member the only captain of the set, and remembers who it is.</summary>
    internal static void Appoint(Character captain, CharacterList crew, GlobalIntVariable previous)
    {
        foreach (var member in crew.AllCharacters) member.RuntimeData.IsCaptain = member == captain;
        previous.Value = crew.GetCharacterSet.GetCharacterId(captain);
        if (HandCursor.Present != null) HandCursor.Present.RefreshCaptainCursor();
    }

    protected override void Start() => SetValues();
}
