namespace Ostrel.MurrelKovrel.Menu;

/// <summary>Starts the menu's music and one of its airs; other ones while a run is saved. The loading scene ends them.</summary>
public sealed class MenuSoundManager : Component
{
    const string AMBIENT_PARAMETER = "Ambient";

    [Data] GlobalBoolVariable _isContinueAvailable;

    /// <summary>How many airs there are to choose from.</summary>
    [Data] int _ambientParameterIndex;
    [Data] SoundSlot _defaultMenuMusic, _defaultMenuAmbient, _alternativeMenuMusic, _alternativeMenuAmbient;

    public void PlayMusic() =>
        AudioManager.PlaySound((_isContinueAvailable.Value ? _alternativeMenuMusic : _defaultMenuMusic).SoundEventName, 1, 1, 0);

    public void PlayAmbient() => AudioManager.PlaySoundWithParameter(
        (_isContinueAvailable.Value ? _alternativeMenuAmbient : _defaultMenuAmbient).SoundEventName,
        AMBIENT_PARAMETER, Dice.Looks.Int(0, _ambientParameterIndex), 1, 1, 0);

    protected override void Start()
    {
        PlayMusic();
        PlayAmbient();
    }
}
