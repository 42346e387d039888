namespace Ostrel.MurrelKovrel;

/// <summary>Alone in the first scene of the program, which is there at once: goes on to the scene where everything begins.</summary>
public sealed class PreStartup : Component
{
    /// <summary>Operations of assets, since this scene is gone by then. Without any, the menu comes.</summary>
    [Data] Calls? _inPlaceOfMenu;

    /// <summary>What the start ends with, if not with the menu.</summary>
    internal static Action? InPlaceOfMenu { get; private set; }

    public static SceneJob GoThroughStartup(Action? inPlaceOfMenu)
    {
        InPlaceOfMenu = inPlaceOfMenu;
        Job.Priority = JobPriority.High;
        return Scenes.Load("Startup");
    }

    protected override void Start() => Run(GoOn(GoThroughStartup(_inPlaceOfMenu is null ? null : _inPlaceOfMenu.Raise)));

    /// <summary>This scene is only there afterwards when the next one cannot be entered, and it has nothing to show.</summary>
    static IEnumerator<Wait> GoOn(SceneJob startup)
    {
        yield return startup.Ended;
        if (startup.Error is not { } error) yield break;
        Log.Error(error);
        App.Fail();
    }

    [AtStart]
    static void Begin() => InPlaceOfMenu = null;
}
