/*
 * Drives the mixer by hand, without a sound device, and measures what it puts out. A test gives
 * orders such as Begin, Change and Fade, passes them on with Send, and then lets Run fill a buffer
 * as a device would. Long pieces also need Supply.Run before each stretch, which makes the next
 * samples. The tests look at the mixed values or at the state of the voices.
 */
namespace Murrel.Tests;

public sealed class MixerTests
{
    static SoundClip Tone(float hertz)
    {
        // One second holds a whole number of swings at the pitches used here, so the tone loops
        // without a jump.
        var clip = new SoundClip("tone", new() { length = 1, layers = { new() { source = "sine", pitch = new(hertz) } } }, loop: true);
        clip.Render();
        return clip;
    }

    static float[] Run(Mixer mixer, float seconds)
    {
        // Left and right lie side by side, so a second takes twice Mixer.Rate values.
        var mix = new float[2 * (int)(seconds * Mixer.Rate)];
        mixer.Run(mix);
        return mix;
    }

    [Fact]
    public void Beyond_64_voices_the_quietest_runs_on_unheard()
    {
        var mixer = new Mixer();
        var clip = Tone(441);
        // These voices take up all the places that are heard. The one below has half their volume
        // and is left over.
        var loud = Enumerable.Range(0, Mixer.Heard).Select(_ => new Voice(clip, loop: true)).ToArray();
        foreach (var voice in loud) mixer.Begin(voice, new(0.001f));
        var quiet = new Voice(clip, loop: true);
        mixer.Begin(quiet, new(0.0005f));
        mixer.Send();
        Run(mixer, 0.1f);
        Assert.True(quiet.Unheard);
        Assert.False(quiet.Ended);
        // Fading one loud voice frees a place. The fade is over within the first run, and the
        // quiet voice has until the end of the second to be heard.
        mixer.Fade(loud[5], 0.01f);
        mixer.Send();
        Run(mixer, 0.1f);
        Run(mixer, 0.1f);
        Assert.False(quiet.Unheard);
    }

    [Fact]
    public void Too_much_at_once_is_turned_down_without_clipping()
    {
        var mixer = new Mixer();
        var clip = Tone(300);
        for (int i = 0; i < 40; i++) mixer.Begin(new Voice(clip, loop: true), new(1));
        mixer.Send();
        var mix = Run(mixer, 0.5f);
        Assert.InRange(mix.Max(Math.Abs), 0.7f, 1f);
        // Turned down, not cut off: the swings keep their shape.
        var late = mix[^(2 * Mixer.Rate / 10)..];
        // The mean square of a sine is half the square of its peak, so an unharmed tone gives
        // about 0.5. Swings cut flat would push it towards 1. Only the last tenth of a second
        // counts, when the volume has settled.
        double power = late.Average(x => x * x) / Math.Pow(late.Max(), 2);
        Assert.InRange(power, 0.45, 0.55);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_long_piece_is_made_while_it_plays_and_sounds_as_if_made_in_one_go(bool loop)
    {
        var clip = new SoundClip("piece", new()
        {
            tempo = 120,
            bars = 13,
            room = 0.3f,
            instruments = { ["flute"] = new() { source = "triangle", chorus = 0.5f, notes = "a3 - c4 - e4 - -", volume = Fading(3) } }
        }, loop);
        var whole = clip.Whole();
        var mixer = new Mixer();
        var voice = new Voice(clip, loop);
        mixer.Begin(voice, new(1));
        mixer.Send();
        long allocated = 0;
        float largest = 0;
        // Thirteen bars of two seconds make 26 seconds. The loop runs for 36, so it goes past its
        // seam, and the piece that ends is heard for 25.
        int seconds = (int)clip.Seconds + (loop ? 10 : -1);
        for (int second = 0, at = 0; second < seconds; second++)
        {
            long before = GC.GetAllocatedBytesForCurrentThread();
            mixer.Supply.Run();
            // By then it has all the room that it needs.
            if (second >= 10) allocated += GC.GetAllocatedBytesForCurrentThread() - before;
            var heard = Run(mixer, 1);
            // Compares the left channel only: i moves by two values for each frame, while at
            // counts frames and starts again where the clip does.
            for (int i = 0; i < heard.Length; i += 2, at = (at + 1) % clip.Length)
                largest = Math.Max(largest, Math.Abs(heard[i] - whole.Data[at * whole.Channels] * Samples.Unit));
        }
        Assert.InRange(largest, 0, 0.005f);
        // Even after playing, the clip holds only as much as the passages take, not the whole
        // piece.
        Assert.Equal(Passages.Length, clip.Samples!.Length);
        // From the tenth second on, a second may allocate no more on average than one channel of
        // 16-bit samples takes.
        Assert.InRange(allocated / (seconds - 10), 0, Mixer.Rate * sizeof(short));
    }

    /// <summary>
    /// Starts at 1 and falls to 0 over the given time.
    /// </summary>
    static Course Fading(float seconds)
    {
        var course = new Course(1);
        course.Add(seconds, 0);
        return course;
    }

    [Fact]
    public void A_device_that_reads_nothing_gets_all_orders_later()
    {
        var mixer = new Mixer();
        var voice = new Voice(Tone(441), loop: true);
        mixer.Begin(voice, new(0));
        // Nothing reads during these rounds, so orders pile up while the volume creeps towards
        // 0.1.
        for (int frame = 0; frame < 12000; frame++)
        {
            mixer.Change(voice, new(frame / 120000f));
            mixer.Send();
        }
        mixer.Change(voice, new(0.5f));
        // Each Run takes in what is waiting, and the Send behind it passes on what had to stay
        // back, until the last volume of 0.5 arrives.
        for (int i = 0; i < 3; i++)
        {
            Run(mixer, 0.01f);
            mixer.Send();
        }
        var mix = Run(mixer, 0.3f);
        Assert.InRange(mix.Max(), 0.05f, 0.5f);
    }
}
