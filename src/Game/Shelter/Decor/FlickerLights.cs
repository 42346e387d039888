using Ostrel.MurrelKovrel.Menu;

namespace Ostrel.MurrelKovrel;

/// <summary>The lamp, which goes dark a few times in a row on request, unless the player has switched flashes off.</summary>
public class FlickerLights : Component
{
    const string OBSCURER_ANIMATOR_BOOL = "ShowObscurer";

    [Data, SoundEvent] string _flickerSound = "";
    [Data] SceneObject? _graphicLightOn;
    [Data] SceneObject _graphicLightOff;
    [Data] Animator _lightsObscurerAnimator;

    /// <summary>How long the lamp is lit and dark while it flickers, in seconds.</summary>
    [Data] float _minDelay = 0.001f, _maxDelay = 0.1f;
    [Data] float _disableTime = 0.15f;

    /// <summary>How many times the lamp flickers in a row. The greater number itself is never drawn.</summary>
    [Data] int _minNumberOfFlickers = 1, _maxNumberOfFlickers = 5;
    bool _inProgress;

    /// <summary>Ignored while it flickers.</summary>
    public void StartFlicking()
    {
        if (_graphicLightOn == null || _inProgress || !FlashingLight.IsAllowed) return;
        Run(Flicker(Dice.Looks.Int(_minNumberOfFlickers, _maxNumberOfFlickers)));
    }

    IEnumerator<Wait> Flicker(int times)
    {
        _inProgress = true;
        for (int i = 0; i < times; i++)
        {
            Darken(true);
            AudioManager.PlaySound(_flickerSound, 1, 1, 0);
            yield return Wait.Seconds(_disableTime);
            Darken(false);
            yield return Wait.Seconds(Dice.Looks.Float(_minDelay, _maxDelay));
        }
        _inProgress = false;
    }

    void Darken(bool dark)
    {
        _graphicLightOff.Active = dark;
        _graphicLightOn!.Active = !dark;
        _lightsObscurerAnimator.Set(OBSCURER_ANIMATOR_BOOL, dark);
    }
}
