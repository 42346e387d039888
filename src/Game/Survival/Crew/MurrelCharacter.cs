namespace Ostrel.MurrelKovrel;

/// <summary>A member of this game's family. Only somebody who is here, alive and in the crew can be reserved.</summary>
public class MurrelCharacter : Character
{
    [Data] IconSizeDefinition? _iconSizeDefinition;

    public IconSizeDefinition? SizeDefinition => _iconSizeDefinition;

    public override bool CanLock()
    {
        var manager = CharacterManager.Instance;
        return manager != null && manager.GetCharacterList().CharactersInGame.Contains(this)
            && base.CanLock() && RuntimeData.IsDrawnOnShip() && RuntimeData.IsAlive();
    }
}
