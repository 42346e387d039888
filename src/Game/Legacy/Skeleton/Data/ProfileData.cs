/*
 * Describes players and what they can unlock, as assets that can be reset. A profile holds its two
 * ids, optional statistics, a list of unlocks and free values by name; a collection finds profiles
 * by id. Resetting a holder empties its lists but does not reset the unlocks or profiles that were
 * in them.
 */
using Ostrel.Core.Data.Abstractions;

namespace Ostrel.Core.Data.Specialisations;

/// <summary>Something a player may come to own.</summary>
public class UnlockData : DataObject, ISerializable
{
    [Data] string _id = "";
    [Data] bool _enabled = true;
    [Data] bool _unlocked;

    public string Id => _id;
    public bool Enabled { get => _enabled; set => _enabled = value; }
    public bool Unlocked { get => _unlocked; set => _unlocked = value; }

    /// <summary>
    /// The id stays, so the unlock can still be recognised after a reset.
    /// </summary>
    public override void ResetData() => (_enabled, _unlocked) = (true, false);

    public void Load() => throw new NotImplementedException();
    public void Save() => throw new NotImplementedException();
}

public sealed class AchievementData : UnlockData;

public sealed class UnlockCollectionData : DataObject
{
    [Data] List<UnlockData> _unlocks = [];

    public IReadOnlyList<UnlockData> Unlocks => _unlocks;

    /// <summary>
    /// Only lets go of the unlocks. To lock them again, call ResetData on each one before this.
    /// </summary>
    public override void ResetData() => _unlocks.Clear();
}

public sealed class PlayerStatsData : DataObject, ISerializable
{
    public override void ResetData() { }
    public void Load() { }
    public void Save() { }
}

/// <summary>A player, by the game's id and the system's.</summary>
public sealed class ProfileData : DataObject, ISerializable
{
    [Data] string _playerGameId = "";
    [Data] string _playerSystemId = "";
    [Data] PlayerStatsData? _stats;
    [Data] List<UnlockData> _unlocks = [];
    readonly Dictionary<string, object> _values = [];

    public string PlayerGameId => _playerGameId;
    public string PlayerSystemId => _playerSystemId;
    public IReadOnlyList<UnlockData> Unlocks => _unlocks;
    /// <summary>
    /// The live dictionary: what a caller writes here is in the profile at once and lasts until
    /// ResetData.
    /// </summary>
    public IDictionary<string, object> Values => _values;

    public override void ResetData()
    {
        _playerGameId = _playerSystemId = "";
        // Statistics are optional, and unlike the unlocks they are reset in place and stay
        // attached.
        if (_stats != null) _stats.ResetData();
        _unlocks.Clear();
        _values.Clear();
    }

    public void Load() => throw new NotImplementedException();
    public void Save() => throw new NotImplementedException();
}

/// <summary>
/// GetProfile returns the first match in list order, or null when there is none, so two profiles
/// with the same ids would hide the later one.
/// </summary>
public sealed class ProfileCollectionData : DataObject
{
    [Data] List<ProfileData> _profiles = [];

    /// <summary>Without a system id the game's id decides alone.</summary>
    public ProfileData? GetProfile(string playerId, string? systemId = null) =>
        _profiles.Find(profile => profile.PlayerGameId == playerId && (systemId is null || profile.PlayerSystemId == systemId));

    /// <summary>Profiles are authored: nothing is added.</summary>
    public bool AddProfile(ProfileData profile) => false;

    /// <summary>Profiles are authored: nothing is removed.</summary>
    public bool RemoveProfile(ProfileData? profile) => false;

    /// <summary>
    /// GetProfile finds nothing after this, and AddProfile will not fill the list again.
    /// </summary>
    public override void ResetData() => _profiles.Clear();
}
