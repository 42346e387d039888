namespace Ostrel.Tolvane;

/// <summary>Which day it is, and how far it has come.</summary>
public class SurvivalData : SavedAsset
{
    /// <summary>A saved day beyond this counts as damaged.</summary>
    public const int LastDay = 1_000_000;

    public int CurrentDay = 1;

    /// <summary>The player has answered the day's event.</summary>
    public bool DailyEventResolved;

    /// <summary>The ship is down on the current planet.</summary>
    public bool LandedOnPlanet;

    int _daysToSkip;
    bool _starlogOpened;

    /// <summary>What the player sees.</summary>
    public int DisplayDay => CurrentDay + _daysToSkip;

    /// <summary>
    /// The next day comes this much later. A reset leaves it alone: it may come between choosing a mission and its first day.
    /// </summary>
    public int DaysToSkip { get => _daysToSkip; set => _daysToSkip = value; }

    /// <summary>The day's report has been read.</summary>
    public bool StarlogOpened { get => _starlogOpened; set => _starlogOpened = value; }
    public bool StarlogOpenedOnFirstDay => _starlogOpened || CurrentDay > 1;

    /// <summary>The ship lands at the end of this day.</summary>
    public bool ShouldLandOnPlanet { get; set; }

    /// <summary>The day that a channel's file goes on with. None when the text does not say it.</summary>
    public static int? DayIn(SaveEvent channel, string? file)
    {
        var day = Assets.All<SurvivalData>().FirstOrDefault(one => one.SaveEvent == channel);
        return day == null ? null : JSONUtilities.Look<SurvivalDataWrapper>(file, day.ID)?.CurrentDay;
    }

    public override string Serialize() => Records.Write(new SurvivalDataWrapper
    {
        CurrentDay = CurrentDay,
        DailyEventResolved = DailyEventResolved,
        LandedOnPlanet = LandedOnPlanet,
    });

    public override void Deserialize(string jsonData)
    {
        var saved = Records.Read<SurvivalDataWrapper>(jsonData);
        RecordNumber.Check(saved.CurrentDay, 0, LastDay, nameof(saved.CurrentDay));
        CurrentDay = saved.CurrentDay;
        DailyEventResolved = saved.DailyEventResolved;
        LandedOnPlanet = saved.LandedOnPlanet;
        _daysToSkip = 0;
    }

    public override void ResetData()
    {
        CurrentDay = 1;
        DailyEventResolved = false;
        LandedOnPlanet = false;
        _starlogOpened = false;
        ShouldLandOnPlanet = false;
    }
}

class SurvivalDataWrapper
{
    public int CurrentDay = 1;
    public bool DailyEventResolved;
    public bool LandedOnPlanet;
}
