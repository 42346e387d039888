namespace Ostrel.Core;

/// <summary>Keeps a copy of a file in which not everything could be read, since the next save replaces it.</summary>
internal static class OldFile
{
    /// <summary>
    /// Writes the bytes to the first free name of .kept1, .kept2 and so on, unless one of those holds them already. Raises when it
    /// cannot: then the file must not be replaced.
    /// </summary>
    public static void Keep(string path, byte[] bytes, bool onlyUser)
    {
        int number = 1;
        for (; Files.Exists($"{path}.kept{number}"); number++)
            if (Files.Read($"{path}.kept{number}").AsSpan().SequenceEqual(bytes)) return;
        string copy = $"{path}.kept{number}";
        Files.Write(copy, bytes, onlyUser);
        Log.Info($"Not everything in {path} could be read. A copy is kept as {copy}.");
    }
}
