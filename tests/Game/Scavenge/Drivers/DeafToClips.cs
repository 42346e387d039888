namespace MurrelKovrel.Tests.Scavenge;

/// <summary>Takes the events of a puppet's clips where there is no house to answer them.</summary>
sealed class DeafToClips : Component
{
    public void OnStep() { }
    public void OnGrabTouchdown() { }
    public void OnGrabFinished() { }
    public void OnDropFinished() { }
    public void OnShelterJumpComplete() { }
    public void OnDuckAndCoverComplete() { }
    public void DoSpecialAction() { }
    public void EndSpecialAction() { }
    public void PlaySound(string _) { }
}
