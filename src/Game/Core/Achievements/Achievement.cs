/*
 * Keeps one earned flag, which AchievementsSystem sets after its report and AchievementManager
 * sets from goals, wins or the service's list. The flag travels to and from the save text in a
 * BoolWrapper. Setting it here reports nothing to a service; that is left to AchievementsSystem.
 */
namespace Ostrel.Core;

/// <summary>Something the player can earn once, with its names on the games services. Whether it is earned is saved here.</summary>
public sealed class Achievement : SavedAsset
{
    public const string ACHIEVEMENT_PREFIX = "achievement";

    [Data] string _pcStoreID = "";
    [Data] int _consoleStoreAID;
    [Data] int _consoleStoreBID;
    /// <summary>
    /// AchievementId returns this one, so reports and the look-up of the service's entries both
    /// depend on it.
    /// </summary>
    [Data] string _androidID = "";
    [Data] string _iosID = "";
    public LocalizedText title;
    public LocalizedText description;
    public Sprite? icon;
    bool _isAchieved;

    public override string GuidPrefix => ACHIEVEMENT_PREFIX;
    public string PcStoreId => _pcStoreID;

    /// <summary>The name under which it is reported.</summary>
    public string AchievementId => _androidID;

    public bool IsAchieved => _isAchieved;

    public void SetAsAchieved()
    {
        // Tested before the flag changes, so only the step from false to true requests a save, and
        // only in the stats channel.
        if (!_isAchieved && _saveEvent != null && _saveEvent.DataTag == StorageDataManager.STATS_FILENAME) GlobalSave.Request();
        _isAchieved = true;
    }

    public void SetAsNotAchieved() => _isAchieved = false;

    public override string Serialize() => Records.Write(new BoolWrapper { Value = _isAchieved });
    public override void Deserialize(string jsonData) => _isAchieved = Records.Read<BoolWrapper>(jsonData).Value;
    public override void ResetData() => _isAchieved = false;

    protected override void WithoutChannel() => Log.Info($"Achievement {ObjectName} has not set Save Event", this);
}

public sealed class AchievementList : Asset
{
    [Data] List<Achievement> _achievements = [];

    public IReadOnlyList<Achievement> Achievements => _achievements;
}
