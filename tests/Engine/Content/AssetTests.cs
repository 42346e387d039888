/*
 * Checks the life of assets from reading to tear-down, and the order in which it happens. Teller
 * writes each step into the static list Told, which is shared by the tests, so each one clears it
 * first.
 */
namespace Murrel.Tests;

public sealed class AssetTests
{
    static readonly List<string> Told = [];

    public abstract class Teller : Asset
    {
        [Data] string _id = "";
        [Data] Teller? _friend = null;
        protected internal override string Identity => _id;
        /// <summary>
        /// Reads the friend's _id, so the entry is right only if the friend was filled before
        /// anybody was enabled.
        /// </summary>
        protected internal override void Enable() => Told.Add($"+{_id} knows {_friend!._id}");
        protected internal override void Disable() => Told.Add($"-{_id}");
        protected internal override void TearDown() => Told.Add($"x{_id}");
    }

    public sealed class Aunt : Teller;

    public sealed class Baker : Teller;

    [Order(-1)]
    public sealed class Zoo : Teller;

    [Fact]
    public void All_assets_are_filled_before_the_first_is_enabled_in_an_order_that_no_file_name_changes()
    {
        Told.Clear();
        // The friends form a ring, z to b1 to a1 to a2 and back to z, so no order of creation
        // alone could satisfy all of them.
        using (var game = TestGame.Open(files:
        [
            ("assets/a/town.json", """
                { "one": { "type": "Baker", "_id": "b1", "_friend": "z/two" },
                  "zoo": { "type": "Zoo", "_id": "z", "_friend": "a/town/one" } }
                """),
            ("assets/z.json", """
                { "one": { "type": "Aunt", "_id": "a2", "_friend": "a/town/zoo" }, "two": { "type": "Aunt", "_id": "a1",
                  "_friend": "z/one" } }
                """),
        ]))
        {
            // Order(-1) puts z first. a1 comes before a2 although "one", which holds a2, is
            // written first in its file.
            Assert.Equal(["+z knows b1", "+a1 knows a2", "+a2 knows z", "+b1 knows a1"], Told);
            Assert.Equal(["z", "a1", "a2", "b1"], Assets.All<Teller>().Select(t => t.Identity));
            Assert.Equal(["z", "b1"], Assets.In<Teller>("a").Select(t => t.Identity));
            // A folder is matched by whole names, so "a/tow" does not find "a/town".
            Assert.Empty(Assets.In<Teller>("a/tow"));
            Assert.Throws<KeyNotFoundException>(() => Assets.Get<Zoo>("z/one"));
            Told.Clear();
        }
        // Everything is disabled in the reverse order before the first asset is torn down, also in
        // reverse.
        Assert.Equal(["-b1", "-a2", "-a1", "-z", "xb1", "xa2", "xa1", "xz"], Told);
    }

    [Fact]
    public void The_program_does_not_start_on_faulty_assets()
    {
        Told.Clear();
        var error = Assert.Throws<ContentException>(() => TestGame.Open(files:
        [
            ("assets/a.json", """{ "a": { "type": "Aunt", "_friend": "a/a" }, "b": { "type": "Aunt", "_friend": "a/c" } }"""),
        ]));
        Assert.Equal("content/assets/a.json:1: There is no \"a/c\". Did you mean \"a/a\"?", error.Message);
        // Even the asset whose own friend was found is not enabled.
        Assert.Empty(Told);
    }
}
