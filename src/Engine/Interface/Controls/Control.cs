namespace Murrel;

public enum Navigation
{
    /// <summary>Nothing leads here or away.</summary>
    None,
    /// <summary>The nearest control in that direction.</summary>
    Automatic,
    /// <summary>Only the authored neighbours.</summary>
    Explicit,
}

/// <summary>
/// Base of what the player can use: it can be pointed at, pressed, selected and left by the keys, and shows all of that on its image.
/// </summary>
public abstract class Control : Widget, IPointerEnter, IPointerExit, IPointerDown, IPointerUp, ISelect, IDeselect, IMove, IShowsSprites
{
    static readonly List<Control> Enabled = [];

    [Data] bool interactable = true;
    [Data] Image? image;
    [Data] Look? normal, pointed, pressed, selected, unusable;
    [Data] Navigation navigation = Navigation.Automatic;
    [Data] Control? left, right, down, up;

    bool _pointedAt, _pressedNow, _selectedNow;

    /// <summary>The control's own flag.</summary>
    public bool Interactable { get => interactable; set => interactable = value; }

    /// <summary>Can be used: its own flag and those of all groups above say so.</summary>
    public bool IsInteractable
    {
        get
        {
            if (!interactable) return false;
            for (var o = Object; o != null; o = o.Parent)
                foreach (var c in o.ComponentList)
                    if (c is CanvasGroup { SwitchedOn: true, Interactable: false }) return false;
            return true;
        }
    }

    public bool IsPressed => _pressedNow;
    public bool IsPointedAt => _pointedAt;

    /// <summary>The selection may come here: the control can be used, and its guide does not object.</summary>
    public bool IsReachable => IsEnabled && IsInteractable && (Object.Get<INavigationGuide>() is not { } guide || guide.IsReachable);

    /// <summary>Whether being selected changes the look.</summary>
    protected virtual bool ShowsSelection => true;

    public Navigation Navigation { get => navigation; set => navigation = value; }

    /// <summary>The authored neighbour, whatever the way of navigation.</summary>
    public Control? Neighbour(Direction direction) => direction switch
    {
        Direction.Left => left,
        Direction.Right => right,
        Direction.Down => down,
        _ => up,
    };

    public void SetNeighbour(Direction direction, Control? control)
    {
        switch (direction)
        {
            case Direction.Left: left = control; break;
            case Direction.Right: right = control; break;
            case Direction.Down: down = control; break;
            default: up = control; break;
        }
    }

    /// <summary>Who gets the selection when the player goes on from here; null leaves it.</summary>
    public virtual Control? FindLeft() => Find(Direction.Left);
    public virtual Control? FindRight() => Find(Direction.Right);
    public virtual Control? FindDown() => Find(Direction.Down);
    public virtual Control? FindUp() => Find(Direction.Up);

    IEnumerable<Sprite?> IShowsSprites.ShownSprites =>
        [normal?.sprite, pointed?.sprite, pressed?.sprite, selected?.sprite, unusable?.sprite];

    public void Select() => Events.Select(Object);

    public virtual void OnPointerEnter(PointerEvent e) => _pointedAt = true;

    public virtual void OnPointerExit(PointerEvent e) => _pointedAt = false;

    public virtual void OnPointerDown(PointerEvent e)
    {
        if (e.Button == MouseButton.Left) _pressedNow = true;
    }

    public virtual void OnPointerUp(PointerEvent e)
    {
        if (e.Button == MouseButton.Left) _pressedNow = false;
    }

    public virtual void OnSelect(InterfaceEvent e) => _selectedNow = true;

    public virtual void OnDeselect(InterfaceEvent e) => _selectedNow = false;

    public virtual void OnMove(MoveEvent e)
    {
        var next = e.Direction switch
        {
            Direction.Left => FindLeft(),
            Direction.Right => FindRight(),
            Direction.Down => FindDown(),
            _ => FindUp(),
        };
        if (next == null || !next.IsEnabled) return;
        next.Select();
        e.Use();
    }

    protected internal override void Filled()
    {
        base.Filled();
        if (image == null) image = Object.Get<Image>();
    }

    protected internal override void Enable() => Enabled.Add(this);

    protected internal override void Disable()
    {
        Enabled.Remove(this);
        (_pointedAt, _pressedNow) = (false, false);
        if (Events.Selected == Object) Events.Select(null);
        _selectedNow = false;
    }

    protected internal override void Late() => ShowState();

    /// <summary>The search behind the four neighbours.</summary>
    Control? Find(Direction direction) => navigation switch
    {
        Navigation.Explicit => Neighbour(direction),
        Navigation.Automatic => Nearest(direction),
        _ => null,
    };

    /// <summary>Usable controls whose middle lies that way; a way aside counts double, so that rows and columns are kept.</summary>
    Control? Nearest(Direction direction)
    {
        var way = direction switch
        {
            Direction.Left => -Vector2.UnitX,
            Direction.Right => Vector2.UnitX,
            Direction.Down => -Vector2.UnitY,
            _ => Vector2.UnitY,
        };
        var from = Middle;
        Control? best = null;
        float least = float.MaxValue;
        foreach (var other in Enabled)
        {
            if (other == this || other.navigation == Navigation.None || !other.IsReachable) continue;
            var to = other.Middle - from;
            float ahead = Vector2.Dot(to, way), aside = MathF.Abs(to.X * way.Y - to.Y * way.X);
            if (ahead < 1 || aside > ahead * 3) continue;
            float length = ahead + 2 * aside;
            if (length >= least) continue;
            (best, least) = (other, length);
        }
        return best;
    }

    Vector2 Middle => Object.Get<INavigationGuide>()?.WorldPlaceInPicture ?? Object.ToWorld(new(Box.Area.Center, 0)).AsVector2();

    void ShowState()
    {
        if (image == null) return;
        var look = !IsInteractable ? unusable : _pressedNow ? pressed : _pointedAt ? pointed : _selectedNow && ShowsSelection ? selected
            : normal;
        image.Look = look ?? normal;
    }

    [AtStart]
    static void Begin() => Enabled.Clear();
}
