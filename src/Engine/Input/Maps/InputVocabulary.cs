namespace Murrel;

/// <summary>What <c>content/input.json</c> says: actions, map categories, layouts, custom controllers and default maps.</summary>
public sealed class InputVocabulary
{
    readonly List<InputAction> _actions = [];
    readonly Dictionary<int, InputAction> _byNumber = [];
    readonly Dictionary<string, InputAction> _byName = [];
    readonly List<MapCategory> _categories = [];
    readonly List<string> _layouts = ["Default"];

    internal readonly Dictionary<string, List<(int Id, string Name)>> CustomControllers = [];
    internal readonly List<DefaultMap> Maps = [];

    /// <summary>By their numbers.</summary>
    public IReadOnlyList<InputAction> Actions => _actions;

    public IReadOnlyList<MapCategory> Categories => _categories;

    /// <summary>Names of the keyboard's layouts by their numbers. All other controllers know only the first.</summary>
    public IReadOnlyList<string> KeyboardLayouts => _layouts;

    public InputAction? Action(int number) => _byNumber.GetValueOrDefault(number);
    public InputAction? Action(string name) => _byName.GetValueOrDefault(name);
    public MapCategory? Category(int number) => _categories.Find(c => c.Number == number);
    public MapCategory? Category(string name) => _categories.Find(c => c.Name == name);

    /// <summary>What the file binds in a category, on all controllers and layouts.</summary>
    public IEnumerable<Binding> DefaultBindings(int category) => Maps.Where(m => m.Category == category).SelectMany(m => m.Bindings);

    public IEnumerable<int> LayoutsOf(ControllerKind kind) => Enumerable.Range(0, kind == ControllerKind.Keyboard ? _layouts.Count : 1);

    internal void Add(InputAction action)
    {
        _actions.Add(action);
        _byNumber[action.Number] = _byName[action.Name] = action;
        _actions.Sort(static (a, b) => a.Number.CompareTo(b.Number));
    }

    internal void Add(MapCategory category) => _categories.Add(category);

    internal void SetLayouts(IEnumerable<string> names)
    {
        _layouts.Clear();
        _layouts.AddRange(names);
    }
}

/// <summary>Bindings that a controller begins with. A custom one is meant by its name.</summary>
internal sealed record DefaultMap(ControllerKind Kind, string Custom, int Category, int Layout, List<Binding> Bindings)
{
    public bool IsFor(Controller controller) => controller.Kind == Kind && (Kind != ControllerKind.Custom || controller.Name == Custom);
}
