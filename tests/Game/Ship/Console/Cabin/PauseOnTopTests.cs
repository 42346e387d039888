/*
 * Presses the pad's Start button in each frame around the opening or closing of the log, and
 * checks that the pad works the pause and, after it, the log or the cabin. The constructor
 * prepares boat and pad. xUnit builds a new instance for each of the two cases, so only the rounds
 * within a case share them.
 */
using MurrelKovrel.Tests.Interface;
using MurrelKovrel.Tests.Menus;

namespace MurrelKovrel.Tests.Ship;

/// <summary>Whatever opens or closes in the lifeboat, the pad works the pause while that is open, and then the topmost window.</summary>
public sealed class PauseOnTopTests : IDisposable
{
    /// <summary>
    /// Calls run from frame -15 to 14, so that the button's release one frame later still falls
    /// within the loop.
    /// </summary>
    const int Around = 15;

    readonly Lifeboat _boat = Lifeboat.New();
    readonly RawPad _pad;

    public PauseOnTopTests()
    {
        _boat.ReadLog();
        _pad = _boat.Game.Hands.PlugIn();
        Press(PadButton.Up);
    }

    static SceneObject? Selected => Murrel.Events.Selected;

    static string Name(SceneObject? thing) => thing == null ? "nothing" : thing.ObjectName;

    public void Dispose() => _boat.Dispose();

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_pause_comes_in_any_frame_around_the_opening_or_closing_of_a_window(bool opens)
    {
        var log = Lifeboat.Part<StarlogView>();
        for (int called = -Around; called < Around; called++)
        {
            // The round before left the log in its final state, so it is put back and given time
            // to settle before the frames are counted.
            if (log.IsShown == opens) Change(log, !opens);
            _boat.Pass(0.5f);
            for (int frame = -Around; frame <= Around; frame++)
            {
                if (frame == called) _pad.Set((int)PadButton.Start, true);
                if (frame == called + 1) _pad.Set((int)PadButton.Start, false);
                if (frame == 0) Change(log, opens);
                _boat.Game.Tick(1 / 60.0);
            }
            _boat.Game.Run(0.4f);
            Assert.True(MenuVisit.Pause.Paused);
            var first = Selected;
            Press(PadButton.Down);
            string when = $"Called in frame {called}, the pad works \"{Name(Selected)}\" after \"{Name(first)}\".";
            Assert.True(IsBelow(MenuVisit.Pause.Object, first) && IsBelow(MenuVisit.Pause.Object, Selected) && first != Selected, when);

            Press(PadButton.B);
            _boat.Pass(0.6f);
            Assert.False(MenuVisit.Pause.Paused);
            Assert.Equal(opens, log.IsShown);
            when = $"After a pause in frame {called} the pad works \"{Name(Selected)}\".";
            Assert.True(IsBelow(opens ? log.Object : Lifeboat.Root.Child("Cabin")!, Selected), when);
        }
    }

    static void Change(StarlogView log, bool open)
    {
        if (open) log.Show();
        else log.OnCloseWindowButton();
    }

    /// <summary>
    /// Climbs the parents until it meets the root. The root counts as below itself, and null, when
    /// nothing is selected, gives false.
    /// </summary>
    static bool IsBelow(SceneObject root, SceneObject? thing)
    {
        while (thing != null && thing != root) thing = thing.Parent;
        return thing != null;
    }

    void Press(PadButton button) => _boat.Game.Tap(_pad, button);
}
