using System.Globalization;

namespace Ostrel.MurrelKovrel.Menu;

/// <summary>The description of a challenge in the house, with its shopping list and its best time.</summary>
public sealed class ChallengeDescriptionScavengeScreenController : ChallengeDescriptionScreenController
{
    [Data] ChallengeIconsController _collectIcons;
    [Data] Label _collectTitle;

    /// <summary>{0} is how long the watch runs, in seconds.</summary>
    [Data] LocalizedText _collectTerm;
    [Data] Label _challengeCompletedTime;
    [Data] LocalizedText _challengeCompletedTerm;

    public override Challenge.EChallengeType Kind => Challenge.EChallengeType.SCAVENGE;

    public void SetCollectIcons() => _collectIcons.Show(Current.Collectables.Select(item => item.MenuIcon));

    public override void SetChallengeCompleted()
    {
        base.SetChallengeCompleted();
        _challengeCompletedTime.Object.Active = Current.HasBestTime;
        _challengeCompletedTime.Text = _challengeCompletedTerm.Format(Current.Time.ToString("0.00", CultureInfo.InvariantCulture));
    }

    protected override void SetTask()
    {
        _collectTitle.Text = _collectTerm.Format(Current.GameSetup!.GameTime);
        SetCollectIcons();
    }
}
