/*
 * Follows the film of a run from its recording to its being kept, posted or missing, and ends with
 * the carton and the rating card in the menu. Runs that need a film are started with recording on,
 * and FilmEvening leads through the window where it is shown. OutsideServices gives a run its
 * folder and answers for the web, with faults where a test asks for them. CheckFilm compares the
 * written GIF with the frames that were grabbed.
 */
using MurrelKovrel.Tests.Days;
using MurrelKovrel.Tests.Endings;
using MurrelKovrel.Tests.Films;
using Ostrel.Sharing;

namespace MurrelKovrel.Window.Tests;

public class FilmTour(Display display)
{
    [Fact]
    public void With_nothing_configured_the_film_is_shown_and_kept()
    {
        using var tour = new Tour(display);
        using var run = SurvivalRun.New("item_food 6, item_water 6", recording: true);
        string? kept = null;
        // The first round passes with any number of textures; the second may not have more than
        // the first left behind, so a film that is not let go shows up here.
        int textures = int.MaxValue;
        foreach (bool first in new[] { true, false })
        {
            for (int day = 0; day < 4; day++) run.EndDay();
            FilmEvening.LastEvening(run);
            var evening = FilmEvening.After(run);
            if (first)
            {
                tour.Keep(run.Game, "film-unconnected");
                evening.Click("Keep");
                run.Game.Run(1);
                tour.Keep(run.Game, "film-kept");
                tour.Shows(run.Game, FilmEvening.Window.RawImage.Object);
                // The path is stored while the file is copied, because both rounds compare the
                // folder with it afterwards. In the second round the film is not kept, so the list
                // must still hold this one path.
                File.Copy(kept = FilmEvening.Film.Path, Path.Combine(Tour.Folder, "film.gif"), overwrite: true);
                CheckFilm(new(File.ReadAllBytes(kept)), FilmEvening.Film.Frames!);
            }
            run.ToMenu();
            Assert.Equal([kept!], FilmEvening.Gifs);
            Assert.Empty(FilmEvening.Raw);
            Assert.InRange(FrameCounts.Textures, 0, textures);
            textures = FrameCounts.Textures;
            if (first) run.Launch("item_food 6, item_water 6");
        }
        // Counted over both rounds: one program started and no request sent.
        Assert.Equal((1, 0), (run.Game.Programs.Count, run.Game.Requests));
    }

    [Fact]
    public void Developing_signing_in_and_a_failure()
    {
        using var tour = new Tour(display);
        using var services = new OutsideServices();
        using var run = SurvivalRun.New("", folder: services.Folder, recording: true);
        // The services read their time from the game, so both sides agree on the date.
        services.Now = () => run.Game.Date;
        using var goOn = new ManualResetEventSlim();
        // The callback holds up the saving once more than half is done: at a share of 0.4 it waits
        // 0 ms, at 0.6 until goOn is set or a minute has passed. That keeps the film half
        // developed for as long as the pictures need it.
        Find.First<GrabRecorder>()!.OnFileSaveProgress.Add((_, share) => goOn.Wait(share > 0.5f ? 60_000 : 0));
        FilmEvening.LastEvening(run);
        run.Game.WaitUntil(() => FilmEvening.Film.Progress >= 0.5f);
        var notice = Album.End(run, won: false);
        tour.Keep(run.Game, "summary-film");
        tour.Shows(run.Game, Find.Named("Unless kept")!);
        notice.Click("Share");
        tour.Keep(run.Game, "film-developing");
        Assert.False(FilmEvening.Window.SaveButton.Interactable);
        // Only now may the saving go on; before this the button could not have become usable.
        goOn.Set();
        run.Game.WaitUntil(() => FilmEvening.Window.SaveButton.Interactable);

        var evening = new FilmEvening(run.Game);
        evening.Click("Send");
        evening.WaitForSlip();
        evening.Click("Post");
        evening.WaitFor(FilmEvening.Window.TwitterPinMenu);
        tour.Keep(run.Game, "film-pin");
        evening.EnterPin();
        evening.WaitFor(FilmEvening.Window.TwitterTextMenu);
        tour.Keep(run.Game, "film-telegram");
        // The fault is set after the PIN has been accepted, so signing in succeeds and only the
        // post itself fails.
        services.Fault = ("update.json", "500");
        evening.Click("Confirm");
        Assert.Equal("The microblog has not confirmed the post.", evening.WaitForSlip());
        run.Game.Run(0.5f);
        tour.Keep(run.Game, "film-failed");
    }

    [Fact]
    public void A_film_that_fails_while_somebody_waits_for_it()
    {
        using var tour = new Tour(display);
        using var run = SurvivalRun.New("");
        _ = Album.End(run, won: false);
        // This run was started without recording, so there is no film to share; the screen is
        // asked directly instead of through the notice.
        Find.First<ShareScreen>()!.ShareAdventure();
        run.Game.Run(0.5f);
        tour.Keep(run.Game, "film-none");
        tour.Shows(run.Game, Find.Named("No film")!);
    }

    [Fact]
    public void The_carton_and_the_rating_card()
    {
        using var tour = new Tour(display);
        using var services = new OutsideServices();
        // The pages must be in the folder before the run is started on it.
        File.WriteAllText(Path.Combine(services.Folder, "config.json"),
            """{ "ratingPage": "https://store.test/a", "makerPage": "https://store.test/b", "otherGamePage": "https://store.test/c" }""");
        using var run = SurvivalRun.New("var_won_survivals 3, var_ask_rating true", folder: services.Folder);
        run.ToMenu();
        run.Game.Run(2);
        tour.Keep(run.Game, "menu-rating");
        run.Game.Hands.Click(Find.Named("No comment")!);
        // The carton is kept only once the hat has risen above 2.9; the 12 limits the wait.
        run.Game.RunUntil(() => Find.Named("Hat")!.Position.Y > 2.9f, 12);
        tour.Keep(run.Game, "menu-carton");
        tour.Shows(run.Game, Find.Named("Salesman")!);
        run.Game.Hands.Click(Find.First<OurGamesCorner>()!.Object.GetBelow<Button>()!.Object);
        run.Game.Run(0.5f);
        tour.Keep(run.Game, "menu-order-slip");
    }

    /// <summary>
    /// Expects seven images of 700 by 394 with equal delays, and holds each against the frame it
    /// was made from. A few stray pixels are allowed: the mean error stays below 2 and the share
    /// that is far off below 0.001.
    /// </summary>
    static void CheckFilm(Gif gif, List<GifFrame> grabbed)
    {
        Assert.Equal((700, 394, -1), (gif.Width, gif.Height, gif.Repetitions));
        Assert.Equal(Enumerable.Repeat(500, 7), gif.Delays);
        for (int i = 0; i < 7; i++)
        {
            var (mean, farOff) = gif.Error(i, grabbed[i].Data);
            Assert.True(mean < 2 && farOff < 0.001, $"Image {i}: mean error {mean}, far off {farOff}");
            // Inside the gate, the sky at the top is brighter than the earth at the bottom; no cover hides either.
            Assert.InRange(Brightness(gif, i, 2), 0, 2);
            // Rows count from the top, so 20 lies near the upper edge and 384 ten rows from the
            // lower one. A margin of 20 keeps a nearly even image from passing.
            Assert.True(Brightness(gif, i, 20) > Brightness(gif, i, 384) + 20, $"Image {i} is covered or upside down.");
        }
    }

    /// <summary>
    /// Averages the second of the four bytes of each pixel over one row and rounds to a whole
    /// number. With a width of 700, row 2 begins at byte 2 * 700 * 4 = 5600, and the first value
    /// read is at 5601.
    /// </summary>
    static double Brightness(Gif gif, int image, int row) =>
        Math.Round(Enumerable.Range(0, gif.Width).Average(x => gif.Images[image][(row * gif.Width + x) * 4 + 1]));
}
