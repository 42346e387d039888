namespace Murrel;

/// <summary>The bindings of one controller for one player, in one category and layout. Only maps that are on answer.</summary>
public sealed class ControllerMap
{
    static int _ids;

    readonly List<Binding> _bindings = [];

    internal ControllerMap(Controller controller, int category, int layout) =>
        (Controller, Category, Layout) = (controller, category, layout);

    public int Id { get; } = Interlocked.Increment(ref _ids);
    public Controller Controller { get; }
    public int Category { get; }
    public int Layout { get; }
    public bool On { get; set; }

    /// <summary>As in the file, new ones last.</summary>
    public IReadOnlyList<Binding> Bindings => _bindings;

    internal List<Binding> BindingList => _bindings;

    /// <summary>Whether players may change it and what they change is stored.</summary>
    public bool UserAssignable => Input.Vocabulary.Category(Category)?.UserAssignable ?? false;

    /// <summary>Gives the binding as it stands in the map, with its number.</summary>
    public Binding Add(Binding binding)
    {
        var own = Named(binding) with { Id = Interlocked.Increment(ref _ids) };
        _bindings.Add(own);
        return own;
    }

    static Binding Named(Binding binding) =>
        binding.ElementName.Length == 0 && binding.Key != Key.None ? binding with { ElementName = Elements.Shown(binding.Key) } : binding;

    /// <summary>Puts another in the place of the binding with that number, which it takes over. Null when there is none.</summary>
    public Binding? Replace(int id, Binding binding)
    {
        int at = _bindings.FindIndex(b => b.Id == id);
        return at < 0 ? null : _bindings[at] = Named(binding) with { Id = id };
    }

    public bool Remove(int id) => _bindings.RemoveAll(b => b.Id == id) > 0;

    /// <summary>Those here that the same key, button or axis works.</summary>
    public IEnumerable<Binding> ConflictsWith(Binding binding) => _bindings.Where(b => b.Id != binding.Id && b.SharesElement(binding));

    public IEnumerable<Binding> Of(ActionId action)
    {
        int wanted = action.Number;
        return _bindings.Where(b => b.Action == wanted);
    }
}
