namespace Ostrel.MurrelKovrel.Menu;

/// <summary>Fades out all that sounds when its scene begins, and plays one sound after some seconds.</summary>
public sealed class OnInvokePlaySound : Component
{
    [Data] SoundSlot _soundSlot;
    [Data] int _offSet;
    [Data] GlobalBoolVariable? _isTubaDisabled;

    public void PlaySound() => AudioManager.PlaySound(_soundSlot.SoundEventName, 1, 1, 0);

    public void StopSounds() => StopAudioController.FadeOutAll();

    protected override void Start()
    {
        if (_isTubaDisabled != null) _isTubaDisabled.Value = true;
        StopSounds();
        Later(_offSet, PlaySound);
    }
}
