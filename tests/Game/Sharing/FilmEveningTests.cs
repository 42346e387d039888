/*
 * Plays the last evening of a recorded run and works the film window by its buttons, while
 * OutsideServices answers in place of the image host and the microblog. Most tests begin with
 * Open, which brings the run to that evening and sets _evening; before it, _evening is null. A
 * test then sets _services.Fault to a step and an answer, clicks, and lets Failed check that the
 * window is ready for another attempt. The test of a film still in the making does without Open,
 * because it has to leave before the film is done.
 */
using MurrelKovrel.Tests.Days;
using MurrelKovrel.Tests.Endings;
using Ostrel.Sharing;
using static MurrelKovrel.Tests.Films.FilmEvening;

namespace MurrelKovrel.Tests.Films;

public sealed class FilmEveningTests : IDisposable
{
    const string NotUploaded = "The upload did not go through. You can try again.";

    /// <summary>What stands in the empty field is also what is posted.</summary>
    static readonly (string, string)[] Posted =
        [.. Survival.Shelter.Changed(("texts/English/sharing.json", "We have been below. Murrel Kovrel.", "We are below."))];

    readonly OutsideServices _services = new();
    readonly SurvivalRun _run;
    /// <summary>
    /// Gathers what both sliders report from Open onwards and is not cleared between attempts, so
    /// each call of Failed looks at the earlier attempts of the test too.
    /// </summary>
    readonly List<float> _bars = [];
    FilmEvening _evening = null!;

    public FilmEveningTests()
    {
        // The services come first because the run lives in their folder. Their clock reads the
        // game's date through a lambda, so it moves on with the game's time and needs _run only
        // when it is asked.
        _run = SurvivalRun.New("", files: [.. RunRecordingTests.Small, .. Posted], folder: _services.Folder, recording: true);
        _services.Now = () => _run.Game.Date;
    }

    TestGame Game => _run.Game;

    /// <summary>
    /// Sorting by path makes the choice the same in each run, whatever order the assets come in.
    /// </summary>
    static Achievement Prize => Assets.All<Achievement>().OrderBy(one => one.AssetPath).Last();

    public void Dispose()
    {
        // The run is disposed inside the using, so it ends before the services whose folder it
        // works in, and the services are released even if that throws. The log is searched last,
        // so that lines written while closing are covered as well.
        using (_services) _run.Dispose();
        Assert.DoesNotContain(Game.Log, line => OutsideServices.Secrets.Any(secret => line.ToString().Contains(secret)));
    }

    void Open()
    {
        LastEvening(_run);
        _evening = After(_run);
        Find.First<KovrelShare2SocialsManager>()!.ShareAchievement = Prize;
        foreach (var bar in new[] { FilmEvening.Window.FacebookSlider, FilmEvening.Window.TwitterSlider }) bar.Changed.Add(_bars.Add);
    }

    /// <summary>
    /// A failed attempt has to leave the button usable, the bar back at 0, both forms closed and
    /// the achievement unearned. The bars may have risen to 0.9 at most on the way, as a full bar
    /// would announce a success. The short run after the slip gives the window time to settle.
    /// </summary>
    void Failed(string slip, Button button, Slider bar)
    {
        Assert.Equal(slip, _evening.WaitForSlip());
        Game.Run(0.1f);
        Assert.Equal((true, 0, false), (button.Interactable, bar.Value, Prize.IsAchieved));
        Assert.All(_bars, value => Assert.InRange(value, 0, 0.9f));
        Assert.False(FilmEvening.Window.TwitterPinMenu.Active || FilmEvening.Window.TwitterTextMenu.Active);
    }

    [Fact]
    public void The_image_host_fails_in_every_way_and_then_gets_the_film()
    {
        Open();
        var window = FilmEvening.Window;
        // Each answer is a status with an optional body, or a way of not answering. The last four
        // arrive as a success and must still count as failures: a body that is no JSON, a link to
        // a local file, a reply with no link, and a link of more than 3000 characters.
        foreach (string answer in new[] { "500", "dropped", "silence", "200 no JSON", """200{"data":{"link":"file:///x"}}""", "200{}",
            "200{\"data\":{\"link\":\"https://pictures.test/" + new string('a', 3000) + "\"}}" })
        {
            _services.Fault = ("image", answer);
            // Only the silent host has to run into the timeout, so only it gets a short one. The
            // others keep 60 seconds, lest a slow machine turn their answer into a timeout.
            PatientWebClient.Timeout = TimeSpan.FromSeconds(answer == "silence" ? 0.3 : 60);
            _evening.Click("Send");
            Failed(NotUploaded, window.FacebookButton, window.FacebookSlider);
        }
        Assert.Empty(Game.Programs);

        string link = new Uri(OutsideServices.Link).AbsoluteUri, encoded = Uri.EscapeDataString(link);
        _services.Fault = ("", "");
        // The upload itself succeeds here and only the browser is lacking. That still counts as a
        // failed attempt, but the slip hands over the link so that the uploaded film can be
        // reached.
        Game.MissingPrograms.Add("xdg-open");
        _evening.Click("Send");
        Failed($"No browser would open. The film is at {link}.", window.FacebookButton, window.FacebookSlider);

        Game.MissingPrograms.Clear();
        _evening.Click("Send");
        Assert.StartsWith($"Uploaded to {link}.", _evening.WaitForSlip());
        Assert.Equal(File.ReadAllBytes(Film.Path), _services.Image.Bytes);
        Assert.Equal($"https://social.test/dialog/feed?app_id=123456789012345&link={encoded}&name=&caption=&description=&picture={encoded}"
            + "&redirect_uri=https%3A%2F%2Fsocial.test%2F", Assert.Single(Game.Programs).Arguments[0]);
        Assert.Equal(("Murrel Kovrel", 1, false, true),
            (_services.Image.Title, window.FacebookSlider.Value, window.FacebookButton.Interactable, Prize.IsAchieved));
    }

    [Fact]
    public void The_microblog_fails_at_every_step_in_every_way_and_then_gets_the_post()
    {
        Open();
        var window = FilmEvening.Window;
        // Seven steps with three kinds of failure make 21 attempts in one game. What an earlier
        // attempt has achieved, above all the sign-in, carries over to the later ones.
        foreach (string step in new[] { "request_token", "access_token", "INIT", "APPEND", "FINALIZE", "STATUS", "update.json" })
            foreach (string answer in new[] { "500", "dropped", "silence" })
            {
                (_services.Fault, _services.Processing) = ((step, answer), step == "STATUS" ? [("pending", 1)] : []);
                // The services count over the whole test, so the numbers from before the click
                // tell this attempt's requests from the older ones.
                int asked = _services.Count(step), finalized = _services.Count("FINALIZE");
                _evening.Click("Post");
                // The first step fails before a number can be asked for. From INIT on, the sign-in
                // of an earlier attempt holds and no form for the number appears, so waiting for
                // one would hang.
                if (step != "request_token" && !Find.First<KovrelTwitterManager>()!.IsLoggedIn) _evening.EnterPin();
                if (step == "update.json") Send();
                Game.WaitUntil(() =>
                {
                    // The pending answer makes the game wait before it asks for the status, and
                    // that wait passes only if the game is ticked. Ticking starts once this
                    // attempt's FINALIZE has arrived.
                    if (step == "STATUS" && _services.Count("FINALIZE") > finalized) Game.Tick();
                    return _services.Count(step) > asked;
                });
                // A silent service never ends the request, so the game has to be moved on past its
                // own limit. APPEND, which carries the film, is given far longer than the other
                // steps.
                if (answer == "silence") Game.Tick(step == "APPEND" ? 301 : 31);
                Failed(step.Contains("token") ? "The microblog did not let you in."
                    : step == "update.json" ? "The microblog has not confirmed the post." : NotUploaded, window.TwitterButton,
                    window.TwitterSlider);
            }

        // This refusal also ends the stored sign-in: the next click on Post leads to the number
        // form again, which is why EnterPin below has no condition.
        _services.Fault = ("INIT", """401{"errors":[{"code":89}]}""");
        _evening.Click("Post");
        Failed("The microblog no longer knows you. Try again, and sign in.", window.TwitterButton, window.TwitterSlider);

        _services.Fault = ("", "");
        _evening.Click("Post");
        _evening.EnterPin();
        Send();
        Assert.Equal("Posted.", _evening.WaitForSlip());
        // Only the last attempt may show up here; the three that failed at update.json must not
        // have left a post. The text is the one that Posted puts into the empty field.
        Assert.Equal(["We are below."], _services.Posts);
        Assert.Equal(File.ReadAllBytes(Film.Path), Assert.Single(_services.Segments));
        Assert.Equal((1, true), (window.TwitterSlider.Value, Prize.IsAchieved));
        Assert.Empty(_services.Refused);
        Assert.DoesNotContain("access-token", File.ReadAllText(Path.Combine(_services.Folder, "settings")));

        void Send()
        {
            _evening.WaitFor(window.TwitterTextMenu);
            _evening.Click("Confirm");
        }
    }

    [Fact]
    public void A_wrong_number_or_a_missing_browser_is_told_and_a_cancel_is_not()
    {
        Open();
        var window = FilmEvening.Window;
        _evening.Click("Post");
        _evening.EnterPin("12");
        Failed("The microblog did not let you in.", window.TwitterButton, window.TwitterSlider);
        Game.MissingPrograms.Add("xdg-open");
        _evening.Click("Post");
        Failed("No browser would open.", window.TwitterButton, window.TwitterSlider);
        Game.MissingPrograms.Clear();

        // The form for the number is cancelled first, which leaves the player signed out, so the
        // second round has to enter a number to reach the text form.
        foreach (var form in new[] { window.TwitterPinMenu, window.TwitterTextMenu })
        {
            _evening.Click("Post");
            if (form == window.TwitterTextMenu) _evening.EnterPin();
            _evening.WaitFor(form);
            _evening.Click("Cancel");
            Assert.Equal(("", true, false), (Slip, window.TwitterButton.Interactable, form.Active));
        }
        // An upload may still be going on behind the cancelled text form. Waiting for its
        // finalizing step in the log gives it the chance to move the bar or to post, without which
        // the check below would prove little.
        Game.WaitUntil(() => Game.Log.Any(line => line.Text.Contains("UploadFinalize")));
        Assert.Equal((0, 0), (window.TwitterSlider.Value, _services.Posts.Count));

    }

    [Fact]
    public void A_film_that_the_player_has_moved_is_neither_kept_nor_sent_until_it_is_back()
    {
        Open();
        string elsewhere = Path.Combine(_services.Folder, "moved.gif");
        _evening.Click("Keep");
        File.Move(Film.Path, elsewhere);
        foreach (string button in new[] { "Keep", "Send", "Post" })
        {
            // The old slip is cleared before each click, or the text from the button before would
            // satisfy the check. The one program counted afterwards was opened by the first Keep,
            // while the film was still in its place.
            FilmEvening.Window.HideOperationFeedback();
            _evening.Click(button);
            Assert.Equal("The film is no longer where it was kept.", Slip);
        }
        Assert.Equal((1, 0), (Game.Programs.Count, _services.Asked.Count));
        File.Move(elsewhere, Film.Path);
        _evening.Click("Send");
        Assert.StartsWith("Uploaded to", _evening.WaitForSlip());
    }

    [Fact]
    public void Escape_puts_the_form_away_and_then_the_lights_on_and_the_notice_stays()
    {
        Open();
        _evening.Click("Post");
        _evening.WaitFor(FilmEvening.Window.TwitterPinMenu);
        // The first press closes only the form, so the film is still shown; the second puts the
        // film away; the third changes nothing, and the end scene stays loaded throughout.
        foreach (bool isFilmShown in (bool[])[true, false, false])
        {
            Game.Hands.Press(Key.Escape);
            Game.Run(0.5f);
            Assert.Equal((false, isFilmShown, true),
                (FilmEvening.Window.TwitterPinMenu.Active, FilmEvening.Window.Canvas.SwitchedOn, Scenes.Named("EndOfGame") != null));
        }
        Assert.Equal("Summary", GamepadPanel.CurrentPanel!.Object.ObjectName);
    }

    [Fact]
    public void A_gamepad_keeps_the_film_and_finds_its_way_out()
    {
        Open();
        _evening.Click("Cord");
        Game.Run(0.5f);
        Game.Hands.Press(Key.Down);
        Find.First<KovrelShare2SocialsManager>()!.ShareAdventure();
        Game.Run(0.7f);
        // Without a program to open the folder the film still counts as kept, and the last line
        // proves it: one GIF is left after the return to the menu.
        Game.MissingPrograms.Add("xdg-open");
        Game.Hands.Press("UISubmit");
        Game.Run(0.5f);
        Assert.Equal($"No folder would open. It is kept all the same. The film is at {Film.Path}.", Slip);
        Game.Hands.Press("UICancel");
        Game.Run(0.5f);
        Assert.Equal((false, "", "Summary"), (FilmEvening.Window.Canvas.SwitchedOn, Slip, GamepadPanel.CurrentPanel!.Object.ObjectName));
        _run.ToMenu();
        Assert.Single(Gifs);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_film_of_a_killed_program_goes_at_the_next_start_and_no_film_that_was_kept(bool isKept)
    {
        Open();
        string older = Path.Combine(Path.GetDirectoryName(Film.Path)!, "GifCapture-201912312359590000.gif");
        File.Copy(Film.Path, older);
        string[] expected = isKept ? [older, Film.Path] : [older];
        if (isKept) _evening.Click("Keep");
        // Closing the run in the ordinary way tidies up, which a killed program cannot do. The
        // files are therefore read beforehand and written back after the disposal. Dispose of this
        // class closes the run a second time, so that has to be harmless.
        var left = Directory.GetFiles(StandardPaths.gifsDataDirectory, "GifCapture*").ToDictionary(path => path, File.ReadAllBytes);
        _run.Dispose();
        foreach (var (path, bytes) in left) File.WriteAllBytes(path, bytes);

        using var next = SurvivalRun.InMenu(folder: _services.Folder);
        Assert.Equal(expected, Directory.GetFiles(StandardPaths.gifsDataDirectory, "GifCapture*").Order());
    }

    [Theory]
    [InlineData("image")]
    [InlineData("APPEND")]
    public void Leaving_in_an_upload_leaves_nothing_behind(string step)
    {
        Open();
        // The textures are listed before leaving, because the film may no longer give them out
        // afterwards. The silent step keeps the upload open, so the run is left in the middle of
        // it.
        var pictures = Film.Frames!.ConvertAll(frame => frame.Texture);
        _services.Fault = (step, "silence");
        _evening.Click(step == "image" ? "Send" : "Post");
        if (step != "image") _evening.EnterPin();
        Game.WaitUntil(() => _services.Count(step) > 0);
        _run.ToMenu();
        Assert.DoesNotContain(pictures, Alive);
        Assert.Empty(Gifs);
    }

    [Theory]
    [InlineData(RecorderState.PreProcessing)]
    [InlineData(RecorderState.Paused)]
    public void The_film_of_a_run_that_was_left_in_the_making_is_released_and_not_shown_after_the_next(RecorderState state)
    {
        var recorder = Find.First<GrabRecorder>()!;
        while (recorder.GetFrames().Count < 89) recorder.AddFrame(recorder.GetFrames().First());
        Texture[] pictures = [.. recorder.GetFrames()];
        // The first progress report blocks the saving until the gate is set, or for 60 seconds at
        // most. This holds the recorder in the wanted state while the run is left; once the gate
        // is set, later reports pass straight through.
        using var goOn = new ManualResetEventSlim();
        recorder.OnFileSaveProgress.Add((_, _) => goOn.Wait(60_000));
        LastEvening(_run);
        Game.WaitUntil(() => recorder.State == state);
        _run.ToMenu();
        goOn.Set();
        // Leaving during PreProcessing makes the film fail, while one left in Paused is still
        // finished. In both cases the next launch must have released its pictures, and the next
        // ending offers no film.
        Game.WaitUntil(() => state == RecorderState.PreProcessing ? Film.Failed : Film.Ready);
        _run.Launch("");
        Assert.DoesNotContain(pictures, Alive);
        _ = Album.End(_run, won: false);
        Assert.Equal(["Menu"], Album.Buttons);
        Assert.Empty(Gifs);
    }
}
