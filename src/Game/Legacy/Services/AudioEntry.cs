namespace Ostrel.Legacy;

/// <summary>A clip of the older sound manager, with how much it may vary each time.</summary>
public sealed class AudioEntry
{
    [Data] SoundClip? _clip;
    [Data] string _group = "";
    [Data] float _baseVolume = 1, _volumeVariation, _pitchVariation;

    public SoundClip? Clip => _clip;
    public string Name => _clip != null ? _clip.ObjectName : "";
    public string Group { get => _group; set => _group = value; }
    public float BaseVolume => _baseVolume;
    public float VolumeVariation => _volumeVariation;
    public float PitchVariation => _pitchVariation;

    public float GetRandomisedPitch() => Dice.Looks.Float(1 - _pitchVariation, 1 + _pitchVariation);

    public float GetRandomisedVolume() => Dice.Looks.Float(1 - _volumeVariation, 1 + _volumeVariation);
}
