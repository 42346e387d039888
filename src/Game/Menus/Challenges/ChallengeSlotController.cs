/*
 * Keeps the challenge it is given, shows its graphic on each mission image and switches the
 * completed mark on if the challenge is unlocked.
 */
namespace Ostrel.MurrelKovrel.Menu;

/// <summary>One card of the carousel.</summary>
public sealed class ChallengeSlotController : Component
{
    [Data] Image[] _missionImages = [];
    [Data] SceneObject _challengeCompleted;

    /// <summary>
    /// Null until the first SetChallengeData. The carousel looks this challenge up in its list
    /// before it turns the card to the middle.
    /// </summary>
    public Challenge? Challenge { get; private set; }

    public void SetChallengeData(Challenge challenge)
    {
        Challenge = challenge;
        foreach (var image in _missionImages) image.Sprite = challenge.ChallengeGraphic;
        _challengeCompleted.Active = challenge.IsUnlocked;
    }
}
