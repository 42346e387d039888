/*
 * Plays a saved object for the channel and store tests, which steer it through its public fields
 * and read its text and reset count back.
 */
namespace MurrelKovrel.Tests.Core;

/// <summary>A text that is saved. A test may make it fail halfway through its restoring.</summary>
sealed class Note(string id, string authored = "") : ISaveable
{
    public const string Unwritable = "unwritable";

    public string Text = "";
    public bool Torn;
    public int Resets;
    public Action? Restoring;

    public string ID => id;
    public string Serialize() =>
        Text == Unwritable ? throw new InvalidOperationException($"{id} cannot be written.") : Records.Write(new StringWrapper { Value = Text });

    public void Deserialize(string jsonData)
    {
        Restoring?.Invoke();
        Text = Records.Read<StringWrapper>(jsonData).Value ?? "";
        // The text has already changed when this throws, so whoever catches it has to reset the
        // note.
        if (Torn) throw new InvalidOperationException($"{id} is torn.");
    }

    public void ResetData()
    {
        Text = authored;
        Resets++;
    }

    public void Register() { }
    public void Unregister() { }
}
