/*
 * Keeps pairs of eyes appearing in the credits' groups. Enabling it prepares the groups, deals out
 * the eye types and starts one look in each. After that, each interval searches the recorded
 * controllers for one that is free and sends it into its group again, so at most one look is added
 * per interval.
 */
namespace Ostrel.MurrelKovrel.Menu;

/// <summary>Lets Osbert and Livia look through the blind, each in a group of their own, and again at every interval.</summary>
public sealed class CreditsEyesDirector : Component
{
    [Data] List<CreditsEyeGroup> _eyesGroups = [];
    [Data] float _refreshInterval = 4;

    double _lastTriggerTime;
    CreditsEyesController?[]? _currentlyPlayingControllers;

    public void AssignEyesTypeToGroups()
    {
        // 0 or 1 decides who comes first: with 1, groups 0 and 2 get ORVIN and group 1 gets
        // TAMSELA; with 0 it is the reverse.
        int first = Dice.Looks.Int(0, 2);
        for (int i = 0; i < _eyesGroups.Count; i++)
            _eyesGroups[i].GroupEyesType = (first + i) % 2 == 1 ? EEyesType.ORVIN : EEyesType.TAMSELA;
    }

    public void StartInitialAnimations()
    {
        for (int i = 0; i < _eyesGroups.Count; i++) Look(i, _eyesGroups[i]);
    }

    /// <summary>The first entry whose eyes are free, or -1.</summary>
    public int CheckIfAnimationHasFinishedAndReturnIndex() =>
        Array.FindIndex(_currentlyPlayingControllers!, eyes => eyes != null && eyes.IsFree);

    protected override void Enable()
    {
        _currentlyPlayingControllers ??= new CreditsEyesController?[_eyesGroups.Count];
        foreach (var group in _eyesGroups) group.Initialize();
        // Types come before looks: a group still at NONE returns no eyes, and a null entry is
        // passed over at every interval.
        AssignEyesTypeToGroups();
        StartInitialAnimations();
        _lastTriggerTime = Clock.Time;
    }

    protected override void Frame()
    {
        if (Clock.Time - _lastTriggerTime < _refreshInterval) return;
        // Restarts even if no eyes are free, so the next try waits a full interval.
        _lastTriggerTime = Clock.Time;
        int free = CheckIfAnimationHasFinishedAndReturnIndex();
        if (free >= 0) Look(free, _currentlyPlayingControllers![free]!.ParentGroup);
    }

    void Look(int entry, CreditsEyeGroup group)
    {
        var eyes = group.StartAnimationAtRandomPointAndReturnInstance();
        if (eyes != null) _currentlyPlayingControllers![entry] = eyes;
    }
}
