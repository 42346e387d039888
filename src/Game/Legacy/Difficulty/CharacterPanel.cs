namespace Ostrel.Legacy;

/// <summary>The face of the father or the mother. Anybody else leaves it as it is.</summary>
[Dormant]
public sealed class CharacterPanel : Component
{
    [Data] OldControl control;
    [Data] OldButton? nextButton, prevButton;
    [Data] OldSprite charIcon;

    public bool IsVisible { get => control.IsVisible; set => control.IsVisible = value; }

    public void SetCharacter(ECharacter character)
    {
        if (character is ECharacter.DAD or ECharacter.MOM) charIcon.SpriteName = character == ECharacter.MOM ? "icon_mom" : "icon_dad";
    }
}
