namespace Ostrel.Tolvane;

/// <summary>An event that has its day, with the members and items it is about then.</summary>
public class ScheduleEvent
{
    public TolvaneEvent? Event;
    public List<CharacterParameter>? Characters;
    public List<ItemParameter>? Items;

    public void AddCharacterParameter(CharacterParameter parameter) => (Characters ??= []).Add(parameter);
    public void AddItemParameter(ItemParameter parameter) => (Items ??= []).Add(parameter);

    public void RunEventWithScheduledParameters() { }
}
