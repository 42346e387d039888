using MurrelKovrel.Tests.Events.Plans;
using MurrelKovrel.Tests.Scavenge;
using Ostrel.MurrelKovrel.Scavenge;

namespace MurrelKovrel.Tests.Runners;

/// <summary>
/// One program in which runners play full games on "Short notice", each from the menu to the first morning. The seed chooses plan,
/// parent and control mode in turn. Whatever goes wrong is among the faults of its run, and the next one is played all the same.
/// </summary>
/// <param name="files">Laid over the content.</param>
public sealed partial class Races(IEnumerable<(string File, string Text)>? files = null) : IDisposable
{
    /// <summary>Seconds: for fetching everything, and beyond the watch's time before a run counts as hanging.</summary>
    const int TimeEnough = 900, Overtime = 30;

    HouseRun? _run;
    int _heard;

    public static int Plans => Setup.ForcedLevelMax;

    /// <summary>Seconds.</summary>
    public float FrameLength { get; init; } = 1 / 60f;

    /// <summary>Called after every frame in the house.</summary>
    public Action<TestGame>? EachFrame { get; init; }

    static GameSetup Setup => Assets.Get<GameSetup>("house/setups/full");
    TestGame Game => _run!.Game;

    /// <summary>The same runner and seed give the same house and the same things in it.</summary>
    /// <param name="errand">A challenge in the house, such as "list", is played in place of a full game.</param>
    public PlayedHouse Play(string runner, int seed, RunMap? map = null, string errand = "")
    {
        var played = new PlayedHouse { Runner = runner, Seed = seed, Errand = errand };
        try
        {
            if (_run is null) (_run, _heard) = (new(files), 0);
            if (errand == Drill) RunDrill(played);
            else if (errand.Length > 0) RunErrand(played, map);
            else Race(played, map);
            Listen(played);
        }
        catch (Exception e)
        {
            if (_run is not null) Listen(played);
            Fault(played, e.Message.Split('\n')[0]);
            Dispose();
        }
        return played;
    }

    void Race(PlayedHouse played, RunMap? map)
    {
        bool everything = played.Runner == PlayedHouse.Everything;
        var (round, plan) = Math.DivRem(played.Seed - 1, Plans);
        played.Plan = plan + 1;
        string captain = round % 2 == 0 ? "dad" : "mom";
        var mode = Steering.Modes[(round / 2 + plan) % Steering.Modes.Length];
        var pad = mode == EPlayerInput.GAMEPAD ? Game.Hands.PlugIn() : null;
        Launch(played, captain, mode, everything);

        var runner = Runner.Kinds[everything ? "good" : played.Runner](new(Game.Hands, mode, pad), played.Seed);
        map?.Begin(runner);
        Run(runner, played, map, until: () => everything && runner.IsDone);
        runner.Steering.LetGo();
        played.Reached = _run!.Reach.IsPlayerNearShelter();
        ScavengeItem[] saved = [.. runner.Delivered, .. played.Reached ? runner.Held : []];
        (played.Slots, played.Haul) = (saved.Sum(item => item.Weight), Haul.Of(captain, saved));
        if (everything)
            foreach (var thing in _run.Things)
                Fault(played, $"The {thing.ScavengeItem.ObjectName} at {Referee.Words(thing.Position)} cannot be fetched.");
        else CompareMorning(played);
        if (pad is not null) Game.Hands.PullOut(pad);
    }

    void Launch(PlayedHouse played, string captain, EPlayerInput mode, bool everything)
    {
        Game.Tick();
        _run!.Launch(Setup.ForcedLevelStem + played.Plan, captain == "mom" ? ECharacter.MOM : ECharacter.DAD, mode: mode, seed: played.Seed,
            prepare: everything ? LeaveNothingOut : null);
        if (!everything) return;
        foreach (var point in Find.AllTagged(HouseTags.SpawnPoint)) point.Get<Spawner>()!.Spawn(null);
        Game.Run(seconds: 0.1f);
        foreach (var kind in Haul.Kinds.Except(_run.Things.Select(thing => thing.ScavengeItem)))
            Fault(played, $"There is no {kind.ObjectName} in the house.");
    }

    /// <summary>The spawn points of whoever runs would stay empty, and the family has no dog.</summary>
    static void LeaveNothingOut(GameSessionData session)
    {
        session.SetScavengeData(0, TimeEnough);
        session.Character = ECharacter.DOG;
    }

    void Run(Runner runner, PlayedHouse played, RunMap? map, Func<bool> until)
    {
        var flow = _run!.Flow;
        var referee = new Referee(runner, sentence => Fault(played, sentence));
        double latest = Clock.Time + flow.TheWatch.PrepareTime + flow.TheWatch.GameTime + Overtime;
        while ((flow.PreGame || flow.GameRunning) && !until())
        {
            if (Clock.Time > latest) throw new TimeoutException("The run does not end.");
            runner.Play(FrameLength);
            Game.Tick(FrameLength);
            runner.NoteHands();
            if (!flow.PreGame && !flow.GameRunning) break;
            referee.Watch();
            map?.Note(_run.Player.Position);
            EachFrame?.Invoke(Game);
        }
    }

    void CompareMorning(PlayedHouse played)
    {
        _run!.WaitForShelter();
        if (Haul.InShelter() is var morning && morning != played.Haul)
            Fault(played, $"The haul was \"{played.Haul}\", but the first morning has \"{morning}\".");
        if (PlanState.Crew.GetCaptain()!.RuntimeData.HasStatus("status_missedshelter") == played.Reached)
            Fault(played, $"The hatch was {(played.Reached ? "reached" : "missed")}, but the captain's status says otherwise.");
    }

    /// <summary>Takes over the errors that have been logged meanwhile.</summary>
    void Listen(PlayedHouse played)
    {
        foreach (var error in Game.Log.Skip(_heard).Where(entry => entry.Level == LogLevel.Error))
        {
            Fault(played, error.Text);
            Game.ExpectError(error.Text);
        }
        _heard = Game.Log.Count;
    }

    static void Fault(PlayedHouse played, string sentence) => played.Faults.Add($"{sentence}\n  {played.Cite()}");

    public void Dispose()
    {
        var run = _run;
        _run = null;
        run?.Dispose();
    }
}
