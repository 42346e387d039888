namespace Ostrel.MurrelKovrel;

/// <summary>
/// Decides alone whether the cord beside it can be pulled. It cannot while a page turns, because it appears under the pointer on the
/// new page, where the second click of a double click would hit it. Nor can it before a question for yes or no has its answer. A slip
/// says so, and also what locks nothing: who dies tonight of what the shelf could still help against, that nobody has been chosen to
/// go out, and how one gets here by keys. The animator shows it by the flag "Speaks".
/// </summary>
public sealed class CordLock : Component
{
    static readonly ParameterId Speaks = "Speaks";

    [Data] SurvivalData _survivalData;
    [Data] PagesDisplayController _pages;
    [Data] Label _slip;
    [Data] LocalizedText _answerFirst, _nobodyGoes, _wayHere;

    /// <summary>With a name in the place of {0}. The second is for when that is not all.</summary>
    [Data] LocalizedText[] _hasToDrink = [], _hasToEat = [];
    [Data] ConsumableRemedium _water, _soup;

    Control _cord;
    Animator _animator;
    ControlSounds _sounds;
    bool _tellsTheWay;

    /// <summary>On any page, since a tab leads past the one that asks.</summary>
    bool IsAnswerDue => !_survivalData.DailyEventResolved && _pages.DisplayablePages.Any(page => page.HasToBeAnswered);

    bool IsNobodyGoing => _pages.DisplayablePages.Any(page => page is SendExpeditionPageController { WantsAnswer: true });

    /// <summary>Only from there "Up" leads to the cord.</summary>
    static bool IsOnTab => Events.Selected != null && Events.Selected.Get<JournalTabController>() != null;

    /// <summary>Who has to drink or eat tonight. Where the kitchen is closed, nobody.</summary>
    string? WhoIsInNeed
    {
        get
        {
            if (!_pages.DisplayablePages.Any(page => page is RationPageController)) return null;
            var rationing = RationingManager.Instance!;
            (LocalizedText[] Words, Character Who)[] needs = [.. rationing.InNeedOf(_water).Select(one => (_hasToDrink, one)),
                .. rationing.InNeedOf(_soup).Select(one => (_hasToEat, one))];
            return needs.Length == 0 ? null : needs[0].Words[Math.Min(needs.Length, 2) - 1].Format(needs[0].Who.StaticData.Name.Text);
        }
    }

    /// <summary>
    /// By keys a press on the last page has done nothing. Unless there is something else to say, the slip tells the way until it has been
    /// gone, and keeps quiet wherever "Up" leads elsewhere.
    /// </summary>
    public void TellTheWay() => _tellsTheWay = true;

    protected override void Wake() =>
        (_cord, _animator, _sounds) = (Object.Get<Control>()!, Object.Get<Animator>()!, Object.Get<ControlSounds>()!);

    protected override void Enable()
    {
        BasePagesDisplayController.SwitchingChanged += Refresh;
        Refresh();
    }

    protected override void Disable() => BasePagesDisplayController.SwitchingChanged -= Refresh;

    protected override void Frame() => Refresh();

    protected override void Check(Report report)
    {
        if (Object.Get<Control>() == null || Object.Get<ControlSounds>() == null) report.Fault("It needs a control and its sounds beside it.");
        report.Needs(Object.Get<Animator>(), nameof(_animator), ["Speaks"]);
    }

    void Refresh()
    {
        bool isDue = IsAnswerDue;
        _cord.Interactable = !BasePagesDisplayController.BlockSwitchingPages && !isDue;
        // The second click of a double click is not refused aloud.
        _sounds.Refuses = isDue;
        _tellsTheWay &= HandCursor.IsPlainGamepad && Events.Selected != Object && !BasePagesDisplayController.BlockSwitchingPages;
        string? words = isDue ? _answerFirst.Text
            : WhoIsInNeed ?? (IsNobodyGoing ? _nobodyGoes.Text : _tellsTheWay && IsOnTab ? _wayHere.Text : null);
        // It keeps its words while it fades.
        if (words is not null) _slip.Text = words;
        _animator.Set(Speaks, words is not null);
    }
}
