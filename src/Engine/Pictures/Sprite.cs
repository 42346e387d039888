namespace Murrel;

/// <summary>A picture of the program, known by its name. There is one object for each during the whole run.</summary>
public sealed class Sprite : EngineObject;
