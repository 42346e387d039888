/*
 * Checks the command lines that SystemPrograms builds for each platform, without starting
 * anything. Line joins program and arguments with a bar, so the expected text also shows where one
 * argument ends and the next begins.
 */
namespace Murrel.Tests;

public class SystemProgramsTests
{
    [Theory]
    [InlineData(Platform.Windows, @"C:\Zoë Müller\Murrel Kovrel\a, b.gif", false, @"explorer.exe|/select,""C:\Zoë Müller\Murrel Kovrel\a, b.gif""")]
    [InlineData(Platform.Windows, "C:/films/a,b.gif", false, @"explorer.exe|/select,""C:\films\a,b.gif""")]
    [InlineData(Platform.Windows, @"C:\Murrel Kovrel", true, @"explorer.exe|/root,""C:\Murrel Kovrel""")]
    [InlineData(Platform.MacOS, "/Users/Zoë/Application Support/a, b.gif", false, "open|-R|/Users/Zoë/Application Support/a, b.gif")]
    [InlineData(Platform.MacOS, "/Users/Zoë", true, "open|/Users/Zoë")]
    [InlineData(Platform.Linux, "/home/zoë/a, b/c.gif", false, "xdg-open|/home/zoë/a, b")]
    public void A_file_is_shown_whatever_stands_in_its_path(Platform platform, string path, bool isFolder, string expected)
    {
        string line = Line(SystemPrograms.Showing(path, isFolder, platform));
        // A test on Windows finds the folder with Windows' own slashes.
        Assert.Equal(expected, platform == Platform.Linux ? line.Replace('\\', '/') : line);
    }

    [Theory]
    [InlineData(Platform.Windows, "https://example.org/a,%20b?c=%C3%BC&d=%22e%22")]
    [InlineData(Platform.MacOS, "open|https://example.org/a,%20b?c=%C3%BC&d=%22e%22")]
    [InlineData(Platform.Linux, "xdg-open|https://example.org/a,%20b?c=%C3%BC&d=%22e%22")]
    public void An_address_goes_to_the_browser_whole(Platform platform, string expected) =>
        Assert.Equal(expected, Line(SystemPrograms.Opening(new("https://example.org/a, b?c=ü&d=\"e\""), platform)));

    static string Line((string Program, string[] Arguments) start) => string.Join('|', [start.Program, .. start.Arguments]);
}
