/*
 * Follows the pictures of a run from the evening they are taken to the raw files beside the saved
 * game, and from there into a continued run. Evenings plays days and colours each picture by its
 * day, while Recorder, RawPath and FilmEvening.Raw show what is held in memory and on disk. The
 * saved text only names the raw files, so the tests watch that the two stay in step: the files
 * must outlive a save that failed and go once the ending has been read. Many tests save in one
 * run, dispose it and continue from the text in a second run on the same folder.
 */
using System.Text.Json;
using System.Text.RegularExpressions;
using MurrelKovrel.Tests.Days;
using MurrelKovrel.Tests.Endings;
using MurrelKovrel.Tests.Scavenge;
using Ostrel.Sharing;

namespace MurrelKovrel.Tests.Films;

public sealed class RunRecordingTests : IDisposable
{
    readonly string _folder = Directory.CreateTempSubdirectory("murrel-").FullName;

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    /// <summary>
    /// Looked up at each use, because a continued run has a recorder of its own.
    /// </summary>
    static GrabRecorder Recorder => Find.First<GrabRecorder>()!;

    static string RawPath(int number) => Path.Combine(RawFrames.Folder, $"{number}.t2d");

    /// <summary>
    /// The pattern ends at the first closing brace, which is enough while the record holds no
    /// nested object, as with an empty Frames list. The replacement is a function so that a dollar
    /// sign in a path is not taken for a group reference.
    /// </summary>
    static string WithRecord(string saved, object record) =>
        Regex.Replace(saved, "(?<=MB_GrabRecorderAdder:)\\{[^}]*\\}", _ => JsonSerializer.Serialize(record));

    /// <summary>Without a window a picture is its camera's background. Here that tells the day.</summary>
    static void Evenings(SurvivalRun run, int count)
    {
        for (int i = 0; i < count; i++)
        {
            // Food and water are topped up and handed to all four each evening, so that hunger
            // does not end a long run early.
            run.Given("item_food 9, item_water 9");
            foreach (string ration in new[] { "item_food", "item_water" }) run.Ration(ration, "dad", "mom", "son", "daughter");
            // The colour is set in the evening but shows in the picture of the following day,
            // hence the 1 that is added. Read back, the red byte is that day's number.
            Recorder.Object.Get<Camera>()!.Background = new((run.Day + 1) / 255f, 0, 0);
            run.EndDay();
        }
    }

    /// <summary>Small pictures, for long runs.</summary>
    internal static IEnumerable<(string, string)> Small =>
    [
        ("templates/sharing/camera.json", File.ReadAllText(Path.Combine(AppContext.BaseDirectory, "content/templates/sharing/camera.json"))
            .Replace("\"width\": 700", "\"width\": 16")),
        ("assets/sharing.json", File.ReadAllText(Path.Combine(AppContext.BaseDirectory, "content/assets/sharing.json"))
            .Replace("700", "16").Replace("394", "9")),
    ];

    [Fact]
    public void Each_save_writes_the_new_picture_and_a_missing_one_costs_only_itself()
    {
        string saved;
        using (var run = SurvivalRun.New("", folder: _folder, recording: true))
        {
            Evenings(run, 3);
            Assert.Equal(["0.t2d", "1.t2d", "2.t2d"], FilmEvening.Raw);
            // A raw file is nothing but pixels: 700 by 394 at 3 bytes each make 827,400.
            Assert.All([0, 1, 2], n => Assert.Equal(827_400, new FileInfo(RawPath(n)).Length));
            Assert.Contains("{\"Frames\":[],\"FrameNames\":" + JsonSerializer.Serialize(Enumerable.Range(0, 3).Select(RawPath)) + "}",
                run.Saved);
            // The lost file is not written again by the next save, which adds only the new picture
            // as number 3. The gap stays until the run is continued.
            File.Delete(RawPath(1));
            Evenings(run, 1);
            Assert.Equal(["0.t2d", "2.t2d", "3.t2d"], FilmEvening.Raw);
            saved = run.Saved;
        }
        using var continued = SurvivalRun.Continue(saved, folder: _folder, recording: true);
        Assert.Contains(continued.Game.Log, IsLostPicture);
        // Three pictures are left of the four, and the morning on which the run goes on adds its
        // own. The next save numbers these four from 0 without a gap, so the second continuation
        // has nothing to complain of.
        Assert.Equal(3 + 1, Recorder.GetFrames().Count);
        Evenings(continued, 1);
        Assert.Equal(["0.t2d", "1.t2d", "2.t2d", "3.t2d"], FilmEvening.Raw);

        using var again = SurvivalRun.Continue(continued.Saved, folder: _folder, recording: true);
        Assert.DoesNotContain(again.Game.Log, IsLostPicture);

        static bool IsLostPicture(LogEntry line) => line.Text.StartsWith("GIF deserialization. Gracefully handled: ", StringComparison.Ordinal);
    }

    [Fact]
    public void A_long_run_keeps_its_last_ninety_pictures_and_only_a_kept_game_touches_them()
    {
        string saved;
        using (var run = SurvivalRun.New("", files: Small, folder: _folder, recording: true))
        {
            for (int day = 0; day < 100; day++)
            {
                Evenings(run, 1);
                // The lower bound matters too: the old pictures must not be cleared away before
                // the new ones are there, not even when the ring begins to drop its oldest.
                Assert.InRange(FilmEvening.Raw.Length, 1, 90);
            }
            saved = run.Saved;
        }
        using var continued = SurvivalRun.Continue(saved, Small, folder: _folder, recording: true);
        // The morning's own picture has pushed that of day 11 out.
        Assert.Equal(Enumerable.Range(12, 89), Recorder.GetFrames().SkipLast(1).Select(picture => (int)picture.ReadRgb()[0]));

        string[] before = [.. Directory.GetFiles(RawFrames.Folder).Order().Select(path => Convert.ToHexString(File.ReadAllBytes(path)))];
        // A run that is not kept must leave the files of the kept one alone, to the last byte,
        // even through its own last evening. RawFrames.Finish() comes before the comparison so
        // that no pending work can change a file afterwards.
        continued.Launch("", keep: false);
        Evenings(continued, 1);
        FilmEvening.LastEvening(continued);
        RawFrames.Finish();
        Assert.Equal(before, Directory.GetFiles(RawFrames.Folder).Order().Select(path => Convert.ToHexString(File.ReadAllBytes(path))));

        continued.Game.WaitUntil(() => FilmEvening.Film.Ready);
        // This launch is a kept one, and so it takes the place of the old run: now the raw
        // pictures and the finished film have to go.
        continued.Launch("");
        Assert.Empty(FilmEvening.Raw);
        Assert.Empty(FilmEvening.Gifs);
    }

    /// <summary>Of another game as of the last evening of the same one.</summary>
    [Fact]
    public void The_pictures_of_the_run_in_the_file_stay_until_the_disk_has_taken_a_newer_one()
    {
        string saved;
        static string[] Contents() =>
            [.. Enumerable.Range(0, 2).Select(n => File.Exists(RawPath(n)) ? Convert.ToHexString(File.ReadAllBytes(RawPath(n))) : "gone")];
        using (var run = SurvivalRun.New("", files: Small, folder: _folder, recording: true))
        {
            Evenings(run, 2);
            run.ToMenu();
            RawFrames.Finish();
            string[] older = Contents();
            saved = run.Saved;
            // From here the saved game cannot be replaced, so the file goes on naming the pictures
            // of the older run. A new run that wrote its own picture as 0.t2d would spoil the old
            // one, which is still the one to be continued.
            Files.Fail(run.RunFile);
            run.Launch("");
            Evenings(run, 1);
            RawFrames.Finish();
            // Two saves are refused, one for the launch and one for the evening. Both errors are
            // expected by name so that they do not count against the test.
            ExpectRefusals(run, times: 2);
            Assert.Equal(saved, run.Saved);
            Assert.Equal(older, Contents());
        }
        using var continued = SurvivalRun.Continue(saved, Small, folder: _folder, recording: true);
        Assert.Equal(2 + 1, Recorder.GetFrames().Count);
        Files.Fail(continued.RunFile);
        FilmEvening.LastEvening(continued);
        ExpectRefusals(continued, times: 1);
        Assert.Contains("0.t2d", FilmEvening.Raw);
        Assert.Contains("1.t2d", FilmEvening.Raw);
        Files.StopFailing(continued.RunFile);
        // With the disk willing again, the save that was waiting goes through and the third
        // picture joins the first two. They are removed only when the ending has been read, since
        // until then the run can still be continued.
        StorageDataManager.TheInstance!.WriteWaiting();
        Assert.Equal(3, FilmEvening.Raw.Length);
        continued.ReadEnding();
        Assert.Empty(FilmEvening.Raw);

        static void ExpectRefusals(SurvivalRun run, int times)
        {
            run.Game.ExpectError("The disk refuses");
            for (int i = 0; i < times; i++) run.Game.ExpectError("Save game failed!!!");
        }
    }

    [Fact]
    public void Whoever_goes_on_with_the_last_entry_has_the_same_film()
    {
        string saved;
        int pictures;
        using (var run = SurvivalRun.New("", files: Small, folder: _folder, recording: true))
        {
            Evenings(run, 2);
            FilmEvening.LastEvening(run);
            // The count is taken while the first run is still open. The continued one has to make
            // the film anew from the raw files, which is why all three must still be there after
            // the first has finished its film.
            run.Game.WaitUntil(() => FilmEvening.Film.Ready);
            (saved, pictures) = (run.Saved, FilmEvening.Film.Frames!.Count);
        }
        using var continued = SurvivalRun.Continue(saved, Small, folder: _folder, recording: true);
        continued.Game.WaitUntil(() => FilmEvening.Film.Ready);
        Assert.Equal((pictures, 3), (FilmEvening.Film.Frames!.Count, FilmEvening.Raw.Length));
        continued.ReadEnding();
        Assert.Empty(FilmEvening.Raw);
    }

    [Fact]
    public void A_record_leads_to_no_file_outside_and_a_failing_disk_fails_no_save()
    {
        string saved, outside = Path.Combine(_folder, "7.t2d"), letter = Path.Combine(_folder, "letter.txt");
        using (var run = SurvivalRun.New("", files: Small, folder: _folder, recording: true))
        {
            // The second picture cannot be written, yet the run goes on to day 3 and its save is
            // made with the first one alone.
            Files.Fail(RawPath(1));
            Evenings(run, 2);
            Assert.Equal(["0.t2d"], FilmEvening.Raw);
            run.Game.ExpectError("could not be changed");
            File.Copy(RawPath(0), outside);
            File.Copy(RawPath(0), letter);
            // Four bytes a pixel make 576 where the raw format has 432, so this file has the right
            // name and place but the wrong size. Of the other names, two lie outside the folder
            // and one climbs out of it by way of its parent.
            File.WriteAllBytes(RawPath(0), new byte[16 * 9 * 4]);
            saved = WithRecord(run.Saved,
                new { FrameNames = new[] { outside, letter, Path.Combine(RawFrames.Folder, "../7.t2d"), RawPath(0) } });
        }
        using var continued = SurvivalRun.Continue(saved, Small, folder: _folder, recording: true);
        for (int i = 0; i < 2; i++) continued.Game.ExpectError("Gracefully handled");
        // None of the four names yields a picture; the single frame is the morning's own. The day
        // is right all the same, so a bad record does not harm the run.
        Assert.Equal((3, 1), (continued.Day, Recorder.GetFrames().Count));
        FilmEvening.LastEvening(continued);
        continued.ReadEnding();
        Assert.Empty(FilmEvening.Raw);
        // Clearing up after the ending must not follow the names in the record, or these two files
        // would be deleted with the pictures.
        Assert.True(File.Exists(outside) && File.Exists(letter));
    }

    [Fact]
    public void A_film_whose_list_has_a_gap_has_the_old_file_kept()
    {
        string saved;
        using (var run = SurvivalRun.New("", files: Small, folder: _folder, recording: true))
        {
            Evenings(run, 2);
            // Two characters are cut from the end of the parent folder, so the path still ends in
            // 1.t2d but leads to another folder. The text of such a save has to be found again in
            // a Run.kept file, because going on would replace the only list of those pictures.
            string torn = Path.Combine(Path.GetDirectoryName(RawFrames.Folder)![..^2], Path.GetFileName(RawPath(1)));
            saved = WithRecord(run.Saved, new { FrameNames = new[] { RawPath(0), torn } });
        }
        using var continued = SurvivalRun.Continue(saved, Small, folder: _folder, recording: true);
        Assert.Contains(saved, Directory.GetFiles(continued.Game.DataFolder, "Run.kept*").Select(File.ReadAllText));
    }

    [Fact]
    public void Pictures_inside_an_older_record_are_restored_and_written_as_files()
    {
        using var run = SurvivalRun.New("", files: Small, recording: true);
        var picture = new Texture(4, 4, EncoderTests.Frame(4, (_, _) => 0x7f0000).Data);
        // Here the picture sits in the record as PNG bytes instead of a file name. Serializing
        // again empties Frames and leaves a raw file, whose first byte is the red 0x7f of the
        // source.
        GrabRecorderAdder.I!.Deserialize(Records.Write(new RecordedFrames { Frames = [new() { Bytes = picture.ToPng() }] }));
        Assert.StartsWith("{\"Frames\":[],", GrabRecorderAdder.I.Serialize());
        Assert.Equal(["0.t2d"], FilmEvening.Raw);
        Assert.Equal(0x7f, File.ReadAllBytes(RawPath(0))[0]);
    }

    [Fact]
    public void A_run_that_misses_the_shelter_has_no_film()
    {
        using var run = new HouseRun(Small);
        // Recording is switched on by hand, since a game without a window takes no pictures.
        // Otherwise the lack of a film at the end would prove nothing.
        GrabRecorderAdder.RecordsWithoutWindow = true;
        run.Launch();
        run.WaitForSiren();
        run.PutAt("food");
        run.WaitForEnd();
        run.WaitForShelter();
        run.Days.Expect("var_scavenge_failed true");
        run.Until(() => !HandCursor.Present!.IsGamepadInputBlocked && Book.Opener.Interactable);
        run.Days.Book.Click(Book.Opener);
        run.Wait(10);
        Assert.Equal(["Menu"], Album.Buttons);
        Assert.Empty(FilmEvening.Gifs);
    }

    [Fact]
    public void Without_a_window_nothing_is_recorded()
    {
        // Recording is not asked for here, so a whole day has to pass without a picture in memory
        // or a file on disk.
        using var run = SurvivalRun.New("");
        run.EndDay();
        Assert.Empty(Recorder.GetFrames());
        Assert.Empty(FilmEvening.Raw);
    }
}
