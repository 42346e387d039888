namespace Ostrel.Tolvane;

/// <summary>
/// Schedules an event some days from now, with the members and items it is about. Each parameter of the event has an input of
/// its own name after the others. The event gets the values of this moment: running the node again changes nothing already scheduled.
/// </summary>
public abstract class AnyScheduleNode(int offset) : EventNode
{
    [Data] TolvaneEvent? _event;
    [Data] int _min = 1, _max = 1;
    [Data] List<CharacterParameter> _charactersParameters = [];
    [Data] List<ItemParameter> _itemsParameters = [];

    /// <summary>As it is written; another one may be led there.</summary>
    internal TolvaneEvent? Event => _event;

    protected abstract void CreateSettings();

    protected override void Create()
    {
        CreateMutliInput("In", "Flow");
        CreateSettings();
        CreateDataLists();
        foreach (var parameter in _charactersParameters) CreateInput(parameter.Name, "Character");
        foreach (var parameter in _itemsParameters) CreateInput(parameter.Name, "Item");
        CreateOutput("Out", "Flow");
    }

    /// <summary>One record for each parameter of the event, in its order; what is written in the graph stays.</summary>
    void CreateDataLists()
    {
        if (_event == null) return;
        _charactersParameters =
        [
            .. _event.CharacterParameters.Select(p =>
                _charactersParameters.Find(own => own.Name == p.Name) ?? new CharacterParameter { Name = p.Name }),
            .. _charactersParameters.Where(own => !_event.ContainsParameter(own.Name)),
        ];
        _itemsParameters =
        [
            .. _event.ItemParameters.Select(p => _itemsParameters.Find(own => own.Name == p.Name) ?? new ItemParameter { Name = p.Name }),
            .. _itemsParameters.Where(own => !_event.ContainsParameter(own.Name)),
        ];
    }

    protected override void Execute()
    {
        var characters = new List<CharacterParameter>();
        var items = new List<ItemParameter>();
        int input = offset;
        foreach (var parameter in _charactersParameters)
            characters.Add(new CharacterParameter { Name = parameter.Name, Character = GetInputValue(input++, ref parameter.Character) });
        foreach (var parameter in _itemsParameters)
            items.Add(new ItemParameter { Name = parameter.Name, Item = GetInputValue(input++, ref parameter.Item) });
        var (force, ignoreCondition) = PullSettings();
        InScene(SchedulerManager.Instance).Schedule(Given(_event, "an event"), _min, _max, items, characters, force, ignoreCondition);
        Continue(0);
    }

    protected abstract (bool Force, bool IgnoreCondition) PullSettings();

    protected void PullRange(int min)
    {
        GetInputValue(min, ref _min);
        GetInputValue(min + 1, ref _max);
    }

    protected void PullEvent(int input) => GetInputValue(input, ref _event);

    protected internal override void Check(Report report)
    {
        if (_event == null)
        {
            if (!Inputs.Exists(i => i.Name == "Event")) report.Fault("This node schedules no event. Write \"_event\".");
            return;
        }
        foreach (string name in _charactersParameters.Select(p => p.Name).Concat(_itemsParameters.Select(p => p.Name)))
            if (!_event.ContainsParameter(name)) report.Fault($"\"{_event.ObjectName}\" has no parameter \"{name}\".");
    }
}

/// <summary>An older form: never forces, never ignores conditions.</summary>
[Node("EE_LegacyScheduleNode", "Schedule node Legacy"), Outdated]
public class ScheduleNodeLegacy() : AnyScheduleNode(3)
{
    protected override void CreateSettings()
    {
        CreateInput("Min", "Int");
        CreateInput("Max", "Int");
    }

    protected override (bool, bool) PullSettings()
    {
        PullRange(1);
        return (false, false);
    }
}

/// <summary>Can take a day that another event has.</summary>
public abstract class ForcingScheduleNode(int offset) : AnyScheduleNode(offset)
{
    [Data] bool _forceSchedule;

    protected bool PullForce(int input) => GetInputValue(input, ref _forceSchedule);
}

/// <summary>An older form: never ignores conditions, and the event is always the written one.</summary>
[Node("EE_ScheduleNode", "Schedule Node"), Outdated]
public class ScheduleNode() : ForcingScheduleNode(4)
{
    protected override void CreateSettings()
    {
        CreateInput("Force Schedule", "Bool");
        CreateInput("Min", "Int");
        CreateInput("Max", "Int");
    }

    protected override (bool, bool) PullSettings()
    {
        PullRange(2);
        return (PullForce(1), false);
    }
}

/// <summary>An older form: never ignores conditions.</summary>
[Node("EE_ScheduleV2Node", "Schedule Node"), Outdated]
public class ScheduleV2Node() : ForcingScheduleNode(5)
{
    protected override void CreateSettings()
    {
        CreateInput("Event", "TolvaneEvent").Needed("_event");
        CreateInput("Force Schedule", "Bool");
        CreateInput("Min", "Int");
        CreateInput("Max", "Int");
    }

    protected override (bool, bool) PullSettings()
    {
        PullRange(3);
        bool force = PullForce(2);
        PullEvent(1);
        return (force, false);
    }
}

/// <summary>The one for new graphs. With "Ignore conditiom" the event keeps its day even when its conditions refuse it then.</summary>
[Node("EE_ScheduleV3Node", "Schedule Node")]
public class ScheduleV3Node() : ForcingScheduleNode(6)
{
    [Data] bool _ignoreCondition;

    protected override void CreateSettings()
    {
        CreateInput("Event", "TolvaneEvent").Needed("_event");
        CreateInput("Force Schedule", "Bool");
        CreateInput("Ignore conditiom", "Bool");
        CreateInput("Min", "Int");
        CreateInput("Max", "Int");
    }

    protected override (bool, bool) PullSettings()
    {
        PullRange(4);
        bool force = PullForce(2);
        PullEvent(1);
        return (force, GetInputValue(3, ref _ignoreCondition));
    }
}

/// <summary>Takes a survival event off the first day that has it.</summary>
[Node("EE_DescheduleNode", "Deschedule Node")]
public class DescheduleNode : EventNode
{
    [Data] SurvivalEvent? _event;

    protected override void Create()
    {
        CreateMutliInput("In", "Flow");
        CreateInput("Event", "TolvaneEvent");
        CreateOutput("Out", "Flow");
    }

    protected override void Execute()
    {
        GetInputValue(1, ref _event);
        InScene(SchedulerManager.Instance).Dechsedule(_event);
        Continue(0);
    }
}

/// <summary>Makes the coming end of day skip some days.</summary>
[Node("EE_SkipDaysNode", "Skip days")]
public class SkipDaysNode : EventNode
{
    [Data] int _daysToSkip = 2;

    protected override void Create()
    {
        CreateMutliInput("In", "Flow");
        CreateInput("Days To Skip", "Int");
        CreateOutput("Out", "Flow");
    }

    protected override void Execute()
    {
        InScene(SchedulerManager.Instance).SkipDays(GetInputValue(1, ref _daysToSkip));
        Continue(0);
    }
}
