namespace Ostrel.MurrelKovrel;

/// <summary>Also notes an expedition that nobody came back from when the run ends.</summary>
public class KovrelExpeditionManager : ExpeditionManager
{
    [Data] EndGameData? _endGameData;

    protected override void Wake()
    {
        base.Wake();
        if (_endGameData != null) _endGameData.Counting += AddFailedExpeditionStatEntry;
    }

    protected override void TearDown()
    {
        if (_endGameData != null) _endGameData.Counting -= AddFailedExpeditionStatEntry;
        base.TearDown();
    }

    void AddFailedExpeditionStatEntry()
    {
        if (IsExpeditionOngoing() && GetExpeditionCharacter()!.RuntimeData.HasStatusPreventingReturnFromExpedition())
            AddExpeditionStatsEntry(false);
    }
}
