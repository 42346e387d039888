namespace Ostrel.MurrelKovrel;

/// <summary>A page that asks to be looked at on each day on which it can be read.</summary>
public abstract class DailyPageController : PageController
{
    public override void InitializePage()
    {
        base.InitializePage();
        if (IsEnabled()) Attention = true;
    }

    public override void SetPageData(bool visible)
    {
        if (visible) Attention = false;
    }
}
