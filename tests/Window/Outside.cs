using System.Diagnostics;
using System.Globalization;

namespace MurrelKovrel.Window.Tests;

/// <summary>Hands of a player who sits before the screen: what they do reaches the program as it does from real devices.</summary>
static class Outside
{
    /// <summary>The game's window, as the screen knows it.</summary>
    public static string Window => Do("search", "--onlyvisible", "--name", "^Test$").Split('\n')[^1];

    /// <summary>Runs xdotool and gives what it says.</summary>
    public static string Do(params string[] arguments) => Run("xdotool", arguments);

    /// <summary>Prints other letters on the keys. The screen forgets it when its last window closes.</summary>
    public static void SetKeyboard(string layout) => Run("setxkbmap", layout);

    static string Run(string program, params string[] arguments)
    {
        using var tool = Process.Start(new ProcessStartInfo(program, arguments) { RedirectStandardOutput = true })!;
        string told = tool.StandardOutput.ReadToEnd().Trim();
        tool.WaitForExit();
        Assert.True(tool.ExitCode == 0,
            string.Create(CultureInfo.InvariantCulture, $"{program} {string.Join(' ', arguments)} failed with {tool.ExitCode}."));
        return told;
    }
}
