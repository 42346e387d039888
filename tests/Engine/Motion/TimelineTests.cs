/*
 * Plays a timeline with three kinds of track, and a ClipPlayer, and checks what has happened after
 * ticks of chosen length. The small classes at the top form a custom track: StageTrack reads
 * StageCues, each cue creates a StageCall, and StageMixer hands the bound Stage to these calls.
 * When a call begins, it writes its word into that Stage's Heard, where the tests read it.
 */
namespace Murrel.Tests;

/// <summary>Hears of the moments of a timeline.</summary>
public sealed class Stage : Component
{
    public List<string> Heard { get; } = [];
}

public sealed class StageTrack : CueTrack<Stage, StageCue>
{
    protected override CueMixer CreateMixer(IReadOnlyList<CueBehaviour> inputs) => new StageMixer(inputs);
}

public sealed class StageCue : Cue
{
    public string word = "";

    protected internal override CueBehaviour CreateBehaviour() => new StageCall(word);
}

public sealed class StageCall(string word) : CueBehaviour
{
    public Stage? Stage { get; set; }

    /// <summary>
    /// Needs the Stage that the mixer sets in its Frame, so that Frame has to run before a call
    /// begins, even for a cue at time 0.
    /// </summary>
    protected internal override void Begin() => Stage!.Heard.Add(word);
}

public sealed class StageMixer(IReadOnlyList<CueBehaviour> inputs) : CueMixer(inputs)
{
    protected internal override void Frame(object? bound)
    {
        foreach (var call in Inputs.Cast<StageCall>()) call.Stage = (Stage?)bound;
    }
}

public sealed class TimelineTests
{
    /// <summary>
    /// The cues stand out of order on purpose, to show that time decides. "stage" reaches its
    /// component through the binds and the id "#stage", while "Curtain" is found as a child by its
    /// name. The clip ends last, at 0.25 + 0.5 = 0.75 s.
    /// </summary>
    static readonly (string, string)[] Theatre =
    [
        ("motion/intro.json", """
            { "tracks": [
              { "type": "StageTrack", "on": "stage", "cues": [{ "at": 0.6, "word": "c" }, { "at": 0, "word": "a" },
                { "at": 0.5, "word": "b" }] },
              { "type": "ActiveTrack", "on": "Curtain", "spans": [[0, 0.5]] },
              { "type": "MotionTrack", "on": "Curtain", "clips": [{ "at": 0.25, "clip": "rise" }] } ] }
            """),
        ("motion/rise.json", """{ "y": [[0, 0], [0.5, 4]], "events": [[0.25, "Opened"]] }"""),
        ("scenes/Theatre.json", """
            { "objects": [
              { "name": "Show", "components": [{ "type": "Timeline", "timeline": "intro", "binds": [{ "name": "stage", "to": "#stage" }] },
                { "type": "ClipPlayer", "clips": ["rise"] }, { "type": "Panel" }],
                "children": [{ "name": "Curtain", "components": [{ "type": "Panel" }] }] },
              { "name": "Stage", "components": [{ "type": "Stage", "id": "stage" }] } ] }
            """),
    ];

    [Fact]
    public void Cues_of_one_long_frame_come_in_order_of_time_and_know_their_component()
    {
        using var game = TestGame.Open("Theatre", Theatre);
        var timeline = Find.First<Timeline>()!;
        timeline.Play();
        // One tick of 1 s passes over the whole timeline, so all the cues fall into a single
        // frame.
        game.Tick(1);
        Assert.Equal(["a", "b", "c"], Find.First<Stage>()!.Heard);
        Assert.False(timeline.IsPlaying);
    }

    [Fact]
    public void Tracks_run_side_by_side_from_the_start()
    {
        using var game = TestGame.Open("Theatre", Theatre);
        var timeline = Find.First<Timeline>()!;
        var curtain = timeline.Object.Children[0];
        // The second round shows that Play starts from 0 again after a Stop in the middle and
        // brings the curtain back.
        for (int round = 0; round < 2; round++)
        {
            timeline.Play();
            game.Tick(0.4);
            Assert.True(curtain.Active);
            // The clip starts at 0.25, so it is 0.15 s in: 4 * 0.15 / 0.5 = 1.2.
            Assert.Equal(1.2f, curtain.Position.Y, 0.001f);
            game.Tick(0.2);
            Assert.False(curtain.Active);
            // The event at 0.25 s in the clip is due at 0.5, just when the curtain goes off, and
            // is still called.
            Assert.Equal(["opened"], curtain.Get<Panel>()!.Heard);
            curtain.Get<Panel>()!.Heard.Clear();
            timeline.Stop();
            game.Tick(1);
            // Stop leaves the curtain where 0.35 s of the clip had brought it: 4 * 0.35 / 0.5 =
            // 2.8.
            Assert.Equal(2.8f, curtain.Position.Y, 0.001f);
        }
    }

    [Fact]
    public void A_clip_player_plays_by_name_and_leaves_things_as_they_are()
    {
        using var game = TestGame.Open("Theatre", Theatre);
        var player = Find.First<ClipPlayer>()!;
        player.Play("rise");
        game.Run(seconds: 0.25f);
        player.Stop();
        game.Run(seconds: 1);
        Assert.Equal(2, player.Position.Y, 0.001f);
        player.Play();
        game.Run(seconds: 0.5f);
        Assert.Equal(4, player.Position.Y);
        Assert.False(player.IsPlaying);
        // An unknown name is written to the log and does not throw.
        player.Play("fall");
        Assert.Contains(game.Log, l => l.Text.Contains("no clip \"fall\"", StringComparison.Ordinal));
    }
}
