namespace Ostrel.Tolvane.Menu;

/// <summary>
/// The program's first real work, once: reads what was saved and tells when settings and progress are in memory. All of it is done in
/// the component's first frame, unless another start of the game has the player's folder, or a file does not open at once.
/// </summary>
public sealed class StartupConsoleManager : Component
{
    public const int NOT_LOGGED_CONSOLE_USER_ID = 0;
    const int DesktopUser = -1;

    /// <summary>In seconds.</summary>
    const float BetweenLooks = 0.25f, PatienceWithFiles = 2;

    [Data] Calls onStart = new();
    [Data] Calls onStartOrFailed = new();
    [Data] Calls onWait = new();
    [Data] Calls onComplete = new();

    /// <summary>Shown as long as another start of the game has the player's folder.</summary>
    [Data, SceneName] string _secondStartScene = "";
    bool _isLoading;

    protected override void Start()
    {
        onStart.Raise();
        onStartOrFailed.Raise();
    }

    protected override void Frame()
    {
        if (_isLoading) return;
        _isLoading = true;
        onWait.Raise();
        Run(ReadFiles());
    }

    IEnumerator<Wait> ReadFiles()
    {
        if (!PlayersFolder.Take())
        {
            Log.Info("Another start of the game has the player's folder. This one waits.", this);
            Scenes.Add(_secondStartScene);
            while (!PlayersFolder.Take()) yield return Wait.RealSeconds(BetweenLooks);
        }
        var user = new ConsoleUser(DesktopUser);
        if (user.ConsolePlayerId != NOT_LOGGED_CONSOLE_USER_ID) StorageDataManager.TheInstance!.Initialize(user, () => Run(LoadMenu()));
    }

    /// <summary>Another program, such as one that looks for viruses, may hold a file for a moment.</summary>
    IEnumerator<Wait> LoadMenu()
    {
        for (double end = Clock.RealTime + PatienceWithFiles;
            !StorageDataManager.TheInstance!.OpenUnread(settings: true) && Clock.RealTime < end;)
            yield return Wait.RealSeconds(BetweenLooks);
        onComplete.Raise();
        yield return Wait.Frame;
    }
}
