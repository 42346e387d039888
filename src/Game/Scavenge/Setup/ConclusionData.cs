/*
 * Collects the outcome of one game in memory. GameSessionData creates a single instance and cannot
 * replace it, so a new game starts from zero only after ClearConclusionData. Totals grow through
 * the Add methods or are set outright, while the flags, the ending and the number of defences
 * change only together, through FillFinalConclusionData.
 */
namespace Ostrel.MurrelKovrel;

/// <summary>How a game ended. The cats and an unexplained absence share their number.</summary>
[System.Diagnostics.CodeAnalysis.SuppressMessage("Design", "CA1069", Justification = "Older records hold these numbers.")]
public enum EGameResolution
{
    /// <summary>
    /// A value of 6 equals both names, so no comparison can tell them apart, and a switch cannot
    /// have a case for each.
    /// </summary>
    NONE = 0, RAIDERS = 1, ARMY_RESCUE = 2, RECONSTRUCTION = 3, ROCKET = 4, VIPBUNKER = 5, CATS = 6, ABSENCE_UNKNOWN = 6,
    ABSENCE_RAIDERS = 7, ABSENCE_OTHERS = 8, ABSENCE_ARMY = 9, ABSENCE_CULT = 10, ABSENCE_CATS = 11,
}

/// <summary>The result of one game, as older versions kept it. It is never saved.</summary>
public sealed class ConclusionData
{
    public List<string> SurvivedChars { get; } = [];
    public List<string> Parameters { get; } = [];
    public bool ControlCharsAlive { get; private set; }
    public bool GoalFailed { get; private set; }
    public bool GoalAchieved { get; private set; }
    public bool AbsenceFail { get; private set; }
    public EGameResolution Resolution { get; private set; }
    public int TimesDefendedBunker { get; private set; }
    public float WaterConsumed { get; set; }
    public float FoodConsumed { get; set; }
    /// <summary>
    /// Setting DaysSurvived on GameSessionData overwrites this: after AddDaysSurvived(3), a 5 set
    /// there leaves 5, not 8. The record there begins at 1, this one at 0.
    /// </summary>
    public int DaysSurvived { get; set; }
    public int ExpeditionCount { get; set; }
    public int SuccessfulExpeditions { get; set; }
    public int YesCount { get; set; }
    public int NoCount { get; set; }
    public int ItemsBroughtBack { get; set; }
    public string CustomConclusionText { get; set; } = "";
    public string CustomConclusionAudio { get; set; } = "";

    /// <summary>
    /// Replaces all six values and leaves lists, totals and texts as they are.
    /// </summary>
    public void FillFinalConclusionData(bool controlCharsAlive, bool goalFailed, bool goalAchieved, bool absenceFail,
        EGameResolution resolution, int timesDefendedBunker)
    {
        (ControlCharsAlive, GoalFailed, GoalAchieved, AbsenceFail) = (controlCharsAlive, goalFailed, goalAchieved, absenceFail);
        (Resolution, TimesDefendedBunker) = (resolution, timesDefendedBunker);
    }

    public void ClearConclusionData()
    {
        // The lists are emptied, not exchanged, so whoever holds one sees it empty too.
        SurvivedChars.Clear();
        Parameters.Clear();
        FillFinalConclusionData(false, false, false, false, EGameResolution.NONE, 0);
        // The zero passes from right to left; the two floats must stand first, since an int
        // converts to float implicitly but not the other way.
        WaterConsumed = FoodConsumed = DaysSurvived = ExpeditionCount = SuccessfulExpeditions = YesCount = NoCount = ItemsBroughtBack = 0;
        CustomConclusionText = CustomConclusionAudio = "";
    }

    public void AddSurvivingChar(string name) => AddOnce(SurvivedChars, name);
    public void AddParameter(string text) => AddOnce(Parameters, text);
    public bool HasSurvived(string name) => SurvivedChars.Contains(name);
    public void AddWaterConsumed(float value) => WaterConsumed += value;
    /// <summary>
    /// Soup counts as food here.
    /// </summary>
    public void AddSoupConsumed(float value) => FoodConsumed += value;
    public void AddDaysSurvived(int value) => DaysSurvived += value;
    public void AddExpeditionCount(int value) => ExpeditionCount += value;
    public void AddSuccessfulExpeditions(int value) => SuccessfulExpeditions += value;
    public void AddYesCount(int value) => YesCount += value;
    public void AddNoCount(int value) => NoCount += value;
    public void AddItemsBroughtBack(int value) => ItemsBroughtBack += value;

    /// <summary>
    /// Keeps the order of first addition. The comparison is exact, so "Dad" and "dad" make two
    /// entries, and HasSurvived tells them apart likewise.
    /// </summary>
    static void AddOnce(List<string> texts, string text)
    {
        if (!texts.Contains(text)) texts.Add(text);
    }
}
