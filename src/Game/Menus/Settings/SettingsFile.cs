namespace Ostrel.MurrelKovrel.Menu;

/// <summary>Writes the settings. When that fails the player is told in the menu, and the settings hold until the program ends.</summary>
public static class SettingsFile
{
    static string? _written;

    static string? Present => StorageDataManager.TheInstance is var store && store != null && store.Initialized
        ? store.SaveEventList.Find(channel => channel.DataTag == StorageDataManager.SETTINGS_FILENAME)!.CollectData()
        : null;

    /// <param name="logged">The line for the log when the file has been written.</param>
    public static void Save(string logged)
    {
        var store = StorageDataManager.TheInstance;
        if (store == null) return;
        store.Save(StorageDataManager.SETTINGS_FILENAME, () =>
        {
            TakeAsWritten();
            Log.Info(logged);
        }, null, syncToCloud: true);
    }

    /// <summary>Does nothing before the settings have been loaded.</summary>
    public static void SaveIfChanged()
    {
        if (_written is not null && Present is { } present && present != _written) Save("Saved Settings");
    }

    /// <summary>The settings as they are now need no writing.</summary>
    internal static void TakeAsWritten() => _written = Present;

    /// <summary>The program ends: what its end resets must not reach the file.</summary>
    internal static void SaveForTheLastTime()
    {
        SaveIfChanged();
        _written = null;
    }

    [AtStart]
    static void Begin() => _written = null;
}
