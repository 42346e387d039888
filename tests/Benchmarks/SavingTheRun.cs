/*
 * Measures a round trip of the run's save channel in memory, with no file involved. Prepare has to
 * come first: it opens the game, takes the channel and pairs each record's text with a type from
 * RunRecords.Kinds. Measured then works on the channel, and Baseline puts the same texts through
 * JsonSerializer.
 */
using System.Text.Json;

namespace MurrelKovrel.Benchmarks;

/// <summary>Saves, resets and restores the whole starter content in memory, against the platform's JSON on the same records.</summary>
sealed class SavingTheRun() : Figure("run collected, reset and restored, to JSON of the same records", 3)
{
    static readonly JsonSerializerOptions Fields = new() { IncludeFields = true };

    readonly List<(string Text, Type Kind)> _records = [];
    Ostrel.Core.SaveEvent _run = null!;

    protected override void Prepare()
    {
        TestGame.Open();
        _run = Assets.Get<Ostrel.Core.SaveEvent>("channels/run");
        foreach (var (id, text) in Ostrel.Core.JSONUtilities.SplitJSON(_run.CollectData()))
        {
            var kind = Array.Find(RunRecords.Kinds, one => Fits(text, one));
            // Whoever adds a record to the run adds its fields here.
            _records.Add((text, kind ?? throw new InvalidOperationException($"The record of {id} has no counterpart: {text}")));
        }
    }

    protected override void Measured()
    {
        string saved = _run.CollectData();
        // The text is collected before the reset, since it is all that SetLoadedData has to
        // restore from.
        _run.ResetGame();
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
            // The type must give back the same text, character for character. A field it lacks
            // would be dropped, and one it has in addition would be written, so either rules it
            // out.
            return JsonSerializer.Serialize(JsonSerializer.Deserialize(text, kind, Fields), kind, Fields) == text;
        }
        catch (JsonException)
        {
            return false;
        }
    }
}
