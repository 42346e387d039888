namespace Ostrel.MurrelKovrel;

/// <summary>When the run ends, also notes who is still out, and who has come home after the day on which they were given up.</summary>
public class KovrelExpeditionManager : ExpeditionManager
{
    [Data] EndGameData? _endGameData;

    protected override void Wake()
    {
        base.Wake();
        if (_endGameData != null) _endGameData.Counting += CloseTheBook;
    }

    protected override void TearDown()
    {
        if (_endGameData != null) _endGameData.Counting -= CloseTheBook;
        base.TearDown();
    }

    void CloseTheBook()
    {
        if (IsExpeditionOngoing()) AddExpeditionStatsEntry(false);
        if (_statsManager != null) _statsManager.AddLateReturns(CountReturned() - _statsManager.GetSuccessfulExpeditionCountStat());
    }
}
