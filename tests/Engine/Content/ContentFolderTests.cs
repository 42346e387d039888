/*
 * Checks that a module can add its own kind of value and its own content folder. Open registers a
 * reader for Smell and the Kitchen folder before any content is read. Kitchen then creates, fills
 * and connects its soups in step with the other content, and its faults are collected with the
 * rest.
 */
namespace Murrel.Tests;

public sealed class ContentFolderTests
{
    /// <summary>A value that only its module can read.</summary>
    public sealed class Smell(string name)
    {
        public string Name => name;
    }

    public sealed class Soup : Asset
    {
        public Smell? Smell;
        public List<Person> Eaters = [];
        public int Guests;
        public int Enabled;
        /// <summary>
        /// Copies Guests, so that the test can see whether Connect had run before Enable.
        /// </summary>
        protected internal override void Enable() => Enabled = Guests;
    }

    /// <summary>Reads soups from a folder of their own; each eater brings his friends.</summary>
    sealed class Kitchen() : ContentFolder("kitchen")
    {
        protected internal override void Create(ContentFile file) => file.Add(new Soup(), file.Root);

        /// <summary>
        /// Soup has no field "note", so the name is passed along to keep it from being told as an
        /// unknown one.
        /// </summary>
        protected internal override void Fill(ContentFile file) => file.Root.Fill(file.Assets[0].Asset, "note");

        protected internal override void Connect(ContentFile file)
        {
            var soup = (Soup)file.Assets[0].Asset;
            // Needs the eaters' own friends, which come from another file, so this cannot be done
            // in Fill. Dad counts himself and his two entries for mom, which makes 3.
            soup.Guests = soup.Eaters.Sum(e => 1 + e.Friends.Count);
            if (file.Root["note"] is { Text: "cold" } note) note.Fault("Nobody eats cold soup.");
        }
    }

    static TestGame Open(string soup) => TestGame.Open(
        files:
        [
            ("kitchen/winter/pea.json", soup),
            ("assets/crew.json", """{ "dad": { "type": "Person", "_friends": ["crew/mom", "crew/mom"] }, "mom": { "type": "Person" } }"""),
        ],
        prepare: engine =>
        {
            // Fault records the message at the value's line and lets reading go on, so later
            // faults are still found.
            engine.Content.ReadValues<Smell>(w => w.Text == "peas" ? new(w.Text) : w.Fault<Smell>($"Nothing smells of {w.Text}."));
            engine.Content.ReadFolder(new Kitchen());
        });

    [Fact]
    public void A_module_reads_its_own_files_in_the_steps_of_all_content()
    {
        using var game = Open("""{ "Smell": "peas", "Eaters": ["crew/dad"], "note": "hot" }""");
        // The path leaves out the name of the module's folder and the file ending.
        var soup = Assets.Get<Soup>("winter/pea");
        Assert.Equal(("pea", "peas", 3), (soup.ObjectName, soup.Smell!.Name, soup.Enabled));
    }

    [Fact]
    public void Its_faults_stand_among_all_others()
    {
        // One fault per line: the first two come from Fill, the third from Connect, which
        // therefore runs even after Fill has found faults.
        var error = Assert.Throws<ContentException>(() => Open("{ \"Smell\": \"pease\",\n \"Eaters\": [5],\n \"note\": \"cold\" }"));
        Assert.Equal(
        [
            "content/kitchen/winter/pea.json:1: Nothing smells of pease.",
            "content/kitchen/winter/pea.json:2: This entry takes the path or \"#id\" of a Person, not 5.",
            "content/kitchen/winter/pea.json:3: Nobody eats cold soup.",
        ], error.Faults.Select(f => f.ToString()));
    }
}
