/*
 * Checks that one run of CheckContent tells every fault of the content, each with its file and
 * line. Broken holds the faulty files together with the expected sentences, written as comments in
 * the lines where they belong. The test derives its expectations from these comments and compares
 * them with the engine's faults. Gate, Porter and GateRule exist to be used wrongly in those
 * files, so their fields, defaults and nullability are part of the expectations.
 */
namespace Murrel.Tests;

public sealed class ContentFaultTests
{
    /// <summary>
    /// Has a field for each kind of value whose faults are tested. Public fields are read without
    /// an attribute, private ones carry Data. Renaming a field also changes the expected sentences
    /// and the suggestions, such as "_from" for "_form".
    /// </summary>
    public sealed class Gate : Component
    {
        /// <summary>
        /// Required asks for a value although the type is nullable. The Gate in scenes/Values.json
        /// leaves it out, and the fault stands at the line with its type, as there is no line for
        /// the field itself.
        /// </summary>
        [Data(Required = true)] public Visitor? _keeper;
        /// <summary>
        /// Takes a list of layer names, which must be declared in program.json. There "Default" and
        /// "Walls" are known, so only "Air" is a fault.
        /// </summary>
        public Layers _walls;
        /// <summary>
        /// Raises a float, which decides what its entries may call. "#gate.Open" fails because Open
        /// wants a text and the entry gives none, while ["#lamp.Flash", 1] fails because Flash
        /// takes nothing.
        /// </summary>
        [Data] Calls<float> _onMoved = new();
        /// <summary>
        /// The attribute has the text compared with the names of all scenes, so "Value" is told
        /// with "Values" as the suggestion.
        /// </summary>
        [SceneName] public string _leadsTo = "";
        /// <summary>
        /// The defaults matter: scenes/Links.json sets only _to, to 0, and the check below fails
        /// because _from is still 1.
        /// </summary>
        [Data] int _from = 1, _to = 2;
        public Color _paint;
        /// <summary>
        /// A fault in a list belongs to the line of the entry, not of the field. "here" stands one
        /// line below "_path" and is told there.
        /// </summary>
        [Data] List<Vector3> _path = [];
        /// <summary>
        /// Keys are pairs that begin with a time. [1, 0] followed by [0.5, 1] goes back from 1 to
        /// 0.5.
        /// </summary>
        [Data] Curve _swing = new();

        /// <summary>
        /// Only the signature is used: it is an operation with a text parameter, and nothing here
        /// calls it.
        /// </summary>
        public void Open(string how) { }

        protected internal override void Check(Report report)
        {
            // Naming "_to" puts the fault at the line that gave the value. For a copy of a
            // template that is the line in the scene's "set", not one in the template.
            if (_from > _to) report.Fault("A gate cannot close before it opens.", "_to");
        }
    }

    public sealed class Porter : Component
    {
        /// <summary>
        /// Required without saying so, because the type is not nullable; the null! only quiets the
        /// compiler. The template people/porter leaves it out without a fault since its copies are
        /// asked instead, whereas yard/stray has no copies and is told itself.
        /// </summary>
        [Data] public Lamp _lamp = null!;
        /// <summary>
        /// Nullable and not marked as required, so no Porter is faulted for leaving it out.
        /// </summary>
        public Visitor? _guest;
    }

    public sealed class GateRule : ContentRule
    {
        protected internal override void Check(Report report)
        {
            // Picks the second gate, or none if there are fewer than two, so a single fault is
            // expected, at the object made from yard/gate in scenes/Links.json. A further gate
            // that All returns earlier would move it to another line.
            foreach (var first in report.All<Gate>().Skip(1).Take(1)) report.Fault(first, "One gate is enough.");
        }
    }

    /// <summary>Each file is faulty in its own way. A fault stands in the line that ends with its sentence.</summary>
    static readonly (string File, string Text)[] Broken =
    [
        ("scenes/Values.json", """
            { "objects": [
              { "tag": "Exti",                                    // There is no tag "Exti". Did you mean "Exit"?
                "layer": "Wall",                                  // There is no layer "Wall". Did you mean "Walls"?
                "positon": [0, 0, 0],                             // An object has no "positon". Did you mean "position"?
                "scale": [1, 1],                                  // "scale" takes 3 numbers in a list, not a list.
                "components": [
                  { "type": "Doorbel" },                          // There is no class "Doorbel". Did you mean "Doorbell"?
                  { "type": "Person" },                           // "Person" is not a Component.
                  { "type": "Twin" },                             // There are several classes "Twin": Murrel.Tests.Left.Twin, Murrel.Tests.Right.Twin. Write more of the name.
                  { "type": "Right.Twin", "id": "twin" },
                  { "type": "Doorbell", "id": "Twin",             // The id "Twin" is used twice.
                    "_delai": 1,                                  // Doorbell has no field "_delai". Did you mean "_delay"?
                    "_delay": 1,
                    "_delay": 2 },                                // "_delay" has been given already, in line 13.
                  { "type": "Gate",                               // Gate needs "_keeper".
                    "_walls": ["Default", "Walls", "Air"],        // There is no layer "Air".
                    "_leadsTo": "Value",                          // There is no scene "Value". Did you mean "Values"?
                    "_from": 1.5,                                 // "_from" takes a whole number, not 1.5.
                    "_paint": "#12345",                           // "_paint" takes a colour such as "#ffcc00" or [1, 0.8, 0, 1], not "#12345".
                    "_path": [[1, 2, 3],
                      "here"],                                    // This entry takes 3 numbers in a list, not "here".
                    "_swing": [[1, 0], [0.5, 1]] } ] } ] }        // The keys of a curve stand in the order of their times.
            """),
        ("scenes/Links.json", """
            { "objects": [
              { "template": "people/nobody" },                    // There is no template "people/nobody".
              { "template": "yard/gate", "id": "gate", "set": { // One gate is enough.
                "Lamp.Light": 1,                                  // The template has no Lamp.
                "Gate._form": 1,                                  // Gate has no field "_form". Did you mean "_from"?
                "#hinge.active": false,                           // The template has no id "hinge".
                "Gate._to": 0 } },                                // A gate cannot close before it opens.
              { "name": "Lamp", "id": "lamp", "components": [
                { "type": "Lamp" },
                { "type": "Visitor", "_host": "crew/dat" },       // There is no "crew/dat". Did you mean "crew/dad"?
                { "type": "Visitor", "_host": "#lamp" },          // "#lamp" is an object with Lamp, Visitor, Visitor, Visitor, Gate, but "_host" takes a Person.
                { "type": "Visitor", "_torch": "#lump" },         // Nothing here has the id "lump". Did you mean "lamp"?
                { "type": "Gate", "_keeper": "#lamp", "_onMoved": [
                  "#lamp.Dim", "#lamp.Flash",
                  "#lamp.Flsh",                                   // SceneObject has no public operation "Flsh" with at most one parameter. Did you mean "Flash"?
                  "#lamp",                                        // "#lamp" names no operation. Write "#id.Operation" or "path.Operation".
                  "#gate.Open",                                   // Gate.Open takes a text. Write it behind the operation: ["#gate.Open", ...].
                  ["#lamp.Flash", 1],                             // Lamp.Flash takes no value.
                  ["#lamp.Active", "yes"] ] } ] } ] }             // This entry takes true or false, not "yes".
            """),
        ("templates/yard/gate.json", """
            { "components": [{ "type": "Gate", "_keeper": "people/visitor" }] }
            """),
        // What a template leaves out is asked of its copies.
        ("templates/people/porter.json", """
            { "components": [{ "type": "Porter" }] }
            """),
        ("templates/yard/stray.json", """
            { "components": [
                { "type": "Porter" }] }                           // Porter needs "_lamp".
            """),
        ("scenes/Porters.json", """
            { "objects": [
              { "id": "lamp", "components": [{ "type": "Lamp" }] },
              { "template": "people/porter", "set": { "Porter._lamp": "#lamp" } },
              { "template": "people/porter" },                    // Porter needs "_lamp".
              { "template": "people/porter", "set": {
                "Porter._lamp": "#lump" } } ] }                   // Nothing here has the id "lump". Did you mean "lamp"?
            """),
        ("templates/yard/ring.json", """
            { "children": [{ "template": "yard/ring" }] }         // The template "yard/ring" contains itself.
            """),
        ("templates/people/visitor.json", """
            { "components": [{ "type": "Visitor" }] }
            """),
        ("assets/crew.json", """
            { "dad": { "type": "Person", "_mood": "GRIMM" },      // Mood has no "GRIMM". Did you mean "GRIM"?
              "mom": { "type": "Person", "_friends": "crew/dad" } // "_friends" takes a list, not "crew/dad".
            }
            """),
        ("assets/Crew/dad.json", """
            { "x": { "type": "Person" },
              "y": 5 }                                            // "y" takes a map with a "type", not 5.
            """),
        ("assets/crew/more.json", """
            { "a": { "type": "Person" },
              "A": { "type": "Person" } }                         // There is already something at "crew/more/a", in content/assets/crew/more.json:1.
            """),
        ("scenes/yard/values.json", """
            { "objects": [] }                                     // There is already a scene of that name: content/scenes/Values.json.
            """),
        ("assets/cut.json", """
            { "a": { "type": "Person"                             // A comma is missing at the end of this line.
              "_mood": "CALM" } }
            """),
        ("program.json", """
            { "company": "Murrel", "product": "Tests", "tags": ["Exit"], "layers": { "Default": 0, "Walls": 3 },
              "frstScene": "Links",                               // The program has no setting "frstScene". Did you mean "firstScene"?
              "firstScene": "Linsk" }                             // There is no scene "Linsk". Did you mean "Links"?
            """),
    ];

    /// <summary>A file that is no JSON is told alone. Without it, all other faults are told together.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Every_fault_is_told_in_one_run_at_its_line(bool oneIsNoJson)
    {
        const string NoJson = "assets/cut.json";
        // The broken JSON file is added only when oneIsNoJson is true. The other faulty files are
        // there in both cases, so that case also proves that they stay silent.
        var overlay = Broken.Where(f => oneIsNoJson || f.File != NoJson).ToDictionary(f => f.File, f => f.Text);
        // No game is started. CheckContent returns the faults as a list, where opening a game
        // would throw.
        using var engine = new Engine(new() { Headless = true, Overlay = overlay });
        var expected = from file in Broken
                       where file.File == NoJson == oneIsNoJson
                       orderby "content/" + file.File
                       from line in file.Text.Split('\n').Index()
                       where line.Item.Contains("// ")
                       select $"content/{file.File}:{line.Index + 1}: "
                           + $"{line.Item[(line.Item.IndexOf("// ", StringComparison.Ordinal) + 3)..]}";
        // Both sides are sorted the same way, so the order in which the engine finds its faults is
        // not tested.
        Assert.Equal(expected.Order(StringComparer.Ordinal),
            engine.CheckContent().Faults.Select(f => f.ToString()).Order(StringComparer.Ordinal));
    }
}
