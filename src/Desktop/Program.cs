/*
 * Starts the desktop program: reads the arguments, then does one job without a window or plays the
 * game. If several jobs are asked for, the first of sound, line heights, icon and check wins. For
 * playing, a worker reads the content while this thread opens the window, and MainLoop then gets
 * both. The exit code is 0 for success, 1 for a failure and 2 for arguments that are not
 * understood.
 */
using System.Globalization;
using System.Reflection;
using System.Runtime.InteropServices;
using Murrel.Desktop;

// Where a Linux lacks the library ICU, .NET ends the program at the first number or word that it is to write. It can do without, if told in
// time: all is then written as with English settings.
if (OperatingSystem.IsLinux() && LoadICU() == 0) AppContext.SetSwitch("System.Globalization.Invariant", true);

// Comes ahead of the loading and parsing below because its constructor measures the time since the
// process began. Without the argument it stays null and the calls in Play fall away.
var times = args.Contains("--start-times") ? new StartTimes() : null;

// Content files name the game's classes as texts, so nothing else brings its assembly along.
Assembly.Load("MurrelKovrel");

string? scene = null, sound = null, icon = null;
float lines = 0;
bool check = false;
// An option with a value takes the next argument along by moving i. If "--scene" stands last, or
// "--lines" is followed by something that is no number, the option itself is reported as not
// understood.
for (int i = 0; i < args.Length; i++)
{
    if (args[i] == "--check") check = true;
    else if (args[i] == "--start-times") continue;
    else if (args[i] == "--scene" && i + 1 < args.Length) scene = args[++i];
    else if (args[i] == "--sound" && i + 1 < args.Length) sound = args[++i];
    else if (args[i] == "--icon" && i + 1 < args.Length) icon = args[++i];
    else if (args[i] == "--lines" && i + 1 < args.Length && float.TryParse(args[i + 1], CultureInfo.InvariantCulture, out lines)) i++;
    else
    {
        Console.Error.WriteLine(
            $"\"{args[i]}\" is not understood. "
            + "There are --check, --scene NAME, --sound PATH, --lines SIZE, --icon FILE and --start-times.");
        return 2;
    }
}
if (sound is not null) return WriteSound(sound);
if (lines > 0) return WriteLineHeights(lines);
if (icon is not null) return WriteIcon(icon);

if (check) return Guarded(Check);

// Hears of the exceptions that Guarded lets through and of those on other threads. Such an end
// never reaches the line after Play, so the last words are said here.
AppDomain.CurrentDomain.UnhandledException += (_, fault) =>
{
    if (fault.ExceptionObject is Exception e) LastWords.Remember(new(LogLevel.Error, e.Message, null, e));
    LastWords.Say();
};
int code = Guarded(() => Play(scene, times));
if (code != 0) LastWords.Say();
return code;

[DllImport("libSystem.Globalization.Native", EntryPoint = "GlobalizationNative_LoadICU")]
static extern int LoadICU();

static int Play(string? scene, StartTimes? times)
{
    _ = Task.Run(Engine.FindClasses);
    var prepared = Task.Run(() => Prepare(scene));
    using var window = OpenWindow(prepared);
    times?.WaitForContent();
    // GetResult raises the fault of the worker as it is. Result would wrap it in an
    // AggregateException, which Guarded does not catch. Declared after the window, the engine is
    // disposed before it.
    using var engine = prepared.GetAwaiter().GetResult();
    times?.Follow(engine);
    return MainLoop.Run(engine, window);
}

static Window OpenWindow(Task<Engine> prepared)
{
    try
    {
        return Window.Open("Murrel Kovrel");
    }
    catch (NoWindowException)
    {
        // A fault in the content or in the arguments is told first: it is there on every machine.
        prepared.GetAwaiter().GetResult().Dispose();
        // Reached only when the content could be read. Otherwise GetResult has raised the
        // content's own fault, which takes the place of the missing window.
        throw;
    }
}

// Turns the expected kinds of fault into a line in the log and exit code 1. Other exceptions pass
// through with their stack intact.
static int Guarded(Func<int> work)
{
    try
    {
        return work();
    }
    catch (Exception e) when (e is ContentException or ArgumentException or NoWindowException)
    {
        Log.Error(e.Message);
        return 1;
    }
}

static Engine Prepare(string? scene)
{
    var engine = new Engine(new() { FirstScene = scene });
    engine.ReadAssets();
    return engine;
}

static int Check()
{
    using var engine = new Engine(new() { Headless = true });
    var faults = engine.CheckContent().Faults;
    foreach (var fault in faults) Console.Error.WriteLine(fault);
    Console.WriteLine(faults.Count switch
    {
        0 => "The content is sound.",
        1 => "1 fault in the content.",
        var count => $"{count} faults in the content.",
    });
    // Any fault gives 1, so a script can go by the exit code without reading the text.
    return faults.Count == 0 ? 0 : 1;
}

static int WriteSound(string path)
{
    using var engine = new Engine(new() { Headless = true });
    // Faults in the content are told but do not stop the job; the exit code depends only on
    // whether files were written.
    foreach (var fault in engine.CheckContent().Faults) Console.Error.WriteLine(fault);
    var files = SoundProof.Write(path, Environment.CurrentDirectory);
    foreach (string file in files) Console.WriteLine(file);
    foreach (var (loudness, small) in SoundProof.Loudnesses(path))
        Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{loudness:0.0} LUFS, on a small speaker {small:0.0}"));
    foreach (var (instrument, difference) in SoundProof.Balance(path))
        Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{instrument} {difference:0.0} dB"));
    if (files.Count == 0) Console.Error.WriteLine($"There is no sound \"{path}\".");
    return files.Count > 0 ? 0 : 1;
}

static int WriteLineHeights(float size)
{
    using var engine = new Engine(new() { Headless = true });
    engine.CheckContent();
    foreach (string proposal in LineHeights.Propose(size)) Console.WriteLine(proposal);
    return 0;
}

static int WriteIcon(string file)
{
    using var engine = new Engine(new() { Headless = true });
    // Needs an "icon" entry in the program's content that reads as a sprite. An existing file of
    // that name is overwritten.
    File.WriteAllBytes(file, IconFile.Of(engine.Content.Program["icon"]!.Read<Sprite>()!));
    return 0;
}
