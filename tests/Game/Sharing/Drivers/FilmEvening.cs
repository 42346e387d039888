using MurrelKovrel.Tests.Days;
using MurrelKovrel.Tests.Endings;
using Ostrel.Sharing;

namespace MurrelKovrel.Tests.Films;

/// <summary>Ends a recorded run and works the film evening with the mouse.</summary>
public sealed class FilmEvening(TestGame game)
{
    public static GrabRecorderDataSystem Film => Assets.Get<GrabRecorderDataSystem>("sharing/film");
    public static GIFPreviewWindow Window => Find.First<GIFPreviewWindow>()!;

    /// <summary>The files in the GIF folder.</summary>
    public static string[] Gifs => Directory.GetFiles(StandardPaths.gifsDataDirectory, "*.gif");

    /// <summary>The names of the files in "Raw", when all that was asked for has been written.</summary>
    public static string[] Raw
    {
        get
        {
            RawFrames.Finish();
            return Directory.Exists(RawFrames.Folder)
                ? [.. Directory.GetFiles(RawFrames.Folder).Select(path => Path.GetFileName(path)).Order()]
                : [];
        }
    }

    public static string[] Words => [.. Window.Object.GetAllBelow<Label>().Select(label => label.Text)];

    /// <summary>Empty while there is none.</summary>
    public static string Slip =>
        Window.Object.Child("Slip")!.GetAllBelow<Label>().Where(label => label.IsEnabled).Select(label => label.Text).FirstOrDefault("");

    /// <summary>One more evening, which loses the run. The film is begun on the morning after it.</summary>
    public static void LastEvening(SurvivalRun run)
    {
        run.Given("dad need_thirst 0.1, mom need_thirst 0.1, son need_thirst 0.1, daughter need_thirst 0.1");
        run.EndDay();
        if (!Film.Begun) throw new InvalidOperationException("The run has not ended.");
    }

    /// <summary>From the last morning to the sheet, with the film finished.</summary>
    public static FilmEvening After(SurvivalRun run)
    {
        run.Game.WaitUntil(() => Film.Ready || Film.Failed || !Film.Begun);
        Album.End(run, won: false).Click("Share");
        return new(run.Game);
    }

    /// <summary>The button of that name.</summary>
    public void Click(string button)
    {
        game.Hands.Click(Window.Object.GetAllBelow<Button>().Single(one => one.IsEnabled && one.Object.ObjectName == button).Object);
        game.Tick();
    }

    /// <summary>Waits until the form has slid up.</summary>
    public void WaitFor(SceneObject form)
    {
        game.WaitUntil(() => form.Active);
        game.Run(0.4f);
    }

    public void EnterPin(string pin = OutsideServices.Pin)
    {
        WaitFor(Window.TwitterPinMenu);
        foreach (char digit in pin) Click($"{digit}");
        Click("Confirm");
    }

    public string WaitForSlip()
    {
        game.WaitUntil(() => Slip.Length > 0);
        return Slip;
    }
}
