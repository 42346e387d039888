/*
 * Checks that mouse movement around a pause doesn't turn the player. Each test launches a house,
 * waits for the siren and then compares Heading before and after. One places the pointer where a
 * system might report it when a pause opens, the other moves and walks from the pausing frame on,
 * then resumes.
 */
using MurrelKovrel.Tests.Scavenge;
using Ostrel.MurrelKovrel.Menu;

namespace MurrelKovrel.Tests.Menus;

/// <summary>What the pointer does on its way into a pause and out of it turns nobody in the house.</summary>
public sealed class PauseAndViewTests : IDisposable
{
    readonly HouseRun _run = new([Yard.With()]);

    /// <summary>
    /// The player's turn around the vertical axis.
    /// </summary>
    float Heading => _run.Player.WorldAngles.Y;

    public void Dispose() => _run.Dispose();

    void Launch()
    {
        _run.Launch(Yard.Scene);
        _run.WaitForSiren();
    }

    [Fact]
    public void The_places_that_the_system_gives_the_pointer_turn_nobody()
    {
        Launch();
        var middle = Screen.Size / 2;
        // Three starting places times three patterns of reports: both places in one frame, one per
        // frame, or the middle alone.
        foreach (var left in new Vector2[] { new(900, 420), middle, new(3, 700) })
            foreach (Vector2[][] reports in (Vector2[][][])[[[left, middle]], [[left], [middle]], [[middle]]])
            {
                _run.Game.Hands.MoveTo(left);
                _run.Game.Tick();
                // Read after the tick, so the turn caused by reaching the starting place isn't
                // counted.
                float before = Heading;
                _run.Game.Hands.Press(Key.Escape);
                _run.Game.Tick();
                foreach (var frame in reports)
                {
                    foreach (var place in frame) RawInput.MoveTo(place);
                    _run.Game.Tick();
                }
                _run.Wait(0.5);
                _run.Game.Hands.Press(Key.Escape);
                _run.Wait(0.1);
                Assert.Equal(before, Heading, 0.1f);
            }
    }

    [Fact]
    public void From_the_press_that_pauses_on_the_householder_hears_nothing()
    {
        Launch();
        var hands = _run.Game.Hands;
        float before = Heading;
        var place = _run.Player.Position;
        hands.Press(Key.Escape);
        hands.Hold(Key.W);
        hands.Move(new(40, 0));
        _run.Game.Tick(1 / 60.0);
        for (int frame = 0; frame < 30; frame++)
        {
            hands.Move(new(10, 0));
            _run.Game.Tick(1 / 60.0);
        }
        // Compared without tolerance: even the movement in the frame of the press must be lost.
        Assert.Equal((before, place), (Heading, _run.Player.Position));

        // Behind the pause every movement counts from the second frame on.
        hands.Release(Key.W);
        hands.Press(Key.Escape);
        _run.Game.Tick(1 / 60.0);
        for (int frame = 0; frame < 10; frame++)
        {
            hands.Move(new(10, 0));
            _run.Game.Tick(1 / 60.0);
        }
        // Ten moves of 10 make 100, which turn 35 degrees. If one were dropped, about 31.5 would
        // remain, far outside the tolerance.
        Assert.Equal(35, MathF.Abs(Heading - before), 0.1f);
    }
}
