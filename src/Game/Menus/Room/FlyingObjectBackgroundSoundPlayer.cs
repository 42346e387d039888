namespace Ostrel.MurrelKovrel.Menu;

/// <summary>The sound of a flier, by which of its two looks it has and which way it goes.</summary>
public sealed class FlyingObjectBackgroundSoundPlayer : Component
{
    [Data] SoundSlot _defaultFlyingObjectSoundSlot, _invertedDefaultFlyingObjectSoundSlot;
    [Data] SoundSlot _alternativeFlyingObjectSoundSlot, _invertedAlternativeFlyingObjectSoundSlot;
    [Data] SceneObject _defaultFlyingObject, _alternativeFlyingObject;
    [Data] GlobalBoolVariable _isObjectInverted;

    public void PlaySound()
    {
        if (_defaultFlyingObject.ActiveInScene) Play(_defaultFlyingObjectSoundSlot, _invertedDefaultFlyingObjectSoundSlot);
        else if (_alternativeFlyingObject.ActiveInScene) Play(_alternativeFlyingObjectSoundSlot, _invertedAlternativeFlyingObjectSoundSlot);
    }

    void Play(SoundSlot regular, SoundSlot inverted) =>
        AudioManager.PlaySound((_isObjectInverted.Value ? inverted : regular).SoundEventName, 1, 1, 0);
}
