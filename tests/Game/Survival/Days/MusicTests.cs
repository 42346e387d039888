/*
 * Plays a looping tune through MusicManager in a scene of two objects and measures how loud the
 * output is. The mood parameter drives the tune's volume from silence at 0 to full at 1, so the
 * peak shows whether a change has arrived. The manager only warns about the missing ambient sound
 * and the animation bus, and the music has to work regardless.
 */
namespace MurrelKovrel.Tests.Days;

public class MusicTests
{
    const string Scene = """
        { "objects": [
          { "components": [{ "type": "Common.AudioManager" }] },
          { "components": [{ "type": "MusicManager", "_music": "aboard/tune", "_startMusicParameter": 1, "_animationBus": "",
            "_musicBus": "bus:/Master/Music", "_sfxBus": "bus:/Master/SFX" }] }] }
        """;

    [Fact]
    public void The_music_changes_its_mood_and_stops_even_where_a_bus_is_missing()
    {
        using var game = TestGame.Open("Bridge",
        [
            ("scenes/Bridge.json", Scene),
            ("assets/aboard.json", """
                { "tune": { "type": "SoundSlot", "_guid": "tune", "_saveEvent": "channels/run",
                  "_defaultSoundEventName": "event:/Aboard/Tune" } }
                """),
            ("sounds/aboard.json", """
                { "event:/Aboard/Tune": { "bus": "bus:/Master/Music", "loop": true, "fade": 0.1, "play": [
                    { "layers": [{ "source": "sine", "pitch": 220, "volume": 0.5, "length": 1 }],
                      "fades": { "MusicPar": [[0, 0], [1, 1]] } }] } }
                """),
        ]);
        var heard = game.Listen();
        var music = Find.First<MusicManager>()!;
        Assert.Equal(["Ambient SoundSlot not set or invalid in MusicManager."], Warnings());
        music.SetMusicParameter(1);
        game.Run(0.5f);
        Assert.True(heard.Peak() > 0.1f);

        music.SetMusicParameter(0);
        game.Run(0.5f);
        // Drops what was heard while the sound was still fading, so the next half second measures
        // the settled state alone.
        heard.Forget();
        game.Run(0.5f);
        Assert.True(heard.Peak() < 0.01f);

        music.SetMusicParameter(1);
        game.Run(0.5f);
        music.StopMusic();
        game.Run(0.5f);
        heard.Forget();
        game.Run(0.5f);
        // Exactly 0 and not merely quiet: a stopped tune adds nothing, whereas a mood of 0 only
        // turns it down.
        Assert.Equal(0, heard.Peak());
        Assert.Equal("AnimationBus not properly set in MusicManager", Warnings()[^1]);

        string[] Warnings() => [.. game.Log.Where(entry => entry.Level == LogLevel.Warning).Select(entry => entry.Text)];
    }
}
