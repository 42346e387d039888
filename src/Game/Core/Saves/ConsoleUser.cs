namespace Ostrel.Core;

/// <summary>The platform's user that the save files belong to. On a desktop there is one, with the id -1.</summary>
public sealed record ConsoleUser(int ConsolePlayerId);
