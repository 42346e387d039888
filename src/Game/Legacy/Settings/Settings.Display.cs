/*
 * Browses and applies picture quality, screen size and gamma. Stepping moves a viewed index and
 * copies the entry there into the selected fields at once, but the screen and the quality in force
 * stay as they are. SaveSettings later copies the selected size into ResX and ResY, and
 * SetResolution(true) and SetQuality(true) put the committed values into effect. The list of sizes
 * belongs to the ResolutionHandler, which has to stand on the same object.
 */
namespace Ostrel.Legacy;

// Quality, size and gamma.
public sealed partial class Settings
{
    [Data] QualitySetting[] _supportedQualitySettings = [];

    int _viewedResIndex, _selectedResX, _selectedResY, _viewedQualityIndex, _selectedQualityIndex;

    public float Gamma { get; set; } = 0.85f;
    public int ResX { get; set; } = 1920;
    public int ResY { get; set; } = 1080;
    public bool Fullscreen { get; set; } = true;

    /// <summary>Updating never changes the size.</summary>
    public bool FullscreenForce { get; set; }

    /// <summary>Committing a size always leads to a window.</summary>
    public bool WindowedForce { get; set; }

    /// <summary>The browsed size as a text.</summary>
    public string CurrentResolution { get; set; } = "";
    public QualitySetting? CurrentQualitySetting => _supportedQualitySettings.ElementAtOrDefault(_viewedQualityIndex);

    ResolutionHandler Handler => Object.Get<ResolutionHandler>()!;

    public void SetGamma() => Find.All<GammaCorrectionEffect>().ForEach(effect => effect.gamma = Gamma);

    public void SetQuality(bool commit)
    {
        if (FindCurrentQuality() && commit) CurrentQualitySetting!.Set();
    }

    public bool FindCurrentQuality()
    {
        // An index outside the list, as a file can give, turns into -1. CurrentQualitySetting is
        // then null, SetQuality applies nothing, and one step forward lands on entry 0.
        bool listed = _selectedQualityIndex >= 0 && _selectedQualityIndex < _supportedQualitySettings.Length;
        _viewedQualityIndex = listed ? _selectedQualityIndex : -1;
        return listed;
    }

    public void NextQualitySetting() => StepQuality(1);

    public void PrevQualitySetting() => StepQuality(-1);

    public bool SelectQuality()
    {
        if (CurrentQualitySetting is null) return false;
        _selectedQualityIndex = _viewedQualityIndex;
        return true;
    }

    public void FindCurrentResolution()
    {
        int index = Array.FindIndex(Handler.Resolutions, mode => mode.Width == ResX && mode.Height == ResY);
        if (index >= 0) _viewedResIndex = index;
    }

    public bool SelectResolution()
    {
        if (_viewedResIndex >= Handler.Resolutions.Length) return false;
        (_selectedResX, _selectedResY, _) = Handler.Resolutions[_viewedResIndex];
        UpdateResolutionStr();
        return true;
    }

    public void NextResolution() => StepResolution(1);

    public void PrevResolution() => StepResolution(-1);

    public void UpdateResolutionStr() => CurrentResolution = FormattableString.Invariant($"{_selectedResX} x {_selectedResY}");

    /// <summary>A size below the smallest window, as a damaged file gives, is not put on the screen.</summary>
    public void SetResolution(bool commit)
    {
        // For a listed size these two calls drop what was being browsed and line the index, the
        // selected size and its text up with ResX and ResY.
        FindCurrentResolution();
        SelectResolution();
        if (!commit) return;
        if (WindowedForce) Fullscreen = false;
        if (ResX >= Screen.Smallest.Width && ResY >= Screen.Smallest.Height) Screen.Set(ResX, ResY, Fullscreen);
    }

    public void RefreshFullscreen(bool fullscreen)
    {
        Fullscreen = fullscreen;
        SetResolution(true);
    }

    /// <summary>Without a file, commits the largest listed size or the present one.</summary>
    public void ForceScreenNativeResolution(bool fileLoaded, bool maxResolution)
    {
        // An empty list gives a size of 0 x 0, which the next line turns down, so the present size
        // stays.
        var size = maxResolution ? Handler.Resolutions.LastOrDefault() : new(Screen.Width, Screen.Height, 0);
        if (fileLoaded || size.Width <= 0 || size.Height <= 0) return;
        (ResX, ResY) = (_selectedResX, _selectedResY) = (size.Width, size.Height);
        SetResolution(true);
    }

    /// <summary>
    /// Stops at the ends instead of going round: of 5 entries, -1 gives 0 and 5 gives 4. An empty
    /// list gives 0, which SelectQuality and SelectResolution refuse.
    /// </summary>
    static int Within(int index, int count) => Math.Max(0, Math.Min(index, count - 1));

    void StepQuality(int step)
    {
        _viewedQualityIndex = Within(_viewedQualityIndex + step, _supportedQualitySettings.Length);
        SelectQuality();
    }

    void StepResolution(int step)
    {
        _viewedResIndex = Within(_viewedResIndex + step, Handler.Resolutions.Length);
        SelectResolution();
    }
}
