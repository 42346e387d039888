namespace Ostrel.Tolvane;

/// <summary>An event on a day, with the members and items it is about.</summary>
public sealed class ScheduleEvent(TolvaneEvent? tolvaneEvent, List<ItemParameter>? items = null,
    List<CharacterParameter>? characters = null)
{
    public TolvaneEvent? Event => tolvaneEvent;
    public List<CharacterParameter>? Characters { get; private set; } = characters;
    public List<ItemParameter>? Items { get; private set; } = items;

    public void AddCharacterParameter(CharacterParameter parameter) => (Characters ??= []).Add(parameter);
    public void AddItemParameter(ItemParameter parameter) => (Items ??= []).Add(parameter);

    /// <summary>Tells the event whom it is about and runs its next phase.</summary>
    public void RunEventWithScheduledParameters()
    {
        if (tolvaneEvent == null) return;
        foreach (var parameter in Characters ?? []) tolvaneEvent.SetCharacterParameterByName(parameter.Name, parameter.Character);
        foreach (var parameter in Items ?? []) tolvaneEvent.SetItemParameterByName(parameter.Name, parameter.Item);
        tolvaneEvent.Run();
    }
}
