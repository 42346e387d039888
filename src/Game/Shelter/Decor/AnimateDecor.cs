namespace Ostrel.MurrelKovrel;

/// <summary>Now and then lets the lamp flicker or something fly past. It rests at night, and stops when the run is to end.</summary>
public class AnimateDecor : Component
{
    /// <summary>How often it is the fly, in per cent. Otherwise the lamp flickers.</summary>
    const int FlightsInAHundred = 30;

    [Data] FlightManager _flightManager;
    [Data] FlickerLights _flickerLights;
    [Data] EndGameData _endGameData;

    /// <summary>How often the lamp flickers or the fly comes: the seconds between.</summary>
    [Data] float _minTime = 5;
    [Data] float _maxTIme = 25;
    [Data] EndOfDayListenerList _endOfDay;
    bool _animationEnabled = true;

    protected override void Start()
    {
        Run(Animate());
        _endOfDay.RegisterOnEndOfDay(DisableAnimations, EndOfDayListenerList.END_GAME_LAYER, EndOfDayOrders.EndGame.DecorRests, this,
            false);
        _endOfDay.RegisterOnDayStarted(EnableAnimations, EndOfDayListenerList.CHANGE_FINISHED, EndOfDayOrders.ChangeFinished.Decor);
    }

    protected override void TearDown()
    {
        _endOfDay.UnregisterOnEndOfDay(DisableAnimations, EndOfDayListenerList.END_GAME_LAYER);
        _endOfDay.UnregisterOnDayStarted(EnableAnimations, EndOfDayListenerList.CHANGE_FINISHED);
    }

    void DisableAnimations() => _animationEnabled = false;
    void EnableAnimations() => _animationEnabled = true;

    IEnumerator<Wait> Animate()
    {
        while (!_endGameData.RuntimeData.ShouldEndGame)
        {
            yield return Wait.Seconds(Dice.Looks.Float(_minTime, _maxTIme));
            if (!_animationEnabled) continue;
            if (Dice.Looks.Int(0, 100) >= FlightsInAHundred) _flickerLights.StartFlicking();
            else if (_flightManager.Object.ActiveInScene) _flightManager.StartAnimation();
        }
    }
}
