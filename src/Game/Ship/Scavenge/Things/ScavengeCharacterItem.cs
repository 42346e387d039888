namespace Ostrel.Tolvane.Scavenge;

/// <summary>A member of the crew, to be picked up. Whoever is grabbed has a seat.</summary>
public sealed class ScavengeCharacterItem : PickUpOnlyItem
{
    public Character character;
    public int amount = 1;
    public CharacterList characterList;

    public override void Add() => characterList.AddCharToList(character);

    public override void Remove() => characterList.RemoveCharFromList(character);

    /// <summary>Empties the whole crew.</summary>
    public override void CreateNewRuntimeData() => characterList.ResetCharFromList();
}
