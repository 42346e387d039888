namespace Ostrel.MurrelKovrel.Menu;

/// <summary>Blends the menu's colours to another tone while a run is saved, and puts them back when it goes.</summary>
public sealed class PostapoPanelPostprocessController : Component
{
    const float TRANSITION_DURATION = 0.5f;

    [Data] PostEffectsProfile _currentPostEffectsProfile, _postapoMainMenuPanelProfile, _mainMenuProfile;
    [Data] GlobalBoolVariable? _isContinueAvailable;

    double _time;

    /// <summary>Blends tint, temperature and gain. The exposure is the player's, also when it changes meanwhile.</summary>
    public IEnumerator<Wait> ShiftColorGradingToPanelProfile(ColorGrading settings)
    {
        var (from, to) = (_mainMenuProfile.Grading, _postapoMainMenuPanelProfile.Grading);
        while (IsEnabled && Clock.Time - _time < TRANSITION_DURATION)
        {
            float share = (float)(Clock.Time - _time) / TRANSITION_DURATION;
            settings.tint = float.Lerp(from.tint, to.tint, share);
            settings.temperature = float.Lerp(from.temperature, to.temperature, share);
            settings.gain = Vector4.Lerp(from.gain, to.gain, share);
            settings.exposure = _currentPostEffectsProfile.Grading.exposure;
            _currentPostEffectsProfile.Grading = settings;
            yield return Wait.Frame;
        }
    }

    public void SetNormalColorTones() => _currentPostEffectsProfile.Grading = _mainMenuProfile.Grading;

    protected override void Enable()
    {
        _time = Clock.Time;
        if (_isContinueAvailable == null) return;
        if (_isContinueAvailable.Value) Run(ShiftColorGradingToPanelProfile(_currentPostEffectsProfile.Grading));
        else SetNormalColorTones();
    }

    protected override void Disable() => SetNormalColorTones();
}
