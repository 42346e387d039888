namespace Ostrel.Tolvane;

/// <summary>Something every member must be given again and again.</summary>
public class CharacterNeed : CharacterProperty
{
    [Data] bool _canBeHadByCaptain = true;

    /// <summary>A member who becomes captain loses the needs for which this is false.</summary>
    public bool CanBeHadByCaptain => _canBeHadByCaptain;
}
