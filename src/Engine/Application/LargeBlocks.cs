using System.Runtime.InteropServices;

namespace Murrel;

/// <summary>
/// Native memory of the size of pictures. Linux would keep it when it is freed: its C library stops giving blocks of a size back as soon as
/// the first one has been freed.
/// </summary>
internal static unsafe class LargeBlocks
{
    const int Least = 1 << 20;

    /// <summary>
    /// What stays of smaller ones. Without it the library, once it has been told anything, would give back and fetch anew in every frame what
    /// a card without memory of its own needs for drawing.
    /// </summary>
    const int Kept = 16 << 20;

    /// <summary>From now on blocks of a megabyte and more go back to the system when they are freed, as they do elsewhere.</summary>
    public static void GiveBack()
    {
        const int ownPagesFrom = -3, keptAtTheEnd = -1;
        if (!OperatingSystem.IsLinux() || !NativeLibrary.TryLoad("libc.so.6", out nint library)
            || !NativeLibrary.TryGetExport(library, "mallopt", out nint found)) return;
        var set = (delegate* unmanaged[Cdecl]<int, int, int>)found;
        _ = set(ownPagesFrom, Least);
        _ = set(keptAtTheEnd, Kept);
    }
}
