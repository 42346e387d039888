namespace Ostrel.MurrelKovrel;

/// <summary>The way to everything in the scene that has several looks.</summary>
public class SkinManager : Component
{
    static SkinManager? _instance;

    readonly List<SkinController> _skinControllers = [];

    /// <summary>Looked for in the scenes when none has woken; an error when there is none.</summary>
    public static SkinManager? Instance => Find.Known(ref _instance);

    public void RegisterSkinController(SkinController controller)
    {
        if (!_skinControllers.Contains(controller)) _skinControllers.Add(controller);
    }

    public void UnregisterSkinController(SkinController controller) => _skinControllers.Remove(controller);

    /// <summary>The player may go through these looks again.</summary>
    public void AllowChangingSkins(SkinDataList? dataList)
    {
        foreach (var controller in With(dataList)) controller.AllowSkinChange();
    }

    /// <summary>One look for everything that has these, until <see cref="AllowChangingSkins"/>.</summary>
    public void ForceSkinUse(SkinDataList? dataList, SkinId? skinId)
    {
        foreach (var controller in With(dataList)) controller.ForceSkinUse(skinId);
    }

    List<SkinController> With(SkinDataList? dataList) =>
        _skinControllers.FindAll(one => one != null && one.DataList != null && one.DataList == dataList);

    protected override void Wake()
    {
        if (_instance == null) _instance = this;
    }

    [AtStart]
    static void Begin() => _instance = null;
}
