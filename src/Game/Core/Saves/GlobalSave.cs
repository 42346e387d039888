namespace Ostrel.Core;

/// <summary>Writes what outlives a run as soon as something has been won, so that closing the window cannot lose it.</summary>
public static class GlobalSave
{
    static bool _isRequested;

    /// <summary>The file is written once at the end of this frame, however many ask.</summary>
    public static void Request() => _isRequested = true;

    static void Write()
    {
        if (!_isRequested) return;
        _isRequested = false;
        var storage = StorageDataManager.TheInstance;
        if (storage != null && storage.Initialized) storage.Save(StorageDataManager.STATS_FILENAME, null, null, syncToCloud: true);
    }

    [AtStart]
    static void Plug(Engine engine)
    {
        _isRequested = false;
        engine.At(Phase.End, Write);
    }
}
