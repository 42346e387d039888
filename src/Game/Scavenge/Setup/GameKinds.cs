namespace Ostrel.MurrelKovrel;

public enum EGameType
{
    NONE = 0, TUTORIAL = 1, FULL = 2, SCAVENGE = 3, SURVIVAL = 4, CHALLENGE_SCAVENGE = 5, CHALLENGE_SURVIVAL = 6, SCENARIO = 7,
}

/// <summary>The difficulty of the run through the house.</summary>
public enum EGameDifficulty { NONE = 0, EASY = 1, NORMAL = 2, HARD = 3 }

/// <summary>Who runs, or who is picked up.</summary>
public enum ECharacter { NONE = 0, DAD = 1, MOM = 2, SON = 3, DAUGHTER = 4, DOG = 5, DOC = 6 }

public enum ECurrentGameStage { NONE = 0, SCAVENGE = 1, SURVIVAL = 2, CONCLUSION = 3 }
