namespace Ostrel.MurrelKovrel.Menu;

/// <summary>Shows the launcher's current challenge, steps through the challenges of one kind, and starts the one shown, once.</summary>
public abstract class ChallengeDescriptionScreenController : Component
{
    [Data] ChallengeList _challengeList;
    [Data] Image _challengeImage;
    [Data] SceneObject _challengeCompleted;
    [Data] Label _challengeTitle, _challengeDescription, _rewardName;

    /// <summary>Says where the arrows lead: the numbers of this kind, as runs such as "1 to 5", in a term that names the kind.</summary>
    [Data] Label _numbers;
    [Data] LocalizedText _numbersTerm, _numberRunTerm;
    [Data] ChallengeIconsController _rewardIcons;
    [Data] KovrelMenuManager? _kovrelMenuManager;
    [Data] LocalizedText _rewardForTerm;
    [Data] TvButtonsController? _tvButtonsController;

    /// <summary>Raised before each step.</summary>
    [Data] Calls _onStep = new();

    /// <summary>-1 when the list does not hold the current challenge.</summary>
    int _currentChallengeIndex;
    bool _alreadyTriggered;

    public abstract Challenge.EChallengeType Kind { get; }

    internal ChallengeList List => _challengeList;

    protected Challenge Current => Launcher.CurrentChallenge!;

    KovrelMenuManager Launcher => Find.Known(ref _kovrelMenuManager)!;
    int Count => _challengeList.Challenges.Count;

    public void SetNextChallenge() => StepTo((_currentChallengeIndex + 1) % Count);
    public void SetPreviousChallenge() => StepTo(_currentChallengeIndex > 0 ? _currentChallengeIndex - 1 : Count - 1);

    public void StartChallenge()
    {
        if (_alreadyTriggered || Launcher.IsBusy) return;
        _alreadyTriggered = true;
        Launcher.StartChallenge();
    }

    public void SetChallengeData()
    {
        SetChallengeImage();
        SetChallengeTitle();
        SetChallengeDescription();
        SetTask();
        SetRewardIcons();
        SetRewardTerm();
        SetChallengeCompleted();
    }

    public void SetChallengeImage() => _challengeImage.Sprite = Current.ChallengeGraphic;
    public void SetChallengeTitle() => _challengeTitle.Text = Current.Name.Text;
    public void SetChallengeDescription() => _challengeDescription.Text = Current.Description.Text;
    public void SetRewardIcons() => _rewardIcons.Show(Current.Rewards.Select(reward => reward.Icon));
    public void SetRewardTerm() => _rewardName.Text = _rewardForTerm.Format(Current.RewardName.IsEmpty ? "" : Current.RewardName.Text);
    public virtual void SetChallengeCompleted() => _challengeCompleted.Active = Current.IsUnlocked;

    /// <summary>Shows what the challenge asks of the player.</summary>
    protected abstract void SetTask();

    protected override void Enable()
    {
        _currentChallengeIndex = _challengeList.Challenges.ToList().IndexOf(Current);
        _numbers.Text = _numbersTerm.Format(string.Join(", ", Runs(_challengeList.Numbers)));
        SetChallengeData();
    }

    IEnumerable<string> Runs(IReadOnlyList<int> numbers) => numbers.Index()
        .GroupBy(one => one.Item - one.Index, one => one.Item)
        .Select(run => run.Count() == 1 ? $"{run.First()}" : _numberRunTerm.Format(run.First(), run.Last()));

    void StepTo(int index)
    {
        // A game that is being launched must keep its challenge.
        if (Launcher.IsBusy) return;
        _currentChallengeIndex = index;
        Launcher.CurrentChallenge = _challengeList.Challenges[index];
        if (_tvButtonsController != null) _tvButtonsController.SwitchRandomSelectable();
        _onStep.Raise();
        SetChallengeData();
    }
}
