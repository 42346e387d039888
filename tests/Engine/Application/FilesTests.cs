/*
 * Checks how Files.Write replaces a file: a failure keeps the old content, a blocked target is
 * retried for a while, and no temporary file is left behind. Each test writes into the data folder
 * of its own TestGame.
 */
namespace Murrel.Tests;

public class FilesTests
{
    [Fact]
    public void A_write_that_fails_leaves_the_old_file_whole_and_nothing_beside_it()
    {
        using var game = TestGame.Open();
        string path = Files.Data + "//progress";
        Files.Write(path, "old"u8);
        Files.Fail(path);
        Assert.Throws<IOException>(() => Files.Write(path, "new"u8));
        Assert.Equal("old"u8, File.ReadAllBytes(path));
        Assert.Equal(["progress"], Directory.GetFiles(game.DataFolder).Select(Path.GetFileName));
    }

    [Fact]
    public void A_file_that_cannot_be_replaced_at_once_has_a_tenth_of_a_second_to_come_free()
    {
        using var game = TestGame.Open();
        string path = Path.Combine(Files.Data, "progress");
        // A folder at the target path can never be replaced by a file, so the write uses up its
        // whole waiting time before it throws.
        Directory.CreateDirectory(path);
        var watch = System.Diagnostics.Stopwatch.StartNew();
        Assert.ThrowsAny<Exception>(() => Files.Write(path, "new"u8));
        Assert.True(watch.ElapsedMilliseconds >= 90);
        // GetFiles lists no folders, so the blocking one does not count.
        Assert.Empty(Directory.GetFiles(Files.Data));
    }

    [Fact]
    public void A_file_for_the_user_alone_replaces_one_that_all_could_read()
    {
        Assert.SkipWhen(OperatingSystem.IsWindows(), "Windows has no such file modes.");
        using var game = TestGame.Open();
        string path = Path.Combine(Files.Data, "accounts", "sign-in");
        Files.Write(path, "a"u8);
        // The mode must come out as read and write for the user alone, even though the file
        // existed before with default rights.
        Files.Write(path, "b"u8, onlyUser: true);
        Assert.Equal("b"u8, Files.Read(path));
        if (!OperatingSystem.IsWindows()) Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(path));
    }
}
