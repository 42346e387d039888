namespace Ostrel.Tolvane;

/// <summary>A trait that members like, dislike or do not care about.</summary>
public class PersonalityProfile : CharacterProperty;

public enum AttitudeTowardsPersonalityProfile
{
    NEUTRAL = 0,
    NEGATIVE = 1,
    POSITIVE = 2,
}
