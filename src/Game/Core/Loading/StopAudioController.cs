namespace Ostrel.Core;

/// <summary>Fades out everything that sounds when its scene begins.</summary>
public sealed class StopAudioController : Component
{
    protected override void Start() => FadeOutAll();

    internal static void FadeOutAll()
    {
        var audio = AudioManager.Instance;
        if (audio == null) return;
        audio.StopPlayingMusicFadeOut();
        audio.StopPlayingSfxFadeOut();
        audio.StopPlayingUiFadeOut();
    }
}
