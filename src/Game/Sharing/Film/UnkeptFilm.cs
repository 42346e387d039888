namespace Ostrel.Sharing;

/// <summary>
/// Marks a film that the player has not kept by an empty file beside it. Kept films lie in the same folder, under names of the same kind, so
/// without the mark nobody could tell which of them a killed program has left behind.
/// </summary>
static class UnkeptFilm
{
    const string Ending = ".unkept";

    public static void Mark(string film) => RawFrames.Guard(film, () => Files.Write(film + Ending, []));

    /// <summary>The player keeps it.</summary>
    public static void Keep(string film) => RawFrames.DeleteNow(film + Ending);

    public static void Delete(string film)
    {
        RawFrames.DeleteNow(film);
        Keep(film);
    }

    /// <summary>Deletes what an earlier start of the program has left.</summary>
    public static void DeleteLeftOver() => RawFrames.Guard(Files.Data, () =>
    {
        foreach (string mark in Files.In(StandardPaths.gifsDataDirectory))
            if (mark.EndsWith(Ending, StringComparison.Ordinal)) Delete(mark[..^Ending.Length]);
    });
}
