using System.Globalization;
using Ostrel.MurrelKovrel.Scavenge;

namespace Ostrel.MurrelKovrel;

/// <summary>
/// A variant of the game with rules and prizes of its own, in the house or in the shelter. Its best time is saved here; whether it
/// has been won is saved by a variable, which events can set too.
/// </summary>
public sealed class Challenge : SavedAsset
{
    public enum EChallengeType { NONE = 0, SURVIVAL = 1, SCAVENGE = 2 }

    /// <summary>Seconds. A slower win is recorded with this time.</summary>
    public const float LongestTime = 60;

    [Data] EChallengeType _challengeType;
    [Data] LocalizedText _name;
    [Data] LocalizedText _description;
    [Data] Sprite? _challengeGraphic;
    [Data] List<RewardItem> _rewards = [];
    [Data] LocalizedText _rewardName;
    [Data] Mission? _mission;

    /// <summary>Rules of a challenge in the shelter, listed below its medal goals.</summary>
    [Data] List<LocalizedText> _objectives = [];
    [Data] GameSetup? _gameSetup;
    [Data] GlobalBoolVariable? _challengeCompleted;
    ChallengeRuntimeData _runtimeData = new();

    public EChallengeType ChallengeType => _challengeType;
    public LocalizedText Name => _name;
    public LocalizedText Description => _description;
    public Sprite? ChallengeGraphic => _challengeGraphic;
    public IReadOnlyList<RewardItem> Rewards => _rewards;
    public LocalizedText RewardName => _rewardName;
    public Mission? Mission => _mission;
    public IReadOnlyList<LocalizedText> Objectives => _objectives;
    public GameSetup? GameSetup => _gameSetup;

    /// <summary>Its house, and what has to be brought to the hatch there. A challenge in the shelter has neither.</summary>
    public string ScavengeLevel => _gameSetup == null ? "" : _gameSetup.ForcedLevelStem;
    public IReadOnlyList<ScavengeItem> Collectables => _gameSetup == null ? [] : _gameSetup.Collectables;

    public GlobalBoolVariable? ChallengeCompleted => _challengeCompleted;

    /// <summary>It has been won at least once.</summary>
    public bool IsUnlocked => _challengeCompleted != null && _challengeCompleted.Value;

    /// <summary>The best time in seconds, or 0 if there is none.</summary>
    public float Time => _runtimeData.Time;
    public string? UnlockDate => _runtimeData.UnlockDate;

    /// <summary>False also for a win whose record has been lost.</summary>
    public bool HasBestTime => IsUnlocked && !string.IsNullOrEmpty(UnlockDate);

    /// <summary>Records a win in the house. The first always counts, later ones only if they are faster.</summary>
    public void Unlock(float time)
    {
        if (HasBestTime && time >= Time) return;
        _runtimeData.Time = Math.Clamp(time, 0, LongestTime);
        _runtimeData.UnlockDate = Clock.Now.ToString("dd/MM/yyyy", CultureInfo.InvariantCulture);
        if (_challengeCompleted != null) _challengeCompleted.Value = true;
    }

    public override string Serialize() => Records.Write(_runtimeData);
    public override void Deserialize(string jsonData) => _runtimeData = Records.Read<ChallengeRuntimeData>(jsonData);
    public override void ResetData() => _runtimeData = new();

    protected override void WithoutChannel() { }
}

/// <summary>Save record: the best time of a challenge and the day on which it was run.</summary>
public sealed class ChallengeRuntimeData
{
    [Data] float _time;
    [Data] string? _unlockDate;

    public float Time { get => _time; set => _time = value; }
    public string? UnlockDate { get => _unlockDate; set => _unlockDate = value; }
}
