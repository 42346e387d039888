/*
 * Pins down the order in which a frame calls components, hooks, routines and posted work.
 * `Recorder` components and hooks write into one shared list; a test runs single frames with
 * `Tick` and compares the list as text. `Recorder.Take` hands out what was heard and empties the
 * list, so the tests also call it to drop the entries of their setup before the part that counts.
 */
namespace Murrel.Tests;

public class FrameTests
{
    [Fact]
    public void Each_phase_of_a_frame_has_its_callbacks_and_waits()
    {
        using var game = TestGame.Open(prepare: engine =>
        {
            foreach (var phase in Enum.GetValues<Phase>().Skip(1)) engine.At(phase, () => Recorder.Heard.Add($"[{phase}]"));
            engine.BeforeSteps += () => Recorder.Heard.Add("[before steps]");
            engine.AfterSteps += () => Recorder.Heard.Add("[after steps]");
        });
        Recorder.Take();
        var waiter = new SceneObject("o").Add<Recorder>();
        App.Post(() => Recorder.Heard.Add("posted"));
        waiter.Later(0, () => Recorder.Heard.Add("later"));
        waiter.Run(Waiting("frame", Wait.Frame));
        waiter.Run(Waiting("end", Wait.EndOfFrame));
        waiter.Run(Waiting("step", Wait.Step));
        // The job's own callback comes before the routine that waits for it goes on, both in the
        // loads phase.
        waiter.Run(Waiting("job", new Job(null, () => Recorder.Heard.Add("job done"))));
        game.Tick();
        // Called between two frames: the object is silent during the next one, and `Disable` and
        // `TearDown` wait for its removal phase.
        Destroy(waiter);
        game.Tick();

        // Each line but the last ends in a comma, so turning line ends into spaces gives the same
        // separators as in the record.
        Assert.Equal("""
            o Filled, o Wake, o Enable,
            [Events], posted,
            job done, job, [Loads],
            o Start, [Starts],
            [before steps], o Step, [Steps], step, [after steps],
            [Pointer],
            o Frame, [Frames],
            later, frame, [Routines],
            [Motion],
            o Late, [Late],
            [Picture],
            end, [End],
            [Removal],
            [Events], [Loads], [Starts], [before steps], [Steps], [after steps], [Pointer], [Frames], [Routines],
            [Motion], [Late], [Picture], [End],
            o Disable, o TearDown, [Removal]
            """.ReplaceLineEndings(" "), Recorder.Take(frames: true));
    }

    static IEnumerator<Wait> Waiting(string name, Wait wait)
    {
        yield return wait;
        Recorder.Heard.Add(name);
    }

    /// <summary>
    /// A plain `Recorder` carries no order and comes between these two.
    /// </summary>
    [Order(-5)] sealed class First : Recorder;
    [Order(5)] sealed class Last : Recorder;

    [Fact]
    public void Classes_with_a_lower_order_start_and_run_first_and_others_in_the_order_of_waking()
    {
        using var game = TestGame.Open();
        // Inactive while it is filled, so that all four components wake together when it is
        // switched on.
        var o = new SceneObject("o", active: false);
        o.Add<Last>().ObjectName = "last";
        o.Add<Recorder>().ObjectName = "a";
        o.Add<First>().ObjectName = "first";
        o.Add<Recorder>().ObjectName = "b";
        Recorder.Take();
        o.Active = true;
        // Waking goes by the order of adding, one component after the other; `Order` has no say
        // until the starts.
        Assert.Equal("last Wake, last Enable, a Wake, a Enable, first Wake, first Enable, b Wake, b Enable", Recorder.Take());
        game.Tick();
        Assert.Equal("first Start, a Start, b Start, last Start, first Step, a Step, b Step, last Step, "
            + "first Frame, a Frame, b Frame, last Frame, first Late, a Late, b Late, last Late", Recorder.Take(frames: true));
    }

    [Theory]
    [InlineData(Phase.Loads, "o Start, o Step, o Frame, o Late")]
    [InlineData(Phase.Starts, "o Start, o Step, o Frame, o Late")]
    [InlineData(Phase.Steps, "")]
    [InlineData(Phase.Frames, "")]
    [InlineData(Phase.Removal, "")]
    public void What_comes_to_life_behind_the_starts_runs_from_the_next_frame_on(Phase phase, string sameFrame)
    {
        SceneObject? o = null;
        using var game = TestGame.Open(prepare: engine => engine.At(phase, () =>
        {
            // The hook can run before there is an object, and it must switch the object on only
            // once.
            if (o == null || o.Active) return;
            o.Active = true;
            // Drops `Wake` and `Enable`, so that only the callbacks of the frame are compared.
            Recorder.Take();
        }));
        o = new SceneObject("o", active: false);
        o.Add<Recorder>();
        game.Tick();
        Assert.Equal(sameFrame, Recorder.Take(frames: true));
        game.Tick();
        // What started in the first frame doesn't start again; the rest starts only now.
        Assert.Equal(sameFrame == "" ? "o Start, o Step, o Frame, o Late" : "o Step, o Frame, o Late", Recorder.Take(frames: true));
    }

    sealed class Broken : Component
    {
        protected internal override void Frame() => throw new InvalidOperationException("broken");
    }

    [Fact]
    public void A_callback_that_fails_is_logged_with_its_object_and_nothing_else_notices()
    {
        using var game = TestGame.Open();
        new SceneObject("before").Add<Recorder>();
        var broken = new SceneObject("lamp").Add<Broken>();
        new SceneObject("behind").Add<Recorder>();
        Recorder.Take();
        game.Tick();
        // `behind Frame` shows that the phase goes on after the exception.
        Assert.Equal("before Start, behind Start, before Step, behind Step, before Frame, behind Frame, before Late, behind Late",
            Recorder.Take(frames: true));
        var error = game.ExpectError("broken");
        Assert.Same(broken, error.About);
        // The trace must still lead to the method that threw.
        Assert.Contains(nameof(Broken.Frame), error.Exception!.StackTrace);
    }
}
