namespace Ostrel.MurrelKovrel;

/// <summary>The box that gives the next day to a trip.</summary>
public sealed class PlanExpeditionToggleController : ToggleController
{
    [Data] GlobalBoolVariable _shouldDisplaySendExpeditionPage;
    [Data] OnUIClickedSoundPlayer? _ouClickedSoundPlayer;

    protected override void OnToggleValueChangedAction(bool toggleValue)
    {
        _shouldDisplaySendExpeditionPage.Value = toggleValue;
        if (_ouClickedSoundPlayer != null) _ouClickedSoundPlayer.PlaySound();
    }
}
