namespace Ostrel.Legacy;

/// <summary>
/// What the older screens know of a piece of interface. It works on the box and the canvas group of its object; a hidden control
/// stays active, so it can still be found.
/// </summary>
public class OldControl : Component
{
    [Data] bool _visible = true, _interactive = true, _customWordWrapAllowed = true;
    [Data] Control? _focused;

    public bool IsVisible { get => _visible; set => Set(ref _visible, value); }
    public bool IsInteractive { get => _interactive; set => Set(ref _interactive, value); }
    public bool CustomWordWrapAllowed { get => _customWordWrapAllowed; set => _customWordWrapAllowed = value; }

    /// <summary>Whatever its owner wants to read back from it.</summary>
    public object? Tag { get; set; }

    public float Width { get => Box.Width; set => Box.Width = value; }
    public float Height { get => Box.Height; set => Box.Height = value; }
    public Vector2 Pivot { get => Box.Pivot; set => Box.Pivot = value; }

    /// <summary>That of the image or label beside it; white without one.</summary>
    public Color Color
    {
        get => Object.Get<Graphic>() is var graphic && graphic != null ? graphic.Color : Color.White;
        set => Object.GetAll<Graphic>().ForEach(graphic => graphic.Color = value);
    }

    /// <summary>The older settings name a language whose texts carry their own places to break.</summary>
    protected bool WrapsByDelimiter => _customWordWrapAllowed && Settings.Data != null && Settings.Data.DoesCurrentLanguageWordwrap();

    Box Box => Beside<Box>();

    public void BringToFront()
    {
        if (Object.Parent != null) Object.SiblingIndex = Object.Parent.Children.Count - 1;
    }

    /// <summary>Selects the control that is named for that, or else the first on or below it.</summary>
    public void Focus()
    {
        var control = _focused != null ? _focused : Object.GetBelow<Control>();
        if (control != null) control.Select();
    }

    protected override void Wake() => Show();

    void Set(ref bool field, bool value)
    {
        field = value;
        Show();
    }

    void Show()
    {
        var group = Beside<CanvasGroup>();
        group.Alpha = _visible ? 1 : 0;
        group.Interactable = group.Hits = _visible && _interactive;
    }

    T Beside<T>() where T : Component, new() => Object.Get<T>() is var found && found != null ? found : Object.Add<T>();
}

/// <summary>A control that only holds others.</summary>
public sealed class OldPanel : OldControl;
