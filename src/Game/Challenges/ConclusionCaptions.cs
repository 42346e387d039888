using Ostrel.MurrelKovrel.Scavenge;

namespace Ostrel.MurrelKovrel;

/// <summary>Names the won challenge and its prize. A win in the house shows its time, a win in the shelter its medals.</summary>
public sealed class ConclusionCaptions : Component
{
    [Data] CurrentChallengeData _currentChallengeData;
    [Data] Label _challengeName, _rewardName, _time, _bestTime;

    /// <summary>Each takes seconds as {0}.</summary>
    [Data] LocalizedText _timeTerm, _bestTimeTerm;
    [Data] SceneObject _inHouse, _inShelter;

    protected override void Start()
    {
        var challenge = _currentChallengeData.RuntimeData.Challenge;
        if (challenge == null) return;
        _challengeName.Text = challenge.Name.Text;
        _rewardName.Text = challenge.RewardName.Text;
        _inHouse.Active = challenge.ChallengeType == Challenge.EChallengeType.SCAVENGE;
        _inShelter.Active = !_inHouse.Active;
        if (!_inHouse.Active) return;
        _time.Text = _timeTerm.Format(MathF.Min(GameSessionData.Instance!.ScavengeFinishedTime, Challenge.LongestTime));
        _bestTime.Text = _bestTimeTerm.Format(challenge.Time);
    }
}
