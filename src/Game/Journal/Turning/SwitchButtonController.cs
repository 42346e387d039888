namespace Ostrel.MurrelKovrel;

/// <summary>
/// Locks the button that turns to the next page as long as the page in view needs today's answer. By keys no selection begins on it while the page
/// <see cref="PageController.Waits"/>.
/// </summary>
public sealed class SwitchButtonController : Component
{
    [Data] SurvivalData _survivalData;
    [Data] Control _selectable;
    [Data] PagesDisplayController _pages;

    GamepadButton _button;
    int _priority;

    public Control Selectable => _selectable;

    protected override void Wake()
    {
        _button = _selectable.Object.Get<GamepadButton>()!;
        _priority = _button.SelectionPriority;
    }

    protected override void Frame()
    {
        var page = _pages.GetCurrentPage();
        _selectable.Interactable = _survivalData.DailyEventResolved || page == null || !page.HasToBeAnswered;
        _button.SelectionPriority = page != null && page.Waits ? 0 : _priority;
    }
}
