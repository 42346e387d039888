/*
 * Tells a won run slide by slide and then hands over to the summary. BeginSlideshow builds the
 * list once; Turn moves within it and runs ShowSlide, which changes the slide behind the closed
 * cover. On the first slide the words wait for the player, and FadeTextIn brings them in.
 * HideEnding closes the show and runs ShowWinLoseSummary. These steps run over several frames and
 * share _currentSlide and _slideList, so the buttons are hidden before a change begins.
 */
namespace Ostrel.Tolvane;

public partial class EndOfGameViewManager
{
    const float QuestBackdropAlpha = 0.55f;
    const float FullyShown = 0.99f;

    [Data] SceneObject? _previousButton, _nextButton, _hideEndingButton;
    [Data] Localise? _hideEndingCaption;

    /// <summary>What the way out is called when there was one slide, and no album.</summary>
    [Data] LocalizedText _hideOnlySlideTerm;
    [Data] CanvasGroup? _endingUiCanvasGroup;
    [Data] Button? _showTextButton;
    [Data] float _textFadeInTime = 1;
    [Data] Image? _questSlideTextBackground;
    List<EndGameCanvas> _slideList = [];
    int _currentSlide;
    /// <summary>
    /// True only while the words fade in, so that a second click starts no second fade.
    /// </summary>
    bool _showTextButtonClicked;

    /// <summary>What a won run tells: how it ended, then the members who have a slide with the captain last, then the month.</summary>
    public static List<EndGameCanvas> SlidesOf(EndGameRuntimeData ending, CharacterList crew)
    {
        var told = crew.CharactersInGame.FindAll(member => member.RuntimeData.ShowsEndOfGameSlide);
        // CaptainsFate, when set, takes the place of the captain's own epilogue, but only if the
        // captain is among those told of.
        EndGameCanvas?[] slides =
        [
            ending.MainQuestSummary,
            .. told.Where(member => !member.RuntimeData.IsCaptain).Select(member => member.StaticData.PersonalEpilogue),
            .. told.Where(member => member.RuntimeData.IsCaptain).Take(1)
                .Select(captain => ending.CaptainsFate != null ? ending.CaptainsFate : captain.StaticData.CaptainEpilogue),
            ending.SessionSummary,
        ];
        // Whatever is not set drops out as null. A quest summary, two members of whom one has an
        // epilogue, a captain with one and a session summary make 4 slides.
        return [.. slides.OfType<EndGameCanvas>()];
    }

    public void OnPreviousButtonClick() => Turn(-1);

    public void OnNextButtonClick() => Turn(1);

    public void OnShowTextButtonClicked()
    {
        if (_showTextButtonClicked) return;
        Run(FadeTextIn());
        GamepadPointerInputModule.Settle();
    }

    public void OnHideEndingButtonClick()
    {
        HideButtons();
        Run(HideEnding());
    }

    /// <summary>False when there is nothing to tell.</summary>
    bool BeginSlideshow()
    {
        _slideList = SlidesOf(_endGameData.RuntimeData, _characterList);
        // Turn must not run on an empty list: its clamp would get -1 as the upper bound and throw.
        if (_slideList.Count == 0) return false;
        _endingPanel.SetActiveIfPresent(true);
        if (_slideList.Count == 1 && _hideEndingCaption != null) _hideEndingCaption.Term = _hideOnlySlideTerm.Term;
        Turn(0);
        return true;
    }

    void Turn(int step)
    {
        HideButtons();
        // Stays within the list: on the last of 4 slides, index 3, a further step keeps 3. Step 0
        // shows the current slide.
        _currentSlide = Math.Clamp(_currentSlide + step, 0, _slideList.Count - 1);
        Run(ShowSlide());
        GamepadPointerInputModule.Settle();
    }

    IEnumerator<Wait> ShowSlide()
    {
        // Waits for the cover, so that the player does not see texts and visuals being replaced.
        yield return Run(Cover(true));
        if (_currentSlide == 0) HideTextAgain();
        if (_questSlideTextBackground != null)
            _questSlideTextBackground.Color = _questSlideTextBackground.Color.WithAlpha(_currentSlide == 0 ? QuestBackdropAlpha : 0);
        EmptyTexts();
        var visuals = VisualsManager.Instance;
        if (visuals != null) visuals.ResetAllVisuals();

        // The slide of a graph that fails shows what it had written until then.
        var telling = Run(_slideList[_currentSlide].Run());
        // The cover stays until the graph has ended. A failure is logged and the rest still runs;
        // otherwise the player would be left behind the cover without buttons.
        yield return telling.Ended;
        if (telling.Error is { } error) Log.Error(error, this);

        if (visuals != null) visuals.UpdateAllVisuals();
        _previousButton.SetActiveIfPresent(_currentSlide > 0);
        _nextButton.SetActiveIfPresent(_currentSlide < _slideList.Count - 1);
        _hideEndingButton.SetActiveIfPresent(_currentSlide == _slideList.Count - 1);
        GamepadPointerInputModule.Uncover();
        yield return Run(Cover(false));
    }

    IEnumerator<Wait> HideEnding()
    {
        yield return Run(Cover(true));
        _endingPanel.SetActiveIfPresent(false);
        var visuals = VisualsManager.Instance;
        if (visuals != null)
        {
            // Done while covered, so that nothing of the last slide is seen again;
            // ShowWinLoseSummary then opens the cover.
            visuals.ResetAllVisuals();
            visuals.UpdateAllVisuals();
        }
        yield return Run(ShowWinLoseSummary());
    }

    /// <summary>While the cover closes, no second change can be asked for.</summary>
    void HideButtons()
    {
        _previousButton.SetActiveIfPresent(false);
        _nextButton.SetActiveIfPresent(false);
        _hideEndingButton.SetActiveIfPresent(false);
    }

    /// <summary>The first slide is seen without its words until the player asks for them. Until then nothing leads past it.</summary>
    void HideTextAgain()
    {
        _showTextButtonClicked = false;
        OfferShowText(true);
        if (_endingUiCanvasGroup != null) (_endingUiCanvasGroup.Alpha, _endingUiCanvasGroup.Interactable) = (0, false);
    }

    IEnumerator<Wait> FadeTextIn()
    {
        if (_endingUiCanvasGroup == null) yield break;
        // Input is let through from the start of the fade, not from its end.
        _showTextButtonClicked = _endingUiCanvasGroup.Interactable = true;
        while (_endingUiCanvasGroup.Alpha < FullyShown)
        {
            yield return Wait.EndOfFrame;
            // With a fade time of 2 and a step of 0.5, alpha rises by 0.25 a frame and is full
            // after 4.
            _endingUiCanvasGroup.Alpha = Math.Min(1, _endingUiCanvasGroup.Alpha + Clock.Step / _textFadeInTime);
        }
        _endingUiCanvasGroup.Alpha = 1;
        OfferShowText(false);
        if (HandCursor.IsPlainGamepad) HandCursor.Present!.SelectPriorityButton();
        _showTextButtonClicked = false;
    }

    void OfferShowText(bool offered)
    {
        if (_showTextButton == null) return;
        _showTextButton.Interactable = offered;
        _showTextButton.Object.Active = offered;
    }
}
