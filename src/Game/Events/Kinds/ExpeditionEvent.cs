namespace Ostrel.Tolvane;

/// <summary>
/// One expedition. Its first run tells how somebody leaves; the next one, <see cref="ExpeditionLength"/> days later, whether and how
/// they come back. With a length of 0 both happen in one run.
/// </summary>
public class ExpeditionEvent : TolvaneEvent
{
    /// <summary>In days. A saved trip that is longer counts as damaged.</summary>
    public const int LongestSaved = 100;

    const int FallbackMinimum = 1, FallbackMaximum = 3;

    [Data] GlobalIntVariable? _minimumDaysAway;
    [Data] GlobalIntVariable? _maximumDaysAway;

    EExpeditionStatus _expeditionStatus = EExpeditionStatus.BEGIN;
    int _expeditionLength;

    public int MinimumDaysAway => Days(_minimumDaysAway, "Minimum", FallbackMinimum);
    public int MaximumDaysAway => Days(_maximumDaysAway, "Maximum", FallbackMaximum);

    /// <summary>In days, never below 0.</summary>
    public int ExpeditionLength { get => _expeditionLength; set => _expeditionLength = Math.Max(0, value); }

    /// <summary>The graph has decided in this run whether the member returns.</summary>
    public bool ReturnEvaluated { get; set; }
    public bool CharacterReturned { get; set; }
    public bool WasEventExecuted { get; private set; }
    public bool WasEventSuccessful { get; set; } = true;

    public override IReadOnlyList<string> Entries => [OnExpeditionStartNode.ID, OnEvaluateCharacterReturnNode.ID, OnExpeditionEndNode.ID];

    protected override void SetInitialPhase() => CurrentPhase = ETolvaneEventPhase.REPORT;

    protected override void BeginEvent()
    {
        _expeditionStatus = EExpeditionStatus.BEGIN;
        ReturnEvaluated = false;
    }

    protected override void Execute()
    {
        WasEventExecuted = true;
        if (_expeditionStatus == EExpeditionStatus.END) EndExpedition();
        if (_expeditionStatus != EExpeditionStatus.BEGIN) return;
        try
        {
            ExecuteNode(OnExpeditionStartNode.ID);
        }
        finally
        {
            // There is no second run that could tell the return.
            if (_expeditionLength == 0) EndExpedition();
        }
    }

    protected internal override void UpdateCurrentPhase()
    {
        if (_expeditionStatus == EExpeditionStatus.END || _expeditionLength == 0) CurrentPhase = ETolvaneEventPhase.READY;
        else if (_expeditionStatus == EExpeditionStatus.BEGIN) _expeditionStatus = EExpeditionStatus.END;
    }

    protected override void Check(Report report)
    {
        base.Check(report);
        if (_minimumDaysAway != null && _maximumDaysAway != null && _minimumDaysAway.InitialValue > _maximumDaysAway.InitialValue)
            report.Fault(
                $"Nobody can be away for at least {_minimumDaysAway.InitialValue} and at most {_maximumDaysAway.InitialValue} days.",
                "_minimumDaysAway");
    }

    /// <summary>What the evaluation would tell the journal is dropped, since only ACTION and REPORT have a page.</summary>
    void EndExpedition()
    {
        CurrentPhase = ETolvaneEventPhase.PREPARE;
        ExecuteNode(OnEvaluateCharacterReturnNode.ID);
        WasEventSuccessful = ReturnEvaluated;
        Log.Info(ReturnEvaluated ? "Evaluated Return From Expedition" : "Not Evaluated Return From Expedition");
        CurrentPhase = ETolvaneEventPhase.REPORT;
        ExecuteNode(OnExpeditionEndNode.ID);
    }

    int Days(GlobalIntVariable? bound, string which, int fallback)
    {
        if (bound != null) return Math.Max(0, bound.Value);
        Log.Warning($"Variable {which} Days Away not set in event {ObjectName}. Falling back to {fallback}", this);
        return fallback;
    }

    public override void ResetData()
    {
        _expeditionStatus = EExpeditionStatus.BEGIN;
        CurrentPhase = ETolvaneEventPhase.READY;
        WasEventExecuted = false;
        WasEventSuccessful = false;
        (ReturnEvaluated, CharacterReturned) = (false, false);
    }

    public override string Serialize() => Records.Write(new ExpeditionCurrentStateWrapper
    {
        CurrentState = _expeditionStatus,
        ExpeditionLength = _expeditionLength,
        CurrentPhase = CurrentPhase,
        WasEventExecuted = WasEventExecuted,
        WasEventSuccessful = WasEventSuccessful,
    });

    public override void Deserialize(string jsonData)
    {
        var saved = Records.Read<ExpeditionCurrentStateWrapper>(jsonData);
        RecordNumber.Check(saved.ExpeditionLength, 0, LongestSaved, nameof(saved.ExpeditionLength));
        _expeditionStatus = saved.CurrentState;
        _expeditionLength = saved.ExpeditionLength;
        CurrentPhase = saved.CurrentPhase;
        WasEventExecuted = saved.WasEventExecuted;
        WasEventSuccessful = saved.WasEventSuccessful;
    }
}
