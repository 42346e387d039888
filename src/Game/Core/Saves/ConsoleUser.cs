namespace Ostrel.Core;

/// <summary>The platform's user that the save files belong to. On a desktop there is one, with the id -1.</summary>
public sealed class ConsoleUser(int consolePlayerId)
{
    public int ConsolePlayerId = consolePlayerId;
    public string ConsolePlayerUID = "";
    string _consolePlayerName = "";
    Guid _sessionId;

    public string ConsolePlayerName { get => _consolePlayerName; set => _consolePlayerName = value; }
    public Guid SessionId => _sessionId;
}
