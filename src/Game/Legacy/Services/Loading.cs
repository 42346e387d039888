/*
 * Loads the scene named in NextLevelName, which has to be set before GoToLoading is called. The
 * short way loads it directly; the long way shows the loading scene, waits, and runs
 * LoadNextLevel. Without automatic loading, that routine holds the new scene back until _ready is
 * set, either by FadeOut or by the player through SignalReady. The routines run on this component,
 * which is kept across the scene changes they cause.
 */
namespace Ostrel.Legacy;

/// <summary>
/// The older way from one scene to the next: directly, or through a loading scene that may wait for the player. The last one that
/// woke is the loader, and it outlives all scenes.
/// </summary>
[Dormant]
public sealed class Loading : Component
{
    public delegate void LoadHandler(string levelName, float progress, bool complete);

    public const string MainMenu = "main_menu", OtherMainMenu = "main_menu_alt";

    /// <summary>Where the progress of a held load stops.</summary>
    const float Held = 0.9f;
    const float FadeSeconds = 1.5f, FadeWait = 1.25f, RestSeconds = 0.75f;

    [Data] string[] _loadLevels = [];
    [Data] string _loadingLevelName = "loading";
    [Data] bool _autoLoad = true, _waitForFadeOut = true;
    [Data] float _loadingDelay = 1, _loadingProgressTimeout = 0.25f;

    SceneJob? _loadingProcess;
    bool _ready;

    /// <summary>The player is asked to go on.</summary>
    public event LoadHandler? OnLoadReady;
    public event LoadHandler? OnLoadDone;

    public static Loading? Loader { get; private set; }

    /// <summary>The main menu is replaced by its other look half of the time.</summary>
    public string NextLevelName { get; set => field = value == MainMenu && Dice.Int(0, 2) != 0 ? OtherMainMenu : value; } = "";

    /// <summary>A name that is not allowed leaves none.</summary>
    public string LoadingLevelName { get => _loadingLevelName; set => _loadingLevelName = _loadLevels.Contains(value) ? value : ""; }
    public bool AutoLoad { get => _autoLoad; set => _autoLoad = value; }

    public void GoToLoading(bool skipLoadingLevel)
    {
        if (NextLevelName.Length == 0) return;
        // An empty loading scene name, which LoadingLevelName leaves for a name outside its list,
        // also takes the direct way.
        if (skipLoadingLevel || _loadingLevelName.Length == 0) Scenes.Load(NextLevelName);
        else Run(ShowLoadingLevel());
    }

    public void StartLoadingNextLevel() => Run(LoadNextLevel());

    /// <summary>
    /// Swaps the object that shows progress for the one that asks the player, and binds that one to
    /// SignalReady. Either may be missing, but one that is found must carry the controls read here.
    /// </summary>
    public void InvokeWaitingForSignal(float progress, bool complete)
    {
        OnLoadReady?.Invoke(NextLevelName, progress, complete);
        if (Find.Tagged("LoadingProcess") is var process && process != null) process.Get<OldControl>()!.IsVisible = false;
        var ready = Find.Tagged("LoadingReady");
        if (ready == null) return;
        ready.Get<OldControl>()!.IsVisible = true;
        ready.Get<OldControl>()!.Focus();
        ready.Get<OldBinding>()!.Bind(this, nameof(SignalReady));
    }

    public void SignalReady() => _ready = true;

    /// <summary>
    /// Lets the held scene in without waiting for _ready, and does nothing when no load is running.
    /// </summary>
    public void CompleteLoadingNextLevel() => _loadingProcess?.Hold = false;

    protected override void Wake()
    {
        Loader = this;
        Scenes.Keep(this);
    }

    protected override void Check(Report report)
    {
        // An empty name is allowed, as it means that no loading scene is shown.
        foreach (string name in _loadLevels.Append(_loadingLevelName))
            if (name.Length > 0 && !Engine.Current.Content.SceneNames.Contains(name))
                report.Fault($"There is no loading scene \"{name}\".");
    }

    IEnumerator<Wait> ShowLoadingLevel()
    {
        yield return Scenes.Load(_loadingLevelName);
        yield return Wait.Seconds(_loadingDelay);
        StartLoadingNextLevel();
    }

    IEnumerator<Wait> LoadNextLevel()
    {
        var load = _loadingProcess = Scenes.Load(NextLevelName);
        load.Hold = !_autoLoad;
        // The flag makes the fade or the question to the player happen once, although the loop
        // looks again after every timeout.
        for (bool signalled = false; !load.IsOver;)
        {
            yield return Wait.Seconds(_loadingProgressTimeout);
            if (_autoLoad) continue;
            // Checked before the signal, so a _ready that was set early releases the scene without
            // asking. The loop still goes on until the load is over.
            if (_ready) load.Hold = false;
            if (_ready || signalled || load.Progress < Held) continue;
            signalled = true;
            if (_waitForFadeOut) yield return Run(FadeOut());
            else InvokeWaitingForSignal(load.Progress, true);
        }
        // The fading way is left out because FadeOut has already raised the event before the scene
        // changed.
        if (_autoLoad || !_waitForFadeOut)
        {
            OnLoadDone?.Invoke(NextLevelName, 1, true);
            yield return Wait.Seconds(RestSeconds);
        }
        (_ready, _loadingProcess) = (false, null);
    }

    /// <summary>
    /// Stands in for the player's answer by setting _ready itself. With a timeout of 0.25 the hold
    /// ends about 1.25 + 0.25 = 1.5 seconds after the start, as long as the music takes to fade.
    /// </summary>
    IEnumerator<Wait> FadeOut()
    {
        OnLoadDone?.Invoke(NextLevelName, 1, true);
        if (SoundManager.Instance != null) SoundManager.Instance.CrossOut(FadeSeconds, SoundManager.Instance.MusicSource);
        yield return Wait.Seconds(FadeWait);
        _ready = true;
    }

    [AtStart]
    static void Begin() => Loader = null;
}
