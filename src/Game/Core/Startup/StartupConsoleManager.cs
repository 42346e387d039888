namespace Ostrel.Tolvane.Menu;

/// <summary>
/// The program's first real work, once: reads what was saved and tells when settings and progress are in memory. All of it is
/// done in the component's first frame.
/// </summary>
public sealed class StartupConsoleManager : Component
{
    public const int NOT_LOGGED_CONSOLE_USER_ID = 0;
    const int DesktopUser = -1;

    [Data] Calls onStart = new();
    [Data] Calls onStartOrFailed = new();
    [Data] Calls onWait = new();
    [Data] Calls onComplete = new();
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
        var user = new ConsoleUser(DesktopUser);
        if (user.ConsolePlayerId != NOT_LOGGED_CONSOLE_USER_ID) StorageDataManager.TheInstance!.Initialize(user, () => Run(LoadMenu()));
    }

    IEnumerator<Wait> LoadMenu()
    {
        onComplete.Raise();
        yield return Wait.Frame;
    }
}
