using System.Diagnostics;

namespace Ostrel.Sharing;

/// <summary>
/// Takes a picture of the shelter every morning, keeps the pictures with the saved run, and has the film made when the run ends. The run
/// is saved before the morning's picture, so a continued run takes that one again.
/// </summary>
public sealed class GrabRecorderAdder : Component, ISaveable
{
    public const string FilmLayer = "Film";

    public bool AllowRecording = true, autoAspect = true, CanSkipFrames = true;
    public int width = 700, height = 338, fps = 2, repeat, quality = 10, framesPerColorSample = 1, skippedFramesLimit = 1;
    public int BigSkipFrameCount = 57, SmallSkipFrameCount = 25;
    public float bufferSize = 45, BigSkipThreshold = 0.05f, SmallSkipThreshold = 0.03f;

    [Data] SaveEvent _saveEvent;
    [Data] GrabRecorderDataSystem? GrabRecorderDataSystem;
    [Data] EndOfDayListenerList ListenerList;
    [Data] EndGameData EndGameData;
    [Data] SurvivalData SurvivalData;
    [Data] Camera Camera;
    [Data] GlobalBoolVariable _isRunOver;

    /// <summary>The files of the record. Those that have a picture are the ring's oldest, in its order.</summary>
    readonly List<(string Path, bool HasPicture)> _entries = [];

    /// <summary>
    /// What the run needs as it was saved last; nothing has been saved before. Other files go when the disk has that: until then it holds
    /// an older evening, perhaps of another run, with pictures of its own.
    /// </summary>
    string[]? _needed;

    GrabRecorder? _recorder;
    volatile bool _saving;

    public static GrabRecorderAdder? I { get; private set; }

    /// <summary>For tests, which otherwise record nothing: a picture costs more than a whole day.</summary>
    public static bool RecordsWithoutWindow { get; set; }

    public bool Exist => _recorder != null;

    public string ID => "MB_GrabRecorderAdder";

    internal SaveEvent Channel => _saveEvent;
    internal Camera GrabCamera => Camera;

    public void Register() => _saveEvent.RegisterListener(this);
    public void Unregister() => _saveEvent.UnregisterListener(this);
    public void ResetData() { }

    public void Grab()
    {
        if (_recorder != null) Run(TakePicture(_recorder));
    }

    /// <summary>Makes the film of all pictures so far. Their files stay: whoever leaves now goes on with the last entry, and has it made again.</summary>
    public void Save()
    {
        if (_recorder == null || _saving) return;
        _saving = true;
        if (GrabRecorderDataSystem != null) GrabRecorderDataSystem.SetRecorder(_recorder);
        if (_recorder.State != RecorderState.PreProcessing) _recorder.Save();
    }

    /// <summary>For trying out a long film.</summary>
    public void Save100() => Run(GrabAHundred());

    public string Serialize()
    {
        if (_isRunOver.Value) _entries.Clear();
        else if (_recorder != null && _recorder.State != RecorderState.PreProcessing) WriteNewPictures(_recorder);
        _needed = [.. Paths];
        return Records.Write(new RecordedFrames { FrameNames = [.. _needed] });
    }

    public void Deserialize(string jsonData)
    {
        long began = Stopwatch.GetTimestamp();
        var record = Records.Read<RecordedFrames>(jsonData);
        if (_recorder == null) return;
        RawFrames.Finish();
        _recorder.FlushMemory(true);
        _entries.Clear();
        _needed = null;
        bool older = record.Frames.Count > 0;
        if (record.FrameNames.DistinctBy(Path.GetDirectoryName).Count() > 1)
            _saveEvent.ReportUnused("The pictures of the film lie in several folders, so some names are damaged.", this);
        if (older) record.Frames.ForEach(file => _ = Restore(_recorder, () => Texture.FromFile(file.Bytes)));
        else record.FrameNames.ForEach(name => RestoreRaw(_recorder, name));
        Log.Info($"Grab recorder Deserialization. Frames: {(older ? record.Frames.Count : record.FrameNames.Count)}, "
            + $"Time: {(int)Stopwatch.GetElapsedTime(began).TotalMilliseconds}");
    }

    /// <summary>Set up before any manager starts, since the first morning comes in that frame.</summary>
    protected override void Wake()
    {
        I = this;
        if (AllowRecording && (RecordsWithoutWindow || !Engine.Current.Settings.Headless)) SetUp();
        Register();
    }

    protected override void TearDown()
    {
        Unregister();
        _saveEvent.Written -= DeleteOthers;
        if (ReferenceEquals(I, this)) I = null;
        ListenerList.UnregisterOnDayStarted(SaveAtTheEnd, EndOfDayListenerList.CHANGE_FINISHED);
        ListenerList.UnregisterOnEndOfDay(Grab, EndOfDayListenerList.RESET_LAYER);
        ListenerList.UnregisterOnEndOfDay(FirstGrab, EndOfDayListenerList.VISUALS_LAYER);
    }

    IEnumerable<string> Paths => _entries.Select(entry => entry.Path);

    void SetUp()
    {
        // The film of a run that never came to the screen.
        if (GrabRecorderDataSystem != null) GrabRecorderDataSystem.DeleteGIF();
        _recorder = Object.Get<GrabRecorder>();
        if (_recorder == null) _recorder = Object.Add<GrabRecorder>();
        _recorder.Setup(autoAspect, width, height, fps, bufferSize, repeat, quality, framesPerColorSample, skippedFramesLimit);
        _recorder.CanSkipFrames = CanSkipFrames;
        (_recorder.BigSkipFrameCount, _recorder.BigSkipThreshold) = (BigSkipFrameCount, BigSkipThreshold);
        (_recorder.SmallSkipFrameCount, _recorder.SmallSkipThreshold) = (SmallSkipFrameCount, SmallSkipThreshold);
        _recorder.OnFileSaved.Add(OnFileSaved);
        _recorder.OnOldestDropped += () => _entries.RemoveRange(0, _entries.FindIndex(entry => entry.HasPicture) + 1);
        _saveEvent.Written += DeleteOthers;
        ListenerList.RegisterOnDayStarted(SaveAtTheEnd, EndOfDayListenerList.CHANGE_FINISHED, EndOfDayOrders.ChangeFinished.Film);
        ListenerList.RegisterOnEndOfDay(Grab, EndOfDayListenerList.RESET_LAYER, EndOfDayOrders.Reset.Film, this, false);
        ListenerList.RegisterOnEndOfDay(FirstGrab, EndOfDayListenerList.VISUALS_LAYER, EndOfDayOrders.Visuals.Film, this, false);
    }

    void OnFileSaved(int worker, string path, List<GifFrame> frames)
    {
        _saving = false;
        if (GrabRecorderDataSystem == null) Dispatcher.InvokeAsync(() => frames.ForEach(frame => frame.Flush()));
    }

    void FirstGrab()
    {
        if (SurvivalData.CurrentDay != 1 && (SchedulerManager.Instance == null || !SchedulerManager.Instance.FromSave)) return;
        if (_recorder != null) Run(GrabFirst(_recorder));
        ListenerList.UnregisterOnEndOfDay(FirstGrab, EndOfDayListenerList.VISUALS_LAYER);
    }

    /// <summary>A run that goes on with its last entry has its film made now: no further day starts.</summary>
    IEnumerator<Wait> GrabFirst(GrabRecorder recorder)
    {
        yield return Run(TakePicture(recorder));
        if (SchedulerManager.Instance != null && SchedulerManager.Instance.FromSave) SaveAtTheEnd();
    }

    void SaveAtTheEnd()
    {
        if (EndGameData.RuntimeData.ShouldEndGame) Save();
    }

    IEnumerator<Wait> TakePicture(GrabRecorder recorder)
    {
        Camera.SwitchedOn = true;
        recorder.Record();
        yield return Wait.Until(() => recorder.State != RecorderState.Recording);
        Camera.SwitchedOn = false;
    }

    IEnumerator<Wait> GrabAHundred()
    {
        for (int frame = 0; frame < 400; frame++)
        {
            if (frame % 4 == 0) Grab();
            yield return Wait.Frame;
        }
        Save();
    }

    void WriteNewPictures(GrabRecorder recorder)
    {
        foreach (var picture in recorder.GetFrames().Skip(_entries.Count(entry => entry.HasPicture)))
        {
            string path = RawFrames.Free([.. Paths]);
            RawFrames.Write(path, picture.ReadRgba());
            _entries.Add((path, true));
        }
    }

    void DeleteOthers()
    {
        if (_needed is not null) RawFrames.DeleteAllBut(_needed);
    }

    void RestoreRaw(GrabRecorder recorder, string name)
    {
        string? path = RawFrames.Here(name);
        var fault = Restore(recorder, () =>
        {
            byte[] rgb = Files.Read(path ?? throw new InvalidDataException($"\"{name}\" is no picture of the film."));
            if (rgb.Length != recorder.GetWidth() * recorder.GetHeight() * 3)
                throw new InvalidDataException($"{path} has the wrong length.");
            return new(recorder.GetWidth(), recorder.GetHeight(), rgb);
        });
        if (path is null)
        {
            _saveEvent.ReportUnused($"\"{name}\" is no picture of the film.", this);
            return;
        }
        // What only does not open now may do so another time.
        if (fault is not InvalidDataException && !IsMissing(fault)) _entries.Add((path, fault is null));
    }

    /// <summary>What kept the picture from being restored, if anything did.</summary>
    static Exception? Restore(GrabRecorder recorder, Func<Texture> read)
    {
        try
        {
            var picture = read();
            recorder.AddFrame(picture);
            Destroy(picture);
            return null;
        }
        catch (Exception e) when (e is IOException or InvalidDataException or UnauthorizedAccessException or FormatException)
        {
            string words = $"GIF deserialization. Gracefully handled: {e.Message}";
            // The program may be killed when the run is written and its last picture is not.
            if (IsMissing(e)) Log.Warning(words);
            else Log.Error(words);
            return e;
        }
    }

    static bool IsMissing(Exception? fault) => fault is FileNotFoundException or DirectoryNotFoundException;

    [AtStart]
    static void Begin() => (I, RecordsWithoutWindow) = (null, false);
}
