/*
 * Flips the stored permission for flashes, then turns the knob to match it.
 */
namespace Ostrel.MurrelKovrel.Menu;

/// <summary>The switch that allows <see cref="FlashingLight"/>.</summary>
public sealed class FlashingLightSettingController : Component
{
    [Data] Animator _knobAnimator;

    public void Switch()
    {
        FlashingLight.IsAllowed = !FlashingLight.IsAllowed;
        SettingKnob.Turn(_knobAnimator, FlashingLight.IsAllowed);
    }

    /// <summary>
    /// Reads the setting anew, since it can change while this is disabled.
    /// </summary>
    protected override void Enable() => SettingKnob.Put(_knobAnimator, FlashingLight.IsAllowed);
}
