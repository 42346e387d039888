namespace Ostrel.Sharing;

/// <summary>A phone's pictures.</summary>
public interface IDeviceGallery
{
    /// <param name="done">Gets the path of the copy, or none.</param>
    void SaveImage(string path, string album, string fileName, Action<string?> done);

    void Open(string savedPath);
}

/// <summary>Shows a file in the file manager, or on a phone copies it into the gallery. One of the two callbacks always comes.</summary>
public static class OpenFileLocation
{
    /// <summary>None on a desktop.</summary>
    public static IDeviceGallery? Gallery { get; set; }

    public static bool IsInAndroid => App.Platform == Platform.Android;
    public static bool IsIniOS => App.Platform == Platform.IPhone;

    public static void Open(string path, Action? onSuccess = null, Action? onFailure = null)
    {
        if (IsInAndroid) SaveInGallery(path, "/MurrelBrisken", Tell);
        else if (IsIniOS) SaveInGallery(path, "Camera", Tell);
        else Tell(App.ShowFile(path));

        void Tell(bool success) => (success ? onSuccess : onFailure)?.Invoke();
    }

    static void SaveInGallery(string path, string album, Action<bool> tell)
    {
        if (Gallery is not { } gallery) tell(false);
        else
            gallery.SaveImage(path, album, Path.GetFileName(path), saved =>
            {
                if (saved is not null) gallery.Open(saved);
                tell(saved is not null);
            });
    }

    [AtStart]
    static void Begin() => Gallery = null;
}
