/*
 * Plays sounds in small test games and checks the states they report and the samples that reach a
 * recording. Open lays two banks, a scene and a list of buses into a game, and Listen hands out
 * the Recording. Tests let time pass through game.Run and game.Tick, and Peak takes its times in
 * seconds since Listen or the last Forget. They therefore run the game close to a known moment,
 * such as the end of a tone or of a fade, and compare what holds on both sides of it.
 */
namespace Murrel.Tests;

public sealed class SoundTests
{
    /// <summary>
    /// The tests count on these numbers: event:/Tone is over after 1 second, event:/Hum loops and
    /// takes 0.5 seconds to fade, and the chime lasts 0.5 seconds. A changed length, fade or limit
    /// moves the moments they check.
    /// </summary>
    const string Bank = """
        { "event:/Hum": { "bus": "bus:/Master/SFX", "loop": true, "fade": 0.5,
          "play": [{ "length": 1, "layers": [{ "source": "sine", "pitch": 441 }] }] },
          "event:/Tone": { "bus": "bus:/Master/SFX", "limit": 1,
            "play": [{ "length": 1, "layers": [{ "source": "sine", "pitch": 441 }] }] },
          "event:/Last": { "limit": 2, "endsOldest": true, "play": [{ "length": 1, "layers": [{ "source": "sine" }] }] },
          "event:/Song": { "bus": "bus:/Master/Music", "pan": false, "loop": true, "play": [
            { "length": 1, "layers": [{ "source": "sine", "pitch": "a4" }], "fades": { "MusicPar": [[0, 1], [1, 0]] } },
            { "length": 1, "layers": [{ "source": "sine", "pitch": "a5" }], "fades": { "MusicPar": [[0, 0], [1, 1]] } } ] },
          "event:/Where": { "range": [1, 10], "play": [{ "length": 1, "layers": [{ "source": "sine" }] }] },
          "event:/Wind": { "pick": "Ambient", "play": [
            { "length": 1, "layers": [{ "source": "sine" }] }, { "length": 2, "layers": [{ "source": "sine" }] } ] },
          "chime": { "length": 0.5, "layers": [{ "source": "sine", "pitch": 441 }] } }
        """;

    /// <summary>
    /// Because of onRequest the event in this bank stays unknown until LoadBank brings it in, so
    /// one test can use it as a missing event and another can play it.
    /// </summary>
    const string Extra =
        """{ "onRequest": true, "event:/Extra": { "play": [{ "layers": [{ "source": "noise", "volume": [[0, 1], [0.2, 0]] }] }] } }""";

    /// <summary>
    /// The objects go between the brackets of the scene's list as they stand, so they have to be
    /// JSON objects with commas between them, or nothing for a bare scene.
    /// </summary>
    static TestGame Open(string? scene = null, string objects = "") => TestGame.Open(scene, [
        ("sounds/house.json", Bank),
        ("sounds/extra.json", Extra),
        ("scenes/Hall.json", $$"""{ "objects": [{{objects}}] }"""),
        ("program.json", """
            { "company": "A", "product": "B", "firstScene": "Hall", "tags": ["MainCamera"],
              "buses": ["bus:/Master/SFX", "bus:/Master/Music"] }
            """)]);

    [Fact]
    public void An_invalid_instance_is_harmless()
    {
        using var game = Open();
        foreach (var sound in new[] { default, Sound.Create("event:/Nothing"), Sound.Create("event:/Nothing"), Sound.Create(""),
            Sound.Create("event:/Extra") })
        {
            sound.Start();
            sound.Set("Pitch", 2);
            sound.Volume = 3;
            sound.Stop();
            sound.Release();
            // Even what was just set reads back as 0, since no event stands behind any of these
            // instances.
            Assert.Equal((false, SoundState.Stopped, 0f, 0f), (sound.IsValid, sound.State, sound.Get("Pitch"), sound.Volume));
        }
        // The unknown path was asked for twice, yet the log names it once. A bus is stricter and
        // throws.
        Assert.Single(game.Log, l => l.Text.Contains("\"event:/Nothing\"", StringComparison.Ordinal));
        Assert.Throws<ArgumentException>(() => Sound.Bus("bus:/Nothing"));
    }

    [Fact]
    public void What_is_stopped_in_the_frame_of_its_start_is_never_heard()
    {
        using var game = Open();
        var heard = game.Listen();
        var sound = Sound.Play("event:/Tone");
        Assert.Equal(SoundState.Starting, sound.State);
        // Without a fade the stop counts at once, before any frame has passed, so not one sample
        // may get out.
        sound.Stop(fade: false);
        Assert.Equal(SoundState.Stopped, sound.State);
        game.Run(seconds: 0.1f);
        Assert.DoesNotContain(heard.Heard, sample => sample != 0);
    }

    [Fact]
    public void Sounds_take_their_time_while_the_game_is_paused()
    {
        using var game = Open();
        Clock.Scale = 0;
        var sound = Sound.Play("event:/Tone");
        // The tone lasts 1 second: at 0.98 it still plays and at 1.02 it is over, although the
        // clock of the game stands still. What Play returned is then no longer valid, unlike an
        // instance from Create.
        game.Run(seconds: 0.98f);
        Assert.Equal(SoundState.Playing, sound.State);
        game.Run(seconds: 0.04f);
        Assert.Equal((SoundState.Stopped, false), (sound.State, sound.IsValid));
    }

    [Fact]
    public void A_limit_ignores_the_next_start_or_ends_the_oldest()
    {
        using var game = Open();
        var heard = game.Listen();
        // The first tone still sounds during the later starts, so they are dropped. Had one of
        // them been taken, it would outlast the first and break the silence checked below.
        for (int i = 0; i < 59; i++)
        {
            Sound.Play("event:/Tone");
            game.Tick();
        }
        float one = heard.Peak();
        heard.Forget();
        game.Run(seconds: 0.1f);
        Assert.Equal(0, heard.Peak(0.05));
        // Once the first tone is over the limit has room again. The equal peak also shows that the
        // earlier one came from a single tone.
        Sound.Play("event:/Tone");
        game.Run(seconds: 0.5f);
        Assert.Equal(one, heard.Peak(), 0.001f);

        var (first, second, third) = (Sound.Play("event:/Last"), Sound.Play("event:/Last"), default(SoundInstance));
        game.Tick();
        third = Sound.Play("event:/Last");
        game.Tick();
        // Two may sound at once, so the third start ends the first. The first two began in the
        // same frame, and the order of the calls decides which is older.
        Assert.Equal((SoundState.Stopping, SoundState.Playing, SoundState.Playing), (first.State, second.State, third.State));
    }

    [Theory]
    [InlineData(0, 1)]
    [InlineData(-2, 1)]
    [InlineData(0.5, 2)]
    [InlineData(2, 0.5)]
    public void Pitch_is_the_speed_and_counts_as_1_when_it_is_none(float pitch, float seconds)
    {
        using var game = Open();
        var sound = Sound.Play("event:/Tone", pitch: pitch);
        sound.Set("Colour", 4);
        // The pitch reads back as it was set, even where 0 or -2 plays at speed 1. A parameter
        // that the event does not use reads 0.
        Assert.Equal((pitch, 0f), (sound.Get("Pitch"), sound.Get("Colour")));
        // At pitch 2 the tone of 1 second takes 0.5, so it is checked at 0.48 and at 0.53.
        game.Run(seconds - 0.02f);
        Assert.Equal(SoundState.Playing, sound.State);
        game.Run(seconds: 0.05f);
        Assert.Equal(SoundState.Stopped, sound.State);
    }

    [Fact]
    public void Buses_work_on_all_below_them()
    {
        using var game = Open();
        var heard = game.Listen();
        SoundBus master = Sound.Bus("bus:/Master"), effects = Sound.Bus("bus:/Master/SFX");
        var sound = Sound.Play("event:/Hum");
        game.Run(seconds: 0.5f);
        float full = heard.Peak(0.3);

        master.Volume = 0.5f;
        effects.Volume = 0.5f;
        game.Run(seconds: 0.5f);
        // Half of the master times half of the effects leaves a quarter. The bus below still
        // reports its own 0.5, not the product.
        Assert.Equal(full / 4, heard.Peak(0.8), 0.0002f);
        Assert.Equal((0.5f, false), (effects.Volume, effects.Muted));

        master.Muted = true;
        game.Run(seconds: 0.5f);
        Assert.Equal((0f, false), (heard.Peak(1.2), effects.Muted));
        master.Muted = false;
        game.Run(seconds: 0.5f);

        heard.Forget();
        master.Stop();
        Assert.Equal(SoundState.Stopping, sound.State);
        game.Run(seconds: 0.55f);
        // Each of the four rounds compares 0.01 seconds with the same stretch 0.1 seconds earlier.
        // At 441 swings a second such a stretch holds more than four, so its peak shows the level
        // of the fade.
        for (double at = 0.1; at < 0.5; at += 0.1) Assert.InRange(heard.Peak(at, at + 0.01), 0, heard.Peak(at - 0.1, at - 0.09) - 0.001f);
        Assert.Equal(0, heard.Peak(0.51));
        Assert.Equal(SoundState.Stopped, sound.State);
    }

    [Fact]
    public void Fading_out_what_is_paused_leaves_nothing_to_come_back()
    {
        using var game = Open();
        var heard = game.Listen();
        var effects = Sound.Bus("bus:/Master/SFX");
        var (stopped, kept) = (Sound.Play("event:/Hum"), Sound.Play("event:/Tone"));
        game.Run(seconds: 0.5f);
        effects.Paused = true;
        game.Run(seconds: 2);
        // The pause holds both sounds: the tone had 0.5 seconds left and is still playing after 2.
        // Stopping the held hum ends it at once in spite of its fade, or the rest of that fade
        // would be heard after the pause.
        Assert.Equal(0, heard.Peak(0.6));
        stopped.Stop();
        Assert.Equal((SoundState.Stopped, SoundState.Playing), (stopped.State, kept.State));
        game.Tick();
        kept.Stop(fade: false);
        effects.Paused = false;
        heard.Forget();
        game.Run(seconds: 0.5f);
        Assert.Equal(0, heard.Peak());

        Sound.Reload();
        // A bus fetched before a reload is no longer valid and has to be asked for again.
        Assert.False(effects.IsValid);
        Assert.True(Sound.Bus("bus:/Master/SFX").IsValid);
    }

    [Fact]
    public void A_kept_instance_starts_again_beside_its_own_fading()
    {
        using var game = Open();
        var heard = game.Listen();
        var sound = Sound.Create("event:/Hum");
        sound.Start();
        game.Run(seconds: 0.5f);
        float one = heard.Peak(0.3);
        sound.Stop();
        game.Tick();
        sound.Start();
        game.Run(seconds: 0.1f);
        // The state follows the latest start, while the earlier one fades out beside it.
        Assert.Equal(SoundState.Playing, sound.State);
        game.Run(seconds: 1);
        // By 1.2 seconds the old fade of 0.5 is long over, so the peak is that of one hum again.
        Assert.Equal(one, heard.Peak(1.2), 0.001f);
        sound.Stop();
        game.Run(seconds: 1);
        Assert.Equal((SoundState.Stopped, true), (sound.State, sound.IsValid));
        sound.Release();
        Assert.False(sound.IsValid);
    }

    [Fact]
    public void Parameters_fade_recipes_or_pick_one_and_music_ignores_the_side()
    {
        using var game = Open();
        var heard = game.Listen();
        var song = Sound.Play("event:/Song", pan: 0.5f);
        game.Run(seconds: 0.5f);
        Assert.Equal(440, Pitch(heard, 0.2), 5f);
        // Left and right samples alternate, so pair i lies at 2 * i and 2 * i + 1. Equal pairs
        // show that the pan of 0.5 was ignored, as "pan": false asks.
        Assert.DoesNotContain(Enumerable.Range(0, heard.Heard.Count / 2), i => heard.Heard[2 * i] != heard.Heard[2 * i + 1]);
        // At 0 the a4 has volume 1 and the a5 has 0, and at 1 it is the other way round, so the
        // pitch heard goes from 440 to 880.
        song.Set("MusicPar", 1);
        game.Run(seconds: 0.5f);
        Assert.Equal(880, Pitch(heard, 0.7), 5f);

        var wind = Sound.Create("event:/Wind");
        wind.Set("Ambient", 1);
        wind.Start();
        // The value 1 picks the second recipe, which lasts 2 seconds. The first would be over
        // after 1.
        game.Run(seconds: 1.5f);
        Assert.Equal(SoundState.Playing, wind.State);
    }

    [Fact]
    public void Events_with_a_range_are_heard_from_their_place()
    {
        using var game =
            Open("Hall", """{ "name": "Camera", "tag": "MainCamera", "rotation": [0, 90, 0], "components": [{ "type": "Camera" }] }""");
        var heard = game.Listen();
        (float Left, float Right) Hear(Vector3 place)
        {
            var sound = Sound.Create("event:/Where");
            sound.Position = place;
            sound.Start();
            heard.Forget();
            game.Run(seconds: 0.2f);
            sound.Stop(fade: false);
            // ToArray takes the samples now, before the next run adds more. That run lets this
            // sound end before another place is tried.
            var samples = heard.Heard.Select(Math.Abs).ToArray();
            game.Run(seconds: 0.1f);
            return (samples.Where((_, i) => i % 2 == 0).Max(), samples.Where((_, i) => i % 2 == 1).Max());
        }

        var near = Hear(new(0.5f, 0, 0));
        Assert.Equal(near.Left, near.Right, 0.001f);
        // It looks along x, so its right is toward -z.
        var right = Hear(new(0, 0, -5));
        Assert.True(right.Right > 3 * right.Left && right.Right < near.Right / 2);
        // The range is from 1 to 10: 0.5 is near enough to be equal on both sides, 5 is weaker,
        // and 11 is silent.
        Assert.Equal((0f, 0f), Hear(new(11, 0, 0)));
    }

    [Fact]
    public void A_bank_on_request_is_there_when_its_job_is_over()
    {
        using var game = Open();
        var job = Sound.LoadBank("extra");
        game.Tick();
        Assert.True(job.IsOver);
        // The same event gives an invalid, stopped instance while its bank is not loaded.
        Assert.Equal(SoundState.Starting, Sound.Play("event:/Extra").State);
    }

    [Fact]
    public void Speakers_play_past_the_buses_and_have_a_pause_of_their_own()
    {
        using var game = Open("Hall", """
            { "name": "Radio", "components": [{ "type": "Speaker", "clip": "house/chime" },
              { "type": "SoundEmitter", "path": "event:/Hum" }] }
            """);
        var heard = game.Listen();
        var speaker = Find.First<Speaker>()!;
        // Muting the root bus and pausing all events must leave the speaker alone, so it is heard
        // from 0.2 seconds on.
        Sound.Bus("bus:/").Muted = true;
        Sound.Paused = true;
        speaker.PlayLater(0.2f);
        game.Run(seconds: 0.4f);
        Assert.Equal(0, heard.Peak(0, 0.19));
        Assert.True(heard.Peak(0.2) > 0.1);

        Speaker.AllPaused = true;
        game.Run(seconds: 1);
        Assert.Equal(0, heard.Peak(0.5));
        Assert.True(speaker.IsPlaying);
        Speaker.AllPaused = false;
        // The chime had played 0.2 of its 0.5 seconds before the pause. The 0.3 that were held
        // back are used up within 0.35.
        game.Run(seconds: 0.35f);
        Assert.False(speaker.IsPlaying);

        Sound.Bus("bus:/").Muted = false;
        Sound.Paused = false;
        var emitter = Find.First<SoundEmitter>()!;
        emitter.Set("Pitch", 2);
        emitter.Play();
        game.Run(seconds: 0.5f);
        Assert.True(emitter.IsPlaying);
        // Pitch 2 turns 441 into 882. The emitter starts at about 1.75 seconds, when the chime is
        // over, so the stretch from 2.0 to 2.2 holds the hum alone.
        Assert.Equal(882, Pitch(heard, 2.0), 10f);
        emitter.Object.Active = false;
        // The hum loops and would not end by itself. Switching off its object stops it, and 0.6
        // seconds cover its fade of 0.5.
        game.Run(seconds: 0.6f);
        Assert.False(emitter.IsPlaying);
    }

    [Fact]
    public void Wrong_banks_and_paths_are_told_with_their_lines()
    {
        var fault = Assert.Throws<ContentException>(() => TestGame.Open(files: [("sounds/house.json", """
            { "event:/A": { "bus": "bus:/Nowhere", "play": [
                { "layers": [{ "source": "sinus" },
                             { "source": "sine" }] },
                { "tempo": 90, "bars": 2,
                  "instruments": { "a": { "source": "pluck", "notes": "c2 h2" } } } ] },
              "event:/B": { "play": [] } }
            """)]));
        // One attempt to load gathers the faults of the whole bank, and their lines count from the
        // first line of the text above.
        Assert.Equal([1, 2, 3, 5, 6], fault.Faults.Select(f => f.Line));

        // This game gets no list of buses, so the bank's buses are replaced by the root. That
        // leaves the misspelt path in the scene as the single fault.
        using var game = TestGame.Open(
            files: [("sounds/house.json", Bank.Replace("bus:/Master/SFX", "bus:/", StringComparison.Ordinal)
                .Replace("bus:/Master/Music", "bus:/", StringComparison.Ordinal)),
            ("scenes/Hall.json", """{ "objects": [{ "components": [{ "type": "SoundEmitter", "path": "event:/Humm" }] }] }""")]);
        Assert.Contains("Did you mean \"event:/Hum\"?", Assert.Single(game.Engine.CheckContent().Faults).Text, StringComparison.Ordinal);
    }

    /// <summary>Swings a second, counted on the left.</summary>
    static float Pitch(Recording heard, double from)
    {
        // Counts how often the left side rises through zero within a fifth of a second, so results
        // come in steps of 5: 882 swings a second give 176 or 177 rises, thus 880 or 885. The
        // recording has to reach one pair beyond that stretch, because each sample is compared
        // with the next.
        int ups = 0, first = (int)(from * Recording.Rate), count = Recording.Rate / 5;
        for (int i = first; i < first + count; i++)
            if (heard.Heard[2 * i] < 0 && heard.Heard[2 * i + 2] >= 0) ups++;
        return ups * 5;
    }
}
