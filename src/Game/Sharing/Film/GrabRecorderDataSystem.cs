namespace Ostrel.Sharing;

/// <summary>Carries the film from the shelter, where it is begun, to the screen that shows it. Never saved.</summary>
public sealed class GrabRecorderDataSystem : Asset
{
    /// <summary>One film, from its beginning on. Whatever the worker changes in it is changed under the lock.</summary>
    sealed class Film(GrabRecorder recorder)
    {
        public readonly GrabRecorder Recorder = recorder;
        public string Path = "";
        public List<GifFrame>? Frames;
        public float Progress;
        public bool Failed, DeleteFile;
    }

    readonly Lock _gate = new();
    volatile Film? _film;

    /// <summary>On the worker's thread.</summary>
    public ThreadSafeEvent<Action<float>> OnProgressChanged { get; } = new();

    /// <summary>On any thread. Subscribe first and ask afterwards: the worker may finish in between.</summary>
    public ThreadSafeEvent<Action> OnReady { get; } = new();

    /// <inheritdoc cref="OnReady"/>
    public ThreadSafeEvent<Action> OnFailed { get; } = new();

    public string Path => Read(film => film.Path, "") is { Length: > 0 } path
        ? path
        : System.IO.Path.Combine(StandardPaths.gifsDataDirectory, "vodorire.gif");

    public List<GifFrame>? Frames => Read(film => film.Frames, null);
    public bool Ready => Frames is not null;
    public float Progress => Read(film => film.Progress, 0);
    public bool Failed => Read(film => film.Failed, false);

    /// <summary>A film is being made, or has been, or has failed.</summary>
    public bool Begun => _film is not null;

    /// <summary>The stay that it tells of has not been left. Whoever goes on with one that he has left has its film made anew.</summary>
    public bool IsOfThisStay => _film is { } film && film.Recorder != null;

    public void SetRecorder(GrabRecorder recorder)
    {
        Forget(deleteFile: false);
        var film = _film = new(recorder);
        recorder.OnFileBegun.Add(UnkeptFilm.Mark);
        recorder.OnFileSaveProgress.Add(Progressed);
        recorder.OnFileSaved.Add(Saved);
        recorder.OnFailed.Add(Fail);

        void Progressed(int worker, float share)
        {
            if (Change(() => film.Progress = share)) OnProgressChanged.Invoke(tell => tell(share));
        }

        void Saved(int worker, string path, List<GifFrame> frames)
        {
            StopListening();
            if (Change(() => (film.Path, film.Frames) = (path, frames))) OnReady.Invoke(tell => tell());
            else Dispatcher.InvokeAsync(() => Release(film));
        }

        void Fail()
        {
            StopListening();
            if (Change(() => film.Failed = true)) OnFailed.Invoke(tell => tell());
        }

        // Tells whether the film is still wanted.
        bool Change(Action change)
        {
            lock (_gate)
            {
                change();
                return _film == film;
            }
        }

        void StopListening()
        {
            recorder.OnFileBegun.Remove(UnkeptFilm.Mark);
            recorder.OnFileSaveProgress.Remove(Progressed);
            recorder.OnFileSaved.Remove(Saved);
            recorder.OnFailed.Remove(Fail);
        }
    }

    /// <summary>The file stays, even if the program should be killed now.</summary>
    public void KeepFile() => UnkeptFilm.Keep(Path);

    /// <summary>Releases the pictures. The file stays.</summary>
    public void Clear() => FlushRing(Forget(deleteFile: false));

    /// <summary>At the program's start: deletes the film that a killed one has left, unless the player has kept it.</summary>
    public void DeleteLeftOver() => UnkeptFilm.DeleteLeftOver();

    /// <summary>Releases the pictures and deletes the file, now or as soon as it is written.</summary>
    public void DeleteGIF() => FlushRing(Forget(deleteFile: true));

    /// <summary>A film that nobody has seen is not left behind.</summary>
    protected override void TearDown() => Forget(deleteFile: true);

    Film? Forget(bool deleteFile)
    {
        Film? film;
        lock (_gate)
        {
            (film, _film) = (_film, null);
            if (film is null) return null;
            film.DeleteFile = deleteFile;
            if (film.Frames is null) return film;
        }
        Release(film);
        return film;
    }

    static void FlushRing(Film? film)
    {
        if (film is not null && film.Recorder != null && film.Recorder.State != RecorderState.PreProcessing)
            film.Recorder.FlushMemory(true);
    }

    static void Release(Film film)
    {
        film.Frames!.ForEach(frame => frame.Flush());
        if (film.DeleteFile) UnkeptFilm.Delete(film.Path);
        else UnkeptFilm.Keep(film.Path);
    }

    T Read<T>(Func<Film, T> value, T without)
    {
        lock (_gate) return _film is { } film ? value(film) : without;
    }
}
