namespace Ostrel.MurrelKovrel.Menu;

/// <summary>
/// The carousel: five slots show neighbours of the list, and the middle one is the candidate. Turning it chooses nothing; it opens on
/// the launcher's current challenge, if there is one.
/// </summary>
public sealed class ChallengeChooseScreenController : Component
{
    public const int CENTER_INDEX = 2;
    const int Slots = 2 * CENTER_INDEX + 1;

    [Data] ChallengeSlotController[] _challengesSlotController = [];
    [Data] Label _challengeTitle;
    [Data] ChallengeList _challenges;
    [Data] KovrelMenuManager? _kovrelMenuManager;
    [Data] ScreensController? _screensController;
    [Data] ChallengeDescriptionScreenController[] _descriptions = [];

    /// <summary>Raised after a turn, so that the cards can slide that way.</summary>
    [Data] Calls _onForth = new(), _onBack = new();

    /// <summary>Of the challenge in the first slot.</summary>
    int _currentIndex;
    List<Challenge>? _allChallenges;

    internal ChallengeList List => _challenges;

    KovrelMenuManager Launcher => Find.Known(ref _kovrelMenuManager)!;
    Challenge Center => GetAllChallenges()[GetCycledIndexOfNumber(CENTER_INDEX)];

    public List<Challenge> GetAllChallenges() => _allChallenges ??= [.. _challenges.Challenges];

    /// <summary>The place in the list of the challenge in that slot.</summary>
    public int GetCycledIndexOfNumber(int number) => Wrap(_currentIndex + number);

    public void CycleChallengeForth() => Turn(1);
    public void CycleChallengeBack() => Turn(-1);

    public void SetChallengeOnCenter(ChallengeSlotController slot)
    {
        if (GetAllChallenges().Contains(slot.Challenge!)) Turn(Array.IndexOf(_challengesSlotController, slot) - CENTER_INDEX);
    }

    public void SetCurrentChallenge() => Launcher.CurrentChallenge = Center;

    /// <summary>Makes the middle challenge the current one and shows the description screen of its kind.</summary>
    public void ChooseChallenge()
    {
        // The game that is being launched would become this challenge.
        if (Launcher.IsBusy) return;
        SetCurrentChallenge();
        _screensController!.ShowScreen(Array.Find(_descriptions, screen => screen.Kind == Center.ChallengeType)!.Object);
    }

    public void SetIndexOnCurrentChallenge()
    {
        int index = GetAllChallenges().IndexOf(Launcher.CurrentChallenge!);
        _currentIndex = index < 0 ? 0 : Wrap(index - CENTER_INDEX);
    }

    public void SetIndexOnFirstActiveChallenge() => _currentIndex = 0;

    public void UpdateChallengeDisplay()
    {
        for (int slot = 0; slot < Slots; slot++)
            _challengesSlotController[slot].SetChallengeData(GetAllChallenges()[GetCycledIndexOfNumber(slot)]);
        _challengeTitle.Text = Center.Name.Text;
    }

    protected override void Enable()
    {
        if (Launcher.CurrentChallenge == null) SetIndexOnFirstActiveChallenge();
        else SetIndexOnCurrentChallenge();
        UpdateChallengeDisplay();
    }

    protected override void Check(Report report)
    {
        if (_challengesSlotController.Length < Slots) report.Fault($"The carousel needs {Slots} slots.", nameof(_challengesSlotController));
        if (_challenges.Challenges.Count == 0) report.Fault("The carousel's list is empty.", nameof(_challenges));
    }

    int Wrap(int index) => KovrelMath.Wrap(index, GetAllChallenges().Count);

    void Turn(int steps)
    {
        _currentIndex = GetCycledIndexOfNumber(steps);
        UpdateChallengeDisplay();
        if (steps != 0) (steps > 0 ? _onForth : _onBack).Raise();
    }
}
