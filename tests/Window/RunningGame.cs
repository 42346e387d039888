/*
 * Starts murrel-kovrel.dll with dotnet as a child process and lets a test follow it from outside:
 * by what it prints, by signals and by its exit code. The constructor points the child at a data
 * folder and begins to read both of its output streams. Hear gathers their lines in one buffer,
 * and Output copies that buffer under the same lock. Dispose ends what still runs before the
 * folder is removed.
 */
using System.Diagnostics;
using System.Text;

namespace MurrelKovrel.Window.Tests;

/// <summary>The real program, started as a player starts it.</summary>
sealed class RunningGame : IDisposable
{
    static readonly TimeSpan Patience = TimeSpan.FromSeconds(60);

    readonly Process _process;
    readonly StringBuilder _output = new();
    /// <summary>
    /// The game without a first one deletes the shared folder, so it has to be disposed last.
    /// </summary>
    readonly RunningGame? _first;
    readonly string _home;

    public RunningGame(params string[] arguments) : this(null, arguments) { }

    /// <param name="first">Another start of the game, whose player's folder this one shares.</param>
    public RunningGame(RunningGame? first, params string[] arguments)
    {
        (_first, _home) = (first, first?._home ?? Directory.CreateTempSubdirectory("murrel-").FullName);
        _process = new()
        {
            StartInfo = new("dotnet", [Path.Combine(AppContext.BaseDirectory, "murrel-kovrel.dll"), .. arguments])
            {
                RedirectStandardOutput = true,
                RedirectStandardError = true,
                Environment = { ["XDG_DATA_HOME"] = _home },
            },
        };
        _process.OutputDataReceived += Hear;
        _process.ErrorDataReceived += Hear;
        _process.Start();
        _process.BeginOutputReadLine();
        _process.BeginErrorReadLine();
    }

    /// <summary>All that it has said until now.</summary>
    public string Output
    {
        get
        {
            lock (_output) return _output.ToString();
        }
    }

    /// <summary>What a fault has left in the player's folder, if there was one.</summary>
    public string? Fault => Path.Combine(Folder, "fault.txt") is var path && File.Exists(path) ? File.ReadAllText(path) : null;

    public bool IsRunning => !_process.HasExited;

    string Folder => Path.Combine(_home, "Ostrel", "Murrel Kovrel");

    public void WaitFor(string words)
    {
        // Searches the whole output on each round, so words said before the call count too.
        for (var watch = Stopwatch.StartNew(); !Output.Contains(words, StringComparison.Ordinal); Thread.Sleep(20))
            if (_process.HasExited || watch.Elapsed > Patience)
                Assert.Fail($"The program never said \"{words}\" but:\n{Output}");
    }

    public void Terminate() => Signal("TERM");

    public void Signal(string name)
    {
        using var kill = Process.Start("kill", ["-" + name, _process.Id.ToString(System.Globalization.CultureInfo.InvariantCulture)]);
        kill.WaitForExit();
    }

    public bool EndsWithin(TimeSpan time) => _process.WaitForExit(time);

    public int WaitForExit()
    {
        Assert.True(_process.WaitForExit(Patience), $"The program does not end.\n{Output}");
        // The wait with a limit can return before the last lines have reached Hear. This one also
        // waits for the end of both streams, so Output is complete afterwards.
        _process.WaitForExit();
        return _process.ExitCode;
    }

    public void Dispose()
    {
        if (!_process.HasExited) _process.Kill();
        // Kill does not wait for the end, and the folder should not be deleted under a living
        // process.
        _process.WaitForExit();
        _process.Dispose();
        if (_first is null) Directory.Delete(_home, recursive: true);
    }

    void Hear(object sender, DataReceivedEventArgs line)
    {
        // Both streams call this from threads of the pool. At the end of a stream Data is null,
        // which adds an empty line.
        lock (_output) _output.AppendLine(line.Data);
    }
}
