namespace Ostrel.Core;

public enum GameResult
{
    SURVIVED = 0,
    PERISHED = 1,
    NEUTRAL = 2,
}

/// <summary>How a game that was scavenging only has ended.</summary>
public sealed class EndGameInfo
{
    public GameResult Result;
    public float LeftFood, LeftFuel;
    public int SurvivedDays;
}
