using MurrelKovrel.Tests.Runners;
using Ostrel.MurrelKovrel.Scavenge;
using static Ostrel.MurrelKovrel.Scavenge.ScavengeTutorialDriver;

namespace MurrelKovrel.Tests.Scavenge;

/// <summary>
/// Starts the fire drill from the menu and plays its house by real input. The recruit hears every line out before it moves, except in
/// the practice.
/// <code>
/// using var house = new HouseRun();
/// new DrillRun(house).PlayToShelter();
/// </code>
/// </summary>
public sealed class DrillRun
{
    const int PadConfirm = 7;

    readonly HouseRun _house;
    readonly EPlayerInput _mode;
    readonly RawPad? _pad;
    readonly SceneObject _goalLine;

    public DrillRun(HouseRun house, EPlayerInput mode = EPlayerInput.KEYBOARD_MOUSE)
    {
        (_house, _mode) = (house, mode);
        _pad = mode == EPlayerInput.GAMEPAD ? house.Game.Hands.PlugIn() : null;
        house.Game.Tick();
        house.LaunchDrill(mode);
        Driver = Find.First<ScavengeTutorialDriver>()!;
        Recruit = new(new(house.Game.Hands, mode, _pad), seed: 1);
        _goalLine = Find.Named("Screen")!.Child("Goal")!;
    }

    public ScavengeTutorialDriver Driver { get; }
    public Recruit Recruit { get; }

    /// <summary>The goal that is shown; empty without one.</summary>
    public string Goal => _goalLine.Active ? _goalLine.GetBelow<Label>()!.Text : "";

    /// <summary>What stands in the sergeant's speech box; empty while it is away.</summary>
    public static string Line => Find.First<SergeantSpeechController>()!.Object.Child("Box")!.Child("Line") is var line
        && line!.ActiveInScene
        ? line.Get<Label>()!.Text
        : "";

    public bool IsPractising => _house.Flow.GameRunning && _house.Flow.TheWatch.TimeLeft > 0;

    public static void PressConfirm(RawPad pad)
    {
        pad.Set(PadConfirm, true);
        pad.Set(PadConfirm, false);
    }

    /// <summary>Returns when the board has come to rest.</summary>
    public ControlsBoard WaitForBoard()
    {
        _house.Until(() => Find.First<ControlsBoard>() != null, frame: 0.125);
        _house.Wait(0.5);
        return Find.First<ControlsBoard>()!;
    }

    /// <summary>With the device of the control mode.</summary>
    public void CloseBoard()
    {
        var board = WaitForBoard();
        if (_pad is not null) PressConfirm(_pad);
        else if (_mode == EPlayerInput.KEYBOARD) _house.Game.Hands.Press(Key.Enter);
        else _house.Game.Hands.Click(board.Object.GetBelow<Button>()!.Object);
        _house.Until(() => Driver.Stage != ETutorialStage.TOUCHBOARD, atMost: 3);
    }

    /// <summary>Returns in the first frame of that stage.</summary>
    public void PlayTo(ETutorialStage stage) => PlayUntil(() => Driver.Stage == stage);

    /// <summary>Returns on the first morning.</summary>
    public void PlayToShelter()
    {
        PlayTo(ETutorialStage.OUTRO);
        _house.WaitForShelter();
        if (_pad is not null) _house.Game.Hands.PullOut(_pad);
    }

    public void PlayUntil(Func<bool> test)
    {
        const double patience = 400, idleFrame = 0.125;
        if (Driver.Stage <= ETutorialStage.TOUCHBOARD) CloseBoard();
        for (double end = Clock.Time + patience; !test(); Recruit.NoteHands())
        {
            if (Clock.Time > end)
                throw new TimeoutException($"The drill does not get past {Driver.Stage}, at {Referee.Words(_house.Player.Position)}.");
            bool acts = Goal.Length > 0 && (Driver.Stage == ETutorialStage.TIMED_SCAVENGE ? IsPractising : !Driver.IsTalking);
            if (acts) Recruit.Play((float)_house.Frame);
            else Recruit.Listen();
            _house.Game.Tick(acts && !Recruit.IsDone ? _house.Frame : idleFrame);
        }
        Recruit.Listen();
    }
}
