using System.Numerics;
using static System.FormattableString;

namespace MurrelKovrel.Window.Tests;

/// <summary>The puppets of the house on a bare stage: their faces, and each clip as a strip of eight moments.</summary>
public class FigureTour(Display display)
{
    const int Moments = 8;
    const float Apart = 1.9f, RowHeight = 2.15f;

    sealed record Strip(string Member, string Controller, string State, float Seconds, float Turn);

    [Fact]
    public void The_four_faces()
    {
        using var tour = new Tour(display);
        string[] members = ["dad", "mom", "daughter", "son"];
        using var game = Stage(1.15f, new(0, 0.95f), members.Select((member, i) =>
            Figure(member, member, "waits", new(i - 1.5f, 0), 160 + i * 13)));
        game.Run(0.1f);

        tour.Keep(game, "house-family");
        foreach (string member in members) tour.Shows(game, Find.Named(member)!.Child("Hips/Chest/Head/Eyes")!);
    }

    [Fact]
    public void The_clips_of_the_player() => Keep("house-clips",
        new("dad", "runs", "Running", 0.44f, 100), new("mom", "runs", "Running", 0.44f, 40),
        new("mom", "runs", "Walking", 0.52f, 100), new("dad", "runs", "Grabbing", 0.4f, 110));

    [Fact]
    public void Standing_dropping_and_ducking() => Keep("house-clips-duck",
        new("dad", "runs", "Standing", 4, 160), new("mom", "runs", "Dropping", 0.5f, 110),
        new("dad", "runs", "Ducking", 1.6f, 170), new("mom", "runs", "Ducking", 1.6f, 170));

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
        float rowHeight = RowHeight * 4 / strips.Length;
        using var game = Stage(RowHeight * 2, new(Apart * (Moments - 1) / 2, RowHeight * 2 - 0.15f), strips.SelectMany((strip, row) =>
            Enumerable.Range(0, Moments).Select(moment => Figure($"{row} {moment}", strip.Member, strip.Controller,
                new(moment * Apart, (strips.Length - 1 - row) * rowHeight), strip.Turn))));
        foreach (var (row, strip) in strips.Index())
        {
            var figures = Enumerable.Range(0, Moments).Select(moment => Find.Named($"{row} {moment}")!.Get<Animator>()!).ToList();
            figures.ForEach(figure => Begin(figure, strip.State));
            game.Tick(0.001);
            foreach (var figure in figures)
            {
                figure.SwitchedOn = false;
                game.Tick(strip.Seconds / (Moments - 1) / 2);
                game.Tick(strip.Seconds / (Moments - 1) / 2);
            }
            Assert.NotEqual(Joints(figures[0]), Joints(figures[Moments / 2 + 1]));
        }
        tour.Keep(game, picture);
    }

    static void Begin(Animator figure, string state)
    {
        if (state is "Running" or "Walking") figure.Set("running", true);
        if (state is "Walking") figure.Set("pace", 0.5f);
        figure.Play(state);
    }

    static List<Quaternion> Joints(Animator figure) => figure.Object.GetAllBelow<MeshRenderer>().ConvertAll(part => part.Object.Rotation);

    static string Figure(string name, string member, string controller, Vector2 place, float turn) => Invariant($$"""
        { "template": "house/figures/{{member}}", "name": "{{name}}", "position": [{{place.X}}, {{place.Y}}, 0],
          "rotation": [0, {{turn}}, 0], "components": [
            { "type": "Animator", "controller": "house/family/{{member}}_{{controller}}" }, { "type": "DeafToClips" }] }
        """);

    static TestGame Stage(float halfHeight, Vector2 middle, IEnumerable<string> figures) => TestGame.Open("Stage", files:
    [
        ("scenes/Stage.json", Invariant($$"""
            { "objects": [
              { "name": "Camera", "tag": "MainCamera", "position": [{{middle.X}}, {{middle.Y}}, -10], "components": [
                { "type": "Camera", "orthographic": true, "halfHeight": {{halfHeight}}, "far": 20, "background": "worn paper" }] },
              { "name": "Sun", "rotation": [35, 30, 0], "components": [{ "type": "KeyLight", "shadows": false }] },
              {{string.Join(",\n", figures)}}] }
            """)),
    ]);
}

/// <summary>Takes the events of a puppet's clips where there is no house to answer them.</summary>
sealed class DeafToClips : Component
{
    public void OnStep() { }
    public void OnGrabTouchdown() { }
    public void OnGrabFinished() { }
    public void OnDropFinished() { }
    public void OnShelterJumpComplete() { }
    public void OnDuckAndCoverComplete() { }
    public void DoSpecialAction() { }
    public void EndSpecialAction() { }
    public void PlaySound(string _) { }
}
