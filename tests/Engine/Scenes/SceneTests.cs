/*
 * Loads and unloads small scenes, given as JSON text, and checks what happens in which order.
 * Recorder components write their life-cycle calls to one shared list, to which tests add lines of
 * their own. Recorder.Take returns what has gathered and empties the list, so it is called once
 * beforehand to drop the entries of the start. Scene calls return jobs at once, and the loading or
 * unloading itself shows after a tick.
 */
namespace Murrel.Tests;

public class SceneTests
{
    static readonly (string, string)[] Files =
    [
        ("scenes/Hall.json", """{ "objects": [{ "name": "hall", "components": [{ "type": "Recorder" }] }] }"""),
        ("scenes/Porch.json", """{ "objects": [{ "name": "porch", "components": [{ "type": "Recorder" }] }] }"""),
    ];

    [Fact]
    public void Whoever_waits_for_a_scene_finds_it_enabled_and_whoever_polls_it_started()
    {
        using var game = TestGame.Open("Hall", Files);
        var host = Find.First<Recorder>()!;
        Recorder.Take();
        Scenes.Loaded += scene => Recorder.Heard.Add($"loaded {scene.Name}");
        // Two Porches are asked for: Waiting adds one in its first step, and the argument of
        // Polling adds the other. That is why the porch entries come twice.
        host.Run(Waiting());
        host.Run(Polling(Scenes.Add("Porch")));
        game.Tick();
        // The waiter goes on right behind its own scene's Loaded event, before the second scene is
        // even filled. The poller waits by frames and so goes on in the routines phase, when both
        // scenes have started.
        Assert.Equal("porch Filled, porch Wake, porch Enable, loaded Porch, waited, porch Filled, porch Wake, porch Enable, loaded Porch, "
            + "porch Start, porch Start, polled", Recorder.Take());

        static IEnumerator<Wait> Waiting()
        {
            yield return Scenes.Add("Porch");
            Recorder.Heard.Add("waited");
        }

        static IEnumerator<Wait> Polling(SceneJob job)
        {
            while (!job.Scene.Loaded) yield return Wait.Frame;
            Recorder.Heard.Add("polled");
        }
    }

    [Fact]
    public void Loading_ends_the_old_scenes_before_the_new_one_wakes_but_not_what_is_kept()
    {
        using var game = TestGame.Open("Hall", Files);
        var root = new SceneObject("root");
        var child = new SceneObject("child", root);
        child.Add<Recorder>();
        // Keeping a component far down keeps its whole tree: root and child outlive the load too.
        Scenes.Keep(new SceneObject("grandchild", child).Add<Recorder>());
        game.Tick();
        Recorder.Take();
        Scenes.Load("Porch");
        game.Tick();
        Assert.Equal("hall Disable, hall TearDown, porch Filled, porch Wake, porch Enable, porch Start", Recorder.Take());
        Assert.True(root != null && child != null);
        // The kept objects came from Hall, but Hall is gone from the list, and nothing stands
        // there in its place.
        Assert.Equal("Porch", Assert.Single(Scenes.All).Name);
        Assert.Same(Scenes.Active, Scenes.All[0]);
        // At the end the scene goes first and the kept tree after it. Within the tree all are
        // disabled before the first is torn down, parents before children.
        game.End();
        Assert.Equal("porch Disable, porch TearDown, child Disable, grandchild Disable, child TearDown, grandchild TearDown",
            Recorder.Take());
    }

    [Fact]
    public void Each_load_has_a_handle_of_its_own()
    {
        using var game = TestGame.Open("Hall", Files);
        var (first, second) = (Scenes.Add("Porch"), Scenes.Add("Porch"));
        game.Tick();
        Assert.Equal(["Hall", "Porch", "Porch"], Scenes.All.Select(s => s.Name));
        Assert.Equal("Hall", Scenes.Active!.Name);
        // The first Porch is made active so that its unloading has to pass the role on. It goes to
        // the second Porch, not to Hall, which stands first in the list.
        Scenes.Active = first.Scene;
        Scenes.Unload(first.Scene);
        game.Tick();
        Assert.Equal((false, true), (first.Scene.Loaded, second.Scene.Loaded));
        Assert.Same(second.Scene, Scenes.Active);
        Assert.Equal("porch", Assert.Single(second.Scene.Roots).ObjectName);
        // Unloading a scene that is already gone gives a job that is finished on return.
        Assert.True(Scenes.Unload(first.Scene).IsFinished);
    }

    [Fact]
    public void A_scene_can_be_unloaded_while_it_is_still_being_loaded()
    {
        using var game = TestGame.Open("Hall", Files);
        var job = Scenes.Add("Porch");
        // The unload is asked for before any tick has loaded the scene. The two ticks below leave
        // time for a late load to show itself.
        Scenes.Unload(job.Scene);
        game.Tick();
        game.Tick();
        Assert.False(job.Scene.Loaded);
        Assert.Single(Scenes.All);
    }

    /// <summary>
    /// The JSON of the Shop scene finds this class by its name, so renaming it means changing that
    /// text too.
    /// </summary>
    sealed class Maker : Component
    {
        protected internal override void Wake() => _ = new SceneObject("made");
    }

    [Fact]
    public void What_a_waking_scene_makes_belongs_to_it()
    {
        using var game = TestGame.Open("Hall",
            [.. Files, ("scenes/Shop.json", """{ "objects": [{ "components": [{ "type": "Maker" }] }] }""")]);
        var shop = Scenes.Add("Shop").Scene;
        game.Tick();
        Assert.Same(shop, Find.Named("made")!.Scene);
        // Once Shop is awake, new objects go to the active scene again. That is still Hall,
        // because Add does not change it.
        Assert.Equal("Hall", new SceneObject("later").Scene!.Name);
    }

    [Theory]
    [InlineData("Nowhere", "There is no scene \"Nowhere\".")]
    [InlineData("", "A scene without a name was asked for.")]
    public void An_unknown_scene_fails_whoever_asks_for_it(string name, string message)
    {
        using var game = TestGame.Open("Hall", Files);
        // The load fails within the routine's first step, so the error is there when Run returns,
        // before a tick.
        var asking = Find.First<Recorder>()!.Run(Asking(name));
        Assert.Equal(message, asking.Error?.Message);
        game.Tick();
        game.ExpectError(message);
        // Load would end the old scenes, but an unknown name leaves Hall as it was.
        Assert.Equal("Hall", Assert.Single(Scenes.All).Name);

        static IEnumerator<Wait> Asking(string name)
        {
            yield return Scenes.Load(name);
        }
    }
}
