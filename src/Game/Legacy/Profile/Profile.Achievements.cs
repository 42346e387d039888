/*
 * Keeps achievements as whole-number records in the profile's store, named by the achievement's
 * own code: UNLOCKED_VAL means unlocked, any other number locked. The list supplies only codes and
 * display data, so a code outside it can still be unlocked. Progress is counted in a separate
 * record, and reaching the maximum writes the unlock. Changes go through SetRecord and AddRecord,
 * which save the store each time.
 */
namespace Ostrel.Legacy;

// An entry of the list has the code as its text; its parameters are name, description, icon and the progress that it takes.
public sealed partial class Profile
{
    [Data] TextCollection? _achievements;

    public TextCollection? Achievements => _achievements;

    IEnumerable<TextEntry> Listed => _achievements != null ? _achievements.Entries : [];

    /// <summary>Notes a kind of game as played at a difficulty. The third kind earns the difficulty's achievement.</summary>
    public static void TryToUnlockDifficultyAchievements(EGameDifficulty difficulty, EGameType gameType)
    {
        var (record, achievement) = difficulty switch
        {
            EGameDifficulty.EASY => ("EasyModesDone", "ACH_EASY"),
            EGameDifficulty.NORMAL => ("NormalModesDone", "ACH_NORMAL"),
            EGameDifficulty.HARD => ("HardModesDone", "ACH_HARD"),
            _ => ("", null),
        };
        var profile = Settings.Data!.PlayerProfile;
        // The bit goes in before the test below, so the play that completes the set earns the
        // achievement at once. A bit that is already set is not added again, as a second addition
        // would change other bits.
        profile.AddRecordBitfield(record, (int)gameType);
        if (achievement is not null && Enumerable.Range(0, 3).All(digit => profile.TestRecordBitfield(record, digit)))
            profile.UnlockAchievement(achievement);
    }

    public bool IsAchievementUnlocked(string code) => Store.GetInt(code) == UNLOCKED_VAL;

    public void UnlockAchievement(string code)
    {
        if (!IsAchievementUnlocked(code)) SetRecord(code, UNLOCKED_VAL);
    }

    /// <summary>
    /// Leaves the progress record alone: after a lock at 10 of 10, an added step of 1 makes 11 and
    /// unlocks it again.
    /// </summary>
    public void LockAchievement(string code) => SetRecord(code, LOCKED_VAL);

    public void UnlockAchievements(bool unlock)
    {
        foreach (var entry in Listed)
        {
            if (unlock) UnlockAchievement(entry.Text);
            else LockAchievement(entry.Text);
        }
    }

    /// <summary>
    /// Adds to the record, or with force sets it, unless the achievement is unlocked. Returns what the record then holds.
    /// </summary>
    public int ProgressAchievement(string achName, string recordName, int progress, int maxProgress, bool indicate, bool forceProgress)
    {
        if (IsAchievementUnlocked(achName)) return Store.GetInt(recordName);
        if (forceProgress) SetRecord(recordName, progress);
        else AddRecord(recordName, progress);
        int reached = Store.GetInt(recordName);
        // The sum is not capped: a record of 8 and a step of 3 with a maximum of 10 stores and
        // returns 11, and unlocks.
        if (reached >= maxProgress) UnlockAchievement(achName);
        return reached;
    }

    public TextEntry? GetAchievementData(string code) => Listed.FirstOrDefault(entry => entry.Text == code);

    public bool GetAchievementData(int index, bool localize, out string? code, out string? name, out string? description, out string? icon,
        out string? progressMax)
    {
        // An index below zero or past the end finds no entry, so every text comes out null and the
        // result is false.
        var entry = Listed.ElementAtOrDefault(index);
        (code, progressMax) = (entry?.Text, entry?.GetParam(3));
        return Describe(entry, localize, out name, out description, out icon);
    }

    public bool GetAchievementData(string code, bool localize, out string? name, out string? description, out string? icon) =>
        Describe(GetAchievementData(code), localize, out name, out description, out icon);

    /// <summary>None without a list.</summary>
    public List<string>? GetUnlockedAchievements() =>
        _achievements == null ? null : [.. Listed.Select(entry => entry.Text).Where(IsAchievementUnlocked)];

    static bool Describe(TextEntry? entry, bool localize, out string? name, out string? description, out string? icon)
    {
        // A missing term stays null without a lookup. The icon skips this step and comes out as
        // listed.
        string? Shown(string? term) => localize && term is not null ? Settings.Data!.LocalizationManager.GetValue(term) : term;
        (name, description, icon) = (Shown(entry?.GetParam(0)), Shown(entry?.GetParam(1)), entry?.GetParam(2));
        return entry is not null;
    }
}
