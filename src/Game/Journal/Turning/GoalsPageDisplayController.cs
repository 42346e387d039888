namespace Ostrel.MurrelKovrel;

/// <summary>An area that only its tab opens, and that leads nowhere after its last page.</summary>
public sealed class GoalsPageDisplayController : BasePagesDisplayController
{
    /// <summary>For buttons that several areas share: turns only the one in view.</summary>
    public void TurnOn()
    {
        if (Visible) ShowNextPage();
    }

    /// <summary>As <see cref="TurnOn"/>, to the page before.</summary>
    public void TurnBack()
    {
        if (Visible) ShowPreviousPage();
    }

    public override void SetPagesInitialVisibility()
    {
        BeginDay(visible: false);
        ShowButtons(false, false, false);
    }

    protected override void OnPageChange() => ShowButtons(previous: CurrentPageIndex > 0, next: !IsOnLastPage, endDay: false);
}
