namespace Ostrel.Core;

/// <summary>Puts a file aside that is about to be replaced although not everything in it could be read.</summary>
internal static class OldFile
{
    /// <summary>
    /// Copies it to the first free name of .kept1, .kept2 and so on. Raises when it cannot: then it must not be replaced.
    /// </summary>
    public static void Keep(string path, bool onlyUser)
    {
        if (!Files.Exists(path)) return;
        int number = 1;
        while (Files.Exists($"{path}.kept{number}")) number++;
        string copy = $"{path}.kept{number}";
        Files.Write(copy, Files.Read(path), onlyUser);
        Log.Info($"Not everything in {path} could be read. It stays as {copy}.");
    }
}
