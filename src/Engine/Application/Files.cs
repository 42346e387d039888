namespace Murrel;

/// <summary>The player's folder and the shipped one. Writing replaces a file whole or not at all. Any thread.</summary>
public static class Files
{
    /// <summary>The player's folder, without a separator at its end.</summary>
    public static string Data => throw new NotImplementedException();

    /// <summary>The folder <c>content</c>, only read, without a separator at its end.</summary>
    public static string Shipped => Engine.Current.Settings.ContentFolder;

    public static bool Exists(string path) => throw new NotImplementedException();

    public static byte[] Read(string path) => throw new NotImplementedException();

    /// <summary>Writes beside the file, then swaps. When it raises, the old file is whole. On request only the user may read it.</summary>
    public static void Write(string path, ReadOnlySpan<byte> bytes, bool onlyUser = false) => throw new NotImplementedException();

    public static void Delete(string path) => throw new NotImplementedException();
}
