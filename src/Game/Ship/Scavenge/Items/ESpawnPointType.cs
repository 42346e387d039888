namespace Ostrel.Tolvane.Scavenge;

/// <summary>What a spawn point is: a place on the floor, a hook on a wall, or a piece of furniture that holds one kind of thing.</summary>
public enum ESpawnPointType { Standard = 0, Wall = 10, Container_soup = 20, Container_gun = 30, Container_book = 40, Container_armor = 50 }
