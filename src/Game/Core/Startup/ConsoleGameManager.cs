namespace Ostrel.Core;

/// <summary>Stands for the platform on games consoles. Connecting and leaving controllers need nothing here.</summary>
public sealed class ConsoleGameManager : Component
{
    public RichPresenceManager richPresence = new();
    ConsoleUser? _consoleUser;

    public static ConsoleGameManager? I { get; private set; }
    public static bool forceNewUser { get; set; }
    public static bool alreadyInitialized { get; private set; }

    public ConsoleUser? ConsoleUser { get => _consoleUser; set => _consoleUser = value; }

    protected override void Wake()
    {
        if (alreadyInitialized)
        {
            Destroy(Object);
            return;
        }
        alreadyInitialized = true;
        Scenes.Keep(this);
        I = this;
    }

    [AtStart]
    static void Begin() => (I, forceNewUser, alreadyInitialized) = (null, false, false);
}

/// <summary>What friends of the player see, by language.</summary>
public sealed class RichPresenceManager
{
    public List<RichPresence> richPresences = [];

    /// <summary>No platform of ours shows it.</summary>
    public void SetRichStatus(RichPresenceStatus statusId) { }
}

public sealed class RichPresence
{
    public RichPresenceStatus richPresenceId;
    public string defaultPresence = "";
    public RichPresenceLocales[] locales = [];
}

public sealed class RichPresenceLocales
{
    public string localesId = "";
    public string localesPresence = "";
}

public enum RichPresenceStatus
{
    Menu = 0,
    Game = 1,
}
