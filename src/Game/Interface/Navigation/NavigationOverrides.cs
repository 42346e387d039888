namespace Ostrel.Tolvane;

/// <summary>A control whose neighbours can be named while the game runs.</summary>
public interface INavigationMappable
{
    InputMappingTag? MappingTag { get; }

    void AddNavigationMapping(List<Control>? down, List<Control>? left, List<Control>? up, List<Control>? right);
}

/// <summary>What the three controls below have in common.</summary>
static class NeighbourLists
{
    /// <summary>
    /// The first entry that can take the selection. One that carries a mapping template stands for that template's target. Without any, the
    /// <see cref="WayFinder"/> above decides, and else the nearest control is it.
    /// </summary>
    public static Control? Way(this Control from, Direction direction, List<Control> entries, Func<Control?> nearest)
    {
        foreach (var entry in entries)
        {
            if (entry == null || !entry.IsReachable) continue;
            var template = entry.Object.Get<NavigationMappingTemplate>();
            if (template == null) return entry;
            if (template.CurrentlyMappedTarget != null && template.CurrentlyMappedTarget.IsReachable) return template.CurrentlyMappedTarget;
        }
        var finder = from.Object.GetAbove<WayFinder>();
        return finder != null ? finder.Find(from, direction, nearest) : nearest();
    }

    public static void Append(ReadOnlySpan<List<Control>> own, params ReadOnlySpan<List<Control>?> added)
    {
        for (int i = 0; i < own.Length; i++) own[i].AddRange(added[i] ?? []);
    }
}

/// <summary>A button that tries its lists of neighbours before the nearest control.</summary>
public class NavigationOverrideButton : Button, INavigationMappable
{
    [Data] InputMappingTag? _mappingTag;
    public List<Control> Down = [], Left = [], Up = [], Right = [];

    public InputMappingTag? MappingTag => _mappingTag;
    protected override bool ShowsSelection => HandCursor.IsPlainGamepad;

    public override Control? FindDown() => this.Way(Direction.Down, Down, base.FindDown);
    public override Control? FindLeft() => this.Way(Direction.Left, Left, base.FindLeft);
    public override Control? FindUp() => this.Way(Direction.Up, Up, base.FindUp);
    public override Control? FindRight() => this.Way(Direction.Right, Right, base.FindRight);

    public void AddNavigationMapping(List<Control>? down, List<Control>? left, List<Control>? up, List<Control>? right) =>
        NeighbourLists.Append([Down, Left, Up, Right], down, left, up, right);
}

/// <summary>The same for a slider. Along its track it has no neighbours but the listed ones, so the keys move it.</summary>
public class NavigationOverrideSlider : Slider, INavigationMappable
{
    [Data] InputMappingTag? _mappingTag;
    public List<Control> Down = [], Left = [], Up = [], Right = [];

    public InputMappingTag? MappingTag => _mappingTag;
    protected override bool ShowsSelection => HandCursor.IsPlainGamepad;

    public override Control? FindDown() => this.Way(Direction.Down, Down, base.FindDown);
    public override Control? FindLeft() => this.Way(Direction.Left, Left, base.FindLeft);
    public override Control? FindUp() => this.Way(Direction.Up, Up, base.FindUp);
    public override Control? FindRight() => this.Way(Direction.Right, Right, base.FindRight);

    public void AddNavigationMapping(List<Control>? down, List<Control>? left, List<Control>? up, List<Control>? right) =>
        NeighbourLists.Append([Down, Left, Up, Right], down, left, up, right);
}

/// <summary>The same for a toggle. Unless it is <see cref="Togglable"/>, the player can select it but only code can change it.</summary>
public class NavigationOverrideToggle : Toggle, INavigationMappable
{
    [Data] InputMappingTag? _mappingTag;
    public List<Control> Down = [], Left = [], Up = [], Right = [];
    public bool Togglable;

    public InputMappingTag? MappingTag => _mappingTag;
    protected override bool ShowsSelection => HandCursor.IsPlainGamepad;

    public override Control? FindDown() => this.Way(Direction.Down, Down, base.FindDown);
    public override Control? FindLeft() => this.Way(Direction.Left, Left, base.FindLeft);
    public override Control? FindUp() => this.Way(Direction.Up, Up, base.FindUp);
    public override Control? FindRight() => this.Way(Direction.Right, Right, base.FindRight);

    public void AddNavigationMapping(List<Control>? down, List<Control>? left, List<Control>? up, List<Control>? right) =>
        NeighbourLists.Append([Down, Left, Up, Right], down, left, up, right);

    public override void OnPointerClick(PointerEvent e)
    {
        if (Togglable) base.OnPointerClick(e);
    }

    public override void OnSubmit(InterfaceEvent e)
    {
        if (Togglable) base.OnSubmit(e);
    }
}
