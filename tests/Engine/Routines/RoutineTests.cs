/*
 * Runs routines on one component and compares what they wrote to a list after a number of ticks.
 * Game, host and list are made anew for each test, since xUnit creates an instance per test, and
 * Dispose ends the game. A routine's first step runs inside Run and later ones inside ticks, so
 * the tests place their calls between the two. Finally blocks write to the list as well, which
 * shows when a routine that was cut short is disposed.
 */
namespace Murrel.Tests;

public sealed class RoutineTests : IDisposable
{
    /// <summary>
    /// Field initializers run in the order of the text, so the game is open before the host object
    /// is made.
    /// </summary>
    readonly TestGame _game = TestGame.Open();
    readonly Recorder _host = new SceneObject("o").Add<Recorder>();
    readonly List<string> _heard = [];

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Nested_routines_that_end_in_their_first_step_cost_no_frame()
    {
        // Depth 10 starts eleven routines, each inside the first step of the one before, and all
        // have ended when the outer Run returns, without a tick.
        Assert.True(_host.Run(Nested(10)).IsFinished);
        Assert.Equal("10 9 8 7 6 5 4 3 2 1 0", string.Join(' ', _heard));

        IEnumerator<Wait> Nested(int depth)
        {
            _heard.Add($"{depth}");
            if (depth > 0) yield return _host.Run(Nested(depth - 1));
        }
    }

    /// <summary>
    /// Waiting for the routine itself passes its failure on: a is disposed at its yield and does
    /// not reach the line behind it. Waiting for Ended goes on after success and failure alike. A
    /// stop wakes neither waiter, so nothing is heard.
    /// </summary>
    [Theory]
    [InlineData("finish", "a: went on, b: went on", null)]
    [InlineData("fail", "a: done with, b: went on after broken", "broken")]
    [InlineData("stop", "", null)]
    public void How_a_routine_ends_decides_about_those_who_wait_for_it(string end, string heard, string? logged)
    {
        var awaited = _host.Run(Ending());
        var a = _host.Run(Waiting("a", awaited));
        _host.Run(Waiting("b", awaited.Ended));
        _game.Tick();
        // The second Wait.Frame in Ending keeps the routine alive through the first tick, so the
        // stop meets it unfinished.
        if (end == "stop") awaited.Stop();
        _game.Run(seconds: 0.1f);
        Assert.Equal(heard, string.Join(", ", _heard));
        if (logged is not null)
        {
            Assert.Same(awaited.Error, a.Error);
            _game.ExpectError(logged);
        }

        IEnumerator<Wait> Ending()
        {
            yield return Wait.Frame;
            yield return Wait.Frame;
            if (end == "fail") throw new InvalidOperationException("broken");
        }

        IEnumerator<Wait> Waiting(string name, Wait wait)
        {
            bool on = false;
            try
            {
                yield return wait;
                on = true;
                _heard.Add($"{name}: went on{(awaited.Error is { } e ? " after " + e.Message : "")}");
            }
            finally
            {
                if (!on && end == "fail") _heard.Add($"{name}: done with");
            }
        }
    }

    [Fact]
    public void A_failure_that_is_read_in_the_same_frame_is_not_logged()
    {
        _host.Run(Careful());
        _game.Tick();
        Assert.Equal(["broken at once"], _heard);

        IEnumerator<Wait> Careful()
        {
            var failed = _host.Run(Failing());
            yield return failed.Ended;
            // Reading Error here, in the frame of the failure, keeps it out of the log, which is
            // why no ExpectError follows.
            _heard.Add(failed.Error!.Message);
        }

        static IEnumerator<Wait> Failing()
        {
            yield return Wait.Until(() => throw new InvalidOperationException("broken at once"));
        }
    }

    [Fact]
    public void Deactivation_ends_routines_for_good_but_not_delayed_calls()
    {
        var routine = _host.Run(Tidy());
        _host.Later(0.05f, () => _heard.Add("called"));
        _game.Tick();
        // The assignment itself disposes the routine: its finally block has run by the next line,
        // without a tick.
        _host.Object.Active = false;
        Assert.Equal(["tidied up"], _heard);
        _host.Object.Active = true;
        _game.Run(seconds: 0.2f);
        Assert.Equal(["tidied up", "called"], _heard);
        Assert.True(routine is { IsOver: true, IsFinished: false });

        _host.Object.Active = false;
        // Run does not throw on an inactive object. It returns a routine that already carries the
        // error.
        Assert.NotNull(_host.Run(Tidy()).Error);
        _game.ExpectError("\"o\" is not active");
    }

    [Fact]
    public void Switching_a_component_off_stops_neither_its_routines_nor_its_delayed_calls()
    {
        _host.Run(Tidy());
        _host.Later(0.05f, () => _heard.Add("called"));
        _host.SwitchedOn = false;
        _game.Run(seconds: 0.2f);
        Assert.Equal(["went on", "tidied up", "called"], _heard);
    }

    [Fact]
    public void A_routine_that_stops_itself_ends_behind_its_step()
    {
        Routine? self = null;
        self = _host.Run(Stopping());
        _game.Run(seconds: 0.1f);
        Assert.Equal(["stopped", "to the end of the step", "tidied up"], _heard);

        IEnumerator<Wait> Stopping()
        {
            try
            {
                // The variable self is assigned when Run returns, which is after the first step.
                // This wait moves the Stop into a later step, where self is set.
                yield return Wait.Frame;
                // An iterator cannot be disposed while it is running, so the step goes on to its
                // next yield, and the finally block runs after that.
                self!.Stop();
                _heard.Add("stopped");
                _heard.Add("to the end of the step");
                yield return Wait.Frame;
                _heard.Add("never");
            }
            finally
            {
                _heard.Add("tidied up");
            }
        }
    }

    [Fact]
    public void The_end_of_a_component_ends_its_routines_and_delayed_calls_from_the_request_on()
    {
        _host.Run(Tidy());
        _host.Later(0, () => _heard.Add("called"));
        // The request comes in the middle of the first tick. The second tick would give both the
        // routine and the call without delay their chance, and neither takes it.
        _game.Engine.At(Phase.Frames, () => Destroy(_host));
        _game.Tick();
        _game.Tick();
        Assert.Equal(["tidied up"], _heard);
    }

    /// <summary>
    /// Writes "went on" only when both frames have passed, but "tidied up" in either case, so the
    /// list tells a routine that ran to its end from one that was cut short.
    /// </summary>
    IEnumerator<Wait> Tidy()
    {
        try
        {
            yield return Wait.Frame;
            yield return Wait.Frame;
            _heard.Add("went on");
        }
        finally
        {
            _heard.Add("tidied up");
        }
    }
}
