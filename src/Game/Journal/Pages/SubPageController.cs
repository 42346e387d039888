/*
 * Showing or hiding a sub-page first does the same to the holder in ParentPage, which
 * AddNewSubPage sets, so the holder's SetPageData runs too. Goals and report sub-pages stay
 * readable when the run ends. An action sub-page tells from the choices laid out on it whether it
 * holds the player up.
 */
namespace Ostrel.MurrelKovrel;

/// <summary>One side of writing, made by the renderer. Showing or hiding it does the same to its holder and to its doodle.</summary>
public class SubPageController : PageController
{
    /// <summary>Shown when nothing has been written on the sub-page.</summary>
    [Data] SceneObject? _emptyNote;
    SceneObject? _doodlesHolder;

    public override PageController? ParentPage { get; set; }

    public override bool IsSubpage() => true;

    public void SetDoodlesHolder(SceneObject holder) => _doodlesHolder = holder;

    public void ShowEmptyNote()
    {
        if (_emptyNote != null) _emptyNote.Active = true;
    }

    public override void Show()
    {
        if (ParentPage != null) ParentPage.Show();
        base.Show();
        if (_doodlesHolder != null) _doodlesHolder.Active = true;
    }

    public override void Hide()
    {
        // This hides the shared holder as well, so between two sub-pages of one holder the old
        // must be hidden before the new is shown.
        if (ParentPage != null) ParentPage.Hide();
        base.Hide();
        if (_doodlesHolder != null) _doodlesHolder.Active = false;
    }
}

public sealed class GoalsSubPageController : SubPageController
{
    public override bool CanBeDisplayed() => true;
}

public sealed class ReportSubPageController : SubPageController
{
    public override bool CanBeDisplayed() => true;

    public override void Show()
    {
        base.Show();
        foreach (var text in Object.GetAllBelow<TextJournalContentDisplayer>()) text.TryToFixLinkedText();
    }
}

public sealed class ActionSubPageController : SubPageController
{
    public override bool HasToBeAnswered => Object.GetBelow<YesNoChoiceJournalContentDisplayer>(inactive: true) != null;

    /// <summary>
    /// The holder knows whether today's question is open; this side must also carry a choice.
    /// </summary>
    public override bool Waits => RootPage.WantsAnswer && Object.GetBelow<ChoiceJournalContentDisplayer>(inactive: true) != null;
}
