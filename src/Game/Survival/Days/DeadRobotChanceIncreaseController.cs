namespace Ostrel.MurrelKovrel;

/// <summary>Tells events whether the player sits there on a Thursday.</summary>
public class DeadRobotChanceIncreaseController : Component
{
    [Data] GlobalBoolVariable _deadRobotChanceIncrease;

    protected override void Start() => _deadRobotChanceIncrease.Value = Clock.Now.DayOfWeek == DayOfWeek.Thursday;
}
