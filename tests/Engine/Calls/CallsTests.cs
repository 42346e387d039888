/*
 * Checks calls that are wired up in content files and carried out by name. Rope raises its Calls,
 * whose entries name an object or component by id and an operation, and Bell writes down what
 * reached it. SceneObject.Send uses the same kind of operations without any entries.
 */
using System.Globalization;

namespace Murrel.Tests;

public sealed class CallsTests
{
    public sealed class Bell : Component
    {
        public List<string> Heard { get; } = [];
        public void Ring() => Heard.Add("ring");
        public void Ring(int times) => Heard.Add($"ring {times}");
        public void Name(string name = "nobody") => Heard.Add(name);
        public bool Refuse(object? why) => throw new InvalidOperationException($"No: {why}");
        /// <summary>
        /// A property with a setter counts as an operation that takes one value. The invariant
        /// culture keeps "0.5" from becoming "0,5" on some machines.
        /// </summary>
        public float Tone { set => Heard.Add(string.Create(CultureInfo.InvariantCulture, $"tone {value}")); }
        public Mood Mood { set => Heard.Add(value.ToString()); }
        public Person? Guest { set => Heard.Add(value!.ObjectName); }
    }

    public sealed class Rope : Component
    {
        public Calls OnPull = new();
        public Calls<int> OnCount = new();
    }

    /// <summary>
    /// Builds a scene whose tower holds a Bell and a Rope, and whose cat holds a second Bell. Both
    /// arguments are JSON lists, pasted in as they are.
    /// </summary>
    static TestGame Open(string onPull, string onCount = "[]") => TestGame.Open("Tower",
    [
        ("scenes/Tower.json", $$"""
            { "objects": [
              { "id": "tower", "components": [{ "type": "Bell", "id": "bell" }, { "type": "Rope", "OnPull": {{onPull}},
                "OnCount": {{onCount}} }] },
              { "id": "cat", "components": [{ "type": "Bell" }] } ] }
            """),
        ("assets/crew.json", """{ "dad": { "type": "Person" } }"""),
    ]);

    [Fact]
    public void Entries_run_in_order_and_neither_a_failing_one_nor_a_lost_target_stops_the_next()
    {
        using var game = Open("""["#bell.Ring", ["#bell.Refuse", "late"], "#cat.Ring", ["#tower.Ring", 2]]""");
        var (rope, bell) = (Find.First<Rope>()!, Find.First<Bell>()!);
        Destroy(Find.All<Bell>()[1].Object);
        // Lets the destruction take effect, so that "#cat.Ring" has lost its target when the rope
        // is pulled.
        game.Tick();
        Action listener = () => bell.Heard.Add("code");
        rope.OnPull.Add(listener);
        rope.OnPull.Raise();
        Assert.Equal(["ring", "ring 2", "code"], bell.Heard);
        game.ExpectError("No: late");

        rope.OnPull.Remove(listener);
        rope.OnPull.Raise();
        // The three entries from before plus "ring" and "ring 2". The removed listener adds
        // nothing.
        Assert.Equal(5, bell.Heard.Count);
        game.ExpectError("No: late");
    }

    [Theory]
    [InlineData("""["#bell.Ring", "#bell.Name"]""", "ring 7|nobody")]
    [InlineData("""[["#bell.Ring", 1], ["#bell.Name", "dad"], ["#bell.Tone", 0.5], ["#bell.Mood", "CALM"], ["#bell.Guest", "crew/dad"]]""",
        "ring 1|dad|tone 0.5|CALM|dad")]
    public void A_value_goes_to_what_takes_it_and_has_no_constant(string entries, string heard)
    {
        // The raised 7 goes to Ring(int), but Name wants a text and falls back to its default. An
        // entry with a constant of its own ignores the 7.
        using var game = Open("[]", entries);
        Find.First<Rope>()!.OnCount.Raise(7);
        Assert.Equal(heard.Split('|'), Find.First<Bell>()!.Heard);
    }

    [Fact]
    public void A_message_reaches_every_component_that_has_the_operation()
    {
        using var game = TestGame.Open();
        var o = new SceneObject("Tower");
        Bell first = o.Add<Bell>(), second = o.Add<Bell>();
        o.Add<Rope>();
        o.Send("Ring");
        o.Send("Ring", 3);
        // No Ring takes a text, so the one without parameters is called and the value is dropped.
        o.Send("Ring", "a text that nobody takes");
        o.Send("Name");
        o.Send("Nothing");
        Assert.Equal(["ring", "ring 3", "ring", "nobody"], first.Heard);
        Assert.Equal(first.Heard, second.Heard);
    }
}
