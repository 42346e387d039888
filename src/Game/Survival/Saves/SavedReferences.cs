namespace Ostrel.Tolvane;

static class SavedReferences
{
    /// <summary>The asset that a record names. Raises when the file's registry has none under that id, or one of another kind.</summary>
    public static T Find<T>(this SaveEvent channel, string id) where T : OstrelDataAsset
    {
        var asset = channel.GetReferenceObjectByID(id);
        if (asset is T found) return found;
        throw new InvalidDataException($"A record names \"{id}\" as a {typeof(T).Name}, which it is not.");
    }

    /// <summary>The same for a record that may name nothing: then its id is empty.</summary>
    public static T? FindOrNone<T>(this SaveEvent channel, string? id) where T : OstrelDataAsset =>
        string.IsNullOrEmpty(id) ? null : channel.Find<T>(id);
}
