namespace Ostrel.Core;

/// <summary>Something that is kept in a save file. It registers with its channel when it is enabled and leaves it at its end.</summary>
public interface ISaveable
{
    /// <summary>The present state as one JSON object.</summary>
    string Serialize();

    void Deserialize(string jsonData);

    void Register();

    void Unregister();

    /// <summary>Name of the record in the file; holds no ":", "{" or "}".</summary>
    string ID { get; }

    /// <summary>Back to the authored state.</summary>
    void ResetData();
}
