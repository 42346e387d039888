/*
 * Turns sound recipes, written as JSON, into samples and measures these: length, loudness, loop
 * seams, the end of notes, vowels and pitch. Tests open a game with one sound file, either the
 * large collection in Sounds or a small recipe for one question, and reach the results through
 * Clips. A clip has to be rendered before its Samples are read. Further tests check fault finding,
 * courses and note names without opening a game.
 */
namespace Murrel.Tests;

public sealed class RecipeTests
{
    /// <summary>
    /// The recipes mix many sources and effects, so a setting added here is covered by the tests
    /// that go through Clips. The two events must stay as they are in order and length, as tests
    /// rely on both.
    /// </summary>
    const string Sounds = """
        { "can": { "room": 0.2, "layers": [
            { "source": "noise", "band": 3200, "volume": [[0, 0.6], [0.03, 0]] },
            { "source": "bell", "pitch": [[0, 1350], [0.4, 1290]], "volume": [[0, 1], [0.4, 0]] } ] },
          "people": { "length": 1.5, "radio": 1, "layers": [{ "source": "voice", "vowels": "ao ie mu", "pitch": [[0, 110], [1.5, 150]] },
            { "source": "brown noise", "volume": 0.2 }] },
          "alarm": { "echo": [0.2, 0.4], "drive": 0.5, "layers": [{ "source": "pulse", "width": 0.2,
            "pitch": [[0, "c4"], [0.4, "g4", "easeInSine"]], "length": 0.4, "times": 3, "gap": 0.5, "spread": 0.1, "pan": -0.5 }] },
          "event:/Wind": { "loop": true, "volume": 0.7,
            "play": [{ "length": 2, "chorus": 0.5, "layers": [{ "source": "pink noise", "low": [[0, 300], [1, 900], [2, 300]] },
              { "source": "saw", "pitch": 111.3, "tremolo": [3, 0.5], "volume": 0.1 }] }] },
          "event:/Evening": { "loop": true, "volume": 0.7, "play": [{ "tempo": 120, "bars": 2, "room": 0.4, "instruments": {
            "bass":  { "source": "pluck", "notes": "c2 . g2 . | a1 . e2+b2 -" },
            "reed":  { "source": "triangle", "vibrato": [5, 0.2], "notes": "c4 - - e4" },
            "brush": { "source": "noise", "high": 5000, "volume": [[0, 0.2], [0.08, 0]], "strokes": "x.xx x.xX" } } }] } }
        """;

    static TestGame Open() => TestGame.Open(files: [("sounds/all.json", Sounds)]);

    /// <summary>
    /// The bank is named after the file, all.json. Plain sounds come first and the clips of events
    /// last, so the end of the array belongs to the events.
    /// </summary>
    static SoundClip[] Clips =>
        [.. SoundBoard.Current.Banks["all"].Clips, .. SoundBoard.Current.Banks["all"].Events.SelectMany(e => e.Clips)];

    [Fact]
    public void Every_part_of_a_recipe_gives_a_sound_without_fault()
    {
        using var game = Open();
        Assert.Empty(SoundProof.Faults());
    }

    [Fact]
    public void A_recipe_gives_the_same_samples_each_time_as_long_as_its_text_says()
    {
        using var game = Open();
        foreach (var clip in Clips)
        {
            // Some recipes contain noise, so whatever is random in a rendering has to repeat
            // itself exactly.
            var (first, second) = (Rendering.Run(clip.Recipe, clip.Loop), Rendering.Run(clip.Recipe, clip.Loop));
            Assert.Equal(clip.Length, first.Length);
            Assert.True(first.Data.AsSpan().SequenceEqual(second.Data), clip.ObjectName);
        }
        // Wind states its length of 2 seconds. Evening has 2 bars of four beats at 120 a minute,
        // which makes 4.
        Assert.Equal([2, 4], Clips[^2..].Select(c => c.Seconds));
    }

    [Fact]
    public void A_loop_sounds_the_same_in_each_round_without_a_seam()
    {
        using var game = Open();
        // Listening begins before the sound does, so its first samples are among those heard.
        var heard = game.Listen();
        Sound.Play("event:/Wind");
        game.Run(seconds: 4);
        var sound = heard.Heard;
        // Two channels make 4 * Rate values out of the 2 seconds that one round lasts.
        int round = 4 * Recording.Rate;
        Assert.InRange(Enumerable.Range(0, round).Max(i => Math.Abs(sound[i] - sound[i + round])), 0, 1e-6f);
        float steepest = 0, seam = 0;
        for (int i = 2; i < 2 * round; i++)
        {
            // Two values back lies the previous sample of the same channel.
            float step = Math.Abs(sound[i] - sound[i - 2]);
            // These are the left and right values that begin the second round, so their step leads
            // across the seam. It may be no steeper than the steepest step within the sound.
            if (i is 4 * Recording.Rate or 4 * Recording.Rate + 1) seam = Math.Max(seam, step);
            else steepest = Math.Max(steepest, step);
        }
        Assert.InRange(seam, 0, steepest);
    }

    [Fact]
    public void All_sounds_are_about_equally_loud()
    {
        using var game = Open();
        var levels = Clips.Select(c =>
        {
            c.Render();
            var loud = c.Samples!.Data.Select(s => Math.Abs(s * Samples.Unit)).Order().ToArray();
            // Nine tenths of the samples lie below this value. Unlike the peak, it is not decided
            // by a single short swing.
            return loud[loud.Length * 9 / 10];
        }).ToArray();
        Assert.InRange(levels.Max() / levels.Min(), 1, 4);
    }

    /// <summary>
    /// The bar has four places of half a second, so the note is held until 1.0 and rests follow. A
    /// source that stops must fall to 0.056 of its strength, about 25 dB, between 0.9 and 1.1
    /// seconds. One that rings on must keep at least 0.3.
    /// </summary>
    [Theory]
    [InlineData("triangle", false, false)]
    [InlineData("saw", false, false)]
    [InlineData("voice", false, false)]
    [InlineData("triangle", true, true)]
    [InlineData("pluck", false, true)]
    [InlineData("bell", false, true)]
    public void A_note_that_is_blown_or_bowed_ends_when_its_time_is_up(string source, bool rings, bool goesOn)
    {
        using var game = TestGame.Open(files: [("sounds/all.json", $$"""
            { "note": { "tempo": 120, "bars": 1, "instruments": { "one": { "source": "{{source}}", "rings": {{(rings ? "true" : "false")}},
                "volume": [[0, 0], [0.05, 0.5], [1.8, 0.3]], "notes": "a3 - . ." } } } }
            """)]);
        Clips[0].Render();
        // The largest swing within a twentieth of a second. The cast comes before Abs because
        // Math.Abs throws for the lowest short.
        float Peak(float from) => Clips[0].Samples!.Data.Skip((int)(from * Mixer.Rate)).Take(Mixer.Rate / 20).Max(s => Math.Abs((float)s));
        Assert.InRange(Peak(1.1f) / Peak(0.9f), goesOn ? 0.3f : 0, goesOn ? 1.5f : 0.056f);
    }

    /// <summary>
    /// The two numbers are the pitches in hertz at which the mouth resonates for the vowel, known
    /// as its formants.
    /// </summary>
    [Theory]
    [InlineData("a", 730, 1090)]
    [InlineData("e", 530, 1840)]
    [InlineData("i", 270, 2290)]
    [InlineData("o", 570, 840)]
    [InlineData("u", 300, 870)]
    public void A_voice_opens_its_mouth(string vowel, int first, int second)
    {
        using var game = TestGame.Open(files: [("sounds/all.json", $$"""
            { "man": { "layers": [{ "source": "voice", "vowels": "{{vowel}}", "pitch": 120, "length": 1 }] } }
            """)]);
        Clips[0].Render();
        var sound = Clips[0].Samples!.Data;
        // Twenty times the logarithm turns the ratio into decibels: the second resonance must be 4
        // to 25 dB weaker than the first.
        Assert.InRange(20 * MathF.Log10(StrongestPartial(sound, second) / StrongestPartial(sound, first)), -25, -4);
    }

    /// <summary>Of those that come near a pitch, in a voice of 120 hertz, which wavers a little.</summary>
    static float StrongestPartial(short[] sound, int near)
    {
        const int length = 1024;
        float strongest = 0;
        // Leaves out the first 4096 samples and then measures 1024 out of every 2048, within the
        // first second.
        for (int begin = 4 * length; begin + length < Mixer.Rate; begin += 2 * length)
        {
            // The partials of this voice lie about 120 hertz apart, so a range of 60 to either
            // side takes in at least one.
            for (int hertz = near - 60; hertz <= near + 60; hertz += 10)
            {
                var sum = Complex.Zero;
                for (int i = 0; i < length; i++)
                {
                    // This Hann window fades the stretch in and out, so that partials beside the
                    // pitch spill less into it.
                    double window = 1 - Math.Cos(Math.Tau * i / length);
                    // Multiplying by a turning pointer adds up what swings at this pitch, and the
                    // magnitude of the sum does not depend on where the swing began.
                    sum += sound[begin + i] * window * Complex.FromPolarCoordinates(1, Math.Tau * hertz * i / Mixer.Rate);
                }
                strongest = Math.Max(strongest, (float)sum.Magnitude);
            }
        }
        return strongest;
    }

    [Theory]
    [InlineData("cannot be heard.", false, 0f, 0f)]
    [InlineData("clicks at its start.", false, 0.5f, 0f)]
    [InlineData("clicks at its end.", false, 0f, 0.5f)]
    [InlineData("clicks when it goes round.", true, 0.5f, -0.5f)]
    [InlineData("is louder than -3 dB. Give its event a smaller volume.", false, 0.8f, 0f)]
    public void Faults_are_found(string fault, bool loop, float first, float last)
    {
        // The samples form a straight line from first to last, or silence when both are 0. One
        // that starts at 0.5 jumps there from silence, and one from 0.5 to -0.5 jumps where the
        // loop goes round. A value of 0.8 is about -1.9 dB and so too loud.
        var data = new short[1000];
        if (first != 0 || last != 0)
            for (int i = 0; i < data.Length; i++) data[i] = (short)(short.MaxValue * (first + (last - first) * i / data.Length));
        // Contains is enough, because one line can have several faults, such as being loud and
        // starting with a jump.
        Assert.Contains(fault, SoundProof.FaultsOf(new(data, 1), loop, volume: 1));
    }

    [Fact]
    public void A_course_that_outlasts_its_sound_is_cut_off_at_its_end()
    {
        // The course climbs from 100 to 200 in two seconds. The buffer holds one, so it must end
        // halfway, at 150, and not be squeezed to fit.
        var course = new Course(100);
        course.Add(2, 200);
        float[] second = new float[Mixer.Rate];
        course.Fill(second);
        Assert.Equal((100, 150), (MathF.Round(second[0]), MathF.Round(second[^1])));
    }

    /// <summary>
    /// Pitches count from a4 at 440: bb3 lies 11 semitones below, and 440 / 2^(11/12) is 233.08.
    /// The name h3 is unknown and c lacks its octave, so both are refused and read as 0.
    /// </summary>
    [Theory]
    [InlineData("c4", 261.63f)]
    [InlineData("a4", 440)]
    [InlineData("bb3", 233.08f)]
    [InlineData("f#2", 92.5f)]
    [InlineData("h3", 0)]
    [InlineData("c", 0)]
    public void Notes_have_their_pitch(string note, float hertz)
    {
        Assert.Equal(hertz > 0, Notes.TryRead(note, out float read));
        Assert.Equal(hertz, read, 0.01f);
    }
}
