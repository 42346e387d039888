namespace Ostrel.MurrelKovrel.Scavenge;

/// <summary>Counts whole seconds down. It starts the run when the game time is left, and ends it one second after zero.</summary>
public sealed class Watch : Component
{
    const float Silence = 2;

    [Data] int _prepareTime = 15, _gameTime = 60, _comfortZoneTimeout = 20, _cautionZoneTimeout = 40;
    [Data] ClockController _clockController;

    GameFlow _gameFlow;

    /// <summary>With the margin before the start.</summary>
    public int PrepareTime { get => _prepareTime; set => _prepareTime = value; }
    public int GameTime { get => _gameTime; set => _gameTime = value; }
    public int ComfortZoneTimeout { get => _comfortZoneTimeout; set => _comfortZoneTimeout = value; }
    public int CautionZoneTimeout { get => _cautionZoneTimeout; set => _cautionZoneTimeout = value; }
    public ClockController ClockController => _clockController;

    /// <summary>One step behind the face: it is stored when that step is over.</summary>
    public int TimeLeft { get; private set; }

    public void Initialize() => _gameFlow = Object.Get<GameFlow>()!;

    /// <summary>Takes its times from the game's record. <see cref="TimeLeft"/> is set when this returns.</summary>
    public void StartTicking(int prestartTimeMargin)
    {
        var session = GameSessionData.Instance!;
        (_prepareTime, _gameTime) = (session.GetPrepareTime() + prestartTimeMargin, session.GetGameTime());
        (_comfortZoneTimeout, _cautionZoneTimeout) = (session.GetComfortZoneTimeout(), session.GetCautionZoneTimeout());
        TimeLeft = _gameTime + _prepareTime;
        _clockController.Initialize(_gameTime, _comfortZoneTimeout, _cautionZoneTimeout);
        Run(Ticking(session));
    }

    IEnumerator<Wait> Ticking(GameSessionData session)
    {
        bool isTutorial = session.Setup!.IsTutorialGame();
        // Each tick is due by the clock, so that long frames do not add up to a longer run.
        double due = Clock.Time + Silence, start = 0;
        yield return Wait.Seconds(Silence);
        for (int left = TimeLeft; left >= 0; left--)
        {
            _clockController.UpdateHandPosition(left);
            if (left == _gameTime && !isTutorial)
            {
                _gameFlow.StartGame();
                start = Clock.Time;
            }
            _gameFlow.NoteSecondsLeft(left);
            yield return Wait.Seconds((float)(++due - Clock.Time));
            if (_gameFlow.Terminated) break;
            TimeLeft = left;
        }
        session.ScavengeFinishedTime = (float)(Clock.Time - start);
        AudioManager.Instance!.StopPlayingMusicFadeOut();
        if (isTutorial) _gameFlow.EndSiren();
        else _gameFlow.EndLevel();
    }
}
