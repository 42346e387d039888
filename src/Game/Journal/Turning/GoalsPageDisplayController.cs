namespace Ostrel.MurrelKovrel;

/// <summary>An area that only its tab opens, and that leads nowhere after its last page.</summary>
public sealed class GoalsPageDisplayController : BasePagesDisplayController
{
    public override void SetPagesInitialVisibility()
    {
        BeginDay(visible: false);
        ShowButtons(false, false, false);
    }

    protected override void OnPageChange() => ShowButtons(previous: CurrentPageIndex > 0, next: !IsOnLastPage, endDay: false);
}
