using System.Globalization;
using Ostrel.MurrelKovrel.Scavenge;

namespace Ostrel.Legacy;

/// <summary>
/// The older record of a player: named numbers and texts in a store, and the challenge results and pictures built on them.
/// </summary>
public sealed partial class Profile
{
    public const int UNLOCKED_VAL = int.MaxValue, LOCKED_VAL = 0;

    const string DateForm = "yyyyMMdd";

    public IRecordStore Store { get; set; } = new PreferenceRecords();

    public void Initialize() => LoadUnlocks();

    /// <summary>None for other types than int, float and string.</summary>
    public T? GetRecord<T>(string name, bool forceLocal = false) =>
        typeof(T) == typeof(int) ? (T)(object)Store.GetInt(name)
        : typeof(T) == typeof(float) ? (T)(object)Store.GetFloat(name)
        : typeof(T) == typeof(string) ? (T)(object)Store.GetString(name)
        : default;

    /// <summary>Ignores other values than int, float and string.</summary>
    public void SetRecord(string name, object? value, bool forceLocal = false)
    {
        switch (value)
        {
            case int whole: Store.Set(name, whole); break;
            case float number: Store.Set(name, number); break;
            case string text: Store.Set(name, text); break;
            default: return;
        }
        Store.Save();
    }

    public void AddRecord(string name, object? value)
    {
        switch (value)
        {
            case int whole: Store.Set(name, Store.GetInt(name) + whole); break;
            case float number: Store.Set(name, Store.GetFloat(name) + number); break;
            case string text: Store.Set(name, Store.GetString(name) + text); break;
        }
        Store.Save();
    }

    public void IncrementRecord(string name, float value, bool forceLocal = false) => AddRecord(name, value);

    public void SetRecordBitfield(string name, int index) => SetRecord(name, GlobalTools.GetBitfieldValue(index));

    public void AddRecordBitfield(string name, int index)
    {
        if (!GlobalTools.TestBitfield(index, Store.GetInt(name))) AddRecord(name, GlobalTools.GetBitfieldValue(index));
    }

    public bool TestRecordBitfield(string name, int index) =>
        Store.GetInt(name) is >= 0 and var flags && GlobalTools.TestBitfield(index, flags);

    public bool TestRecordBitfieldValue(string name, int value) => value >= 0 && Store.GetInt(name) == value;

    public void Reset() => Store.DeleteAll();

    public string GetChallengeDoneRecordId(string id) => id + "Done";
    public string GetChallengeDoneTimeRecordId(string id) => id + "DoneTime";
    public string GetChallengeDoneDateRecordId(string id) => id + "DoneDate";

    public bool WasChallengeCompleted(string id) => Store.GetInt(GetChallengeDoneRecordId(id)) > 0;

    /// <summary>A stored date that is none counts as not completed.</summary>
    public bool GetChallengeCompletionData(string id, out float time, out DateTime date)
    {
        time = Store.GetFloat(GetChallengeDoneTimeRecordId(id));
        string digits = Store.GetInt(GetChallengeDoneDateRecordId(id)).ToString(CultureInfo.InvariantCulture);
        return DateTime.TryParseExact(digits, DateForm, CultureInfo.InvariantCulture, DateTimeStyles.None, out date)
            && WasChallengeCompleted(id);
    }

    public void CompleteSurvivalChallenge(string id, int days, DateTime date) => Complete(id, days, date);

    public void CompleteScavengeChallenge(string id, float time, DateTime date) => Complete(id, time, date);

    public void TakeSnapshot(string filename) => TakeScreenshot($"{Files.Data}/{filename}");

    public void TakeScreenshot(string fullPath) => Capture.ToFile(fullPath);

    public void TakeScreenshot(string path, string format) => TakeScreenshot($"{path}/{Stamp(Clock.Now)}{format}");

    /// <summary>Only a file that is called ".png" counts as one.</summary>
    public void ClearSnapshots()
    {
        Files.Delete(Path.Combine(Files.Data, ".png"));
    }

    /// <summary>Date and time as the older file names have them: without separators or leading zeros.</summary>
    internal static string Stamp(DateTime time) =>
        FormattableString.Invariant($"{time.Year}{time.Month}{time.Day}{time.Hour}{time.Minute}{time.Second}");

    /// <summary>Counts the completion, and keeps the lowest result with its date.</summary>
    void Complete<T>(string id, T result, DateTime date) where T : struct, IComparable<T>
    {
        bool best = !WasChallengeCompleted(id) || result.CompareTo(GetRecord<T>(GetChallengeDoneTimeRecordId(id))) < 0;
        AddRecord(GetChallengeDoneRecordId(id), 1);
        if (!best) return;
        SetRecord(GetChallengeDoneTimeRecordId(id), result);
        SetRecord(GetChallengeDoneDateRecordId(id), date.Year * 10000 + date.Month * 100 + date.Day);
    }
}
