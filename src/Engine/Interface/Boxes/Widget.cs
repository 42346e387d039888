namespace Murrel;

/// <summary>Base of everything that works with its object's box. A box is added when none is authored.</summary>
public abstract class Widget : Component
{
    Box? _box;

    public Box Box
    {
        get
        {
            if (_box == null)
            {
                _box = Object.Box;
                if (_box == null) _box = Object.Add<Box>();
            }
            return _box;
        }
    }

    protected internal override void Filled() => _ = Box;

    /// <summary>How much room this would like to have. <see cref="Wants.None"/> leaves it to others on the same object.</summary>
    protected internal virtual Wants Measure(Axis axis) => Wants.None;

    /// <summary>The box has another size.</summary>
    protected internal virtual void Resized(bool width, bool height) { }
}
