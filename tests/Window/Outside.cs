using System.Diagnostics;
using System.Globalization;

namespace MurrelKovrel.Window.Tests;

/// <summary>Hands the mouse and the keys to <c>xdotool</c>, which uses them as a player does.</summary>
static class Outside
{
    public static string Do(params string[] arguments)
    {
        using var tool = Process.Start(new ProcessStartInfo("xdotool", arguments) { RedirectStandardOutput = true })!;
        string told = tool.StandardOutput.ReadToEnd().Trim();
        tool.WaitForExit();
        Assert.True(tool.ExitCode == 0, string.Create(CultureInfo.InvariantCulture, $"xdotool {string.Join(' ', arguments)} failed with {tool.ExitCode}."));
        return told;
    }
}
