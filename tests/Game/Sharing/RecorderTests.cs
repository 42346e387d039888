/*
 * Tests the recorders and the Dispatcher without a run, on scene objects that the tests build
 * themselves. Add feeds numbered pictures to a GrabRecorder; saving it then reports progress, a
 * path and frames, from which the tests read which pictures were kept. Several tests compare
 * FrameCounts.Textures before and after, since whoever receives the frames has to flush them and a
 * failed or abandoned film must leave no texture behind. Work that ends away from the main thread
 * is awaited with WaitUntil, which keeps the game going.
 */
using System.Collections.Concurrent;
using Ostrel.Sharing;

namespace MurrelKovrel.Tests.Films;

public sealed class RecorderTests : IDisposable
{
    readonly TestGame _game = TestGame.Open();
    readonly GrabRecorder _recorder;

    public RecorderTests()
    {
        var host = new SceneObject("Recorder");
        host.Add<Dispatcher>();
        _recorder = host.Add<GrabRecorder>(one => (one.CanSkipFrames, one.BigSkipFrameCount, one.SmallSkipFrameCount) = (true, 57, 25));
        (_recorder.BigSkipThreshold, _recorder.SmallSkipThreshold) = (0.05f, 0.03f);
        // Two pictures a second for 45 seconds make a ring of 90. This is why 91 pictures begin
        // with number 1 and 100 with number 10 in the cases below.
        _recorder.Setup(false, 16, 16, 2, 45, 0, 10, 1, 1);
    }

    public void Dispose() => _game.Dispose();

    /// <summary>Each carries its number in its first pixel. Lively ones differ in half of the others too.</summary>
    void Add(int count, bool lively)
    {
        for (int n = 0; n < count; n++)
        {
            // The number is shifted into the red byte, the first of the pixel, and is read back
            // from Data[0] later. The picture is destroyed straight after AddFrame, so the
            // recorder has to hold a copy of its own.
            var picture = new Texture(16, 16, EncoderTests.Frame(16, (x, y) => x + y == 0 || lively && x < 8 ? n << 16 : 0).Data);
            _recorder.AddFrame(picture);
            Destroy(picture);
        }
        _game.Tick();
    }

    /// <summary>
    /// The last picture is counted twice, so 24 still ones give 25 images. At 25, the small limit,
    /// still ones are thinned: 13 remain and the repeated last makes 14. Lively ones are spared at
    /// 40, but not when the ring is full, where 90 come to 58 images.
    /// </summary>
    [Theory]
    [InlineData(10, false, 11, 0)]
    [InlineData(24, false, 25, 0)]
    [InlineData(25, false, 14, 0)]
    [InlineData(40, true, 41, 0)]
    [InlineData(91, false, 47, 1)]
    [InlineData(100, true, 58, 10)]
    public void A_long_film_is_thinned_and_ends_on_its_last_picture_twice(int pictures, bool lively, int images, int first)
    {
        int before = FrameCounts.Textures;
        Add(pictures, lively);
        // The queue can take reports from another thread. The result is handed over through the
        // Dispatcher, so that it is set on the main thread, where WaitUntil looks at it.
        var progress = new ConcurrentQueue<float>();
        (string Path, List<GifFrame> Frames)? saved = null;
        _recorder.OnFileSaveProgress.Add((_, share) => progress.Enqueue(share));
        _recorder.OnFileSaved.Add((_, path, frames) => Dispatcher.InvokeAsync(() => saved = (path, frames)));
        _recorder.Save();
        _game.WaitUntil(() => saved is not null);

        int[] numbers = [.. saved!.Value.Frames.Select(frame => (int)frame.Data[0])];
        Assert.Equal(Enumerable.Repeat(500, images), new Gif(File.ReadAllBytes(saved.Value.Path)).Delays);
        Assert.Equal(numbers.Order(), numbers);
        Assert.Equal([first, pictures - 1, pictures - 1], [numbers[0], .. numbers[^2..]]);
        // Three fixed steps lead to 0.5, and the images share the other half. The first image
        // reports 0.5 once more, because its i is 0, and a closing 1 follows the last.
        Assert.Equal([0.05f, 0.15f, 0.5f, .. Enumerable.Range(0, images).Select(i => (float)i / images * 0.5f + 0.5f), 1], progress);
        saved.Value.Frames.ForEach(frame => frame.Flush());
        _game.Tick();
        Assert.Equal(before, FrameCounts.Textures);
    }

    [Theory]
    [InlineData("an empty ring")]
    [InlineData("no folder")]
    [InlineData("destroyed")]
    public void A_film_that_cannot_come_says_so_and_keeps_no_picture(string trouble)
    {
        int before = FrameCounts.Textures;
        if (trouble != "an empty ring") Add(6, true);
        if (trouble == "no folder") _recorder.SaveFolder = Path.Combine(_game.DataFolder, "missing");
        var film = Assets.Get<GrabRecorderDataSystem>("sharing/film");
        // The film has to know the recorder before Save, or it could miss the outcome. Each
        // trouble must end in Failed, as a film that merely never came would leave its viewer
        // waiting.
        film.SetRecorder(_recorder);
        _recorder.Save();
        if (trouble == "destroyed") Destroy(_recorder);
        _game.WaitUntil(() => film.Failed);
        _game.Run(0.1f);
        Assert.Equal(before, FrameCounts.Textures);
        if (trouble == "no folder") _game.ExpectError("The film could not be written");
    }

    [Fact]
    public void A_film_that_is_given_up_in_the_making_is_deleted_when_it_is_there()
    {
        int before = FrameCounts.Textures;
        Add(6, true);
        var film = Assets.Get<GrabRecorderDataSystem>("sharing/film");
        film.SetRecorder(_recorder);
        bool written = false;
        _recorder.OnFileSaved.Add((_, _, _) => Dispatcher.InvokeAsync(() => written = true));
        _recorder.Save();
        // The film is given up before there is a file to delete. The wish has to be remembered
        // until the file is written, and only then can the folder be seen to stay empty.
        film.DeleteGIF();
        _game.WaitUntil(() => written);
        Assert.Equal((before, false), (FrameCounts.Textures, film.Ready));
        Assert.Empty(FilmEvening.Gifs);
    }

    [Fact]
    public void The_dispatcher_runs_at_once_on_the_main_thread_and_in_the_next_frame_for_others()
    {
        var order = new List<int>();
        var other = new Thread(() =>
        {
            Dispatcher.InvokeAsync(() => order.Add(2));
            Dispatcher.InvokeAsync(() => throw new InvalidOperationException("Broken"));
            Dispatcher.InvokeAsync(() => order.Add(3));
        });
        other.Start();
        // Joining first puts the three jobs in the queue before the main thread adds its own. That
        // one runs at once all the same, so 1 stands before 2.
        other.Join();
        Dispatcher.InvokeAsync(() => order.Add(1));
        var second = new SceneObject("Second").Add<Dispatcher>();
        // The job that throws ends this frame's work, so 3 has to wait for the next tick; it is
        // delayed but not lost. The second Dispatcher does not survive beside the first.
        _game.Tick();
        Assert.Equal([1, 2], order);
        _game.ExpectError("Broken");
        _game.Tick();
        Assert.Equal([1, 2, 3], order);
        Assert.False(Alive(second));
    }

    [Fact]
    public void The_older_recorder_takes_pictures_at_its_rate_and_goes_on_after_a_save()
    {
        var host = new SceneObject("Older");
        host.Add<Camera>().Target = new(16, 9);
        var adder = host.Add<RecorderAdder>(one => (one.AllowRecording, one.width, one.fps, one.SavingDelay) = (true, 16, 4, 0));
        // In 1.1 seconds at 4 a second there are 4 pictures, and a width of 16 on a target of 16
        // by 9 gives the height 9. The saved file holds 5 images, one more than were counted.
        _game.Run(1.1f);
        var recorder = host.Get<Recorder>()!;
        Assert.Equal((4, 9), (recorder.GetFrames().Count, recorder.GetHeight()));
        adder.Save();
        _game.Run(0.05f);
        _game.WaitUntil(() => recorder.State == RecorderState.Recording);
        Assert.Equal(5, new Gif(File.ReadAllBytes(Assert.Single(FilmEvening.Gifs))).Images.Count);
    }
}
