/*
 * Checks the base classes and small helpers that other game code builds on: singletons, persistent
 * components, managers found through a level, ranges, extremes, shuffling and guid names. The
 * nested components exist to be created by the scene texts or by hand, and they add as little as
 * possible to the base under test. Tests about lifetime load a second, empty scene and tick once,
 * so that removal has happened before they look.
 */
namespace MurrelKovrel.Tests.Core;

public class BasesTests
{
    public sealed class Radio : Singleton<Radio>
    {
        protected override void Wake() => WakeUp();
    }

    public sealed class Cook : OstrelComponentSingleton<Cook>;

    public sealed class Candle : OstrelComponent
    {
        public List<string> Told = [];
        /// <summary>
        /// Notes the scene the object is in while it wakes. Were a persistent object moved out
        /// beforehand, another name than Kitchen would stand here.
        /// </summary>
        protected override void CustomAwake() => Told.Add(Object.Scene!.Name);
        protected override void CustomTearDown() => Told.Add("out");
    }

    /// <summary>
    /// Within this class the name hides the game's own Scenes, which is why the loads below are
    /// written as Murrel.Scenes. The text needs doubled braces for a value because single ones
    /// belong to the JSON.
    /// </summary>
    static (string, string)[] Scenes(string kitchen) =>
        [("scenes/Kitchen.json", $$"""{ "objects": [{{kitchen}}] }"""), ("scenes/Cellar.json", """{ "objects": [] }""")];

    [Fact]
    public void The_first_singleton_outlives_its_scene_and_its_copies()
    {
        using var game = TestGame.Open("Kitchen", Scenes("""
            { "name": "One", "components": [{ "type": "Radio" }] }, { "name": "Two", "components": [{ "type": "Radio" }] }
            """));
        Assert.Equal("One", Radio.Instance!.Object.ObjectName);
        Assert.Null(Find.Named("Two"));
        Murrel.Scenes.Load("Cellar");
        game.Tick();
        Assert.Equal("One", Radio.Instance!.Object.ObjectName);

        // Kitchen brings One and Two once more while the first Radio is still alive, so both
        // newcomers have to give way to it.
        Murrel.Scenes.Load("Kitchen");
        game.Run(0.1f);
        Assert.Equal("One", Assert.Single(Find.All<Radio>()).Object.ObjectName);
        Destroy(Radio.Instance);
        game.Tick();
        Assert.True(Radio.Instance == null);
        // Asking for the instance after its destruction gives nothing and says so in the log,
        // instead of raising.
        Assert.Contains(game.Log, e => e.Text == "There is no Radio instantiated on scene. Instantiate object first.");
    }

    [Fact]
    public void A_manager_is_found_again_after_another_of_its_kind_is_gone()
    {
        using var game = TestGame.Open();
        Assert.True(Cook.TheInstance == null);
        Assert.Single(game.Log, e => e.Text == "Didn't find the required singleton instance!");
        // The callback must not run when there is no instance; if it did, it would fail the test.
        Cook.RequireInstance(_ => Assert.Fail("There is none."));
        var first = new SceneObject("First").Add<Cook>();
        var second = new SceneObject("Second").Add<Cook>();
        Assert.Same(first, Cook.TheInstance);
        Destroy(second);
        game.Tick();
        // Losing the second empties Instance although the first is still there. This is checked
        // before TheInstance is read, because that has to find the first one again.
        Assert.Null(Cook.Instance);
        Assert.Same(first, Cook.TheInstance);
    }

    [Fact]
    public void A_persistent_component_keeps_its_object_once_its_own_wake_is_over()
    {
        using var game = TestGame.Open("Kitchen", Scenes("""
            { "name": "Kept", "components": [{ "type": "Candle", "_persist": true }] },
              { "name": "Left", "components": [{ "type": "Candle" }] }
            """));
        Candle kept = Find.Named("Kept")!.Get<Candle>()!, left = Find.Named("Left")!.Get<Candle>()!;
        Murrel.Scenes.Load("Cellar");
        game.Tick();
        Assert.Equal(["Kitchen"], kept.Told);
        // Only the component that went down with its scene hears of its end; the kept one has
        // nothing but its wake.
        Assert.Equal(["Kitchen", "out"], left.Told);
    }

    public sealed class Till : Component, IBaseManager;

    public sealed class Customer : ComponentExtended;

    [Fact]
    public void A_level_answers_for_the_managers_below_it()
    {
        using var game = TestGame.Open();
        var customer = new SceneObject("Customer").Add<Customer>();
        // There is no level yet. The exception names the one who asked, which tells where the
        // missing manager was wanted.
        Assert.Same(customer, Assert.Throws<ManagerNotFoundException>(() => customer.GetManager<Till>()).ParentObject);
        var shop = new SceneObject("Shop");
        // The till lies on an inactive object below the shop, and the customer outside of it. It
        // must be found all the same, once the shop has its LevelManager.
        var till = new SceneObject("Till", shop, active: false).Add<Till>();
        shop.Add<LevelManager>();
        Assert.Same(till, customer.GetManager<Till>());
        // A level that exists but has no such manager raises too, and the exception carries the
        // type that was asked for.
        Assert.Equal(typeof(Cook), Assert.Throws<ManagerNotFoundException>(() => customer.GetManager<Cook>()).ManagerType);
    }

    /// <summary>
    /// The flag decides about the lower end only: 0 is inside just when it is true, while 1 is
    /// inside even when it is false. 1.01 stays outside even with the flag.
    /// </summary>
    [Theory]
    [InlineData(0, false, false)]
    [InlineData(0, true, true)]
    [InlineData(1, false, true)]
    [InlineData(1.01f, true, false)]
    public void A_range_always_holds_its_upper_end(float value, bool inclusive, bool inside) =>
        Assert.Equal(inside, new SRange(0, 1).Contains(value, inclusive));

    [Fact]
    public void Of_equal_extremes_the_first_wins_and_elements_without_a_value_do_not_count()
    {
        (string Name, float? Value)[] all = [("none", null), ("three", 3), ("five", 5), ("also five", 5), ("also three", 3)];
        Assert.Equal("five", all.MaxElement(x => x.Value).Name);
        Assert.Equal("three", all.MinElement(x => x.Value).Name);
        // With no value anywhere the result is the default tuple, whose name is null, and nothing
        // is raised.
        Assert.Null(all.MaxElement(_ => null).Name);
    }

    [Fact]
    public void Shuffling_swaps_from_the_end_and_one_element_needs_no_draw()
    {
        using var game = TestGame.Open();
        // Three draws serve four elements: the last swaps with 0 and gives d b c a, the third with
        // 1 gives d c b a, the second with 0 gives c d b a.
        Dice.Script(0, 1, 0);
        List<string> list = ["a", "b", "c", "d"];
        list.Shuffle();
        Assert.Equal(["c", "d", "b", "a"], list);
        // The scripted draws are used up by now, and a list of one has nothing to swap.
        List<string> single = ["alone"];
        single.Shuffle();
    }

    /// <summary>
    /// The space is what the setting decides about. An empty name is refused even when all
    /// characters are allowed.
    /// </summary>
    [Theory]
    [InlineData("dad_2-b", false, true)]
    [InlineData("dad 2", false, false)]
    [InlineData("dad 2", true, true)]
    [InlineData("", true, false)]
    public void Guids_hold_word_characters_and_hyphens_unless_all_are_allowed(string guid, bool all, bool right)
    {
        using var game =
            TestGame.Open(files: [("assets/test.json",
                $$"""{ "guids": { "type": "GuidManagerSettings", "_allowAllCharacters": {{(all ? "true" : "false")}} } }""")]);
        Assert.Equal(right, new GuidManager(Assets.Get<GuidManagerSettings>("test/guids")).VerifyGuidName(guid));
    }
}
