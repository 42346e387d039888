namespace Murrel;

/// <summary>What moves on its own in the Motion phase, in order of activation. Anything may come and go while it runs.</summary>
internal sealed class ActiveList<T> where T : Component
{
    readonly List<T?> _items = [];

    public void Add(T item) => _items.Add(item);

    public void Remove(T item)
    {
        int at = _items.IndexOf(item);
        if (at >= 0) _items[at] = null;
    }

    public void Run(Action<T> advance)
    {
        for (int i = 0; i < _items.Count; i++)
        {
            var item = _items[i];
            if (item == null || Life.IsDoomed(item)) continue;
            try
            {
                advance(item);
            }
            catch (Exception e)
            {
                Log.Error(e, item);
            }
        }
        _items.RemoveAll(static i => i == null);
    }
}
