/*
 * Stays readable when the run ends, and lowers its attention mark once shown.
 */
namespace Ostrel.MurrelKovrel;

/// <summary>The notes for guests.</summary>
public sealed class MetagamePageController : PageController
{
    public override bool CanBeDisplayed() => true;

    public override void SetPageData(bool visible)
    {
        if (visible) Attention = false;
    }
}
