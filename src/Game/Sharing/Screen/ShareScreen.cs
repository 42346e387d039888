namespace Ostrel.Sharing;

/// <summary>
/// What the player can do with the film: keep it, send it to the image host, post it on the microblog. A film that was not kept is
/// deleted when the scene is left.
/// </summary>
[NamesTexts(Terms)]
public abstract partial class ShareScreen : Component
{
    const string Terms = "Survival/Social/", SAVE_OPERATION_SUCCESS_TERM = "SaveSuccess", SAVE_OPERATION_FAILURE_TERM = "SaveFailure";

    /// <summary>A bar stops here until its action has succeeded.</summary>
    const float Nearly = 0.9f;

    /// <summary>While a transfer gives no news its bar creeps to each of these, more slowly every time.</summary>
    static readonly float[] Ceilings = [0.5f, 0.7f, 0.8f, Nearly];

    public GrabRecorderDataSystem GrabRecorderDataSystem;
    public MicroblogSignIn TwitterManager;
    public GIFPreviewWindow GifPreviewWindow;
    public Achievement? ShareAchievement;

    /// <summary>What is posted when nothing was written: the words, or the key of a text.</summary>
    public string DefaultTweet = "Tolvane!";

    /// <summary>Leads here, and is taken away when there is no film.</summary>
    [Data] SceneObject? _wayHere;
    [Data] bool _useDefaultImgurTitle = true;
    [Data] string _customImgurTitle = "";
    [Data, SoundEvent] string _keptSound = "event:/Sharing/Lid", _sentSound = "event:/Interface/Stamp";
    [Data, SoundEvent] string _failedSound = "event:/Sharing/Returned";

    bool _saved, _settled, _imageHostConnected, _microblogConnected;
    volatile bool _left;

    public void ShareAdventure()
    {
        GifPreviewWindow.Show();
        GamepadPointerInputModule.Settle();
    }

    /// <summary>Back to where a press may leave, and a film that was not kept is gone then.</summary>
    public void Hide()
    {
        GifPreviewWindow.Hide();
        GamepadPointerInputModule.Settle();
    }

    /// <summary>On a desktop the film stays where it is, and the file manager shows it.</summary>
    public void Save()
    {
        if (!GrabRecorderDataSystem.Ready || !FilmIsThere()) return;
        if (!_saved) Run(_SaveFakeProgress());
        _saved = true;
        GrabRecorderDataSystem.KeepFile();
        GifPreviewWindow.HideOperationFeedback();
        OpenFileLocation.Open(GrabRecorderDataSystem.Path, ShowSaveSuccess, ShowSaveFailure);
    }

    public void ShowSaveSuccess() => Tell(_keptSound, SAVE_OPERATION_SUCCESS_TERM);

    public void ShowSaveFailure() => Tell(_failedSound, SAVE_OPERATION_FAILURE_TERM, place: GrabRecorderDataSystem.Path);

    protected override void Start()
    {
        _imageHostConnected = Connect(SharingSettings.ImageHostIsConnected(), GifPreviewWindow.FacebookButton);
        _microblogConnected = Connect(SharingSettings.MicroblogIsConnected(), GifPreviewWindow.TwitterButton);
        if (!GrabRecorderDataSystem.IsOfThisStay) GrabRecorderDataSystem.DeleteGIF();
        GrabRecorderDataSystem.OnProgressChanged.Add(FilmProgressed);
        GrabRecorderDataSystem.OnReady.Add(FilmSettled);
        GrabRecorderDataSystem.OnFailed.Add(FilmSettled);
        GifPreviewWindow.SetProgress(GrabRecorderDataSystem.Progress);
        ShowFilm();
    }

    protected override void TearDown()
    {
        _left = true;
        _client?.Dispose();
        GrabRecorderDataSystem.OnProgressChanged.Remove(FilmProgressed);
        GrabRecorderDataSystem.OnReady.Remove(FilmSettled);
        GrabRecorderDataSystem.OnFailed.Remove(FilmSettled);
        if (_saved) GrabRecorderDataSystem.Clear();
        else GrabRecorderDataSystem.DeleteGIF();
    }

    protected override void Check(Report report)
    {
        if (UsualPost.Length is 0 or > API.LongestText)
            report.Fault($"A post has 1 to {API.LongestText} characters.", nameof(DefaultTweet));
    }

    string UsualPost => Texts.Has(DefaultTweet) ? Texts.Get(DefaultTweet) : DefaultTweet;

    /// <summary>What is not connected is not there.</summary>
    static bool Connect(bool connected, Button button) => button.Object.Active = connected;

    /// <summary>When the player has moved the film, it is told.</summary>
    bool FilmIsThere()
    {
        bool there = Files.Exists(GrabRecorderDataSystem.Path);
        if (!there) Tell(_failedSound, "Moved");
        return there;
    }

    void FilmProgressed(float share) => OnMainThread(() => GifPreviewWindow.SetProgress(share));

    void FilmSettled() => OnMainThread(ShowFilm);

    void ShowFilm()
    {
        var film = GrabRecorderDataSystem;
        if (_settled || film.Begun && !film.Ready && !film.Failed) return;
        _settled = true;
        if (!film.Ready)
        {
            _wayHere.SetActiveIfPresent(false);
            // Somebody may be waiting here for a film that has failed.
            GifPreviewWindow.ShowNoFilm();
            return;
        }
        GifPreviewWindow.FacebookButtonInteractable = _imageHostConnected;
        GifPreviewWindow.TwitterButtonInteractable = _microblogConnected;
        GifPreviewWindow.SaveButtonInteractable = true;
        GifPreviewWindow.SetProgress(1);
        GifPreviewWindow.SetFrames(film.Frames);
    }

    void OnMainThread(Action action)
    {
        if (_left) return;
        Dispatcher.InvokeAsync(() =>
        {
            if (!_left) action();
        });
    }

    void Tell(string sound, string term, string? value = null, string? place = null)
    {
        if (_left) return;
        GifPreviewWindow.ShowOperationFeedback(Terms + term, value, place);
        Sound.Play(sound);
    }

    void Succeeded(Slider bar)
    {
        bar.Value = 1;
        if (ShareAchievement != null) AchievementsSystem.UnlockAchievement(ShareAchievement);
    }

    static void Advance(SharePromise step, Slider bar, float share)
    {
        if (!step.IsFinished && share > step.Progress) bar.Value = step.Progress = Math.Min(share, Nearly);
    }

    static IEnumerator<Wait> FakeProgress(SharePromise step, Slider bar, float[] rates)
    {
        foreach (var (ceiling, rate) in Ceilings.Zip(rates))
            while (!step.IsFinished && step.Progress < ceiling)
            {
                Advance(step, bar, step.Progress + Clock.Step * rate);
                yield return Wait.Frame;
            }
    }

    IEnumerator<Wait> _SaveFakeProgress()
    {
        for (float share = 0; share < 1; share += Clock.Step * 3)
        {
            GifPreviewWindow.SaveSlider.Value = share;
            yield return Wait.Frame;
        }
        GifPreviewWindow.SaveSlider.Value = 1;
    }
}
