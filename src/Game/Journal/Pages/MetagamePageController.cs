namespace Ostrel.MurrelKovrel;

/// <summary>The notes for guests. While they are shown, the buttons that turn the book's pages are locked.</summary>
public sealed class MetagamePageController : PageController
{
    [Data] Button _nextPageButton, _previousPageButton, _nextPageButtonEndDay;

    /// <summary>How the buttons stood when the page was shown; none while it is hidden.</summary>
    (bool EndDay, bool Next, bool Previous)? _statesWhenHidden;

    (bool EndDay, bool Next, bool Previous) Buttons
    {
        get => (_nextPageButtonEndDay.Interactable, _nextPageButton.Interactable, _previousPageButton.Interactable);
        set => (_nextPageButtonEndDay.Interactable, _nextPageButton.Interactable, _previousPageButton.Interactable) = value;
    }

    public override bool CanBeDisplayed() => true;

    public override void SetPageData(bool visible)
    {
        if (visible)
        {
            Attention = false;
            _statesWhenHidden ??= Buttons;
            Buttons = (false, false, false);
        }
        else if (_statesWhenHidden is { } states) (Buttons, _statesWhenHidden) = (states, null);
    }
}
