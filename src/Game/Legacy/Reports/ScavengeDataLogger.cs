/*
 * Gathers one run in memory and writes it out at the end. Start waits in Beginning until the game
 * flow is ready, then StartLog records the setup, rooms and items once and starts Sample, which
 * notes the player's place at intervals. Meanwhile callers add pickups, collisions and drops
 * through the Log methods. EndLog stops the sampling, turns the lists into text with GenerateLog,
 * writes the file, hands the same bytes to LogUpload and removes the component after a delay.
 */
using System.Globalization;
using System.Text;
using Ostrel.MurrelKovrel.Scavenge;

namespace Ostrel.Legacy;

/// <summary>
/// The playtest log of a run through the house: setup, rooms, things and the way walked, as one line. It removes itself at once
/// unless the older settings ask for it.
/// </summary>
public sealed class ScavengeDataLogger : Component
{
    const string _version = "0004", _login = "";
    const char Separator = Settings.DEFAULT_DATA_SEPARATOR;
    const float SecondsAfterSaving = 10;

    [Data] float _playerMovementFrequency = 0.1f;

    readonly List<SObjectDataLog> _itemCollectedDataLog = new(40), _collisionDataLog = [];
    readonly List<float> _dropDataLog = [];
    /// <summary>
    /// Room for 600 samples, about a minute at the default interval of 0.1 seconds; the list grows
    /// beyond that.
    /// </summary>
    readonly List<SBaseDataLog> _playerDataLog = new(600);
    SObjectDataLog[] _itemDataLog = [], _roomDataLog = [];
    float _playtime, _startTime, _endTime, _scavengeFinishedTime;
    int _runTime, _prepTime;
    EGameType _gameType;
    Vector3 _shelterPosition;
    string _levelName = "";
    bool _forcedHouse;

    /// <summary>The last one that woke, as long as it lives.</summary>
    public static ScavengeDataLogger? Instance { get; private set; }

    /// <summary>Stops the sampling of the way.</summary>
    public bool Terminate { get; set; }

    static bool IsWanted => Settings.Data != null && Settings.Data.DataLogging;

    /// <summary>
    /// Needs a current session with its setup, the settings and a GameFlow in the scene; Beginning
    /// waits for the last of these.
    /// </summary>
    public void StartLog()
    {
        var session = GameSessionData.Instance!;
        var difficulty = session.GetCurrentDifficulty();
        _levelName = Object.Scene!.Name;
        _forcedHouse = GlobalTools.GetController<GameFlow>()!.ForcedHouse;
        _startTime = (float)Clock.Time;
        // Stored playtime plus the clock at the start: a record of 100 and a clock of 25 give 125.
        // The record itself is not changed here.
        _playtime = Settings.Data!.PlayerProfile.GetRecord<float>("Playtime") + _startTime;
        (_gameType, _prepTime, _runTime) = (session.Setup!.GameType, difficulty.PrepareTime, difficulty.ScavengeTime);
        _roomDataLog = [.. Find.All<LayoutTile>().Select(tile => new SObjectDataLog(tile.Object.ObjectName, Now(tile.Object)))];
        _itemDataLog = [.. Find.All<ScavengeItemController>().Select(item => new SObjectDataLog(item.SurvivalName, Now(item.Object)))];
        // Without a shelter the position stays zero and is written as (0.00, 0.00, 0.00).
        if (GlobalTools.GetShelter() is var shelter && shelter != null) _shelterPosition = shelter.Position;
        Run(Sample());
    }

    /// <summary>Writes the file and begins its upload. The game never waits for that, whatever <paramref name="async"/> says.</summary>
    /// <param name="cloud">Only asks the server for the time; the file stays.</param>
    public void EndLog(bool gameFinished, bool cloud, bool async)
    {
        _scavengeFinishedTime = GameSessionData.Instance!.ScavengeFinishedTime;
        Terminate = true;
        // The parts are joined without a separator, so DataFilepath must end with its own.
        string path = Settings.Data!.DataFilepath + Profile.Stamp(Clock.Now) + _login + ".txt";
        byte[] text = Encoding.UTF8.GetBytes(GenerateLog(gameFinished));
        try
        {
            // The file must exist before the upload begins, because a successful upload deletes
            // it. When writing fails, nothing is sent.
            Files.Write(path, text);
            LogUpload.Start(path, text, cloud);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"The playtest log could not be written: {e.Message}", this);
        }
        Destroy(this, SecondsAfterSaving);
    }

    /// <summary>
    /// The time is the caller's, not read from the clock here.
    /// </summary>
    public void LogItemPickupData(string id, float time, Vector3 position, Quaternion rotation) =>
        _itemCollectedDataLog.Add(new(id, new(time, position, rotation)));

    public void LogCollisionData(string id, float time, Vector3 position, Quaternion rotation) =>
        _collisionDataLog.Add(new(id, new(time, position, rotation)));

    public void LogDropData(float time) => _dropDataLog.Add(time);

    public string GenerateLog(bool gameFinished)
    {
        // The count is of entries, not fields. Each entry spreads over four fields (time,
        // position, rotation, id), so two rooms give ROOMS, 2 and then eight fields. A movement
        // sample has no id and takes three.
        static object[] Counted(IReadOnlyCollection<SObjectDataLog> entries) =>
            [entries.Count, .. entries.Select(one => one.GetString(Separator))];
        var today = Clock.Now;
        // The order is the format: values are told apart only by their place, and the counts show
        // where a block ends. A reader of these logs depends on both.
        object[] fields =
        [
            _version, $"{today.Year}{today.Month}{today.Day}", _login, _levelName, gameFinished, _playtime, _forcedHouse ? 1 : 0, _gameType,
            _prepTime, _runTime, _scavengeFinishedTime, SBaseDataLog.Written(_shelterPosition.X, _shelterPosition.Y, _shelterPosition.Z),
            _endTime,
            "ROOMS", .. Counted(_roomDataLog),
            "ITEMS", .. Counted(_itemDataLog),
            "MOVEMENT", _startTime, _playerDataLog.Count, .. _playerDataLog.Select(sample => sample.GetString(Separator)),
            "COLLECTED", .. Counted(_itemCollectedDataLog),
            "DROPS", _dropDataLog.Count, .. _dropDataLog,
            "COLLISIONS", .. Counted(_collisionDataLog),
        ];
        // A separator follows the last field too. Numbers take the current culture, so a drop at
        // 12.5 may read 12,5; the game type is written by name.
        return string.Concat(fields.Select(field => Convert.ToString(field, CultureInfo.CurrentCulture) + Separator));
    }

    protected override void Wake()
    {
        Instance = this;
        if (!IsWanted) Destroy(this);
    }

    protected override void Start()
    {
        // Asked again here, so an unwanted logger begins no waiting even if it still gets its
        // start.
        if (IsWanted) Run(Beginning());
    }

    static SBaseDataLog Now(SceneObject thing) => new((float)Clock.Time, thing.Position, thing.Rotation);

    /// <summary>The run puts the player and the things into the house after its own start.</summary>
    IEnumerator<Wait> Beginning()
    {
        // A flow that does not exist yet counts as not ready, and the wait goes on.
        yield return Wait.Until(() =>
            Terminate || GlobalTools.GetController<GameFlow>() is var flow && flow != null && (flow.PreGame || flow.GameRunning));
        StartLog();
    }

    IEnumerator<Wait> Sample()
    {
        var player = Find.Tagged(HouseTags.Player);
        var period = Wait.Seconds(_playerMovementFrequency);
        // The player is looked up once, before the loop; without one no sample is taken, and
        // losing it ends the sampling. The first sample comes before the first wait.
        while (!Terminate && player != null)
        {
            _playerDataLog.Add(Now(player));
            yield return period;
        }
        (Terminate, _endTime) = (true, (float)Clock.Time);
    }

    [AtStart]
    static void Begin() => Instance = null;
}
