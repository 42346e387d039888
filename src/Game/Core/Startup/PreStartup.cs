namespace Ostrel.MurrelKovrel;

/// <summary>Alone in the first scene of the program, which is there at once: goes on to the scene where everything begins.</summary>
public sealed class PreStartup : Component
{
    /// <summary>Operations of assets, since this scene is gone by then. Without any, the menu comes.</summary>
    [Data] Calls? _inPlaceOfMenu;

    /// <summary>What the start ends with, if not with the menu.</summary>
    internal static Action? InPlaceOfMenu { get; private set; }

    public static void GoThroughStartup(Action? inPlaceOfMenu)
    {
        InPlaceOfMenu = inPlaceOfMenu;
        Job.Priority = JobPriority.High;
        Scenes.Load("Startup");
    }

    protected override void Start() => GoThroughStartup(_inPlaceOfMenu is null ? null : _inPlaceOfMenu.Raise);

    [AtStart]
    static void Begin() => InPlaceOfMenu = null;
}
