/*
 * Measures when each kind of wait ends, as a number of frames and the engine phase in which the
 * routine goes on. One test begins the waits in the different phases at three time scales and
 * compares the outcome with the table in Due. The other counts ticks to find the exact frame in
 * which long waits end.
 */
namespace Murrel.Tests;

public class WaitTests
{
    static readonly Dictionary<string, Wait> Waits = new()
    {
        ["Frame"] = Wait.Frame,
        ["Seconds(0)"] = Wait.Seconds(0),
        ["Seconds(0.05)"] = Wait.Seconds(0.05f),
        ["RealSeconds(0.05)"] = Wait.RealSeconds(0.05f),
        ["Until(true)"] = Wait.Until(() => true),
        ["Step"] = Wait.Step,
        ["EndOfFrame"] = Wait.EndOfFrame,
    };

    /// <summary>How many frames later, and in which phase; null when it stands still.</summary>
    static (long Frames, Phase Phase)? Due(string wait, Phase begun, float scale) => wait switch
    {
        "Seconds(0.05)" => scale switch { 0 => null, 1 => (3, Phase.Routines), _ => (2, Phase.Routines) },
        "RealSeconds(0.05)" => (3, Phase.Routines),
        "Step" => scale == 0 ? null : (begun <= Phase.Steps ? 0 : 1, Phase.Steps),
        "EndOfFrame" => (begun < Phase.End ? 0 : 1, Phase.End),
        _ => (1, Phase.Routines),
    };

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    [InlineData(2)]
    public void Each_wait_ends_in_its_own_frame_and_phase_wherever_it_begins(float scale)
    {
        Component? host = null;
        bool begin = false;
        var ended = new Dictionary<(string, Phase), (long, Phase)?>();
        using var game = TestGame.Open(prepare: engine =>
        {
            // The handlers are registered before the host exists and do nothing until begin is
            // set. The first phase is left out.
            foreach (var phase in Enum.GetValues<Phase>().Skip(1))
                engine.At(phase, () =>
                {
                    // The key is entered before the routine starts, with null for a wait that has
                    // not ended, so a phase that comes round twice in the tick starts no second
                    // routine.
                    if (begin)
                        foreach (string wait in Waits.Keys)
                            if (ended.TryAdd((wait, phase), null)) host!.Run(Waiting(engine, wait, phase));
                });
        });
        host = new SceneObject("o").Add<Recorder>();
        Clock.Scale = scale;
        game.Tick();
        begin = true;
        game.Tick();
        begin = false;
        game.Run(seconds: 0.1f);
        // Expected values are made from the keys that were really begun, so a phase that did not
        // occur is missing on both sides. Frames last 1/60 second: 0.05 seconds take 3 of them at
        // scale 1, and 1.5, rounded up to 2, at scale 2. A wait that stands still gives an empty
        // text on both sides.
        Assert.Equal(ended.Keys.Select(k => $"{k}: {Due(k.Item1, k.Item2, scale)}"), ended.Select(e => $"{e.Key}: {e.Value}"));

        IEnumerator<Wait> Waiting(Engine engine, string wait, Phase begun)
        {
            long frame = Clock.Frame;
            yield return Waits[wait];
            ended[(wait, begun)] = (Clock.Frame - frame, engine.Phase);
        }
    }

    [Fact]
    public void A_wait_of_many_frames_ends_neither_early_nor_late()
    {
        using var game = TestGame.Open();
        var host = new SceneObject("o").Add<Recorder>();
        var second = host.Run(Once(Wait.Seconds(1)));
        var minute = host.Run(Once(Wait.Seconds(60)));
        game.Run(seconds: 59 / 60f);
        Assert.False(second.IsOver);
        game.Tick();
        Assert.True(second.IsOver);
        // Sixty ticks are done by now. The loop brings them to 3599, one short of a minute.
        for (int i = 60; i < 3599; i++) game.Tick();
        Assert.False(minute.IsOver);
        game.Tick();
        Assert.True(minute.IsOver);
    }

    static IEnumerator<Wait> Once(Wait wait)
    {
        yield return wait;
    }
}
