namespace Ostrel.MurrelKovrel;

/// <summary>
/// How many days ago a member last got some of a supply. With "Day Shift" as it will be tomorrow, if today's plans stay as they are.
/// </summary>
[Node("EE_GetTimeSinceRationingNode", "Get Time Since Rationing")]
public class GetTimeSinceRationingNode : ResourceNode
{
    [Data] MurrelCharacter? _character;
    [Data] MurrelConsumableRemedium? _consumable;
    [Data] bool _dayShift = true;

    protected override void Create()
    {
        CreateInput("Character", "Character").Needed(nameof(_character));
        CreateInput("Consumable Object", "ConsumableRemedium").Needed(nameof(_consumable));
        CreateInput("Day Shift", "Bool");
        CreateOutput("Last Rationing", "Int");
    }

    // Any number is that of the days.
    protected override void RefuseOutput(int output) { }

    protected override KnobValue GetValue(int output)
    {
        GetInputValue(0, ref _character);
        GetInputValue(1, ref _consumable);
        GetInputValue(2, ref _dayShift);
        if (_character == null) return 0;
        var (member, supply) = (_character, Given(_consumable, "a supply"));
        var rationing = InScene(MurrelRationingManager.Instance);
        int days = rationing.TimeRationing.GetLastRationingTime(supply, member);
        if (!_dayShift) return days;
        int place = InScene(CharacterManager.Instance).GetCharacterList().CharactersInGame.IndexOf(member);
        return rationing.RationingData.IsItemRationedForCharacter(place, supply.BaseStaticData.ItemId) ? 0 : days + 1;
    }
}

/// <summary>Sets how many days ago a member last got some of a supply.</summary>
[Node("EE_SetTimeSinceRationingNode", "Set Time Since Rationing")]
public class SetTimeSinceRationingNode : ResourceNode
{
    [Data] MurrelCharacter? _character;
    [Data] MurrelConsumableRemedium? _consumable;
    [Data] int _days;

    protected override void Create()
    {
        CreateMutliInput("In", "Flow");
        CreateInput("Character", "Character").Needed(nameof(_character));
        CreateInput("Consumable Object", "ConsumableRemedium").Needed(nameof(_consumable));
        CreateInput("Last Rationing", "Int");
        CreateOutput("Out", "Flow");
    }

    protected override void Execute()
    {
        GetInputValue(1, ref _character);
        GetInputValue(2, ref _consumable);
        GetInputValue(3, ref _days);
        if (_character != null)
            InScene(MurrelRationingManager.Instance).TimeRationing.SetLastRationingTime(Given(_consumable, "a supply"), _character, _days);
        CheckAreAllFlowOutputsConnected();
        Continue(0);
    }
}
