namespace Ostrel.MurrelKovrel;

/// <summary>Locks the button that turns to the next page as long as the page in view waits for today's answer.</summary>
public sealed class SwitchButtonController : Component
{
    [Data] SurvivalData _survivalData;
    [Data] Control _selectable;
    [Data] PagesDisplayController _pages;

    public Control Selectable => _selectable;

    protected override void Frame() => _selectable.Interactable = _survivalData.DailyEventResolved || !IsAnswerDue;

    bool IsAnswerDue => _pages.GetCurrentPage() is var page && page != null && page.HasToBeAnswered;
}
