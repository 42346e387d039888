/*
 * Plays one challenge in the house with one runner and records how it went. RunErrand launches it
 * through the shared _run, lets Stray take a first step, hands over to Run, and writes the share
 * of time and the outcome into the PlayedHouse. The seed settles both the control mode and that
 * step, so a run can be repeated by its seed.
 */
namespace MurrelKovrel.Tests.Runners;

// The challenges in the house, each from the menu to the conclusion or the restart panel.
public sealed partial class Races
{
    public static readonly IReadOnlyDictionary<string, Func<Steering, int, Challenge, Runner>> ErrandRunners =
        new Dictionary<string, Func<Steering, int, Challenge, Runner>>
        {
            ["good"] = (steering, seed, challenge) => new GoodRunner(steering, seed) { List = challenge.Collectables },
            ["pairs"] = (steering, seed, challenge) => new GoodRunner(steering, seed) { List = challenge.Collectables, IdleSlots = 2 },
            ["greedy"] = (steering, seed, _) => new GreedyRunner(steering, seed),
        };

    /// <summary>
    /// Seeds start at 1 and go round the modes: seed 1 takes the first, while seed 0 would give
    /// index -1 and throw.
    /// </summary>
    static EPlayerInput ModeOf(PlayedHouse played) => Steering.Modes[(played.Seed - 1) % Steering.Modes.Length];

    void RunErrand(PlayedHouse played, RunMap? map)
    {
        var mode = ModeOf(played);
        // Has to be plugged in before the launch, which pulls an axis of the last pad to take up
        // the mode.
        var pad = mode == EPlayerInput.GAMEPAD ? Game.Hands.PlugIn() : null;
        Game.Tick();
        var challenge = _run!.LaunchErrand(played.Errand, mode, played.Seed);
        var runner = ErrandRunners[played.Runner](new(Game.Hands, mode, pad), played.Seed, challenge);
        map?.Begin(runner);
        Stray(runner.Steering, new(played.Seed));
        Run(runner, played, map, until: () => false);
        runner.Steering.LetGo();
        played.ShareOfTime = GameSessionData.Instance!.ScavengeFinishedTime / challenge.GameSetup!.GameTime;
        played.Won = _run.WaitForVerdict();
        if (pad is not null) Game.Hands.PullOut(pad);
    }

    /// <summary>A step in a drawn direction, so that the seeds differ also in a house where nothing is drawn.</summary>
    void Stray(Steering steering, Random chance)
    {
        float degreesASecond = chance.Next(-200, 201);
        // Lasts 0.2 to 0.6 s, so at 200 degrees a second it turns by about 120 at most.
        for (float left = 0.2f + chance.NextSingle() * 0.4f; left > 0; left -= FrameLength)
        {
            steering.Steer(degreesASecond * FrameLength, forward: true, FrameLength);
            Game.Tick(FrameLength);
        }
    }
}
