namespace Ostrel.Tolvane;

/// <summary>
/// The player's hand on the screen, and the switch between mouse and gamepad. With a mouse it is drawn where the pointer is; in plain
/// gamepad mode it rests on the selected control. There is one for the whole run of the program.
/// </summary>
public sealed partial class HandCursor : Singleton<HandCursor>
{
    /// <summary>
    /// How fast the hand glides to another button with a gamepad, in seconds, and how far it tips with a press, in degrees.
    /// </summary>
    const float GlideSeconds = 0.7f, TipDegrees = 6;

    /// <summary>Pixels that the mouse has to go before the hand comes back. A click shakes it by a few.</summary>
    const float Shake = 30;

    /// <summary>Seconds for which the hand then stays there once the mouse rests.</summary>
    const double FilmRest = 1.5;

    static readonly Func<float, float> GlideEase = Ease.Find("easeOutExpo")!;

    [Data] Box? _rectTransform;
    [Data] Image? _image;
    [Data] CharacterSet? allCharacters;
    [Data] GlobalIntVariable? previousCaptain;
    [Data] CharacterList? _crew;

    bool _isMouseCursorVisible, _handSpriteEnabled = true;
    VirtualPointer? _playerMouse;
    LoadingManager? _loader;
    Vector2 _sizeOnScreen;
    Vector3 _glideFrom, _glideTo;
    double _glideBegin = double.NegativeInfinity;

    /// <summary>
    /// Pixels that the mouse has gone since the hand went away: with a film, a run or whatever else is only looked at. What comes then is not
    /// covered by a hand that happens to lie there.
    /// </summary>
    float _wayMoved = float.PositiveInfinity;

    double _lastMoved;
    bool _wasNothingToClick;

    /// <summary>True shows the hand and lets the pointer go where it will. False hides it and holds it in the window.</summary>
    public bool MouseCursorVisible
    {
        get => _isMouseCursorVisible;
        set
        {
            _isMouseCursorVisible = value;
            Pointer.Look = value ? PointerLook.Hidden : PointerLook.Captured;
            ShowImage();
        }
    }

    /// <summary>Whether the picture is wanted at all. It shows only while <see cref="MouseCursorVisible"/> is set too.</summary>
    public bool HandSpriteVisible
    {
        get => _handSpriteEnabled;
        set
        {
            _handSpriteEnabled = value;
            ShowImage();
        }
    }

    /// <summary>As in a film, on the leaf with the number of the day, and while a place is loaded. A press may still pass over it.</summary>
    bool IsNothingToClick => BlocksGamepad || _loader != null && _loader.CurrentlyLoading;

    /// <summary>Width and height of the hand in pixels.</summary>
    public static Vector2 SizeOnScreen
    {
        get
        {
            var hand = Present;
            if (hand == null || hand._rectTransform == null) return default;
            if (hand._sizeOnScreen != default) return hand._sizeOnScreen;
            Span<Vector3> corners = stackalloc Vector3[4];
            Canvas.LayoutNow();
            hand._rectTransform.Corners(corners);
            return hand._sizeOnScreen = new(Vector3.Distance(corners[1], corners[2]), Vector3.Distance(corners[0], corners[1]));
        }
    }

    /// <summary>Where the player points, in pixels; the system's pointer in a scene without a hand.</summary>
    public static Vector3 PointerPlace => Present == null ? new(Pointer.Position, 0) : Present.GetMousePosition();

    /// <summary>Something of the interface lies between the pointer and the scene.</summary>
    public static bool IsOverInterface => !IsPlainGamepad && Events.HitAll(Pointer.Position).Count > 0;

    /// <inheritdoc cref="IsOverInterface"/>
    public bool IsPointerOverSceneObject() => IsOverInterface;

    public Vector3 GetMousePosition() => new(_playerMouse != null ? _playerMouse.ScreenPosition : Pointer.Position, 0);

    /// <summary>Takes the hand and the virtual pointer there; the hand glides if asked to, in real time.</summary>
    public void SetMousePosition(Vector3 position, bool tween)
    {
        if (_rectTransform != null)
        {
            (_glideFrom, _glideBegin) = (_rectTransform.Position, tween ? Clock.RealTime : double.NegativeInfinity);
            if (!tween) SetCursorPosition(position);
        }
        Aim(position);
    }

    public void SetCursorPosition(Vector3 position)
    {
        if (_rectTransform != null && _rectTransform.Position != position) _rectTransform.Position = position;
    }

    /// <summary>Shows the hand of whoever was captain last; -1 stands for anybody's.</summary>
    public void RefreshCaptainCursor()
    {
        if (allCharacters == null || previousCaptain == null || _image == null) return;
        int index = previousCaptain.Value == -1 ? Dice.Looks.Int(0, allCharacters.Count) : previousCaptain.Value;
        var character = allCharacters.GetCharacter(index);
        if (character != null) _image.Sprite = character.StaticData.Icons.CursorIcon;
    }

    protected override void Wake()
    {
        WakeUp();
        if (Present != this) return;
        Pointer.Look = PointerLook.Hidden;
        Screen.Resized += ForgetSize;
        ShowImage();
    }

    protected override void Start()
    {
        RefreshCaptainCursor();
        _loader = Find.First<LoadingManager>();
        if (_loader != null) _loader.OnLoadingFinished += TakeCaptain;
    }

    protected override void Enable() => Input.BeforeActions += NoticeMouse;

    protected override void Disable() => Input.BeforeActions -= NoticeMouse;

    protected override void Frame()
    {
        if (isGamepadMode && Input.Ready && Input.Player(0).HasLostPad) EnterMouseMode();
        if (isGamepadPointerMode) HandleMouseEvents();
        if (Input.Ready && !BlocksGamepad && !HasJustSwitched) HandlePanelInput(Input.Player(0));
    }

    protected override void Late()
    {
        FollowMouse(RawInput.MouseMovement.Length());
        ShowImage();
        if (_rectTransform == null) return;
        if (!isGamepadMode)
        {
            SetCursorPosition(new(Pointer.Position, 0));
            NoteMovement();
        }
        else if (!isGamepadPointerMode) Glide();

        bool pressed = RawInput.Held(MouseButton.Left) || RawInput.Held(MouseButton.Right)
            || isGamepadMode && Input.Ready && Input.Player(0).Held(OlderInput.Action.UISubmit);
        var turn = Angles.ToRotation(new(0, 0, pressed ? TipDegrees : 0));
        if (_rectTransform.Object.LocalRotation != turn) _rectTransform.Object.LocalRotation = turn;
    }

    protected override void TearDown()
    {
        base.TearDown();
        Screen.Resized -= ForgetSize;
        if (_loader != null) _loader.OnLoadingFinished -= TakeCaptain;
        unsubscribeFromPlayerMouse();
    }

    /// <summary>The selected control may itself be moving, so its place is read anew in every frame.</summary>
    void Glide()
    {
        var button = GamepadButton.SelectedGamepadButton;
        if (button != null && Events.Selected == button.Object) Aim(button.GetPosition());
        float share = (float)Math.Min(1, (Clock.RealTime - _glideBegin) / GlideSeconds);
        SetCursorPosition(share < 1 ? Vector3.Lerp(_glideFrom, _glideTo, GlideEase(share)) : _glideTo);
    }

    void Aim(Vector3 position)
    {
        _glideTo = position;
        if (_playerMouse != null) _playerMouse.ScreenPosition = position.AsVector2();
    }

    /// <summary>Over a film the hand goes again once the mouse rests; elsewhere it stays.</summary>
    void FollowMouse(float moved)
    {
        if (moved > 0) _lastMoved = Clock.RealTime;
        bool isFilm = IsNothingToClick, rests = Clock.RealTime - _lastMoved > FilmRest;
        if (!_isMouseCursorVisible || isFilm && (rests || !_wasNothingToClick)) _wayMoved = 0;
        else _wayMoved += moved;
        _wasNothingToClick = isFilm;
    }

    /// <summary>Without the window's focus the system shows its own pointer.</summary>
    void ShowImage()
    {
        if (_image == null) return;
        _image.SwitchedOn = _isMouseCursorVisible && _handSpriteEnabled && App.Focused && (isPointerMode ? _wayMoved > Shake : !IsNothingToClick);
    }

    void ForgetSize() => _sizeOnScreen = default;

    void TakeCaptain(object? sender, LoadingEventArgs change)
    {
        if (_crew == null || allCharacters == null || previousCaptain == null) return;
        var captain = _crew.CharactersInGame.Find(member => member.RuntimeData.IsCaptain);
        if (captain != null) previousCaptain.Value = allCharacters.GetCharacterId(captain);
        RefreshCaptainCursor();
    }
}
