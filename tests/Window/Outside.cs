using System.Diagnostics;
using System.Globalization;

namespace MurrelKovrel.Window.Tests;

/// <summary>The player's hands, from outside the program.</summary>
static class Outside
{
    /// <summary>The game's window, as the screen knows it.</summary>
    public static string Window => Do("search", "--onlyvisible", "--name", "^Test$").Split('\n')[^1];

    public static string Do(params string[] arguments)
    {
        using var tool = Process.Start(new ProcessStartInfo("xdotool", arguments) { RedirectStandardOutput = true })!;
        string told = tool.StandardOutput.ReadToEnd().Trim();
        tool.WaitForExit();
        Assert.True(tool.ExitCode == 0, string.Create(CultureInfo.InvariantCulture, $"xdotool {string.Join(' ', arguments)} failed with {tool.ExitCode}."));
        return told;
    }
}
