/*
 * Checks what a copy takes over from its original, with a component whose fields cover each kind
 * of reference. References to things inside the copied tree are turned to their copies, references
 * to things outside are shared, and plain data is duplicated. Two counterparts follow the order of
 * callbacks through a text log that is itself a field of the component. Each test opens its own
 * game and disposes of it at the end.
 */
namespace Murrel.Tests;

public sealed class CopyTests
{
    public sealed class Pocket
    {
        public List<int> Coins = [];
        public Component? Owner;
        [NotSaved] public int Holes;
        public Pocket? Inner;
    }

    public sealed class Coat : Component
    {
        public Coat? Lining;
        public SceneObject? Hook;
        public Person? Wearer;
        public List<Component> Buttons = [];
        public Pocket Pocket = new();
        public Calls OnWorn = new();
        [Data] string _label = "";
        /// <summary>
        /// Private and without the mark that _label carries, so a copy starts again at 0 although
        /// the original holds 5.
        /// </summary>
        int _worn;

        public string Log = "";
        public int Worn { get => _worn; set => _worn = value; }
        public string Label { get => _label; set => _label = value; }
        protected internal override void Filled() => Log += "filled ";
        protected internal override void Wake() => Log += "wake ";
    }

    [Fact]
    public void A_copy_owns_its_inside_and_shares_the_rest()
    {
        using var game = TestGame.Open(files: [("assets/crew.json", """{ "dad": { "type": "Person" } }""")]);
        var hook = new SceneObject("Hook");
        var rack = new SceneObject("Rack") { Tag = "Exit", Layer = 3, LocalPosition = new(1, 2, 3) };
        var coat = rack.Add<Coat>();
        var lining = new SceneObject("Lining", rack, active: false).Add<Coat>();
        lining.SwitchedOn = false;
        (coat.Lining, coat.Hook, coat.Wearer, coat.Label, coat.Worn) = (lining, hook, Assets.Get<Person>("crew/dad"), "wool", 5);
        // One button lies below the rack and one on the hook outside it, so the copied list must
        // hold one new and one shared entry.
        coat.Buttons.AddRange([lining, hook.Add<Lamp>()]);
        coat.Pocket = new() { Coins = [1, 2], Owner = coat, Holes = 3 };
        // The pocket holds itself, so copying must map the circle onto the new pocket instead of
        // following it for ever.
        coat.Pocket.Inner = coat.Pocket;

        var copy = Copy(coat, new(7, 0, 0), Quaternion.Identity);
        var o = copy.Object;
        Assert.Equal(("Rack", "Exit", 3, new Vector3(7, 0, 0), 1), (o.ObjectName, o.Tag, o.Layer, o.Position, o.Children.Count));
        Assert.Same(o.Children[0].Get<Coat>(), copy.Lining);
        Assert.Equal((false, false), (copy.Lining!.SwitchedOn, copy.Lining.Object.Active));
        Assert.Equal((hook, coat.Wearer, "wool", 0), (copy.Hook, copy.Wearer, copy.Label, copy.Worn));
        Assert.Equal([copy.Lining, coat.Buttons[1]], copy.Buttons);
        Assert.Equal((copy, 0, copy.Pocket), (copy.Pocket.Owner, copy.Pocket.Holes, copy.Pocket.Inner));
        Assert.NotSame(coat.Pocket, copy.Pocket);

        copy.Pocket.Coins.Add(3);
        copy.Buttons.Clear();
        Assert.Equal((2, 2), (coat.Pocket.Coins.Count, coat.Buttons.Count));
    }

    [Fact]
    public void A_copy_has_woken_when_it_returns_unless_the_original_was_switched_off()
    {
        using var game = TestGame.Open();
        var coat = new SceneObject("Coat", active: false).Add<Coat>();
        // The log is copied along with the other fields, so it is emptied first to leave only what
        // the copy hears.
        coat.Log = "";
        var sleeping = Copy(coat);
        Assert.Equal("filled ", sleeping.Log);
        // Wake was held back because the copied object was inactive like its original; switching
        // it on delivers it at once.
        sleeping.Object.Active = true;
        Assert.Equal("filled wake ", sleeping.Log);
        sleeping.Log = "";
        Assert.Equal("filled wake ", Copy(sleeping.Object).Get<Coat>()!.Log);
    }
}
