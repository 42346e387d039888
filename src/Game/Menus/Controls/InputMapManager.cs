namespace Ostrel.MurrelKovrel;

/// <summary>The game's input. It stands in "Startup" beside its store, and is activated when the settings have been read.</summary>
public sealed class InputMapManager : InputManager;
