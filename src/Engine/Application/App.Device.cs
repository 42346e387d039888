using System.Globalization;

namespace Murrel;

public enum Platform
{
    Windows,
    MacOS,
    Linux,
    Android,
    IPhone,
    Other,
}

/// <summary>The device as it is. A test sets what it needs; the next engine finds the real values again.</summary>
public static partial class App
{
    public static Platform Platform { get; set; }

    /// <summary>Memory of the device in megabytes.</summary>
    public static int Memory { get; set; }

    /// <summary>Language of the device in two letters, such as "fr".</summary>
    public static string Language { get; set; } = "en";

    /// <summary>Whether this is a build for developers.</summary>
    public static bool DevelopmentBuild { get; set; }

    /// <summary>
    /// Gives the memory of all that is no longer needed back to the device; by itself the runtime would keep it for minutes. Everything stands
    /// still for about a tenth of a second. A game without a window is in a hurry and keeps it.
    /// </summary>
    public static void FreeMemory()
    {
        if (Card.Ready) GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
    }

    static void FindSurroundings()
    {
        Platform = OperatingSystem.IsAndroid() ? Platform.Android
            : OperatingSystem.IsIOS() ? Platform.IPhone
            : OperatingSystem.IsWindows() ? Platform.Windows
            : OperatingSystem.IsMacOS() ? Platform.MacOS
            : OperatingSystem.IsLinux() ? Platform.Linux
            : Platform.Other;
        Memory = (int)(GC.GetGCMemoryInfo().TotalAvailableMemoryBytes >> 20);
        var language = CultureInfo.InstalledUICulture;
        Language = language.Equals(CultureInfo.InvariantCulture) ? "en" : language.TwoLetterISOLanguageName;
#if DEBUG
        DevelopmentBuild = true;
#else
        DevelopmentBuild = false;
#endif
    }
}
