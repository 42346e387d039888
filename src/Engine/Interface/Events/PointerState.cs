namespace Murrel;

/// <summary>Follows one pointer over the interface and turns its movements and buttons into events.</summary>
internal sealed class PointerState
{
    /// <summary>Canvas units by which a pressed pointer may tremble before it drags.</summary>
    const float Tremble = 10;

    /// <summary>How soon after a click a press can be the second half of a double click: in seconds, and in frames where these take long.</summary>
    const double DoubleClickSeconds = 0.35;
    const long DoubleClickFrames = 2;

    readonly List<SceneObject> _hovered = [];
    readonly Press[] _presses = [.. Enum.GetValues<MouseButton>().Select(b => new Press(b))];

    /// <summary>Hover is worked out anew, so a panel that opens under a resting pointer is entered.</summary>
    public void Process()
    {
        var hits = Events.HitAll(Pointer.Position);
        var top = hits.Count == 0 ? null : hits[0].Object;
        Hover(top);
        foreach (var press in _presses) press.Process(top);
        if (RawInput.Wheel != default && Events.Receiver<IScroll>(top) is var scrolled && scrolled != null)
            Events.Send<IScroll>(scrolled, r => r.OnScroll(Event()));
    }

    public void ExitAll() => Hover(null);

    /// <summary>Another run of the program begins.</summary>
    public void Forget()
    {
        _hovered.Clear();
        foreach (var press in _presses) press.Forget();
    }

    void Hover(SceneObject? top)
    {
        for (int i = 0; i < _hovered.Count; i++)
        {
            var o = _hovered[i];
            if (o != null && o.ActiveInScene && IsAbove(o, top)) continue;
            _hovered.RemoveAt(i--);
            if (o != null) Events.Send<IPointerExit>(o, r => r.OnPointerExit(Event()));
        }
        int inner = 0;
        for (var o = top; o != null; o = o.Parent)
        {
            if (_hovered.Contains(o)) break;
            _hovered.Insert(inner++, o);
            Events.Send<IPointerEnter>(o, r => r.OnPointerEnter(Event()));
        }
    }

    static bool IsAbove(SceneObject o, SceneObject? below)
    {
        for (; below != null; below = below.Parent)
            if (below == o) return true;
        return false;
    }

    static PointerEvent Event(MouseButton button = MouseButton.Left, Vector2? pressed = null, Vector2? movement = null) => new()
    {
        Position = Pointer.Position,
        PressPosition = pressed ?? Pointer.Position,
        Movement = movement ?? RawInput.MouseMovement,
        Wheel = RawInput.Wheel,
        Button = button,
    };

    /// <summary>One button from going down to going up.</summary>
    sealed class Press(MouseButton button)
    {
        SceneObject? _down, _click, _drag;
        Vector2 _place;
        bool _held, _dragging;

        /// <summary>The last click.</summary>
        (SceneObject On, Vector2 Place, double Time, long Frame)? _last;

        public void Process(SceneObject? top)
        {
            bool wasHeld = _held;
            if (wasHeld)
            {
                Drag();
                if (RawInput.Up(button)) End(top);
            }
            if (!RawInput.Down(button)) return;
            Begin(top);
            if (!RawInput.IsDown(button)) End(top);
        }

        void Begin(SceneObject? top)
        {
            if (BelongsToClickBefore()) top = null;
            _last = null;
            (_held, _dragging, _place) = (true, false, Pointer.Position);
            _down = Events.Receiver<IPointerDown>(top);
            _click = Events.Receiver<IPointerClick>(top);
            _drag = Events.Receiver<IDrag>(top);
            if (button == MouseButton.Left) SelectPressed(top);
            if (_down != null) Events.Send<IPointerDown>(_down, r => r.OnPointerDown(Event(button, _place)));
        }

        public void Forget() => (_held, _down, _click, _drag, _last) = (false, null, null, null, null);

        /// <summary>
        /// The player has double-clicked something that went with the first click, as a button that leads to another screen does. What has come
        /// into its place is not meant.
        /// </summary>
        bool BelongsToClickBefore() => _last is var (on, place, time, frame) && (on == null || !on.ActiveInScene)
            && (Clock.RealTime - time < DoubleClickSeconds || Clock.Frame - frame <= DoubleClickFrames)
            && Vector2.Distance(place, Pointer.Position) < Tremble * Canvas.Scale;

        static void SelectPressed(SceneObject? top)
        {
            var control = top == null ? null : top.GetAbove<Control>();
            Events.Select(control != null && control.IsInteractable ? control.Object : null);
        }

        void Drag()
        {
            if (_drag == null) return;
            var way = RawInput.MouseMovement;
            if (!_dragging)
            {
                way = Pointer.Position - _place;
                if (way.Length() < Tremble * Canvas.Scale) return;
                _dragging = true;
                // Whoever is pressed below a thing that moves is let go, and has not been clicked.
                if (_drag != _down) TellUp();
                if (_drag != _click) _click = null;
            }
            if (way != default) Events.Send<IDrag>(_drag, r => r.OnDrag(Event(button, _place, way)));
        }

        void End(SceneObject? top)
        {
            _held = false;
            TellUp();
            // A button that only went up because the player left the window was not clicked.
            if (App.Focused && _click != null && Events.Receiver<IPointerClick>(top) == _click)
            {
                _last = (_click, _place, Clock.RealTime, Clock.Frame);
                Events.Send<IPointerClick>(_click, r => r.OnPointerClick(Event(button, _place)));
            }
            (_down, _click, _drag) = (null, null, null);
        }

        void TellUp()
        {
            if (_down != null) Events.Send<IPointerUp>(_down, r => r.OnPointerUp(Event(button, _place)));
            _down = null;
        }
    }
}
