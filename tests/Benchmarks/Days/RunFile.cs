/*
 * Compares saving and loading a whole run through the game's storage with a JSON round trip of the
 * same records. Measure first times the storage alone on disk and in memory for the printed line,
 * then lets the base class compare both sides in memory. In opens a game on a temporary folder
 * around each of these, and Fill builds the store and its records inside that game, so Fill cannot
 * run outside In.
 */
using System.Globalization;
using System.Text.Json;

namespace MurrelKovrel.Benchmarks;

#pragma warning disable CS0649 // Records also hold what nobody has touched.

/// <summary>
/// A run written to its file and read back, against the platform's JSON on the same records. The file lies in memory: on a disk the
/// file system costs about as much as all the rest, which is told beside it.
/// </summary>
abstract class RunFile(int objects) : Figure($"run of {objects:N0} objects saved and loaded, to JSON of the same records", 3)
{
    /// <summary>
    /// The records keep their data in public fields, which the serializer skips unless told
    /// otherwise.
    /// </summary>
    static readonly JsonSerializerOptions Fields = new() { IncludeFields = true };

    static readonly string InMemory = Directory.Exists("/dev/shm") ? "/dev/shm" : Path.GetTempPath();

    /// <summary>
    /// The baseline's side. Loading replaces the record inside Saved and not the one here, so the
    /// baseline works on the same objects every time.
    /// </summary>
    readonly List<object> _records = [];
    /// <summary>
    /// Filled anew by Fill for each game that In opens.
    /// </summary>
    StorageDataManager _store = null!;
    SaveEvent _channel = null!;

    public override double Measure()
    {
        double onDisk = Best(Path.GetTempPath());
        double inMemory = Best(InMemory);
        Console.WriteLine(string.Create(CultureInfo.InvariantCulture,
            $"          {objects:N0} objects: {inMemory:0.00} ms in memory, {onDisk:0.00} ms on this disk"));
        return In(InMemory, base.Measure);
    }

    protected override void Prepare() => Fill();

    protected override void Measured()
    {
        _store.Save("bench", null, null);
        _store.Load("bench", null);
    }

    protected override void Baseline()
    {
        // Each record is a JSON text of its own, as in the run. The list knows them only as
        // objects, so reading back needs the type of each.
        foreach (object record in _records) JsonSerializer.Deserialize(JsonSerializer.Serialize(record, Fields), record.GetType(), Fields);
    }

    double Best(string place) => In(place, () =>
    {
        Fill();
        double best = double.MaxValue;
        // The fastest of 30 single rounds, so that a pause in one of them does not count.
        for (int i = 0; i < 30; i++) best = Math.Min(best, Time(Measured, 1));
        return best;
    });

    /// <summary>
    /// The folder is named after the process, so two benchmarks at once do not share it. The game
    /// is closed before the folder is deleted, also when measuring fails.
    /// </summary>
    static double In(string place, Func<double> measure)
    {
        string folder = Directory.CreateDirectory(Path.Combine(place, $"murrel-bench-{Environment.ProcessId}")).FullName;
        try
        {
            using var game = TestGame.Open(dataFolder: folder,
                files: [("assets/bench.json", """{ "run": { "type": "SaveEvent", "_dataTag": "bench", "_useEncryption": false } }""")]);
            return measure();
        }
        finally
        {
            Directory.Delete(folder, recursive: true);
        }
    }

    void Fill()
    {
        _channel = Assets.Get<SaveEvent>("bench/run");
        _store = new SceneObject("Store").Add<StorageDataManager>(store => store.SaveEventList = [_channel]);
        _store.Initialize(new(-1), null);
        _records.Clear();
        // Four kinds in turn: 300 objects make 75 of each. Flags are alternately true and false,
        // as i is 0, 4, 8 and so on.
        for (int i = 0; i < objects; i++)
            switch (i % 4)
            {
                case 0: Add(i, new Flag { Value = i % 8 == 0 }); break;
                case 1: Add(i, new Thing { _level = 1, _isAvailable = true, _durability = i }); break;
                case 2:
                    Add(i, new Person
                    {
                        ID = $"person_{i}",
                        Statuses = ["status_hungry", "status_gloomy"],
                        Needs = [new() { Value = 0.5f }, new() { Value = 0.25f, NeedStatus = 2 }]
                    }); break;
                default:
                    Add(i, new Diary { Value = "Nothing happened today. It took until supper.", Days = [1, 2, 3, 4, 5, 6, 7, 8] }); break;
            }
    }

    void Add<T>(int number, T record) where T : notnull
    {
        _records.Add(record);
        // From here on the channel holds the record under its own ID, such as object_12, which has
        // to be unique.
        _channel.RegisterListener(new Saved<T>($"object_{number}", record));
    }

    /// <summary>
    /// Stands in for an object of the game: it writes its record when the store saves and takes a
    /// new one when the store loads.
    /// </summary>
    sealed class Saved<T>(string id, T record) : ISaveable where T : notnull
    {
        T _record = record;

        public string ID => id;
        public string Serialize() => Records.Write(_record);
        public void Deserialize(string jsonData) => _record = Records.Read<T>(jsonData);
        public void Register() { }
        public void Unregister() { }
        public void ResetData() { }
    }

    sealed class Flag
    {
        public bool Value;
    }

    sealed class Thing
    {
        public int _level;
        public bool _isAvailable, _lock, _isOnExpedition, _isEnabled;
        public int _durability;
        public bool _isDamaged;
    }

    sealed class Need
    {
        public int NeedStatus;
        public float Value;
    }

    sealed class Person
    {
        public string ID = "";
        public bool IsCaptain;
        public List<string> Statuses = [];
        public List<Need> Needs = [];
    }

    sealed class Diary
    {
        public string Value = "";
        public List<int> Days = [];
    }
}

sealed class SmallRunFile() : RunFile(300);

sealed class LargeRunFile() : RunFile(3_000);
