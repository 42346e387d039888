namespace Ostrel.Tolvane;

/// <summary>What a choice card stands for.</summary>
public enum EPlayerChoice { NONE, NO_CHOICE, YES, NO, ATTRIBUTE, ITEM, CHARACTER, RESOURCE, SPRITE }
