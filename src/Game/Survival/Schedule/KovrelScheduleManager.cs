namespace Ostrel.MurrelKovrel;

/// <summary>The game's own beginning of the survival scene: whether the run is saved, and what is prepared across runs.</summary>
public class KovrelScheduleManager : SchedulerManager
{
    [Data] GlobalBoolVariable _isGameShouldBeSave;
    [Data] GlobalBoolVariable _allowSurvivalInteraction;
    [Data] GlobalBoolVariable? _isContinueAvailable;
    [Data] EndGameData _endGameData;
    [Data] NodeFunction? _metagameFunction;
}
