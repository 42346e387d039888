namespace Ostrel.MurrelKovrel;

/// <summary>Takes its object out of the room in challenges, and in games that end with the run through the house.</summary>
public class DisableIfNoSurvival : Component
{
    [Data] CurrentChallengeData? _challengeData;
    [Data] GlobalBoolVariable? _scavengeOnlyBoolVariable;

    protected override void Enable()
    {
        if (_challengeData == null || _scavengeOnlyBoolVariable == null) return;
        if (_challengeData.RuntimeData.Challenge != null || _scavengeOnlyBoolVariable.Value) Object.Active = false;
    }
}
