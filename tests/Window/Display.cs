using System.ComponentModel;
using System.Diagnostics;
using System.Runtime.InteropServices;

[assembly: AssemblyFixture(typeof(MurrelKovrel.Window.Tests.Display))]

namespace MurrelKovrel.Window.Tests;

/// <summary>
/// The screen that the window tests of one process share: a virtual one that ends with them, else the one of this machine. A test
/// asks for it with <see cref="Need"/> and is skipped where there is none; on the build server it fails instead.
/// </summary>
public sealed class Display : IDisposable
{
    readonly Process? _server;
    readonly string? _missing;
    readonly bool _skipping;

    public Display() : this(Environment.GetEnvironmentVariable("DISPLAY"), "Xvfb", Environment.GetEnvironmentVariable("CI") != "true") { }

    internal Display(string? name, string server, bool skipping)
    {
        _skipping = skipping;
        if (!OperatingSystem.IsLinux()) return;
        try
        {
            _server = Process.Start(new ProcessStartInfo(server, "-displayfd 1 -screen 0 1920x1080x24 -noreset")
            {
                RedirectStandardOutput = true,
                RedirectStandardError = true,
            })!;
        }
        catch (Win32Exception)
        {
            if (string.IsNullOrEmpty(name)) _missing = "There is no screen; install the package xvfb for a virtual one.";
            return;
        }
        _server.BeginErrorReadLine();
        if (_server.StandardOutput.ReadLine() is not { } number)
        {
            _missing = "Xvfb is installed but did not start.";
            return;
        }
        // Programs started from here inherit the first, windows opened in this process read the second.
        Environment.SetEnvironmentVariable("DISPLAY", ":" + number);
        _ = SetNative("DISPLAY", ":" + number, 1);
    }

    public void Need() => Miss(_missing);

    /// <summary>For tests that move the real mouse and press real keys.</summary>
    public void NeedHands()
    {
        Need();
        string[] folders = (Environment.GetEnvironmentVariable("PATH") ?? "").Split(Path.PathSeparator);
        Miss(folders.Any(f => File.Exists(Path.Combine(f, "xdotool"))) ? null : "Nothing can move the mouse; install the package xdotool.");
    }

    void Miss(string? what)
    {
        if (what is null) return;
        if (_skipping) Assert.Skip(what);
        Assert.Fail(what);
    }

    public void Dispose()
    {
        if (_server is null) return;
        if (!_server.HasExited) _server.Kill();
        _server.WaitForExit();
        _server.Dispose();
    }

    [DllImport("libc", EntryPoint = "setenv", CharSet = CharSet.Ansi, BestFitMapping = false, ThrowOnUnmappableChar = true)]
    static extern int SetNative(string name, string value, int overwrite);
}
