/*
 * Photographs the four figures of the family on a generated scene, and compares pictures or poses
 * where a test asks for more than a picture. Figure and Head turn a member and a place into scene
 * JSON, and Stage joins such snippets with a light and an orthographic camera and opens the game.
 * Between them, Heads lays out rows of faces and Keep lays out clips, a row for each strip and a
 * column for each moment. Whoever calls Stage or Heads has to dispose the game that comes back.
 */
using System.Numerics;
using MurrelKovrel.Tests.Scavenge;
using Ostrel.MurrelKovrel.Scavenge;
using SkiaSharp;
using static System.FormattableString;

namespace MurrelKovrel.Window.Tests;

/// <summary>The puppets of the house on a bare stage: their faces, and each clip as a strip of eight moments.</summary>
public class FigureTour(Display display)
{
    /// <summary>
    /// The first moment is the start of the clip and the last its end, so eight moments are seven
    /// steps apart.
    /// </summary>
    const int Moments = 8;
    const float Apart = 1.9f, RowHeight = 2.15f;

    /// <summary>With the height of the eyes.</summary>
    static readonly (string Name, float Eyes)[] Members = [("dad", 1.5f), ("mom", 1.442f), ("daughter", 1.19f), ("son", 1.04f)];

    /// <summary>
    /// Seconds is the span of the clip that the row covers, and Turn is in degrees about the
    /// upright axis: 180 faces the camera, 0 shows the back.
    /// </summary>
    sealed record Strip(string Member, string Controller, string State, float Seconds, float Turn);

    [Fact]
    public void The_four_of_them()
    {
        using var tour = new Tour(display);
        // Centres the four on x = 0, at -1.5, -0.5, 0.5 and 1.5, and turns them by 160, 173, 186
        // and 199 degrees, so that they fan out about the frontal 180.
        using var game = Stage(1.15f, new(0, 0.95f), Members.Select((member, i) =>
            Figure(member.Name, member.Name, "waits", new(i - 1.5f, 0), 160 + i * 13)));
        game.Run(0.1f);

        // They stand as near as in the jump and the loss.
        Find.All<LineWidths>().ForEach(lines => lines.Width = 7);
        tour.Keep(game, "house-family");
        foreach (var (member, _) in Members) tour.Shows(game, Find.Named(member)!.Child("Hips/Chest/Head/Face")!);
    }

    /// <summary>From above: as the shelter draws them, then from the front, from three quarters and from behind.</summary>
    [Fact]
    public void The_faces_beside_those_of_the_shelter()
    {
        using var tour = new Tour(display, 1920, 1080);
        using var game = Heads([null, 180, 140, 0]);
        tour.Keep(game, "house-faces");
    }

    /// <summary>From behind and above, as the player sees them all the time. The parents raise an arm.</summary>
    [Fact]
    public void Their_backs()
    {
        using var tour = new Tour(display);
        // The camera of Stage looks level, so a view from above comes from tilting each figure by
        // 35 degrees. The tilt sits on a parent object because the figure's own rotation is
        // already taken by its turn, here 0 for the back.
        using var game = Stage(1.15f, new(0, 0.7f), Members.Select((member, i) => Invariant($$"""
            { "position": [{{i * 0.95f - 1.42f}}, 0, 0], "rotation": [-35, 0, 0],
              "children": [{{Figure(member.Name, member.Name, i < 2 ? "runs" : "waits", new(0, 0), 0)}}] }
            """)));
        game.Run(2.8f);
        tour.Keep(game, "house-backs");
    }

    /// <summary>One drawing serves both places: with other faces in the shelter, the puppets have others too.</summary>
    [Fact]
    public void A_face_that_is_drawn_anew_changes_in_the_house()
    {
        const string Nobody = """<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 90 90"/>""";
        using var tour = new Tour(display);
        // Opens a fresh game for each picture, with the given files laid over the content. The
        // picture has to outlive its game, since the first one is compared with those of four
        // later games.
        SKBitmap Look(params (string, string)[] files)
        {
            using var game = Heads([180, 180, 180], files);
            return tour.Look(game);
        }
        var drawn = Look();
        // One face is blanked at a time, so a figure that ignores its drawing fails under its own
        // name and can't hide behind the other three.
        foreach (var (member, _) in Members)
            Assert.False(drawn.GetPixelSpan().SequenceEqual(Look(($"art/family/{member}_calm.svg", Nobody)).GetPixelSpan()), member);
    }

    /// <summary>From above: calm, calling, alarmed, glad.</summary>
    [Fact]
    public void Four_expressions_and_a_blink()
    {
        using var tour = new Tour(display, 1920, 1080);
        using var game = Heads([180, 180, 180, 180]);
        // The rows go downwards, so sorting by height puts them in order. Faces 0 to 3 then get
        // expression 0, faces 4 to 7 expression 1, and so on; the order within a row doesn't
        // matter.
        var faces = Find.All<DrawnFace>().OrderByDescending(face => face.Position.Y).ToList();
        foreach (var (i, face) in faces.Index()) face.Expression = (Expression)(i / Members.Length);
        var open = tour.Keep(game, "house-expressions");
        faces.ForEach(face => face.Blinks = true);
        Assert.False(open.GetPixelSpan().SequenceEqual(tour.Look(game).GetPixelSpan()), "Nobody blinks.");
    }

    /// <summary>
    /// The seconds set how finely a clip is sampled: 0.44 gives steps of about 0.063 s, 0.52 steps
    /// of about 0.074 s.
    /// </summary>
    [Fact]
    public void The_clips_of_the_player() => Keep("house-clips",
        new("dad", "runs", "Running", 0.44f, 100), new("mom", "runs", "Running", 0.44f, 40),
        new("mom", "runs", "Walking", 0.52f, 100), new("dad", "runs", "Grabbing", 0.4f, 110));

    [Fact]
    public void Standing_dropping_and_ducking() => Keep("house-clips-duck",
        new("dad", "runs", "Standing", 4, 160), new("mom", "runs", "Dropping", 0.5f, 110),
        new("dad", "runs", "Ducking", 1.6f, 170), new("mom", "runs", "Ducking", 1.6f, 170));

    /// <summary>
    /// Two strips share the height that four fill elsewhere, so each row is 4.3 units high instead
    /// of 2.15.
    /// </summary>
    [Fact]
    public void The_jumps() => Keep("house-clips-jump", new("dad", "runs", "Jumping", 1.3f, 165), new("mom", "runs", "Jumping", 1.3f, 150));

    [Theory]
    [InlineData("house-clips-waiting", "Busy", 2.1f)]
    [InlineData("house-clips-calling", "Calling", 1.3f)]
    public void Those_who_wait(string picture, string state, float seconds) => Keep(picture,
        new("dad", "waits", state, seconds, 160), new("mom", "waits", state, seconds, 160),
        new("son", "waits", state, seconds, 160), new("daughter", "waits", state, seconds, 160));

    /// <summary>Fails unless the figure has moved between the first moment of each strip and its middle.</summary>
    void Keep(string picture, params Strip[] strips)
    {
        using var tour = new Tour(display, 1920, 1080);
        // The rows always fill 8.6 units together, which is the height that the camera sees. Its
        // middle lies 0.15 lower than half of that, which leaves a margin under the feet of the
        // lowest row at y = 0. The first strip gets the highest row.
        float rowHeight = RowHeight * 4 / strips.Length;
        using var game = Stage(RowHeight * 2, new(Apart * (Moments - 1) / 2, RowHeight * 2 - 0.15f), strips.SelectMany((strip, row) =>
            Enumerable.Range(0, Moments).Select(moment => Figure($"{row} {moment}", strip.Member, strip.Controller,
                new(moment * Apart, (strips.Length - 1 - row) * rowHeight), strip.Turn))));
        foreach (var (row, strip) in strips.Index())
        {
            // The names given above, such as "0 3" for the fourth moment of the first strip, are
            // how the animators are found again.
            var figures = Enumerable.Range(0, Moments).Select(moment => Find.Named($"{row} {moment}")!.Get<Animator>()!).ToList();
            figures.ForEach(figure => Begin(figure, strip.State));
            game.Tick(0.001);
            // All eight start together and are stopped one by one. Figure 0 stops right after the
            // start, figure 1 one step later, and figure 7 after seven steps, which is the whole
            // span. Each step is ticked in two halves, so the game never advances by a full step
            // at once.
            foreach (var figure in figures)
            {
                figure.SwitchedOn = false;
                game.Tick(strip.Seconds / (Moments - 1) / 2);
                game.Tick(strip.Seconds / (Moments - 1) / 2);
            }
            // Index 5 was stopped after five of the seven steps, which for a jump of 1.3 s is at
            // about 0.93 s.
            Assert.NotEqual(Joints(figures[0]), Joints(figures[Moments / 2 + 1]));
        }
        tour.Keep(game, picture);
    }

    /// <summary>
    /// The parameters are set before the state is played, so the first tick already finds them.
    /// Walking needs both: it counts as running, at half the pace.
    /// </summary>
    static void Begin(Animator figure, string state)
    {
        if (state is "Running" or "Walking") figure.Set("running", true);
        if (state is "Walking") figure.Set("pace", 0.5f);
        figure.Play(state);
    }

    /// <summary>
    /// Both figures that are compared come from one template and have one turn, so the lists match
    /// part by part and differ only through the pose.
    /// </summary>
    static List<Quaternion> Joints(Animator figure) => figure.Object.GetAllBelow<MeshRenderer>().ConvertAll(part => part.Object.Rotation);

    /// <summary>
    /// Invariant keeps the decimal point. Under a culture with decimal commas, 0.95 would become
    /// two numbers of the JSON array.
    /// </summary>
    static string Figure(string name, string member, string controller, Vector2 place, float turn) => Invariant($$"""
        { "template": "house/figures/{{member}}", "name": "{{name}}", "position": [{{place.X}}, {{place.Y}}, 0],
          "rotation": [0, {{turn}}, 0], "components": [
            { "type": "Animator", "controller": "house/family/{{member}}_{{controller}}" }, { "type": "DeafToClips" }] }
        """);

    /// <summary>Rows of the four heads. Each row stands before the bodies of the one above it.</summary>
    /// <param name="turns">Of each row; none for the drawings of the shelter.</param>
    static TestGame Heads(float?[] turns, (string, string)[]? files = null)
    {
        const float Height = 0.84f;
        // Each row lies one unit nearer to the camera than the one above, which hides the bodies
        // hanging down from there. Passing the height of the eyes brings dad's at 1.5 and the
        // son's at 1.04 onto one line.
        var heads = turns.SelectMany((turn, row) => Members.Select((member, i) =>
            Head(member.Name, new(i * 1.2f - 1.8f, -row * Height - 0.05f, -row), turn is null ? 0 : member.Eyes, turn)));
        // Gives each row a band of 0.84 units: for four rows the camera sees 3.36 units around y =
        // -1.26.
        var game = Stage(Height * turns.Length / 2, new(0, -Height * (turns.Length - 1) / 2), heads, files);

        // Shoes would peep out beside the jaws of the row below.
        foreach (var figure in Find.All<LineWidths>())
            foreach (string leg in new[] { "Hips/LegL", "Hips/LegR" }) figure.Object.Child(leg)!.Active = false;
        return game;
    }

    /// <summary>
    /// Without a turn the head is two flat sprites, the face ordered above the head. With one it is
    /// the whole figure, lowered by the height of its eyes so that they land on the given place.
    /// </summary>
    static string Head(string member, Vector3 at, float eyes, float? turn) => turn is null
        ? Invariant($$"""
            { "position": [{{at.X}}, {{at.Y}}, {{at.Z}}], "scale": [0.385, 0.385, 1],
              "components": [{ "type": "SpriteRenderer", "sprite": "family/{{member}}_head" }],
              "children": [{ "components": [{ "type": "SpriteRenderer", "sprite": "family/{{member}}_calm", "order": 1 }] }] }
            """)
        : Invariant($$"""
            { "template": "house/figures/{{member}}", "position": [{{at.X}}, {{at.Y - eyes}}, {{at.Z}}], "rotation": [0, {{turn}}, 0] }
            """);

    /// <summary>
    /// The figures come last in the list of objects and are joined by commas, so at least one is
    /// needed, or the list would end in a comma.
    /// </summary>
    static TestGame Stage(float halfHeight, Vector2 middle, IEnumerable<string> figures, (string, string)[]? more = null) => TestGame.Open("Stage", files:
    [
        .. more ?? [],
        ("scenes/Stage.json", Invariant($$"""
            { "objects": [
              { "components": [{ "type": "AtlasLoader" }] },
              { "name": "Camera", "tag": "MainCamera", "position": [{{middle.X}}, {{middle.Y}}, -10], "components": [
                { "type": "Camera", "orthographic": true, "halfHeight": {{halfHeight}}, "far": 20, "background": "worn paper" }] },
              { "name": "Sun", "rotation": [35, 30, 0], "components": [{ "type": "KeyLight", "shadows": false }] },
              {{string.Join(",\n", figures)}}] }
            """)),
    ]);
}
