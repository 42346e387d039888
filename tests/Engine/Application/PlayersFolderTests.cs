/*
 * Checks who may use the players' folder and how failed writes to it are explained.
 * PlayersFolder.Take holds a file named "lock" open until the game is disposed, while
 * Files.ReasonOf turns an exception and a path into a Refusal.
 */
namespace Murrel.Tests;

public class PlayersFolderTests
{
    [Fact]
    public void The_folder_is_taken_until_the_program_ends()
    {
        string folder = Directory.CreateTempSubdirectory("murrel-taken-").FullName, file = Path.Combine(folder, "lock");
        // The outer stream shares the file with nobody, so Take finds the folder in use and
        // returns false.
        using (var other = new FileStream(file, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None))
        using (TestGame.Open(dataFolder: folder)) Assert.False(PlayersFolder.Take());

        using (TestGame.Open(dataFolder: folder))
        {
            Assert.True(PlayersFolder.Take());
            // Taking the folder again while already holding it succeeds.
            Assert.True(PlayersFolder.Take());
            Assert.Throws<IOException>(() => File.OpenRead(file).Dispose());
        }
        // Opens without an exception only because disposing the game released the lock.
        File.OpenRead(file).Dispose();
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public void Where_nothing_can_be_locked_everybody_gets_the_folder_with_a_warning()
    {
        using var game = TestGame.Open();
        // A folder in the place of the lock file makes locking impossible, which is not the same
        // as being locked by another program.
        Directory.CreateDirectory(Path.Combine(game.DataFolder, "lock"));
        Assert.True(PlayersFolder.Take());
        Assert.Single(game.Log, entry => entry.Level == LogLevel.Warning);
    }

    [Fact]
    public void A_full_disk_is_told_from_a_broken_one()
    {
        Assert.SkipUnless(File.Exists("/dev/full"), "Only Linux has a disk that is always full.");
        using var game = TestGame.Open();
        string path = Path.Combine(game.DataFolder, "Run");
        var error = Record.Exception(() => File.WriteAllBytes("/dev/full", new byte[1]))!;
        Assert.Equal((Refusal.Full, Refusal.Unknown), (Files.ReasonOf(error, path), Files.ReasonOf(new IOException("broken"), path)));
    }

    [Fact]
    public void Only_a_folder_that_was_there_is_gone()
    {
        using var game = TestGame.Open();
        string folder = Path.Combine(game.DataFolder, "player"), path = Path.Combine(folder, "Run");
        Refusal Reason() => Files.ReasonOf(Record.Exception(() => Files.Write(path, new byte[1]))!, path);
        File.WriteAllText(folder, "");
        Assert.Equal(Refusal.Unknown, Reason());
        File.Delete(folder);
        Files.Write(path, new byte[1]);
        Directory.Delete(folder, recursive: true);
        File.WriteAllText(folder, "");
        // The same obstacle gave Unknown before. The answer is now Gone because a write into this
        // folder succeeded in between.
        Assert.Equal(Refusal.Gone, Reason());
    }
}
