/*
 * Lays out what today asks over sub-pages, puts the doodle on the last one and ties the cards into
 * gamepad navigation. InitializePage walks the sub-pages as they are at that moment, so a card
 * added later gets no navigation. RenderPages and Wake set the shared DailyEventResolved, which
 * SetPageData reads to decide whether the tab's mark goes.
 */
namespace Ostrel.MurrelKovrel;

/// <summary>What today asks. An open question for yes or no keeps the tab's mark.</summary>
public sealed class ActionPageController : DailyPageController
{
    [Data] EventsRendererController _eventsRendererController;
    [Data] VisualsController _doodlesVisualsController;
    [Data] SurvivalData _survivalData;
    [Data] GlobalBoolVariable _shouldDisplaySendExpeditionPage;
    [Data] VisualsData _onActionDoodlesVisualData;
    [Data] DoodlePageHeightsDefinitions _doodlePageHeightsDefinitions;

    public override bool WantsAnswer => _eventsRendererController.HasChoice && EventManager.GetPlayerChoice() == null;

    public override bool CanBeDisplayed() => base.CanBeDisplayed() && !_shouldDisplaySendExpeditionPage.Value;

    public void RenderPages()
    {
        // Set before rendering, so only a false written after this point keeps the mark.
        _survivalData.DailyEventResolved = true;
        _eventsRendererController.RenderContents();
        AssignDoodlesToLastPage();
        _doodlesVisualsController.RefreshVisualsState();
    }

    /// <summary>
    /// Skips the base call, which would clear the mark on sight. An unresolved event keeps it, and
    /// a mark already off is not raised.
    /// </summary>
    public override void SetPageData(bool visible)
    {
        if (visible && Attention) Attention = !_survivalData.DailyEventResolved;
    }

    public override void InitializePage()
    {
        base.InitializePage();
        InitializeDynamicNavigation();
    }

    protected override void Wake() => _survivalData.DailyEventResolved = true;

    void AssignDoodlesToLastPage()
    {
        // An unlisted doodle gets 0.5 as its share; a null or unfitting one leaves the holder
        // where it was.
        var doodle = _onActionDoodlesVisualData.RuntimeData.VisualToDisplay;
        if (doodle != null && _eventsRendererController.CanShowDoodleOnLastPage(_doodlePageHeightsDefinitions.GetPageHeight(doodle)))
            ((SubPageController)GetSubpagesList()!.Pages[^1]).SetDoodlesHolder(_doodlesVisualsController.Object);
    }

    /// <summary>Ties today's cards into the gamepad's ways: the first one that can be picked stands for the page.</summary>
    void InitializeDynamicNavigation()
    {
        var template = Object.Get<NavigationMappingTemplate>();
        if (template == null) return;
        // The loop takes a card only while this is null, so an earlier target would otherwise
        // stay.
        template.CurrentlyMappedTarget = null;
        foreach (var mappable in GetSubpagesList()!.Pages.SelectMany(page => page.Object.GetAllBelow<INavigationMappable>(inactive: true)))
        {
            if (template.CurrentlyMappedTarget == null && mappable is Control control && control.Object.Active && control.Interactable)
                template.CurrentlyMappedTarget = control;
            if (template.GetNavigationMappingEntry(mappable.MappingTag) is { } entry)
                mappable.AddNavigationMapping(entry.Down, entry.Left, entry.Up, entry.Right);
        }
    }
}
