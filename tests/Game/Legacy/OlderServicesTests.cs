/*
 * Exercises the older sound, input, loading and intro services in a running game. Each test opens
 * a Bench scene with the components it needs, lets frames or seconds pass, and compares what the
 * services report. Sound tests go through OpenSounds, which also starts the routines for music and
 * effects, while input tests go through Bench.Start, which supplies the key bindings. The
 * shortcuts for the services read the current instance, so they are of use only once a game is
 * open.
 */
using Ostrel.Legacy;

namespace MurrelKovrel.Tests.Legacy;

public class OlderServicesTests
{
    static SoundManager Sounds => SoundManager.Instance!;
    static InputHandler Keys => InputHandler.Instance!;

    /// <summary>
    /// Each letter is one track that began. RANDOM must play three different tracks and stop.
    /// LOOPED_RANDOM starts with three different ones and goes on for at least four more, none of
    /// which is followed by itself, as in "abcabac".
    /// </summary>
    [Theory]
    [InlineData(EPlaybackStyle.SEQUENCE, "^abc$")]
    [InlineData(EPlaybackStyle.LOOPED_SEQUENCE, "^abcabc")]
    [InlineData(EPlaybackStyle.RANDOM, @"^(.)(?!\1)(.)(?!\1|\2).$")]
    [InlineData(EPlaybackStyle.LOOPED_RANDOM, @"^(.)(?!\1)(.)(?!\1|\2)((.)(?!\4)){4,}$")]
    [InlineData(EPlaybackStyle.NONE, "^$")]
    public void Tracks_follow_their_style(EPlaybackStyle style, string pattern)
    {
        using var game = OpenSounds(style);
        string heard = "";
        // Carries the playing state of the frame before, so that a track adds its letter only in
        // the frame in which it begins and not in each one it lasts.
        for (var (frame, was) = (0, false); frame < 60 * 20; frame++, was = Sounds.MusicSource.IsPlaying)
        {
            game.Tick();
            if (Sounds.MusicSource.IsPlaying && !was) heard += Sounds.MusicSource.Clip!.ObjectName[^1];
        }
        Assert.Matches(pattern, heard);
    }

    [Fact]
    public void One_track_repeats_and_none_is_silence()
    {
        // A single track has to follow itself, although random order otherwise avoids that; an
        // empty list gives null.
        var one = new TrackOrder([new()], EPlaybackStyle.LOOPED_RANDOM);
        Assert.All([one.Next(), one.Next(), one.Next()], Assert.NotNull);
        Assert.Null(new TrackOrder([], EPlaybackStyle.LOOPED_SEQUENCE).Next());
    }

    [Fact]
    public void The_pool_runs_dry_until_its_effects_are_over()
    {
        using var game = OpenSounds(EPlaybackStyle.NONE);
        Sounds.VolumeSfx = 0.8f;
        var dust = Sounds.LoadFromGroup("dust");
        // The volume is the setting times the entry's base volume, 0.8 * 0.5 = 0.4. Four plays use
        // up the four sources made by OpenSounds, so the fifth returns null and logs the error
        // expected below.
        for (int i = 0; i < 4; i++) Assert.Equal(0.4f, Sounds.PlaySfxAudioEntry(dust)!.Volume);
        Assert.Null(Sounds.PlaySfxAudioEntry(dust));
        game.ExpectError("Not enough sfx audio sources for playback.");
        // Longer than the 1.8 seconds of the tone, so all four sources are free again.
        game.Run(seconds: 3.5f);
        Assert.False(Sounds.IsAudioClipPlaying(dust!.Name));
        Assert.NotNull(Sounds.PlaySfxAudioEntry(dust));
    }

    [Fact]
    public void A_pause_keeps_the_track_and_a_fade_ends_it()
    {
        using var game = OpenSounds(EPlaybackStyle.SEQUENCE);
        var music = Sounds.MusicSource;
        game.RunUntil(() => music.IsPlaying);
        var first = music.Clip;
        Sounds.PauseToggle();
        // The pause outlasts the track. Were a paused source taken for a finished one, the next
        // track would start and the clip would differ.
        game.Run(seconds: 3.5f);
        Sounds.PauseToggle();
        Sounds.CrossOut(1, music);
        // Three quarters into a fade of one second a quarter of the volume is left; the 0.3
        // seconds after that carry it past its end.
        game.Run(seconds: 0.75f);
        Assert.Same(first, music.Clip);
        Assert.Equal(0.25f, music.Volume, 0.03f);
        game.Run(seconds: 0.3f);
        Assert.False(music.IsPlaying);
    }

    [Fact]
    public void Keys_of_the_present_mode_ramp_their_axes()
    {
        using var game = Bench.Open();
        // S is bound only in KM2, so it must not count while KM1 is in use. The number given for
        // GLOBAL_MENU is refused with an error that names the control.
        Bench.Start("KM1_SCAVENGE_FORWARD=W", "KM2_SCAVENGE_BACKWARD=S", "KM1_SCAVENGE_ROTATE_LEFT=A", "KM1_GLOBAL_MENU=87");
        game.ExpectError("GLOBAL_MENU");
        foreach (var key in (Key[])[Key.W, Key.S, Key.A]) game.Hands.Hold(key);
        game.Tick();
        // Vertical climbs to 0.5 in half a second while its raw value is 1 at once; Rotate has
        // already reached its end at -1 in that time.
        game.Run(seconds: 0.5f);
        Assert.Equal(0.5f, Keys.GetAxis("Vertical"), 0.001f);
        Assert.Equal((1, -1, 0), (Keys.GetAxisRaw("Vertical"), Keys.GetAxis("Rotate"), Keys.GetAxis("Horizontal")));
        // Index 1 is KM2. The keys are still held, but now only S has a binding: Vertical turns to
        // -1 and Rotate falls to 0.
        Keys.Reload(Bench.Settings.Controls, Bench.Settings.GetControlMode(1));
        game.Tick();
        Assert.Equal((-1, 0), (Keys.GetRawAxisPolar("Vertical"), Keys.GetAxis("Rotate")));
    }

    [Fact]
    public void A_gamepad_answers_only_when_it_is_the_active_one()
    {
        using var game = Bench.Open();
        var settings = Bench.Start("JOY_GLOBAL_ACTION1=JOY_0", "JOY_GLOBAL_NEXT=JoyAxisX", "JOY_GLOBAL_PREV=JoyAxis9");
        // No gamepad is plugged in yet, so this choice does not take hold, and the pressed button
        // stays unheard until the mode is chosen again below.
        settings.ChangeControlMode("JOY");
        settings.ApplySettings();
        var pad = game.Hands.PlugIn();
        pad.Set(7, true);
        pad.SetAxis(0, -1);
        game.Run(seconds: 0.5f);
        Assert.False(Keys.GetControl(EControl.GLOBAL_ACTION1));
        settings.ChangeControlMode("JOY");
        settings.ApplySettings();
        // GLOBAL_PREV is bound to an axis that nobody moves and GLOBAL_MENU to nothing; both give
        // 0.
        Assert.Equal([1, -1, 0, 0], new[] { EControl.GLOBAL_ACTION1, EControl.GLOBAL_NEXT, EControl.GLOBAL_PREV, EControl.GLOBAL_MENU }
            .Select(Keys.GetControlNullable));
    }

    /// <summary>
    /// The second value is the least game time at which the target scene may be reached; without
    /// _autoLoad it is later.
    /// </summary>
    [Theory]
    [InlineData("true", 1)]
    [InlineData("false", 2.5f)]
    public void The_loader_goes_through_its_scene_and_tells_once(string auto, float earliest)
    {
        using var game = Bench.Open($$"""
            { "components": [{ "type": "Ostrel.Legacy.Loading", "_loadingLevelName": "Between", "_autoLoad": {{auto}} }] }
            """, Empty("Between"), Empty("There"));
        int done = 0;
        var loader = Loading.Loader!;
        loader.OnLoadDone += (_, _, _) => done++;
        loader.NextLevelName = "There";
        loader.GoToLoading(false);
        game.RunUntil(() => Scenes.Active!.Name == "Between");
        game.RunUntil(() => Scenes.Active!.Name == "There", atMost: 600);
        Assert.True(Clock.Time >= earliest);
        // Leaves time for a wrong second report before the count is checked.
        game.Run(seconds: 2);
        Assert.Equal(1, done);
    }

    /// <summary>
    /// An Intro ends without a key, a SimpleIntro only by one, and not even then if _canSkip is
    /// false.
    /// </summary>
    [Theory]
    [InlineData("""{ "type": "Intro" }, { "type": "PlayVideo" }""", false, 1)]
    [InlineData("""{ "type": "Intro", "_skipPress": false }""", false, 1)]
    [InlineData("""{ "type": "SimpleIntro" }""", false, 0)]
    [InlineData("""{ "type": "SimpleIntro" }""", true, 1)]
    [InlineData("""{ "type": "SimpleIntro", "_canSkip": false }""", true, 0)]
    public void An_intro_ends_at_most_once(string components, bool key, int expected)
    {
        using var game = Bench.Open($$"""{ "components": [{{components}}] }""", Empty("legacy/main_menu"));
        int loads = 0;
        // Kept beyond its scene, so that an intro which wanted to load a second time could still
        // do so and be counted.
        Scenes.Keep(Find.First<SkippableIntro>()!);
        Scenes.Loaded += _ => loads++;
        if (key) game.Hands.Hold(Key.Space);
        // The key stays down for the whole second, over many frames, and must still cause no more
        // than one load.
        game.Run(seconds: 1);
        Assert.Equal(expected, loads);
    }

    static (string, string) Empty(string scene) => ($"scenes/{scene}.json", """{ "objects": [] }""");

    static TestGame OpenSounds(EPlaybackStyle style)
    {
        var game = Bench.Open($$"""
            { "components": [{ "type": "Speaker", "id": "music" }, { "type": "SoundManager", "_musicSource": "#music",
              "_sfxSourceCount": 4 },
              { "type": "AudioCollectionLoader", "_audioCollection": "bench/sounds", "_playbackStyle": "{{style}}" }] }
            """);
        // Started by hand, and only after Open, because Sounds needs the instance from the scene.
        Sounds.Run(Sounds.ControlMusic());
        Sounds.Run(Sounds.ControlSfx());
        return game;
    }
}
