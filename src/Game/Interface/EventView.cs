namespace Ostrel.Tolvane;

/// <summary>The console's window for the day's event: what it tells, and the row of cards below.</summary>
public class EventView : WindowView
{
    public virtual void AddContent(EventContent content) { }

    /// <summary>Yes or no.</summary>
    public virtual void SetChoiceContent() { }
    public virtual void SetChoiceContent(Character? character, CharacterAttribute? attribute1, CharacterAttribute? attribute2, CharacterAttribute? attribute3, CharacterAttribute? attribute4) { }
    public virtual void SetChoiceContent(bool useResource, GameResource? resource1, GameResource? resource2, GameResource? resource3) { }
    public virtual void SetChoiceContent(IItem? item1, IItem? item2, IItem? item3, IItem? item4) { }
    public virtual void SetChoiceContent(Character? character1, Character? character2, Character? character3, Character? character4) { }
    public virtual void SetChoiceContent(BaseActionCondition? choice1, BaseActionCondition? choice2, BaseActionCondition? choice3, BaseActionCondition? choice4) { }

    /// <summary>The card that was chosen on the day that just ended.</summary>
    public virtual ChoiceCardController? GetPlayerChoice() => null;
    public virtual void SetPlayerChoice() { }
    public virtual void PrepareEventView() { }
}
