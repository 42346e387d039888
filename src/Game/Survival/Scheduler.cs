namespace Ostrel.Tolvane;

/// <summary>Which event comes on which day.</summary>
public class Scheduler : OstrelDataAsset
{
    [Data] SurvivalData _survivalData;
    ReportEvent? _survivalConfigureEvent;
    ReportEvent? _initialEvent;
    DeckList? _startDecks;
    int _daysToSkip;

    /// <summary>Runs first in a game that begins in the shelter.</summary>
    public ReportEvent? SurvivalConfigureEvent { get => _survivalConfigureEvent; set => _survivalConfigureEvent = value; }

    /// <summary>Runs in every new game, before its first day.</summary>
    public ReportEvent? InitialEvent { get => _initialEvent; set => _initialEvent = value; }

    /// <summary>What the first day is drawn from.</summary>
    public DeckList? StartDecks { get => _startDecks; set => _startDecks = value; }

    /// <summary>The next day comes this much later.</summary>
    public void SkipDays(int days)
    {
        if (days < 0)
        {
            Log.Error("Error from Scheduler: the number of days to skip cannot be lower than 0!!", this);
            return;
        }
        _daysToSkip = days;
        _survivalData.DaysToSkip = days;
    }

    /// <summary>Forgets a skip that no day has used, here and in the day state.</summary>
    public void ClearDaysToSkip()
    {
        _daysToSkip = 0;
        _survivalData.DaysToSkip = 0;
    }

    internal int DaysToSkip => _daysToSkip;
}
