using System.Text.Json;
using System.Text.Json.Nodes;

namespace MurrelKovrel.Benchmarks;

/// <summary>Saves, resets and restores the whole starter content in memory, against the platform's JSON on the same records.</summary>
sealed class SavingTheRun() : Figure("run collected, reset and restored, to JSON of the same records", 3)
{
    static readonly JsonSerializerOptions Fields = new() { IncludeFields = true };

    readonly List<(string Text, Type Kind)> _records = [];
    SaveEvent _run = null!;

    protected override void Prepare()
    {
        Opened = TestGame.Open();
        _run = Assets.Get<SaveEvent>("channels/run");
        foreach (string text in JSONUtilities.SplitJSON(_run.CollectData()).Values)
        {
            var kind = Array.Find(RunRecords.Kinds, one => Fits(text, one));
            // Without a class of its own a record is not taken apart, which favours the baseline.
            _records.Add((text, kind ?? typeof(JsonObject)));
        }
    }

    protected override void Measured()
    {
        string saved = _run.CollectData();
        // A load resets the channel before it restores.
        _run.SetLoadedData(saved);
        _run.SendData();
    }

    protected override void Baseline()
    {
        foreach (var (text, kind) in _records) JsonSerializer.Serialize(JsonSerializer.Deserialize(text, kind, Fields), kind, Fields);
    }

    static bool Fits(string text, Type kind)
    {
        try
        {
            return JsonSerializer.Serialize(JsonSerializer.Deserialize(text, kind, Fields), kind, Fields) == text;
        }
        catch (JsonException)
        {
            return false;
        }
    }
}
