using System.Reflection;
using System.Runtime.InteropServices;
using SkiaSharp;

namespace Murrel;

/// <summary>
/// Finds the library that paints. On a machine without fontconfig, such as a plain build server, that is one that does without:
/// everything works, only letters that our own fonts lack stay empty.
/// </summary>
internal static class SkiaLibrary
{
    static bool _told;

    [AtStart(int.MinValue)]
    static void Find()
    {
        if (_told || !OperatingSystem.IsLinux()) return;
        _told = true;
        NativeLibrary.SetDllImportResolver(typeof(SKObject).Assembly, Load);
    }

    static nint Load(string name, Assembly assembly, DllImportSearchPath? path)
    {
        if (NativeLibrary.TryLoad(name, assembly, path, out nint library)) return library;
        string plain = Path.Combine(AppContext.BaseDirectory, "plain", $"linux-{RuntimeInformation.ProcessArchitecture}".ToLowerInvariant(),
            name + ".so");
        return NativeLibrary.TryLoad(plain, out library) ? library : 0;
    }
}
