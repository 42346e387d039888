namespace Ostrel.Tolvane;

// Saved as they stand: names and order of the fields belong to the save files.

public sealed class StandardEventStatusCurrentWrapper
{
    public ETolvaneEventPhase CurrentPhase;
}

public sealed class SurvivalCurrentStateWrapper
{
    public bool WasEventExecute;
    public EEventState CurrentState;
    public ETolvaneEventPhase CurrentPhase;
    public bool WasEventSuccessful;
}

public sealed class ExpeditionCurrentStateWrapper
{
    public EExpeditionStatus CurrentState;
    public int ExpeditionLength;
    public ETolvaneEventPhase CurrentPhase;
    public bool WasEventExecuted;
    public bool WasEventSuccessful;
}
