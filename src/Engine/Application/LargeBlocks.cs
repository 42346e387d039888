using System.Runtime.InteropServices;

namespace Murrel;

/// <summary>
/// Native memory of the size of pictures. Linux would keep it when it is freed: its C library stops giving blocks of a size back as soon as
/// the first one has been freed.
/// </summary>
internal static unsafe class LargeBlocks
{
    const int Least = 1 << 20;

    /// <summary>From now on blocks of a megabyte and more go back to the system when they are freed, as they do elsewhere.</summary>
    public static void GiveBack()
    {
        const int ownPagesFrom = -3;
        if (OperatingSystem.IsLinux() && NativeLibrary.TryLoad("libc.so.6", out nint library)
            && NativeLibrary.TryGetExport(library, "mallopt", out nint set))
            _ = ((delegate* unmanaged[Cdecl]<int, int, int>)set)(ownPagesFrom, Least);
    }
}
