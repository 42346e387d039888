/*
 * Copies the stored gamma into the grading of a post effects profile, on this object or on the
 * main camera, at the start if so set and whenever UpdateGamma is called.
 */
using Ostrel.Legacy;

namespace Ostrel.Tolvane.Menu;

/// <summary>Makes the record's gamma the exposure of a camera's grading.</summary>
[Dormant]
public sealed class GammaValue : Component
{
    [Data] SettingsSO settingsSO;
    [Data] bool updateOnStart = true, useMainCamera;

    PostEffects? _effects;

    public void UpdateGamma()
    {
        var holder = !useMainCamera ? Object : Camera.Main != null ? Camera.Main.Object : null;
        // Looked up only while none is held, so later calls reuse it.
        if (_effects == null && holder != null) _effects = holder.Get<PostEffects>();
        if (_effects == null || _effects.Profile == null)
        {
            Log.Error("The gamma is not applied: the camera has no post effects with a profile.", this);
            return;
        }
        // The grading is read, changed in one value and written back, which keeps its other
        // values.
        var grading = _effects.Profile.Grading;
        grading.exposure = settingsSO.runtimeData.gammaVal;
        _effects.Profile.Grading = grading;
    }

    protected override void Start()
    {
        if (updateOnStart) UpdateGamma();
    }
}
