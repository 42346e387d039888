/*
 * Pins down the order in which objects wake, start, are disabled and are torn down, above all when
 * they are switched off, destroyed or created in the middle of it. Most scenes are built from
 * recording components that append to one static list, which a test reads and empties with
 * Recorder.Take. Destroy only marks its target, and the following tick carries the destruction
 * out, so the assertions before and after a tick differ on purpose.
 */
namespace Murrel.Tests;

public class LifeTests
{
    /// <summary>Does something while it wakes.</summary>
    sealed class Hasty : Recorder
    {
        public Action<Hasty>? Do;

        protected internal override void Wake()
        {
            // Recorded before the action runs, so the entry is there even if the action switches
            // off or destroys the component.
            base.Wake();
            Do?.Invoke(this);
        }
    }

    /// <summary>An inactive parent with a child; both have the component.</summary>
    static SceneObject Family(Action<Hasty> wake)
    {
        // Inactive while it is built, so neither component wakes before its action is set; the
        // caller sets it off with Active = true.
        var parent = new SceneObject("parent", active: false);
        parent.Add<Hasty>(h => h.Do = wake);
        new SceneObject("child", parent).Add<Hasty>(h => h.Do = wake);
        // Throws away what was heard during building, so a test begins with an empty record.
        Recorder.Take();
        return parent;
    }

    [Fact]
    public void Those_who_switch_their_object_off_while_waking_have_woken_but_start_when_it_is_on_again()
    {
        using var game = TestGame.Open();
        var parent = Family(h => h.Object.Active = false);
        parent.Active = true;
        game.Tick();
        // The child still wakes although the parent has already gone off, and neither of them is
        // enabled or started.
        Assert.Equal("parent Wake, child Wake", Recorder.Take());
        parent.Active = true;
        // The child switched off its own object too, so the parent alone would not bring it back.
        parent.Children[0].Active = true;
        game.Tick();
        Assert.Equal("parent Enable, child Enable, parent Start, child Start", Recorder.Take());
    }

    [Fact]
    public void A_component_that_destroys_itself_while_waking_never_acts_and_is_null_from_the_end_of_the_frame_on()
    {
        using var game = TestGame.Open();
        var parent = Family(h => Destroy(h));
        var gone = parent.Get<Hasty>()!;
        parent.Active = true;
        // Until the frame ends the component is still there for its holders and for Get, while the
        // scene-wide search below already passes over it.
        Assert.True(gone != null && Alive(gone) && parent.Get<Hasty>() == gone);
        Assert.Null(Find.First<Hasty>());
        game.Tick();
        Assert.Equal("parent Wake, child Wake, parent TearDown, child TearDown", Recorder.Take());
        Assert.True(gone == null && IsNull(gone) && !Alive(gone) && parent.Get<Hasty>() == null);
        // Only the comparison with null changes; the C# object remains and can still tell its
        // name.
        Assert.Equal("parent", gone!.ObjectName);
        Assert.True(parent != null);

        // The constraint lets the compiler choose the == of EngineObject, so generic code sees a
        // destroyed object as null too.
        static bool IsNull<T>(T? x) where T : EngineObject => x == null;
    }

    [Fact]
    public void A_destroyed_tree_is_disabled_before_any_of_it_is_torn_down_and_what_never_woke_is_spared()
    {
        using var game = TestGame.Open();
        var parent = Family(_ => { });
        new SceneObject("asleep", parent, active: false).Add<Recorder>();
        parent.Active = true;
        var child = parent.Children[0];
        game.Tick();
        Recorder.Take();
        Destroy(parent);
        // Already doomed through its parent, the child must still be torn down only once.
        Destroy(child);
        Assert.Equal("", Recorder.Take());
        game.Tick();
        // Taken with the frame callbacks, which shows that the doomed objects get no Step, Frame
        // or Late in their last tick.
        Assert.Equal("parent Disable, child Disable, parent TearDown, child TearDown", Recorder.Take(frames: true));
        Assert.True(child == null && parent == null);
    }

    [Fact]
    public void Destroying_may_wait_for_some_game_time()
    {
        using var game = TestGame.Open();
        var o = new SceneObject("o");
        Destroy(o, seconds: 0.05f);
        // Stopped game time must not count towards the delay, so these 0.2 seconds bring the end
        // no nearer.
        Clock.Scale = 0;
        game.Run(seconds: 0.2f);
        Clock.Scale = 1;
        // At 60 ticks a second two of them make 0.033 of the 0.05 seconds; the third reaches it.
        game.Run(seconds: 2 / 60f);
        Assert.True(o != null);
        game.Tick();
        Assert.True(o == null);
    }

    sealed class Mourner : Component
    {
        protected internal override void TearDown()
        {
            // One object is made below the dying one and must go with it; the other stands alone
            // and outlives it.
            new SceneObject("flower", Object).Add<Recorder>();
            new SceneObject("stone").Add<Recorder>();
        }
    }

    [Fact]
    public void What_is_made_while_something_ends_does_not_stay_behind_half_alive()
    {
        using var game = TestGame.Open();
        var o = new SceneObject("o");
        o.Add<Mourner>();
        Destroy(o);
        game.Tick();
        Assert.Equal(["stone"], Find.All<Recorder>().Select(r => r.ObjectName));

        new SceneObject("o").Add<Mourner>();
        Scenes.Load("Empty");
        game.Tick();
        // The earlier stone and those made while the old scene was being unloaded are all gone,
        // and no old scene lingers for their sake.
        Assert.Empty(Find.All<Recorder>());
        Assert.Equal(["Empty"], Scenes.All.Select(s => s.Name));
    }

    [Fact]
    public void Moving_below_an_inactive_object_disables_and_moving_out_enables()
    {
        using var game = TestGame.Open();
        var closet = new SceneObject("closet", active: false);
        var coat = new SceneObject("coat");
        coat.Add<Recorder>();
        Recorder.Take();
        // Only the state inherited from the parent changes, so coat is disabled and enabled again
        // without a second Wake.
        coat.SetParent(closet);
        coat.SetParent(null);
        Assert.Equal("coat Disable, coat Enable", Recorder.Take());
    }
}
