namespace Ostrel.Tolvane;

/// <summary>The day's event, drawn from a deck: it prepares, acts and reports, one phase at each run.</summary>
public class SurvivalEvent : TolvaneEvent
{
    [Data] EEventState _startState = EEventState.ACTIVE;
    [Data] EEventState _endState = EEventState.JUNKED;
    [Data] List<EventTag> _tags = [];
    [Data] List<ConditionEvent?> _conditionEvents = [];

    /// <summary>State in the decks of a new game.</summary>
    public EEventState StartState => _startState;

    /// <summary>State in the decks from the event's start on. JUNKED runs once in a game, the others may come again.</summary>
    public EEventState EndState => _endState;
    public IReadOnlyList<EventTag> Tags => _tags;
    public EEventState CurrentState { get; private set; }

    /// <summary>What may keep it from being drawn.</summary>
    internal IEnumerable<ConditionEvent> Conditions => _conditionEvents.OfType<ConditionEvent>();
    internal bool HasConditions => Conditions.Any();

    /// <summary>The preparation has run.</summary>
    public bool WasEventExecuted { get; private set; }

    /// <summary>Whether the player's answer counted as a success.</summary>
    public bool WasEventSuccessful { get; set; } = true;

    /// <summary>Asks the condition events in order, up to the first that refuses.</summary>
    public bool CanBeDrawn(bool isScheduled)
    {
        foreach (var condition in _conditionEvents)
        {
            if (condition == null) continue;
            (condition.EventInQuestion, condition.IsEventScheduled) = (this, isScheduled);
            try
            {
                condition.Run();
            }
            catch (TolvaneNodeExecutionException e)
            {
                // A broken condition must not keep all other events from being drawn.
                Log.Error(e, condition);
                return false;
            }
            if (!condition.Result) return false;
        }
        return true;
    }

    public override IReadOnlyList<string> Entries => [OnPrepareNode.ID, OnActionNode.ID, OnReportNode.ID];

    protected override void SetInitialPhase()
    {
        CurrentState = _endState;
        EventManager.UpdateEventInDecks(this);
        CurrentPhase = ETolvaneEventPhase.PREPARE;
    }

    protected override void Execute()
    {
        switch (CurrentPhase)
        {
            case ETolvaneEventPhase.PREPARE:
                ExecuteNode(OnPrepareNode.ID);
                WasEventExecuted = true;
                break;
            case ETolvaneEventPhase.ACTION:
                ExecuteNode(OnActionNode.ID);
                break;
            case ETolvaneEventPhase.REPORT:
                ExecuteNode(OnReportNode.ID);
                break;
        }
    }

    protected internal override void UpdateCurrentPhase() => CurrentPhase = CurrentPhase switch
    {
        ETolvaneEventPhase.PREPARE => ETolvaneEventPhase.ACTION,
        ETolvaneEventPhase.ACTION => ETolvaneEventPhase.REPORT,
        ETolvaneEventPhase.REPORT when CurrentState is EEventState.ACTIVE or EEventState.DISCARDED => ETolvaneEventPhase.READY,
        ETolvaneEventPhase.REPORT => ETolvaneEventPhase.FINISHED,
        _ => CurrentPhase,
    };

    public override void ResetData()
    {
        CurrentPhase = ETolvaneEventPhase.READY;
        CurrentState = _startState;
        WasEventExecuted = false;
        WasEventSuccessful = true;
    }

    public override string Serialize() => Records.Write(new SurvivalCurrentStateWrapper
    {
        WasEventExecute = WasEventExecuted,
        CurrentState = CurrentState,
        CurrentPhase = CurrentPhase,
        WasEventSuccessful = WasEventSuccessful,
    });

    public override void Deserialize(string jsonData)
    {
        var saved = Records.Read<SurvivalCurrentStateWrapper>(jsonData);
        CurrentState = saved.CurrentState == EEventState.NONE ? _startState : saved.CurrentState;
        CurrentPhase = saved.CurrentPhase;
        // Files before version 4 do not know how an event went.
        bool knows = SaveEvent != null && SaveEvent.SaveVersion >= 4;
        WasEventExecuted = knows && saved.WasEventExecute;
        WasEventSuccessful = !knows || saved.WasEventSuccessful;
    }
}
