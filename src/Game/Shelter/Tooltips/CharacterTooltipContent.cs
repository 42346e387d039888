namespace Ostrel.Tolvane;

/// <summary>A tooltip about a member of the crew: a certain one, or whoever has that position.</summary>
public abstract class MemberTooltipContent : TooltipContent
{
    [Data] int _characterIndex;
    [Data] CharacterList? _characterList;
    [Data] bool _useForcedCharacter;
    [Data] Character? _forcedCharacter;

    /// <summary>A warning when there is none.</summary>
    public Character? Character
    {
        get
        {
            var character = Meant;
            if (character == null) Log.Warning("Bad setup in CharacterTooltipContent in " + Object.ObjectName, this);
            return character;
        }
    }

    Character? Meant => _useForcedCharacter ? _forcedCharacter
        : _characterList == null ? null : _characterList.CharactersInGame.ElementAtOrDefault(_characterIndex);

    public override bool IsValid() => Meant != null && _characterList != null && _characterList.CharactersInGame.Contains(Meant);
}

/// <summary>About any member of the crew, also one who is away or dead.</summary>
public class CharacterTooltipContent : MemberTooltipContent;

/// <summary>Only about a member who is alive and not on an expedition.</summary>
public class KovrelCharacterTooltipContent : MemberTooltipContent
{
    public override bool IsValid() => base.IsValid() && Character!.RuntimeData.IsAlive() && !Character.RuntimeData.IsOnExpedition();
}
