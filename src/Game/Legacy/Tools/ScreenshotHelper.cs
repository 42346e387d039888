/*
 * Polls its keys each frame and writes pictures as PNG files. One key takes a single picture,
 * another starts a routine that takes one at each interval, and a third stops that routine. Both
 * ways go through Take, which names the file after the prefix, the index and the chosen
 * resolution. They share the index: a series raises it after each picture, a single picture only
 * if the option is on.
 */
namespace Ostrel.Tolvane;

/// <summary>A developer's tool: takes one picture or a series into "Screenshots" in the player's folder.</summary>
public sealed class ScreenshotHelper : Component
{
    public enum EScreenshotResolution { RES2688x1242, RES2208x1242, RES2732x2048, RES1920x1080, ANYRES }

    [Data] int _screnshotIndex;
    [Data] string _screnshotPrefix = "";
    [Data] EScreenshotResolution _screenshotResolution;
    [Data] Key _makeScreenshotKeyCode = Key.Q, _startContinousScreenshotsKeyCode = Key.Y, _stopContinousScreenshotsKeyCode = Key.U;
    [Data] float _screenshotInterval = 2;
    [Data] bool _incrementIndexEveryScreenshot;

    Routine? _series;

    public void MakeScreenshot()
    {
        Log.Info("Captured screenshot at " + Take(), this);
        // Raised after Take, so the picture just made carries the old number. With the option off,
        // the next single picture gets the same path again.
        if (_incrementIndexEveryScreenshot) _screnshotIndex++;
    }

    public Vector2 GetResolutionFromEnum(EScreenshotResolution value) => value switch
    {
        EScreenshotResolution.RES2688x1242 => new(2688, 1242),
        EScreenshotResolution.RES2208x1242 => new(2208, 1242),
        EScreenshotResolution.RES2732x2048 => new(2732, 2048),
        EScreenshotResolution.RES1920x1080 => new(1920, 1080),
        _ => default,
    };

    protected override void Start() => Scenes.Keep(this);

    protected override void Frame()
    {
        if (RawInput.Down(_makeScreenshotKeyCode)) MakeScreenshot();
        // The start key also stops a running series first. Without this, pressing it twice would
        // leave two series running, and only the second could still be stopped.
        if (RawInput.Down(_startContinousScreenshotsKeyCode) || RawInput.Down(_stopContinousScreenshotsKeyCode)) _series?.Stop();
        if (RawInput.Down(_startContinousScreenshotsKeyCode)) _series = Run(Series());
        if (RawInput.Down(Key.E) && System.Diagnostics.Debugger.IsAttached) System.Diagnostics.Debugger.Break();
    }

    IEnumerator<Wait> Series()
    {
        while (true)
        {
            // Compared anew in each round, so a series goes on by itself once the window has the
            // chosen size. Rounds that do not match take no picture and use up no index.
            if (Screen.Size == GetResolutionFromEnum(_screenshotResolution))
            {
                Take();
                _screnshotIndex++;
            }
            else Log.Info("You picked the wrong resolution, fool!", this);
            // Outside the condition on purpose: a round without a wait would keep the loop from
            // ever handing control back.
            yield return Wait.Seconds(_screenshotInterval);
        }
    }

    string Take()
    {
        string folder = Files.Folder(Path.Combine(Files.Data, "Screenshots"));
        // The parts are joined without separators: prefix "shot", index 3 and RES1920x1080 give
        // shot3RES1920x1080.png.
        string path = Path.Combine(folder, $"{_screnshotPrefix}{_screnshotIndex}{_screenshotResolution}.png");
        Capture.ToFile(path);
        return path;
    }
}
