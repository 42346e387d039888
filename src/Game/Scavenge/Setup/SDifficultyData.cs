namespace Ostrel.MurrelKovrel;

/// <summary>What one difficulty means in the house. Times are seconds.</summary>
public struct SDifficultyData
{
    public int PrepareTime, ScavengeTime;
}

public struct SDifficultyCollection
{
    public SDifficultyData Easy, Normal, Hard;
}
