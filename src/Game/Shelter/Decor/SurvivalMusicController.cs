namespace Ostrel.MurrelKovrel;

/// <summary>Lets the music that was playing fade out, and starts its own.</summary>
public class SurvivalMusicController : Component
{
    [Data, SoundEvent] string _musicEvent = "";

    protected override void Start()
    {
        var sounds = AudioManager.Instance;
        if (sounds != null) sounds.PlayMusicFadeOut(_musicEvent, 1, 1, 0.5f);
    }
}
