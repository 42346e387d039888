namespace Murrel;

/// <summary>A language the game's texts are written in. Name and code are two different things: "Japanese" and "ja".</summary>
public sealed class Language
{
    public string Name { get; internal set; } = "";
    public string Code { get; internal set; } = "";

    /// <summary>Players may choose it, and every term must stand in it.</summary>
    public bool Enabled { get; internal set; } = true;

    /// <summary>Font families behind the names that labels use.</summary>
    internal Dictionary<string, string> Fonts { get; } = [];

    internal Dictionary<string, string> Terms { get; } = [];
}
