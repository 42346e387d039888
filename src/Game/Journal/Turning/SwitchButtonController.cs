namespace Ostrel.MurrelKovrel;

/// <summary>Lets an answer unlock "next" and settle the day's question, and undoes both when the answer is taken back.</summary>
public sealed class SwitchButtonController : Component
{
    [Data] SurvivalData _survivalData;
    Control? _selectable;

    public void SetSelectable(Control? button) => _selectable = button;

    public void SetButtonInteractable(bool interactable)
    {
        if (_selectable != null) _selectable.Interactable = interactable;
        _survivalData.DailyEventResolved = interactable;
    }
}
