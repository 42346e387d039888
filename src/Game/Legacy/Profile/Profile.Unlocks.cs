/*
 * Holds the unlock assets of a folder in memory and their state in the store, under the unlock's
 * id. LoadUnlocks, run by Initialize, copies that state into the assets, and SetUnlockAvailable
 * later changes both together. A character's hat is a text record holding an unlock's id, which is
 * checked for availability when it is read.
 */
namespace Ostrel.Legacy;

// Unlocks, and the hats among them.
public sealed partial class Profile
{
    const string UnlocksFolder = "DLC/Unlocks";

    readonly List<GameUnlock> _unlocks = [];

    public static string GetCurrentHatRecordName(string character) => character switch
    {
        "dad" => Settings.DAD_HAT_STR,
        "mom" => Settings.MOM_HAT_STR,
        "daughter" => Settings.DAUGHTER_HAT_STR,
        "son" => Settings.SON_HAT_STR,
        "dog" => "DogHat",
        _ => "",
    };

    /// <summary>
    /// Appends without clearing the list, so a second call would add the assets again.
    /// </summary>
    public void LoadUnlocks()
    {
        _unlocks.AddRange(Assets.In<GameUnlock>(UnlocksFolder));
        foreach (var unlock in _unlocks) unlock.Unlock(IsUnlockAvailable(unlock.Id));
    }

    public bool IsUnlockAvailable(string id) => Store.GetInt(id) == UNLOCKED_VAL;

    /// <summary>Does nothing for an id that no unlock has.</summary>
    public void SetUnlockAvailable(string id, bool available)
    {
        // Leaves before the write, so an unknown id gets no record. Unlocks that share an id
        // change together.
        if (!GetUnlocks(id, out var unlocks)) return;
        unlocks.ForEach(unlock => unlock.Unlock(available));
        SetRecord(id, available ? UNLOCKED_VAL : LOCKED_VAL);
    }

    public GameUnlock? GetUnlock(string id) => _unlocks.Find(unlock => unlock.Id == id);

    public bool GetUnlocks(string id, out List<GameUnlock> unlocks) => (unlocks = _unlocks.FindAll(unlock => unlock.Id == id)).Count > 0;

    public bool GetUnlocks(EGameUnlockType type, string target, out List<GameUnlock> unlocks) =>
        (unlocks = _unlocks.FindAll(unlock => unlock.Type == type && unlock.IsTarget(target))).Count > 0;

    public void SetCurrentHat(string character, string? hatId) => SetRecord(GetCurrentHatRecordName(character), hatId ?? "");

    /// <summary>None when the hat is not available.</summary>
    public string? GetCurrentHat(string character) =>
        Store.GetString(GetCurrentHatRecordName(character)) is { Length: > 0 } hat && IsUnlockAvailable(hat) ? hat : null;
}
