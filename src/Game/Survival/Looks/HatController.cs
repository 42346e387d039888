/*
 * Steps a character through a list of hats, keeping a global index and the worn status in the
 * character's run data in step. Start brings the index into range and matches the statuses to it.
 * HatClicked then strips every hat, asks Next for a new index and hands a hat that was found to
 * PutOn. Index 0 has no hat to put on, so HatClicked handles it by itself.
 */
namespace Ostrel.MurrelKovrel;

/// <summary>What a member wears on the head. Each click goes on to the next hat that suits, and past the last one to none.</summary>
public class HatController : Component
{
    [Data] GlobalIntVariable _currentHatIndex;
    [Data] HatDataList? _hatList;
    [Data] GlobalBoolVariable? _hatChangesAllowed;
    [Data] GlobalBoolVariable? _wasHatChangedSuccessfully;
    [Data] SoundSlot? _successSoundSlot, _declineSoundSlot;
    [Data] Achievement? _madHatterAchievement;
    int _previousHatIndex;
    Character? _character;
    CharacterSlot? _characterSlot;

    public void HatClicked()
    {
        if (_hatChangesAllowed != null && !_hatChangesAllowed.Value)
        {
            Play(_declineSoundSlot);
            return;
        }
        if (_hatList == null || _hatList.HatData.Count < 2) return;
        TakeOff();
        _previousHatIndex = _currentHatIndex.Value;
        _currentHatIndex.SetValue(Next());
        // Going from 0 to 0 means that no hat suits, so the click is declined; going from 2 to 0
        // took a hat off, which counts as a success.
        if (_currentHatIndex.Value == 0) Play(_previousHatIndex == 0 ? _declineSoundSlot : _successSoundSlot);
        else PutOn(_hatList.HatData[_currentHatIndex.Value]);
        if (_characterSlot != null) _characterSlot.OnEndOfDay();
    }

    protected override void Start()
    {
        _characterSlot = Object.Get<CharacterSlot>();
        _character = _characterSlot == null ? null : _characterSlot.GetCharacter();
        if (_character == null || _hatList == null) return;
        // Must come before the look-up below and any search in Next, as both would throw on an
        // index too far out. With 4 places, 4 becomes 0.
        if (_currentHatIndex.Value < 0 || _currentHatIndex.Value >= _hatList.HatData.Count) _currentHatIndex.SetValue(0);

        // The choice outlives the run, so a continued run may have been saved with another hat.
        var chosen = _currentHatIndex.Value == 0 ? null : _hatList.HatData[_currentHatIndex.Value].IsWornStatus;
        TakeOff(but: chosen);
        if (chosen != null) _character.RuntimeData.AddStatus(chosen);
    }

    /// <summary>
    /// Goes through the whole list, so a status left from an earlier choice goes as well. Callers
    /// check _hatList first.
    /// </summary>
    void TakeOff(CharacterStatus? but = null)
    {
        if (_character == null) return;
        foreach (var hat in _hatList!.HatData)
            if (hat.IsWornStatus != null && hat.IsWornStatus != but && _character.RuntimeData.HasStatus(hat.IsWornStatus.Id))
                _character.RuntimeData.RemoveStatus(hat.IsWornStatus);
    }

    int Next()
    {
        // The search begins behind the current place, so place 0 is never tested and needs no
        // IsUnlockedVariable. With 4 places and index 3 it begins at 4, which FindIndex allows,
        // and -1 becomes 0.
        int next = _hatList!.HatData.FindIndex(_currentHatIndex.Value + 1, Suits);
        return Math.Max(0, next);
    }

    bool Suits(HatData hat) =>
        hat.IsUnlockedVariable!.Value && hat.AllowedCharacters.Contains(_character!) && !hat.DisallowedMissions.Contains(Mission!);

    static Mission? Mission => MissionManager.Instance == null ? null : MissionManager.Instance.GetCurrentMission();

    void PutOn(HatData hat)
    {
        if (hat.IsWornStatus == null || _character == null) return;
        _character.RuntimeData.AddStatus(hat.IsWornStatus);
        if (_wasHatChangedSuccessfully == null) return;
        _wasHatChangedSuccessfully.SetValue(true);
        if (_madHatterAchievement != null && !_madHatterAchievement.IsAchieved) AchievementsSystem.UnlockAchievement(_madHatterAchievement);
        Play(_successSoundSlot);
    }

    static void Play(SoundSlot? sound)
    {
        if (sound != null) sound.Play();
    }

    protected override void Check(Report report)
    {
        if (_hatList != null && (_currentHatIndex.InitialValue < 0 || _currentHatIndex.InitialValue >= _hatList.HatData.Count))
            report.Fault($"{_currentHatIndex.Guid} begins with {_currentHatIndex.InitialValue}, and {_hatList.Guid} has "
                + $"{_hatList.HatData.Count} places, counted from 0.", nameof(_currentHatIndex));
    }
}
