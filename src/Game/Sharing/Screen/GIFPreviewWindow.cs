/*
 * Shows the film's frames in a fading window, along with its buttons, two forms and a feedback
 * slip. Callers hand over frames, progress and button states and call Show or Hide; Frame then
 * moves the fade, switches the canvas off at its end, runs the projector sound and turns the
 * pictures. Button states and wanted forms are remembered while the window is hidden and take
 * effect with Show. The fade, the forms and the projection all follow _showGif.
 */
namespace Ostrel.Sharing;

/// <summary>What the film evening looks like: the sheet, the three actions, the two forms and the slip. It decides nothing.</summary>
public sealed class GIFPreviewWindow : Component, IRefreshInteractable
{
    /// <summary>How long each picture of the film stays on the bed sheet, and how long the sheet takes to fade, in seconds.</summary>
    const float _frameTime = 0.5f, FadeTime = 0.3f;

    public SceneObject TwitterTextMenu, TwitterPinMenu;
    public Canvas Canvas;
    public Image RawImage;
    public Slider Progress, FacebookSlider, TwitterSlider, SaveSlider;
    public Button FacebookButton, TwitterButton, SaveButton, ExitButton;
    public Button TwitterPinMenuOk, TwitterPinMenuExit, TwitterTextMenuOk, TwitterTextMenuExit;
    public GamepadPanelCloseable? GamepadPanelCloseable;
    public TextField TwitterPin, TweetText;

    [Data] Label _feedbackLabel;
    [Data] SceneObject _feedbackElement, _noFilm;
    [Data] CanvasGroup _fade;
    [Data] bool _setPreviewHeight = true, _setPreviewWidth;
    [Data, SoundEvent] string _projectorSound = "event:/Sharing/Projector";

    List<GifFrame>? _frames;
    SoundInstance _projector;
    bool _showGif, _projecting, _textMenuWanted, _pinMenuWanted;
    bool _facebookButtonInteractable, _twitterButtonInteractable, _saveButtonInteractable;
    float _frameCounter = _frameTime, _progress;
    int _frameIndex;

    public bool FacebookButtonInteractable
    {
        get => _facebookButtonInteractable;
        // The value is remembered even while the canvas is off; Apply then leaves the button
        // alone, and RefreshInteractable catches up in Show.
        set => Apply(FacebookButton, _facebookButtonInteractable = value);
    }

    public bool TwitterButtonInteractable
    {
        get => _twitterButtonInteractable;
        set => Apply(TwitterButton, _twitterButtonInteractable = value);
    }

    public bool SaveButtonInteractable
    {
        get => _saveButtonInteractable;
        set => Apply(SaveButton, _saveButtonInteractable = value);
    }

    public void SetFrames(List<GifFrame>? frames)
    {
        // An empty list, or a first frame without a texture, leaves the former frames in place;
        // the progress bar goes away in either case.
        if (frames is { Count: > 0 } && frames[0].Texture != null)
        {
            _frames = frames;
            var box = RawImage.Object.Get<Box>()!;
            if (_setPreviewHeight) box.Height = frames[0].Texture!.Height;
            if (_setPreviewWidth) box.Width = frames[0].Texture!.Width;
            RawImage.Object.Active = true;
            SetFrame(_frameIndex = 0);
        }
        Progress.Object.Active = false;
    }

    public void SetFrame(int index)
    {
        // Having no frames is allowed, since Hide comes through here even when no film was ever
        // set.
        if (_frames is null) return;
        RawImage.Texture = _frames[index].Texture;
        // White leaves the picture's own colours unchanged; without a texture the sheet is black
        // rather than a blank white.
        RawImage.Color = RawImage.Texture != null ? Color.White : Color.Black;
    }

    /// <summary>
    /// Only stored here; Frame copies it to the slider, so the last value before a frame wins.
    /// </summary>
    public void SetProgress(float p) => _progress = p;

    /// <summary>Nothing can be done with it, so only the way out is left.</summary>
    public void ShowNoFilm()
    {
        (Progress.Object.Active, _noFilm.Active) = (false, true);
        SaveButton.Object.Active = FacebookButton.Object.Active = TwitterButton.Object.Active = false;
    }

    public void Show()
    {
        Canvas.SwitchedOn = _showGif = _fade.Hits = true;
        RefreshInteractable();
        if (GamepadPanelCloseable != null) GamepadPanelCloseable.Show();
        ShowMenus();
    }

    public void Hide()
    {
        // The canvas stays on for now, so that the fade can be seen; Frame switches it off once
        // alpha is 0. The first picture is put back for the next showing.
        _showGif = _fade.Hits = false;
        SetFrame(_frameIndex = 0);
        HideOperationFeedback();
        ShowMenus();
        if (GamepadPanelCloseable != null) GamepadPanelCloseable.Hide();
    }

    public void ShowTwitterTextMenu() => Want(ref _textMenuWanted, true);
    public void HideTwitterTextMenu() => Want(ref _textMenuWanted, false);
    public void HideTwitterPinMenu() => Want(ref _pinMenuWanted, false);

    public void ShowTwitterPinMenu()
    {
        // A PIN left from an earlier attempt must not stand before the new digits.
        TwitterPin.Text = "";
        Want(ref _pinMenuWanted, true);
    }

    /// <summary>A key of the PIN slip, for those who have no keyboard at hand.</summary>
    public void TypeDigit(string digit) => TwitterPin.Text += digit;

    /// <summary>
    /// The length is checked because cutting the last character off an empty text would throw.
    /// </summary>
    public void RubOut() => TwitterPin.Text = TwitterPin.Text.Length > 0 ? TwitterPin.Text[..^1] : "";

    public void RefreshInteractable()
    {
        FacebookButton.Interactable = _facebookButtonInteractable;
        TwitterButton.Interactable = _twitterButtonInteractable;
        SaveButton.Interactable = _saveButtonInteractable;
        ExitButton.Interactable = TwitterPinMenuOk.Interactable = TwitterPinMenuExit.Interactable = true;
        TwitterTextMenuOk.Interactable = TwitterTextMenuExit.Interactable = true;
    }

    /// <param name="value">Fills the gap of the term.</param>
    /// <param name="place">Where the film is, when the player has to find it alone.</param>
    public void ShowOperationFeedback(string term, string? value = null, string? place = null)
    {
        _feedbackLabel.Text = Texts.Format(term, value) + (place is null ? "" : " " + Texts.Format("Survival/Social/Place", place));
        _feedbackElement.Active = true;
    }

    public void HideOperationFeedback() => _feedbackElement.Active = false;

    protected override void Frame()
    {
        Progress.Value = _progress;
        // A step of 0.03 s moves alpha by 0.03 / 0.3 = 0.1, so a full fade takes about ten such
        // frames. The clamp makes it end at exactly 0, which the next line tests for.
        _fade.Alpha = Math.Clamp(_fade.Alpha + (_showGif ? Clock.Step : -Clock.Step) / FadeTime, 0, 1);
        if (!_showGif && _fade.Alpha == 0) Canvas.SwitchedOn = false;
        // Comes before the pictures are turned: _projecting is then true only with frames present,
        // which the null-forgiving access below relies on.
        Project(_showGif && _frames is not null);
        // The counter runs down only while projecting, because the first condition skips the
        // subtraction. At most one picture is turned per frame, however long the step.
        if (!_projecting || (_frameCounter -= Clock.Step) > 0) return;
        _frameCounter = _frameTime;
        // The remainder wraps round to the start: three frames run 0, 1, 2, 0.
        SetFrame(_frameIndex = (_frameIndex + 1) % _frames!.Count);
    }

    /// <summary>
    /// Stops the sound at once, without waiting for Frame to notice.
    /// </summary>
    protected override void Disable() => Project(false);

    void Project(bool on)
    {
        // Frame calls this again and again, so only a change may act; otherwise a new sound would
        // start each time, and Stop would reach a projector that never ran.
        if (on == _projecting) return;
        _projecting = on;
        if (on) _projector = Sound.Play(_projectorSound);
        else _projector.Stop();
    }

    void Apply(Button button, bool interactable)
    {
        if (Canvas.SwitchedOn) button.Interactable = interactable;
    }

    void Want(ref bool menu, bool wanted)
    {
        // The wish is recorded even while the window is hidden, and Hide does not clear it, so the
        // form returns with the next Show unless it is hidden itself.
        menu = wanted;
        ShowMenus();
    }

    /// <summary>A form that is asked for while the lights are on waits, or it would take the gamepad unseen.</summary>
    void ShowMenus()
    {
        TwitterPinMenu.Active = _showGif && _pinMenuWanted;
        TwitterTextMenu.Active = _showGif && _textMenuWanted;
    }
}
