namespace Ostrel.MurrelKovrel;

/// <summary>
/// Decides alone whether the cord beside it can be pulled. It cannot while a page turns, because it appears under the pointer on the
/// new page, where the second click of a double click would hit it. Nor can it before a question for yes or no has its answer. A slip says so,
/// and also that nobody has been chosen to go out, which locks nothing. The animator shows it by the flag "Speaks".
/// </summary>
public sealed class CordLock : Component
{
    static readonly ParameterId Speaks = "Speaks";

    [Data] SurvivalData _survivalData;
    [Data] PagesDisplayController _pages;
    [Data] Localise _slip;
    [Data] LocalizedText _answerFirst, _nobodyGoes;

    Control _cord;
    Animator _animator;
    ControlSounds _sounds;

    /// <summary>On any page, since a tab leads past the one that asks.</summary>
    bool IsAnswerDue => !_survivalData.DailyEventResolved && _pages.DisplayablePages.Any(page => page.HasToBeAnswered);

    bool IsNobodyGoing => _pages.DisplayablePages.Any(page => page is SendExpeditionPageController { WantsAnswer: true });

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
        bool speaks = isDue || IsNobodyGoing;
        // It keeps its words while it fades.
        if (speaks) _slip.Term = (isDue ? _answerFirst : _nobodyGoes).Term;
        _animator.Set(Speaks, speaks);
    }
}
