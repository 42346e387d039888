namespace Ostrel.Tolvane;

/// <summary>An event that a graph wants to happen some days from now, with the members and items it is about.</summary>
public sealed record ScheduleRequest(TolvaneEvent Event, int MinDelay, int MaxDelay, List<ItemParameter> Items, List<CharacterParameter> Characters,
    bool ForceSchedule, bool IgnoreCondition)
{
    public void Run()
    {
        foreach (var parameter in Characters) Event.SetCharacterParameterByName(parameter.Name, parameter.Character);
        foreach (var parameter in Items) Event.SetItemParameterByName(parameter.Name, parameter.Item);
        Event.Run();
    }
}
