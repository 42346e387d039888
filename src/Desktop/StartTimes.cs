using System.Diagnostics;
using System.Globalization;
using Ostrel.Core;

namespace Murrel.Desktop;

/// <summary>
/// Tells where the time before the menu goes. It ends the splash as soon as that is in view and quits as soon as the menu can be used.
/// Every moment counts for exactly one line, so the lines add up to the whole time since the process began.
/// </summary>
sealed class StartTimes
{
    const string Process = "process start to first line of code", Window = "window", Content = "content, after the window",
        Boot = "\"Boot\" to onComplete", Common = "pack \"Common\"", Opening = "scene \"Opening\"", Menu = "pack \"Menu\"",
        MainMenu = "scene \"MainMenu\"", Overlay = "overlay clips and authored waits";

    readonly Dictionary<string, double> _spent = new[] { Process, Window, Content, Boot, Common, Opening, Menu, MainMenu,
        Overlay }.ToDictionary(line => line, _ => 0.0);
    string _now = Window;
    long _since = Stopwatch.GetTimestamp();
    bool _known;

    /// <summary>For the first line of the program; the window comes next.</summary>
    public StartTimes()
    {
        using var process = System.Diagnostics.Process.GetCurrentProcess();
        _spent[Process] = (DateTime.Now - process.StartTime).TotalMilliseconds;
    }

    /// <summary>The window is open.</summary>
    public void WaitForContent() => GoOnWith(Content);

    /// <summary>The content has been read.</summary>
    public void Follow(Engine engine)
    {
        GoOnWith(Boot);
        engine.At(Phase.Frames, LookOn);
        Scenes.Loaded += scene =>
        {
            if (scene.Name is "Opening" or "MainMenu") GoOnWith(Overlay);
        };
    }

    void LookOn()
    {
        var game = GameManager.Instance;
        if (game == null) return;
        if (_now == Boot && game.FirstMenuEnter) GoOnWith(Common);
        if (!_known) Know(game.LoadingManager);
        var cover = game.LoadingManager.ObscurerController;
        if (_now == Overlay && Scenes.Active?.Name == "Startup" && cover.Object.Get<Animator>()!.ClipName == "LoadingObscurer_Visible")
            GoOnWith(Opening);
        var splash = SplashManager.Instance;
        if (splash != null && splash.SplashVisible && !cover.IsObscurerVisible) splash.FinishSplash();
    }

    void Know(LoadingManager loader)
    {
        _known = true;
        loader.OnLoadingStarted += (_, _) =>
        {
            GoOnWith(Overlay);
            // After the change's own: its pictures are in.
            loader.LoadAssetsHandler += () => Mark(MainMenu);
        };
        loader.UnloadAssetsHandler += () => Mark(Menu);
        loader.OnLoadingFinished += (_, _) =>
        {
            GoOnWith(_now);
            Tell();
            App.Quit();
        };
    }

    IEnumerator<Wait> Mark(string line)
    {
        GoOnWith(line);
        yield break;
    }

    void GoOnWith(string line)
    {
        long now = Stopwatch.GetTimestamp();
        _spent[_now] += Stopwatch.GetElapsedTime(_since, now).TotalMilliseconds;
        (_now, _since) = (line, now);
    }

    void Tell()
    {
        foreach (var (line, spent) in _spent) Write(line, spent);
        Write("total", _spent.Values.Sum());

        static void Write(string line, double spent) =>
            Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{spent,8:0} ms  {line}"));
    }
}
