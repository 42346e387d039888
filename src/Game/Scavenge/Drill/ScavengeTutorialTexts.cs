using static Ostrel.MurrelKovrel.Scavenge.ScavengeTutorialDriver;

namespace Ostrel.MurrelKovrel.Scavenge;

/// <summary>What the sergeant says in the house, stage by stage.</summary>
public sealed class ScavengeTutorialTexts : OstrelDataAsset
{
    [Data] List<ScavengeTutorialState> _states = [];

    /// <summary>The first record of that stage; null when there is none.</summary>
    public ScavengeTutorialState? GetTexts(ETutorialStage stage) => _states.Find(state => state.State == stage);
}

/// <summary>The texts of one stage of the drill.</summary>
public sealed class ScavengeTutorialState
{
    public ETutorialStage State;

    /// <summary>Said when the stage starts.</summary>
    public List<LocalizedText> Texts = [];

    /// <summary>Shown while the stage waits for the player.</summary>
    public LocalizedText Goal;
    public List<LocalizedText> Success = [];

    /// <summary>The hint. In the practice it is said when the player has failed.</summary>
    public List<LocalizedText> Fail = [];
}
