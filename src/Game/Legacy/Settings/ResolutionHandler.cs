/*
 * Keeps the screen modes that its table knows, and sets the interface camera and the pointer's
 * offset from the matching entry. Wake filters the modes once. After that, each loaded scene under
 * the scavenge key runs UpdateCamera and then HandleResolution, in this order, as the second needs
 * the camera that the first finds. Settings also calls HandleResolution at the end of its
 * Initialize, and reads Resolutions when a size is browsed.
 */
using static Ostrel.Legacy.SResolutionAspectRatio;

namespace Ostrel.Legacy;

/// <summary>
/// Finds the shape of the screen in its table and fits the interface camera to it, anew in each house. It outlives all scenes.
/// </summary>
[Dormant]
public sealed class ResolutionHandler : Component
{
    const string InterfaceCamera = "UICamera";

    [Data] float _nativeWidth = 1920, _nativeHeight = 1080;
    [Data] SResolutionAspectRatio[] _aspectRatios = [];

    SResolutionAspectRatio _selectedAspectRatio;
    Vector2 _adjustedMousePositionFactor;
    Camera? _2dCamera, _3dCamera;

    /// <summary>The sizes of the screen that the table lists.</summary>
    public ScreenMode[] Resolutions { get; private set; } = [];
    public SResolutionAspectRatio SelectedAspectRatio => _selectedAspectRatio;

    /// <summary>1 for a size that the table does not list.</summary>
    public float ResizeRatio => _selectedAspectRatio.Enabled ? _selectedAspectRatio.AspectRatio / (_nativeWidth / _nativeHeight) : 1;

    public Vector2 AdjustedMousePosition =>
        Pointer.Position * (_2dCamera != null ? _2dCamera.HalfHeight : 1) - _adjustedMousePositionFactor;

    public static bool Is54(float ratio) => Approximately(ratio, 1.25f);
    public static bool Is1610(float ratio) => Approximately(ratio, 1.6f);
    public static bool Is169(float ratio) => Approximately(ratio, 1.77f);
    public static bool Is43(float ratio) => Approximately(ratio, 1.33f) || Is54(ratio);

    public bool FindResolution(int width, int height) => FindResolution(width, height, out _);

    public bool FindResolution(int width, int height, out SResolutionAspectRatio entry)
    {
        entry = _aspectRatios.FirstOrDefault(one => one.Enabled && one.FindResolution(width, height), EMPTY);
        return entry.Enabled;
    }

    public void UpdateCamera()
    {
        // An orthographic main camera is itself the interface camera. A perspective one becomes
        // the 3D camera, and the interface camera is then looked up by its tag.
        var main = Camera.Main;
        (_2dCamera, _3dCamera) = main == null || main.Orthographic ? (main, null) : (TaggedCamera(), main);
    }

    /// <summary>Goes by the committed size of the older settings, or without them by the window's.</summary>
    public void HandleResolution()
    {
        var (width, height) = Settings.Data != null ? (Settings.Data.ResX, Settings.Data.ResY) : (Screen.Width, Screen.Height);
        // A miss still overwrites the entry with EMPTY, which puts ResizeRatio back to 1, while
        // the camera and the pointer offset keep their last values.
        if (!FindResolution(width, height, out _selectedAspectRatio)) return;
        if ((_2dCamera == null || !_2dCamera.Orthographic) && TaggedCamera() is var tagged && tagged != null) _2dCamera = tagged;
        if (_2dCamera == null) return;
        _2dCamera.HalfHeight = _selectedAspectRatio.LocalResolutionFactor;
        // Height left over beside the native shape: 1280 x 1024 gives 1024 - 1280 / 1920 * 1080 =
        // 304, and 1920 x 1080 gives 0, hence no offset.
        float spare = height - width / _nativeWidth * _nativeHeight;
        _adjustedMousePositionFactor = _selectedAspectRatio.CursorOffset * new Vector2(spare, spare / 2);
    }

    protected override void Wake()
    {
        Scenes.Keep(this);
        // Keeps the order of Screen.Modes, on which ForceScreenNativeResolution relies when it
        // takes the last one as the largest.
        Resolutions = [.. Screen.Modes.Where(mode => FindResolution(mode.Width, mode.Height))];
    }

    protected override void Enable() => Scenes.Loaded += FitHouse;

    protected override void Disable() => Scenes.Loaded -= FitHouse;

    static Camera? TaggedCamera() => Find.Tagged(InterfaceCamera) is var tagged && tagged != null ? tagged.Get<Camera>() : null;

    void FitHouse(Scene scene)
    {
        if (StorageManager.KeyOf(scene.Name) != StorageManager.ScavengeKey) return;
        UpdateCamera();
        HandleResolution();
    }
}
