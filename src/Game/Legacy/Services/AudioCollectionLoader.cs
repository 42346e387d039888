namespace Ostrel.Legacy;

/// <summary>Hands its scene's collection to the older sound manager, and removes itself.</summary>
[Dormant]
public sealed class AudioCollectionLoader : Component
{
    [Data] AudioCollection? _audioCollection;
    [Data] EPlaybackStyle _playbackStyle = EPlaybackStyle.SEQUENCE;
    [Data] bool _musicAutoPlay = true;

    protected override void Wake()
    {
        if (_audioCollection != null && SoundManager.Instance != null)
            SoundManager.Instance.LoadAudioCollection(_audioCollection, _playbackStyle, _musicAutoPlay);
    }

    protected override void Start() => Destroy(this);
}
