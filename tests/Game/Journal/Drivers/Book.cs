namespace MurrelKovrel.Tests.Days;

/// <summary>
/// The journal of the running shelter, and the player's hand on it. The hand only moves the real pointer, and fails when the topmost
/// thing under it is not the control that is meant.
/// </summary>
public sealed class Book(TestGame game)
{
    const double Tick = 0.25;

    public static JournalController Shell => Find.First<JournalController>()!;
    public static PagesDisplayController Days => Find.First<PagesDisplayController>()!;
    public static RationPageController Rations => Page<RationPageController>();
    public static PlanExpeditionPageController Planning => Page<PlanExpeditionPageController>();
    public static SendExpeditionPageController Sending => Page<SendExpeditionPageController>();

    public static ChoiceCardsController Cards => ((MurrelEventManager)EventManager.Instance!).ChoiceCards!;

    public static Button Opener => Find.First<JournalButtonController>()!.Button;
    public static Button Next => (Button)Find.First<SwitchButtonController>()!.Selectable;
    public static Button Previous => Beside(Next, "Previous");
    public static Button Cord => Beside(Next, "Lights out");
    public static Button Tassel => Find.First<JournalHideButtonController>()!.Object.Get<Button>()!;
    public static string Header => Find.First<JournalDayController>()!.Object.Get<Label>()!.Text;

    /// <summary>The page or sub-page that is in view.</summary>
    public static PageController Shown => Find.All<BasePagesDisplayController>().Single(area => area.Visible).GetCurrentPage()!;

    /// <summary>All that can be read today, in the order of the book.</summary>
    public static IEnumerable<PageController> Readable =>
        Find.All<BasePagesDisplayController>().SelectMany(area => area.DisplayablePages).Where(page => TabOf(page).Button.Interactable);

    public static T Page<T>() where T : PageController => Shell.Object.GetBelow<T>(inactive: true)!;

    public static JournalTabController TabOf(PageController page) => page.RootPage.AssociatedTab!;

    public static JournalRationingHeadController PlaceOf(string member) => Rations.Heads.Single(head => head.Character.ID == member);

    /// <summary>None when the page has no such ration.</summary>
    public static RationingToggle? Helping(string item, string member) => Array.Find(PlaceOf(member).Toggles, one => one.Item.Guid == item);

    public static SendExpeditionCharacterToggle Traveller(string member) => Sending.Members.Single(one => one.Character.ID == member);

    /// <summary>How often the hand has clicked.</summary>
    public int Clicks { get; private set; }

    /// <summary>Waits for the book to come, and opens it.</summary>
    public void Open()
    {
        if (Shell.CurrentJournalState == JournalController.JournalState.VISIBLE) return;
        Until(() => Opener.Interactable);
        Click(Opener);
        Rest();
    }

    /// <summary>Goes to a page by its tab, and from there by "next".</summary>
    public void TurnTo(PageController page)
    {
        Open();
        if (page.HasSubpages()) page = page.GetFirstSubpage()!;
        if (Shown == page) return;
        if (TabOf(Shown) != TabOf(page) || Shown.Object.SiblingIndex > page.Object.SiblingIndex) Turn(TabOf(page).Button);
        while (Shown != page && TabOf(Shown) == TabOf(page)) Turn(Next.IsEnabled ? Next : Beside(Next, "More"));
        if (Shown != page) throw new InvalidOperationException($"The tab does not lead to \"{page.RootPage.Object.ObjectName}\".");
    }

    public void TurnTo<T>() where T : PageController => TurnTo(Page<T>());

    /// <summary>Clicks something that turns the page, and waits until that is over.</summary>
    public void Turn(Button button)
    {
        Click(button);
        Until(() => !BasePagesDisplayController.BlockSwitchingPages);
    }

    /// <summary>Turns to the page with this control, and clicks it.</summary>
    public void Use(Control control, MouseButton button = MouseButton.Left)
    {
        var above = control.Object;
        while (above.Get<PageController>() == null) above = above.Parent!;
        TurnTo(above.Get<PageController>()!);
        Click(control, button);
    }

    public void PutOutTheLight()
    {
        TurnTo(Days.DisplayablePages[^1]);
        Click(Cord);
    }

    public void Click(Control control, MouseButton button = MouseButton.Left)
    {
        string name = $"\"{control.Object.ObjectName}\"";
        var hit = Under(control);
        if (hit != control.Object)
            throw new InvalidOperationException($"The pointer hits {(hit == null ? "nothing" : hit.ObjectName)} in place of {name}.");
        if (!control.IsInteractable) throw new InvalidOperationException($"{name} cannot be used.");
        Clicks++;
        game.Hands.Click(control.Object, button);
    }

    /// <summary>The topmost thing over the middle of a control.</summary>
    public static SceneObject? Under(Control control)
    {
        Canvas.LayoutNow();
        var place = control.Object.ToWorld(new(control.Box.Area.Center, 0)).AsVector2();
        bool inWindow = place.X >= 0 && place.Y >= 0 && place.X < Screen.Width && place.Y < Screen.Height;
        return inWindow && Murrel.Events.HitAll(place) is [var top, ..] ? top.Object : null;
    }

    /// <summary>Lets whatever moves come to rest.</summary>
    public void Rest()
    {
        game.Tick(Tick);
        game.Tick(Tick);
    }

    void Until(Func<bool> test)
    {
        for (int tick = 0; !test(); tick++)
        {
            if (tick == 100) throw new InvalidOperationException("The journal does not go on.");
            game.Tick(Tick);
        }
    }

    static Button Beside(Button button, string name) => button.Object.Parent!.Child(name)!.Get<Button>()!;
}
