namespace Ostrel.Core;

/// <summary>Names the scene of an intro. The start itself is the work of <see cref="KovrelStartupManager"/>.</summary>
public sealed class Startup : Component
{
    [Data] string _introSceneName = "";
}
