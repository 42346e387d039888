namespace Ostrel.Tolvane;

/// <summary>The way to everything in the scene that can look one way or another.</summary>
public class VisualsManager : OstrelComponent
{
    static VisualsManager? _instance;

    /// <summary>Looked for in the scenes when none has woken; an error when there is none.</summary>
    public static VisualsManager? Instance => Find.Known(ref _instance);

    /// <summary>How often everything has been hidden.</summary>
    public int Hidings { get; private set; }

    /// <summary>Only counted so far: nothing in the shelter shows its visuals yet, so there is nothing to switch off.</summary>
    public void HideAllVisuals() => Hidings++;

    protected override void CustomAwake()
    {
        if (_instance == null) _instance = this;
    }

    [AtStart]
    static void Begin() => _instance = null;
}
