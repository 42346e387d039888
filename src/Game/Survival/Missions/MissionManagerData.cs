namespace Ostrel.Tolvane;

/// <summary>All missions, and which one is being played.</summary>
public class MissionManagerData : SavedAsset
{
    public const string PREFIX = "mmd";

    [Data] List<MissionList> _missionsLists = [];
    [Data] Sprite? _loadingScreen;
    [Data] Mission _survivalMission;
    [Data] string _id = "";
    Mission? _currentMission;

    public override string GuidPrefix => PREFIX;
    public Mission? CurrentMission { get => _currentMission; set => _currentMission = value; }

    /// <summary>The plain game.</summary>
    public Mission SurvivalMission => _survivalMission;
    public Sprite? LoadingScreen { get => _loadingScreen; set => _loadingScreen = value; }

    /// <summary>How many of each medal have been earned.</summary>
    public Dictionary<string, int> GetMedalsStats()
    {
        var sum = new Dictionary<string, int>();
        foreach (var mission in GetAllMissions())
            foreach (var (medal, number) in mission.GetNumberOfAchievedMedals())
                sum[medal] = sum.GetValueOrDefault(medal) + number;
        return sum;
    }

    /// <summary>How many of each medal there are to earn.</summary>
    public Dictionary<string, int> GetTotalMedalsCount()
    {
        var sum = new Dictionary<string, int>();
        foreach (var mission in GetAllMissions())
            foreach (var reward in mission.Goals)
                if (reward.Medal != null) sum[reward.Medal.ObjectName] = sum.GetValueOrDefault(reward.Medal.ObjectName) + 1;
        return sum;
    }

    /// <summary>In the order of the lists; a mission in two lists comes twice.</summary>
    public List<Mission> GetAllMissions() => [.. _missionsLists.SelectMany(list => list.Missions)];

    protected override void Enable()
    {
        _currentMission = _survivalMission;
        Register();
    }

    public override string Serialize() => Records.Write(new StringWrapper { Value = _currentMission != null ? _currentMission.Guid : "" });

    public override void Deserialize(string jsonData)
    {
        string? id = Records.Read<StringWrapper>(jsonData).Value;
        if (!string.IsNullOrEmpty(id)) _currentMission = Channel.Find<Mission>(id);
    }

    /// <summary>Files of the first two versions say nothing of missions: there was only the plain game.</summary>
    public override void ResetData() => _currentMission = Channel.SaveVersion > 2 ? null : _survivalMission;
}
