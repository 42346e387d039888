/*
 * Keeps the brightness in a shared variable that Enable shows on the slider and ChangeGamma
 * updates, with Apply writing it as exposure into the profiles at once if _applyInstantly is set.
 */
namespace Ostrel.MurrelKovrel.Menu;

/// <summary>The slider for brightness. Its handle snaps to the middle when it comes near.</summary>
public sealed class GammaSettingController : Component
{
    const float EPSILON_FOR_DEFAULTING_TO_MIDDLE = 0.1f;

    [Data] Slider _slider;
    [Data] GlobalFloatVariable _gamma;
    [Data] PostEffectsProfile[] _profiles = [];
    [Data] bool _applyInstantly = true;

    internal IReadOnlyList<PostEffectsProfile> Profiles => _profiles;

    public void ChangeGamma(float value)
    {
        if (MathF.Abs(value) < EPSILON_FOR_DEFAULTING_TO_MIDDLE) _slider.SetSilently(0);
        _gamma.Value = value;
        if (_applyInstantly) Apply(_profiles, value);
    }

    internal static void Apply(PostEffectsProfile[] profiles, float gamma)
    {
        foreach (var profile in profiles)
        {
            var grading = profile.Grading;
            grading.exposure = gamma;
            profile.Grading = grading;
        }
    }

    protected override void Enable()
    {
        // A stored value below the slider's range counts as unset and becomes 0; one above the
        // range is kept.
        if (_gamma.Value < _slider.Min) _gamma.Value = 0;
        _slider.SetSilently(_gamma.Value);
    }
}
