/*
 * Start puts Run on a background thread, where the frames are thinned, a palette is built from
 * those that stay, and each is encoded into the file. Run ends in Saved with the film as written,
 * or in Failed; a cancelled run deletes its file and calls neither. The threads share the static
 * list Running, through which StopAll cancels them and waits for them when the program quits.
 */
namespace Ostrel.Sharing;

/// <summary>Which frames a long film can do without. Counts are numbers of frames, thresholds shares of changed pixels.</summary>
public readonly record struct FrameSkipping(
    bool CanSkipFrames, int BigSkipFrameCount, int SmallSkipFrameCount, float BigSkipThreshold, float SmallSkipThreshold);

/// <summary>Thins a film and writes its file, on a thread of its own. It reports on that thread, and stops when the program ends.</summary>
sealed class Worker(List<GifFrame> m_Frames, GifEncoder m_Encoder, string m_FilePath, FrameSkipping skipping)
{
    /// <summary>The program's end stops them.</summary>
    static readonly List<(CancellationTokenSource Stop, Thread Thread)> Running = [];

    static int _made;

    /// <summary>
    /// Raised before it is read, so the first worker after a start has 1.
    /// </summary>
    readonly int m_Id = ++_made;

    public required Action<string> Begun { get; init; }
    public required Action<int, float> Progressed { get; init; }
    public required Action<int, string, List<GifFrame>> Saved { get; init; }
    public required Action Failed { get; init; }

    public void Start(ThreadPriority priority)
    {
        var stop = new CancellationTokenSource();
        // Run never looks at the token itself: a stop reaches it only as the exception that the
        // encoder raises.
        m_Encoder.Stop = stop.Token;
        var thread = new Thread(Run) { IsBackground = true, Priority = priority, Name = "Film" };
        // This has to come before the new thread is added, for a thread that has not started is
        // not alive either and would be thrown out.
        Running.RemoveAll(static one => !one.Thread.IsAlive);
        Running.Add((stop, thread));
        thread.Start();
    }

    [AtStart]
    static void Begin()
    {
        _made = 0;
        App.Quitting += StopAll;
    }

    static void StopAll()
    {
        foreach (var (stop, thread) in Running)
        {
            stop.Cancel();
            // Background threads die with the process; the wait gives a cancelled one time to
            // delete its unfinished file.
            thread.Join();
        }
        Running.Clear();
    }

    void Run()
    {
        List<GifFrame> film;
        try
        {
            using (m_Encoder) film = Encode();
        }
        catch (OperationCanceledException)
        {
            UnkeptFilm.Delete(m_FilePath);
            return;
        }
        catch (Exception e)
        {
            Log.Error($"The film could not be written: {e.Message}");
            m_Frames.ForEach(Release);
            Failed();
            return;
        }
        Saved(m_Id, m_FilePath, film);
    }

    List<GifFrame> Encode()
    {
        m_Encoder.Start(m_FilePath);
        Begun(m_FilePath);
        Progressed(m_Id, 0.05f);
        // The end stands for twice as long.
        List<GifFrame> film = [.. Thinned(), m_Frames[^1], m_Frames[^1]];
        Progressed(m_Id, 0.15f);
        m_Encoder.BuildPalette(film);
        Progressed(m_Id, 0.5f);
        for (int i = 0; i < film.Count; i++)
        {
            m_Encoder.AddFrame(film[i]);
            // Encoding fills the upper half: four frames report 0.5, 0.625, 0.75 and 0.875.
            Progressed(m_Id, (float)i / film.Count * 0.5f + 0.5f);
        }
        Progressed(m_Id, 1);
        m_Encoder.Finish();
        return film;
    }

    /// <summary>Without the last frame.</summary>
    List<GifFrame> Thinned()
    {
        // The last frame is held back from thinning, as Encode adds it again. An empty film raises
        // here and ends in Failed.
        var film = m_Frames[..^1];
        if (!skipping.CanSkipFrames) return film;
        // With a BigSkipFrameCount of 100, a film of 100 frames or more gets the big threshold and
        // is then cut to 99, to which Encode adds the last frame twice.
        int most = skipping.BigSkipFrameCount - 1;
        if (m_Frames.Count > most) film = SkipFrames(film, skipping.BigSkipThreshold);
        else if (m_Frames.Count >= skipping.SmallSkipFrameCount) film = SkipFrames(film, skipping.SmallSkipThreshold);
        return film.Count > most ? SkipNecessaryFrames(film, film.Count - most) : film;
    }

    /// <summary>Drops frames that show little news, but never two in a row.</summary>
    static List<GifFrame> SkipFrames(List<GifFrame> source, float differenceThreshold)
    {
        var kept = new List<GifFrame>();
        bool dropped = false;
        foreach (var frame in source)
        {
            // The comparison is with the last frame kept, not the last one seen. After a drop the
            // next frame stays without being compared.
            dropped = !dropped && !GifEncoder.IsDifferent(frame, kept.LastOrDefault(), differenceThreshold);
            if (dropped) Release(frame);
            else kept.Add(frame);
        }
        return kept;
    }

    static List<GifFrame> SkipNecessaryFrames(List<GifFrame> source, int framesToSkip)
    {
        // Those that differ least from their predecessor in the source go first. The last of the
        // source is no candidate, and ToList settles the choice before a frame is released.
        var dull = source.SkipLast(1).Index()
            .OrderBy(one => GifEncoder.GetDifferenceFactor(one.Item, source.ElementAtOrDefault(one.Index - 1)))
            .Take(framesToSkip).Select(one => one.Item).ToList();
        dull.ForEach(Release);
        return [.. source.Except(dull)];
    }

    static void Release(GifFrame frame) => Dispatcher.InvokeAsync(frame.Flush);
}
