namespace Ostrel.Tolvane;

/// <summary>The way to the tags of tooltips. Each scene begins with the authored ones.</summary>
public class TooltipTagManager : OstrelComponent
{
    static TooltipTagManager? _instance;

    [Data] TooltipTagData? _tagData;

    /// <summary>Looked for in the scenes when none has woken; an error when there is none.</summary>
    public static TooltipTagManager? Instance => Find.Known(ref _instance);

    public TooltipTagData? TagData => _tagData;

    protected override void CustomAwake()
    {
        if (_instance == null) _instance = this;
        else if (_instance != this)
        {
            Log.Info("Duplicate instance of TooltipTagManager detected! Removing " + Object.ObjectName, this);
            Destroy(this);
        }
        if (_tagData != null) _tagData.ResetTags();
    }

    [AtStart]
    static void Begin() => _instance = null;
}
