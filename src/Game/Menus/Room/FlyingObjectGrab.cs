namespace Ostrel.MurrelKovrel.Menu;

/// <summary>A flier that can be caught. It stands below the flier's animator, whose clip must go on to its end.</summary>
public sealed class FlyingObjectGrab : Component, IMouseDown
{
    [Data, SoundEvent] string? _grabSound;
    [Data] Achievement? _achievementToBeUnlocked;

    public void MouseDown()
    {
        if (HandCursor.IsOverInterface) return;
        if (_achievementToBeUnlocked != null && !AchievementsSystem.IsAchievementUnlocked(_achievementToBeUnlocked))
            AchievementsSystem.UnlockAchievement(_achievementToBeUnlocked);
        AudioManager.PlaySound(_grabSound, 1, 1, 0);
        Object.Active = false;
    }

    protected override void Check(Report report)
    {
        if (Object.Get<FlyingVisualsManagerAnimationStateNotifier>() != null)
            report.Fault("Catching this flier would stop its clip before the end. Put the FlyingObjectGrab on a child.");
    }
}
