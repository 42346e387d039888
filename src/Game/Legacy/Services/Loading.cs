namespace Ostrel.MurrelKovrel;

/// <summary>The older way from one scene to the next. The last one that woke is the loader.</summary>
public sealed class Loading : Component
{
    public static Loading? Loader { get; private set; }

    public string NextLevelName { get; set; } = "";

    public void GoToLoading(bool skipLoadingLevel)
    {
        if (NextLevelName.Length > 0) Scenes.Load(NextLevelName);
    }

    protected override void Wake() => Loader = this;

    [AtStart]
    static void Begin() => Loader = null;
}
