/*
 * Picks a poster when the scene starts, hands it to the controller for picture and texts, and then
 * tints the images. The mission's own poster comes first, and the list is drawn from only when
 * there is none. The last draw is kept in a static field, so it carries over from one scene to the
 * next.
 */
namespace Ostrel.Core;

/// <summary>Shows the loading screen of the mission being played, or any of its list, and gives its colours to the background.</summary>
public sealed class DisplayLoading : Component
{
    [Data] PosterList _loadingScreens;
    [Data] LoadingController _loadingScreenController;
    [Data] MissionManagerData? _missionManagerData;
    [Data] Image?[] _backgroundImages = [];
    [Data] Image?[] _spikesImages = [];

    static Poster? _last;

    protected override void Start()
    {
        var poster = MissionPoster.Find(_missionManagerData);
        if (poster == null) poster = Drawn();
        // A plain Poster has no colours or third line, so it leaves the screen as it stands. Check
        // reports such entries of the list.
        if (poster is not LoadingScreen screen) return;
        _loadingScreenController.SetLoadingScreen(screen);
        Paint(_backgroundImages, screen.BackgroundColor);
        Paint(_spikesImages, screen.SpikesColor);
    }

    /// <summary>Never the same one twice in a row.</summary>
    Poster Drawn()
    {
        var all = _loadingScreens.Posters;
        int drawn = Dice.Int(0, all.Count);
        // With three posters and index 2 shown last, drawing 2 again gives (2 + 1) % 3 = 0. A list
        // of one gives 0 again and repeats its poster.
        return _last = all[drawn] == _last ? all[(drawn + 1) % all.Count] : all[drawn];
    }

    static void Paint(Image?[] images, Color color)
    {
        foreach (var image in images)
            if (image != null) image.Color = color;
    }

    protected override void Check(Report report)
    {
        if (_loadingScreens == null) return;
        foreach (var poster in _loadingScreens.Posters)
        {
            if (poster is not LoadingScreen)
                report.Fault($"{poster.AssetPath} is no LoadingScreen, so nothing would be shown.", nameof(_loadingScreens));
            else if (poster.PosterImage == null) report.Fault($"{poster.AssetPath} has no picture.", nameof(_loadingScreens));
        }
    }

    [AtStart]
    static void Begin() => _last = null;
}
