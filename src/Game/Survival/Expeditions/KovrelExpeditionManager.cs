namespace Ostrel.MurrelKovrel;

/// <summary>Also notes an expedition that nobody came back from when the run ends.</summary>
public class KovrelExpeditionManager : ExpeditionManager
{
    [Data] EndGameData? _endGameData;
}
