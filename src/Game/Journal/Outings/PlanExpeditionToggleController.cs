namespace Ostrel.MurrelKovrel;

/// <summary>
/// The box that gives the next day to a trip. Whoever has switched it by keys is led to the tab of its page, which is the last one: a press too
/// many does nothing there.
/// </summary>
public sealed class PlanExpeditionToggleController : ToggleController
{
    [Data] GlobalBoolVariable _shouldDisplaySendExpeditionPage;
    [Data] OnUIClickedSoundPlayer? _ouClickedSoundPlayer;
    [Data] PageController? _page;

    protected override void OnToggleValueChangedAction(bool toggleValue)
    {
        _shouldDisplaySendExpeditionPage.Value = toggleValue;
        if (_ouClickedSoundPlayer != null) _ouClickedSoundPlayer.PlaySound();
        if (HandCursor.IsPlainGamepad && _page != null && _page.Tab is var tab && tab != null) tab.SelectThisSelectable();
    }
}
