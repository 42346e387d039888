namespace Ostrel.Tolvane;

public partial class EndOfDayManager
{
    /// <summary>
    /// How long it stays dark between two days: before the leaf with the number of the day, and with it. The last is for the title of a
    /// day.
    /// </summary>
    readonly Wait _beforeTextDelay = Wait.Seconds(1), _obscurerShowTime = Wait.Seconds(1.5f), _textDisplayTime = Wait.Seconds(1);
    bool _dayHasChanged;

    /// <summary>To be called once a day.</summary>
    public void EndOfDay() => Run(ProcessEndOfDay());

    /// <summary>
    /// The whole way from one day to the next. Where it breaks off, what is still missing happens at once. Clicks and gamepad are free
    /// after it, also when the player leaves the shelter meanwhile.
    /// </summary>
    public IEnumerator<Wait> ProcessEndOfDay()
    {
        try
        {
            _dayHasChanged = false;
            var evening = Run(LeadToNextDay());
            yield return evening.Ended;
            if (evening.Error is not { } error) yield break;

            Log.Error(error, this);
            if (!_dayHasChanged) yield return Run(ChangeDay());
            Uncover();
            BeginDay();
        }
        finally
        {
            var game = GameManager.Instance;
            if (game != null) game.RaycastCatcher.SetClickawayBlocked(false);
        }
    }

    IEnumerator<Wait> LeadToNextDay()
    {
        CountDay();
        yield return Run(Obscurer.ShowObscurer());
        yield return Run(ChangeDay());

        ObscurerText.Text = NumberOf(Data.DisplayDay);
        if (Data.ShouldLandOnPlanet) yield return Run(Land());
        if (DayTitleReplacesDayNumber && !DayTitle.IsEmpty) ObscurerText.Text = TakeTitle();
        yield return _beforeTextDelay;

        int skipped = Data.DisplayDay - _previousDay;
        bool countsUp = _showDaySkipAnimation && skipped > 1;
        if (countsUp) ObscurerText.Text = NumberOf(_previousDay + 1);
        yield return Run(Text.FadeIn());
        for (int i = 2; countsUp && i <= skipped; i++)
        {
            ObscurerText.Text = NumberOf(_previousDay + i);
            AudioManager.PlaySound(_skipDaySound, 1, 1, 0);
            yield return Wait.Seconds(_timeBetweenNumbersDuringDaySkipAnimation);
        }
        yield return _obscurerShowTime;

        if (DayDisplayView != null) DayDisplayView.UpdateClockBack();
        yield return Run(Uncovering());
        if (DayDisplayView != null) DayDisplayView.SpinClocks();

        if (!DayTitle.IsEmpty)
        {
            ObscurerText.Text = TakeTitle();
            yield return Run(Text.FadeIn());
            yield return _textDisplayTime;
            yield return Run(Text.FadeOut());
        }
        BeginDay();
    }

    /// <summary>What is written on the cover goes with it.</summary>
    IEnumerator<Wait> Uncovering()
    {
        var words = Run(Text.FadeOut());
        yield return Run(Obscurer.HideObscurer());
        yield return words;
    }

    void CountDay()
    {
        var stats = StatsManager.Instance!;
        stats.AddGlobalData(CounterNames.SurvivedDays, 1);
        if (!_storeSpacePlanetDaysStats) return;
        var planet = _expeditionData.RuntimeData.CurrentPlanetDeck;
        stats.AddGlobalData(planet == null ? CounterNames.DaysInSpace : CounterNames.DaysOnAllPlanet, 1);
        string? counter = planet == null ? null : planet.ObjectName switch
        {
            "Planet1" => CounterNames.DaysOnPlanet1,
            "Planet2" => CounterNames.DaysOnPlanet2,
            "Planet3" => CounterNames.DaysOnPlanet3,
            _ => null,
        };
        if (counter is not null) stats.AddGlobalData(counter, 1);
    }

    /// <summary>Days that are skipped are counted by the schedule.</summary>
    IEnumerator<Wait> ChangeDay()
    {
        _dayHasChanged = true;
        if (Data.DaysToSkip == 0) Data.CurrentDay++;
        return ListenerList.NotifyEndOfDay();
    }

    /// <summary>Without the game's sounds, which come back however it ends.</summary>
    IEnumerator<Wait> Land()
    {
        try
        {
            PlanetLandingController!.Object.Active = true;
            Obscurer.Object.Active = false;
            AudioManager.SetMuted(SFX_BUS, true);
            yield return Run(PlanetLandingController.LandOnPlanet(_expeditionData.RuntimeData.CurrentPlanetDeck!));
            Obscurer.Object.Active = true;
            yield return Run(Obscurer.ShowObscurer());
        }
        finally
        {
            if (PlanetLandingController != null) PlanetLandingController.Object.Active = false;
            AudioManager.SetMuted(SFX_BUS, false);
            Data.ShouldLandOnPlanet = false;
        }
    }

    string TakeTitle()
    {
        string title = DayTitle.Text;
        DayTitle = default;
        return title;
    }

    void BeginDay()
    {
        ListenerList.NotifyDayStarted();
        _previousDay = Data.DisplayDay;
    }
}
