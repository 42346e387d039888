/*
 * Exercises the AudioManager on a small scene with two events of its own: a looping song on the
 * music bus and a short tone on the effects bus. Open loads the scene and hands out
 * AudioManager.Instance, which the tests use together with its static methods. What was played is
 * judged by the peak a listener has heard, or by the scene objects named after the event. Time
 * passes only through game.Run, so the lengths in the sound data and the run times belong
 * together.
 */
namespace MurrelKovrel.Tests.Core;

public class AudioManagerTests
{
    /// <summary>
    /// Later run times rest on these numbers: the song loops and fades for one second, the tone
    /// lasts half a second.
    /// </summary>
    const string Sounds = """
        { "event:/Test/Song": { "bus": "bus:/Master/Music", "pan": false, "loop": true, "fade": 1,
          "play": [{ "length": 1, "layers": [{ "source": "sine" }] }] },
          "event:/Test/Tone": { "bus": "bus:/Master/SFX", "play": [{ "length": 0.5, "layers": [{ "source": "sine" }] }] } }
        """;

    static TestGame Open(out AudioManager audio)
    {
        // "Second" carries another AudioManager that must vanish with its object, and "Stove"
        // gives the sounds a place that is not the origin.
        var game = TestGame.Open("Hall", [("sounds/test.json", Sounds), ("scenes/Hall.json", """
            { "objects": [
              { "name": "Audio", "components": [{ "type": "Common.AudioManager",
                "_musicBusNames": ["bus:/Master/Music"], "_sfxBusNames": ["bus:/Master/SFX"] }] },
              { "name": "Second", "components": [{ "type": "Common.AudioManager" }] },
              { "name": "Stove", "position": [1, 2, 3] }] }
            """)]);
        audio = AudioManager.Instance!;
        return game;
    }

    [Fact]
    public void A_group_follows_its_valid_buses()
    {
        using var game = Open(out var audio);
        Assert.Null(Find.Named("Second"));
        // The unknown bus stands first on purpose, so that reading a volume has to pass over it to
        // reach the music bus.
        SoundBus[] buses = [AudioManager.GetBus("bus:/Nowhere"), AudioManager.GetBus("bus:/Master/Music")];
        Assert.Contains(game.Log, e => e.Level == LogLevel.Warning && e.Text.Contains("bus:/Nowhere", StringComparison.Ordinal));
        AudioManager.SetVolume(buses, 0.5f);
        audio.SetMusicMuted(true);
        audio.SetMusicPaused(true);
        // The volume was set through the list of buses, mute and pause through the manager. Both
        // ways must reach the same music bus.
        Assert.Equal((0.5f, true, true), (audio.GetMusicVolume(), audio.IsMusicMuted(), audio.IsMusicPaused()));
        // An invalid bus counts as muted, never as paused.
        Assert.Equal((0.5f, true, false),
            (AudioManager.GetFirstValidBusVolume(buses), AudioManager.IsMuted(buses), AudioManager.IsPaused(buses)));
        // The effects bus was never touched and must still have its full volume.
        Assert.Equal((1f, false, false), (audio.GetSfxVolume(), audio.IsSfxMuted(), audio.IsSfxPaused()));

        // A manager made by hand belongs to no scene and has been given no bus names. Its
        // questions must still be answered, with 0 and false, instead of raising.
        var unborn = new AudioManager();
        Assert.Equal((0f, false, false), (unborn.GetSfxVolume(), unborn.IsMusicMuted(), unborn.IsMusicPaused()));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void New_music_fades_the_old_one_out_or_cuts_it(bool fade)
    {
        using var game = Open(out var audio);
        audio.PlayMusicImmediately("event:/Test/Song", 1, 1, 0);
        audio.SetMusicEventParameter("Pitch", 2);
        Assert.Equal(2, audio.GetMusicEventParameter("Pitch"));
        var heard = game.Listen();
        game.Run(0.2f);
        // An empty path starts nothing new, so whatever is heard afterwards can only be the old
        // song.
        if (fade) audio.PlayMusicFadeOut("", 1, 1, 0);
        else audio.PlayMusicImmediately("", 1, 1, 0);
        game.Run(0.1f);
        // Forgets the moment of the change itself. The peak then covers only 0.1 to 0.2 seconds
        // after it, where a fade of one second is still audible and a cut is silent.
        heard.Forget();
        game.Run(0.1f);
        Assert.Equal(fade, heard.Peak() > 0.01f);
        // The parameter was 2 for the old song. It reads 0 as soon as that is replaced, even while
        // the song is still fading out.
        Assert.Equal(0, audio.GetMusicEventParameter("Pitch"));
    }

    [Fact]
    public void Five_sounds_play_at_places_and_the_sixth_takes_the_first_free_emitter()
    {
        using var game = Open(out _);
        var stove = Find.Named("Stove")!;
        for (int i = 0; i < 6; i++) AudioManager.PlaySoundAtPoint("event:/Test/Tone", stove, 1, 1, 0);
        var emitters = Find.AllNamed("event:/Test/Tone");
        // Six calls leave five emitters, so the sixth finds none free and adds nothing.
        Assert.Equal(5, emitters.Count);
        Assert.All(emitters, e => Assert.Equal(new(1, 2, 3), e.Position));
        game.Run(0.4f);
        // After 0.4 seconds the tone of 0.5 seconds still holds all its emitters; after 0.7 in all
        // they are free, and the next call gets one.
        Assert.Equal(5, Find.AllNamed("event:/Test/Tone").Count);
        game.Run(0.3f);
        Assert.Empty(Find.AllNamed("event:/Test/Tone"));
        AudioManager.PlaySoundAtPoint("event:/Test/Tone", stove, 1, 1, 0);
        Assert.Single(Find.AllNamed("event:/Test/Tone"));
    }

    [Fact]
    public void A_delayed_sound_waits_for_game_time()
    {
        using var game = Open(out _);
        var heard = game.Listen();
        AudioManager.PlaySoundDelayed("event:/Test/Tone", 0.3f, 1, 1, 0);
        // With the clock stopped, this half second must not count towards the delay of 0.3,
        // although it is longer.
        Clock.Scale = 0;
        game.Run(0.5f);
        Clock.Scale = 1;
        // Only 0.25 seconds of game time have passed at the first check, and 0.4 at the second, so
        // the tone has to begin between them.
        game.Run(0.25f);
        Assert.Equal(0, heard.Peak());
        game.Run(0.15f);
        Assert.True(heard.Peak() > 0.1f);
    }
}
