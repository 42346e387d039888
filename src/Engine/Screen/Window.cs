using System.Runtime.InteropServices;
using Raylib_cs;

namespace Murrel;

/// <summary>
/// The window of the program: brings its input into the frame and shows the picture. Opened before the engine starts, closed after it.
/// <code>
/// using var window = Window.Open("Murrel Kovrel");
/// using var engine = new Engine(new EngineSettings());
/// engine.Start();
/// while (!App.QuitAsked) { window.Poll(); engine.Tick(seconds); }
/// </code>
/// </summary>
public sealed unsafe class Window : IDisposable
{
    /// <summary>
    /// How the window library says that there is no OpenGL, or none of this version: by two numbers, or in the name of the part that joins
    /// window and OpenGL on Windows, Linux and macOS.
    /// </summary>
    static readonly string[] NoOpenGl = ["Error: 65542", "Error: 65543", "Description: WGL:", "Description: GLX:", "Description: NSGL:"];

    /// <summary>Seconds in which a window may still be on its way to the size and place that it has been given.</summary>
    const double Settling = 0.5;

    static Window? _open;
    static nint _display;

    /// <summary>What each place was called when it went down.</summary>
    readonly Key[] _keys = new Key[512];
    readonly List<Key> _pressed = [];
    readonly KeyPrints _prints = new();
    readonly PadPorts _pads = new();
    readonly bool[] _buttons = new bool[3];
    readonly bool _hearsButtons = PointerEvents.Listen();

    /// <summary>While the pointer is captured: what Raylib last said of it, and the middle of the window in which it is held.</summary>
    Vector2 _mouse, _middle;
    PointerLook _look;
    bool _full, _focused = true;
    int _width, _height;

    /// <summary>The pixel of the picture on which the pointer has been put, until when it is held there, and how the window lay then.</summary>
    Vector2 _put;
    double _heldUntil = double.NegativeInfinity;
    (Vector2, Vector2) _lay;

    /// <summary>How the picture lay in the window at the last look, and from when on a new place of the pointer is a movement again.</summary>
    PictureFit? _fit;
    double _settledAt = double.NegativeInfinity;
    bool _closed;

    Window() { }

    public static Window Open(string title)
    {
        if (_open is not null) throw new InvalidOperationException("The window is open already.");
        if (!HasDisplay()) throw new NoWindowException();
        LargeBlocks.GiveBack();
        Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
        Raylib.SetTraceLogCallback(&Tell);
        Raylib.SetConfigFlags(ConfigFlags.ResizableWindow | ConfigFlags.AlwaysRunWindow);
        Raylib.InitWindow(Screen.Usual.Width, Screen.Usual.Height, title);
        if (!Raylib.IsWindowReady()) throw new NoWindowException();
        // Raylib would close the window on Escape.
        Raylib.SetExitKey(KeyboardKey.Null);
        Raylib.SetWindowMinSize(Screen.Smallest.Width, Screen.Smallest.Height);
        Card.Start();
        _open = new() { _width = Screen.Usual.Width, _height = Screen.Usual.Height };
        FindMonitor();
        return _open;
    }

    /// <summary>
    /// Raylib does not survive a missing display on Linux. The connection stays open: a virtual screen begins anew when its last client
    /// leaves, and turns away who comes just then.
    /// </summary>
    static bool HasDisplay()
    {
        if (!OperatingSystem.IsLinux()) return true;
        try
        {
            if (_display == 0) _display = XOpenDisplay(0);
            return _display != 0;
        }
        catch (DllNotFoundException)
        {
            return false;
        }
    }

    [DllImport("libX11.so.6")]
    static extern nint XOpenDisplay(nint name);

    /// <summary>Asking takes a round trip to the display for each monitor.</summary>
    static WindowRoom FindMonitor()
    {
        int monitor = Raylib.GetCurrentMonitor(), width = Raylib.GetMonitorWidth(monitor), height = Raylib.GetMonitorHeight(monitor);
        var (bars, frame) = OperatingSystem.IsWindows() ? WindowsWindow.Edges() : OperatingSystem.IsMacOS() ? MacWindow.Edges : default;
        var room = new WindowRoom(width, height, bars, frame);
        // Only there is a monitor measured in points.
        var pixels = OperatingSystem.IsMacOS() ? Raylib.GetWindowScaleDPI() : Vector2.One;
        Screen.SetMonitor(new((int)(width * pixels.X), (int)(height * pixels.Y), Raylib.GetMonitorRefreshRate(monitor)), room);
        return room;
    }

    /// <summary>
    /// Takes what has happened since the last call. May be called several times between two frames, so that a short click is not
    /// missed.
    /// </summary>
    public void Poll()
    {
        Raylib.PollInputEvents();
        if (Raylib.WindowShouldClose()) App.Quit();
        ReadKeys();
        ReadMouse();
        _pads.Poll(Raylib.IsWindowFocused());
    }

    /// <summary>A minimised window may have no size.</summary>
    static PictureFit Fit => new(Screen.Size, Vector2.Max(Vector2.One, new(Raylib.GetRenderWidth(), Raylib.GetRenderHeight())),
        Vector2.Max(Vector2.One, new(Raylib.GetScreenWidth(), Raylib.GetScreenHeight())));

    void ReadKeys()
    {
        bool focused = Raylib.IsWindowFocused();
        if (!focused) RawInput.ReleaseAll();
        _pressed.Clear();
        for (int key; (key = Raylib.GetKeyPressed()) != 0;) _pressed.Add((Key)key);
        string typed = "";
        for (int character; (character = Raylib.GetCharPressed()) != 0;)
            if (System.Text.Rune.IsValid(character)) typed += new System.Text.Rune(character).ToString();
        if (typed.Length > 0)
        {
            RawInput.Type(typed);
            _prints.Learn(_pressed, typed, Raylib.IsKeyDown(KeyboardKey.LeftShift) || Raylib.IsKeyDown(KeyboardKey.RightShift));
        }
        for (int place = 32; place < 349; place++)
        {
            bool down = focused && Raylib.IsKeyDown((KeyboardKey)place);
            if (down && Raylib.IsKeyPressedRepeat((KeyboardKey)place)) RawInput.Repeat(_keys[place]);
            if (focused && !down && _keys[place] == Key.None && _pressed.Contains((Key)place)) Tap(_prints.Of((Key)place));
            if (down == (_keys[place] != Key.None)) continue;
            // Let go under the name that it went down with.
            var key = down ? _prints.Of((Key)place) : _keys[place];
            _keys[place] = down ? key : Key.None;
            RawInput.Set(key, down);
        }
    }

    /// <summary>A key that went down and up again since the last look.</summary>
    static void Tap(Key key)
    {
        RawInput.Set(key, true);
        RawInput.Set(key, false);
    }

    void ReadMouse()
    {
        bool focused = Raylib.IsWindowFocused();
        while (PointerEvents.Next(out var change))
        {
            if (!focused) continue;
            if (_look != PointerLook.Captured) RawInput.MoveTo(Fit.At(change.Place));
            RawInput.Set(change.Button, _buttons[(int)change.Button] = change.Down);
        }
        var wheel = Raylib.GetMouseWheelMoveV();
        if (wheel != Vector2.Zero) RawInput.TurnWheel(wheel);

        // In a window of another size, or with another picture in it, the pointer is at another place without having moved.
        if (_fit is { } before && before != Fit) _settledAt = Clock.RealTime + Settling;
        _fit = Fit;
        if (_look == PointerLook.Captured) ReadCaptured(focused);
        else if (focused && _focused && Clock.RealTime >= _settledAt) RawInput.MoveTo(FreePlace);
        // What the player does with it outside the game is not meant for the game either.
        else if (focused || Raylib.IsCursorOnScreen()) RawInput.PutAt(FreePlace);
        if (!_hearsButtons) PollButtons(focused);
    }

    /// <summary>In a window of another size the pointer is about to be held anew.</summary>
    void ReadCaptured(bool focused)
    {
        var mouse = Raylib.GetMousePosition();
        var moved = mouse - _mouse;
        _mouse = mouse;
        if (focused && _middle == Middle) RawInput.Move(Fit.Way(moved));
    }

    /// <summary>In pixels of the picture.</summary>
    Vector2 FreePlace => Fit.At(PointerEvents.Place ?? Raylib.GetMousePosition());

    static Vector2 Middle => new(Raylib.GetScreenWidth() / 2, Raylib.GetScreenHeight() / 2);

    /// <summary>For what nobody has told of. Misses a press and release that both fall between two polls.</summary>
    void PollButtons(bool focused)
    {
        for (int button = 0; button < _buttons.Length; button++)
        {
            bool down = focused && Raylib.IsMouseButtonDown((Raylib_cs.MouseButton)button);
            if (down == _buttons[button]) continue;
            _buttons[button] = down;
            RawInput.Set((MouseButton)button, down);
        }
    }

    void UpdateState()
    {
        _focused = Raylib.IsWindowFocused();
        App.Focused = _focused;
        App.InBackground = Card.Resting = Raylib.IsWindowMinimized();
        var look = _focused ? Pointer.Look : PointerLook.Shown;
        if (look != _look || look == PointerLook.Captured && _middle != Middle) Hold(look);
        FitWindow();
        if (Clock.RealTime < _heldUntil && _lay != Lie) MovePointer();
    }

    /// <summary>For <see cref="Pointer.CarryTo"/>.</summary>
    internal static void PutPointer(Vector2 pixel)
    {
        if (_open is not { _look: not PointerLook.Captured, _focused: true }) return;
        (_open._put, _open._heldUntil) = (pixel, Clock.RealTime + Settling);
        _open.MovePointer();
    }

    static (Vector2 Place, Vector2 Size) Lie => (Raylib.GetWindowPosition(), new(Raylib.GetScreenWidth(), Raylib.GetScreenHeight()));

    void MovePointer()
    {
        _lay = Lie;
        var point = Fit.PointOf(_put);
        Raylib.SetMousePosition((int)MathF.Round(point.X), (int)MathF.Round(point.Y));
        PointerEvents.Place = point;
    }

    /// <summary>
    /// Raylib frees the pointer where it was captured and then puts it into the middle of the window. So it is captured in the middle:
    /// the two are one place, which is known at once, however late the system tells of them.
    /// </summary>
    void Hold(PointerLook look)
    {
        if (_look == PointerLook.Captured) Raylib.EnableCursor();
        else if (_look == PointerLook.Hidden) Raylib.ShowCursor();
        if (look == PointerLook.Captured)
        {
            _middle = Middle;
            Raylib.SetMousePosition((int)_middle.X, (int)_middle.Y);
            Raylib.DisableCursor();
            _mouse = Raylib.GetMousePosition();
            RawInput.PutAt(Fit.At(_middle));
        }
        else if (look == PointerLook.Hidden) Raylib.HideCursor();
        _look = look;
    }

    /// <summary>Before the frame takes over the wanted size.</summary>
    void FitWindow()
    {
        if (Engine.Current.FrameNumber % 30 == 1 || Screen.Wanted is not null) FindMonitor();
        if (Engine.Current.FrameNumber == 1 || Screen.Wanted is not null) Screen.FitMonitor();
        var (width, height, full) = Screen.Wanted ?? (Screen.Width, Screen.Height, Screen.Full);
        int nowWidth = Raylib.GetScreenWidth(), nowHeight = Raylib.GetScreenHeight();
        if (full != _full)
        {
            Fill(full);
            _full = full;
            if (!full) Resize(width, height);
        }
        else if (!full && (width, height) != (_width, _height)) Resize(width, height);
        else if (!full && (nowWidth, nowHeight) != (_width, _height) && !Raylib.IsWindowMinimized())
        {
            (width, height) = (nowWidth, nowHeight);
            Screen.Set(width, height, full: false);
        }
        (_width, _height) = (width, height);
    }

    static void Fill(bool screen)
    {
        if (OperatingSystem.IsMacOS())
        {
            MacWindow.Fill(screen);
            return;
        }
        Raylib.ToggleBorderlessWindowed();
        // Raylib puts the window above all others for good.
        if (screen) Raylib.ClearWindowState(ConfigFlags.TopmostWindow);
    }

    /// <summary>In the middle of its room, or a larger window would hang over the monitor's edge.</summary>
    static void Resize(int width, int height)
    {
        Raylib.SetWindowSize(width, height);
        var corner = Raylib.GetMonitorPosition(Raylib.GetCurrentMonitor());
        var (x, y) = FindMonitor().PlaceOf(width, height);
        Raylib.SetWindowPosition((int)corner.X + x, (int)corner.Y + y);
    }

    /// <summary>Where the system has icons for windows. Painting it also makes the painter ready while the content is read.</summary>
    static void SetIcon(Sprite icon)
    {
        const int side = 64;
        if (OperatingSystem.IsMacOS()) return;
        byte[] pixels = [];
        _ = new Job(() =>
        {
            using var bitmap = SpritePainter.Paint(icon.File, side, side);
            using var plain = new SkiaSharp.SKBitmap(bitmap.Info.WithAlphaType(SkiaSharp.SKAlphaType.Unpremul));
            using var painted = bitmap.PeekPixels();
            painted.ReadPixels(plain.Info, plain.GetPixels(), plain.RowBytes);
            pixels = plain.Bytes;
        }, () =>
        {
            if (_open is null) return;
            fixed (byte* data = pixels)
                Raylib.SetWindowIcon(new()
                {
                    Data = data,
                    Width = side,
                    Height = side,
                    Mipmaps = 1,
                    Format = PixelFormat.UncompressedR8G8B8A8
                });
        });
    }

    void Show()
    {
        if (Card.Resting) return;
        var picture = (CardSurface)CameraPictures.OfScreen.Surface;
        var fit = Fit;
        if (new Vector2(picture.Width, picture.Height) == fit.Pixels) Card.CopyToWindow(picture);
        else
        {
            var place = fit.Place;
            Card.DrawOn(null, (int)fit.Pixels.X, (int)fit.Pixels.Y);
            Card.ClearColor(Color.Black);
            Rlgl.Viewport((int)place.X, (int)place.Y, (int)place.Width, (int)place.Height);
            Card.Mode(blend: false, testDepth: false, writeDepth: false);
            ImagePass.Draw(picture, null);
        }
        Raylib.SwapScreenBuffer();
    }

    public void Dispose()
    {
        if (_closed) return;
        _closed = true;
        _open = null;
        Surface.FreeAll();
        ShaderProgram.FreeAll();
        QuadList.FreeAll();
        ShadowMap.Free();
        Card.End();
        Raylib.CloseWindow();
    }

    [AtStart(-600)]
    static void Begin(Engine engine)
    {
        if (!engine.Headless) engine.At(Phase.Events, () => _open?.UpdateState());
    }

    /// <summary>The interface has been drawn.</summary>
    [AtStart(1000)]
    static void BeginShowing(Engine engine)
    {
        var icon = engine.Content.Program["icon"]?.Read<Sprite>();
        if (engine.Headless) return;
        if (icon != null) SetIcon(icon);
        engine.At(Phase.Picture, () => _open?.Show());
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(System.Runtime.CompilerServices.CallConvCdecl)])]
    static void Tell(int level, sbyte* text, sbyte* arguments)
    {
        string message = Logging.GetLogMessage((nint)text, (nint)arguments);
        if (_open is null && NoOpenGl.Any(words => message.Contains(words, StringComparison.Ordinal)))
        {
            // Raylib would go on without a window and crash, and nothing can be raised through it.
            Log.Info("Window: " + message);
            Log.Error(new NoWindowException().Message);
            LastWords.Say();
            Environment.Exit(1);
        }
        Log.Info("Window: " + message);
    }
}
