namespace Ostrel.MurrelKovrel;

/// <summary>Also notes an expedition that nobody came back from when the run ends.</summary>
public class KovrelExpeditionManager : ExpeditionManager
{
    [Data] EndGameData? _endGameData;

    protected override void Wake()
    {
        base.Wake();
        _endOfDayListenerList.RegisterOnEndOfDay(AddFailedExpeditionStatEntry, EndOfDayListenerList.RESET_LAYER,
            EndOfDayOrders.Reset.FailedExpedition, this, false);
    }

    protected override void TearDown()
    {
        _endOfDayListenerList.UnregisterOnEndOfDay(AddFailedExpeditionStatEntry, EndOfDayListenerList.RESET_LAYER);
        base.TearDown();
    }

    void AddFailedExpeditionStatEntry()
    {
        if (_endGameData == null || !_endGameData.RuntimeData.ShouldEndGame || !IsExpeditionOngoing()) return;
        if (GetExpeditionCharacter()!.RuntimeData.HasStatusPreventingReturnFromExpedition()) AddExpeditionStatsEntry(false);
    }
}
