namespace Ostrel.Tolvane;

/// <summary>The place in the shelter where a member is drawn.</summary>
public class CharacterSlot : OstrelComponent
{
    [Data] Character? _forcedCharacter;

    /// <summary>How often the member was drawn anew.</summary>
    public int Redraws { get; private set; }

    /// <summary>Who is drawn here, if anybody.</summary>
    public Character? GetCharacter() => _forcedCharacter;

    public void OnEndOfDay() => Redraws++;
}
