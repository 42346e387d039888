namespace Ostrel.Core;

/// <summary>Something the player can earn once, with its names on the games services. Whether it is earned is saved here.</summary>
public sealed class Achievement : OstrelDataAsset, ISaveable
{
    public const string ACHIEVEMENT_PREFIX = "achievement";

    [Data] SaveEvent? _saveEvent;
    [Data] string _pcStoreID = "";
    [Data] int _consoleStoreAID;
    [Data] int _consoleStoreBID;
    [Data] string _androidID = "";
    [Data] string _iosID = "";
    public LocalizedText title;
    public LocalizedText description;
    public Sprite? icon;
    bool _isAchieved;

    public override string GuidPrefix => ACHIEVEMENT_PREFIX;
    public string ID => Guid;
    public string PcStoreId => _pcStoreID;

    /// <summary>The name under which it is reported.</summary>
    public string AchievementId => _androidID;

    public SaveEvent? SaveEvent { get => _saveEvent; set => _saveEvent = value; }
    public bool IsAchieved => _isAchieved;

    public void SetAsAchieved() => _isAchieved = true;
    public void SetAsNotAchieved() => _isAchieved = false;

    public string Serialize() => Records.Write(new BoolWrapper { Value = _isAchieved });
    public void Deserialize(string jsonData) => _isAchieved = Records.Read<BoolWrapper>(jsonData).Value;
    public void ResetData() => _isAchieved = false;

    public void Register()
    {
        if (_saveEvent != null) _saveEvent.RegisterListener(this);
        else Log.Info($"Achievement {ObjectName} has not set Save Event", this);
    }

    public void Unregister()
    {
        if (_saveEvent != null) _saveEvent.UnregisterListener(this);
    }

    protected override void Enable() => Register();
    protected override void TearDown() => Unregister();
}

public sealed class AchievementList : Asset
{
    [Data] List<Achievement> _achievements = [];

    public IReadOnlyList<Achievement> Achievements => _achievements;
}
