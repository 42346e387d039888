namespace Murrel;

/// <summary>Coloured triangles. Authored ones are shapes; there is one object for each for the whole run.</summary>
public sealed class Mesh : EngineObject
{
    (uint Layout, uint Buffer) _card;
    int _engine;

    /// <param name="parts">Where the triangles of each material begin, and how many corners they have.</param>
    internal Mesh(string name, MeshCorner[] corners, (int First, int Count)[] parts)
    {
        ObjectName = name;
        Corners = corners;
        Parts = parts;
        Bounds = Bounds.None;
        foreach (var corner in corners) Bounds = Bounds.With(corner.Place);
    }

    Mesh(Mesh other) => (ObjectName, Corners, Parts, Bounds) = (other.ObjectName, other.Corners, other.Parts, other.Bounds);

    /// <summary>The same triangles as an object of its own, which is not on the card yet.</summary>
    internal Mesh Twin() => new(this);

    /// <summary>Three for each triangle, clockwise as seen from outside.</summary>
    internal MeshCorner[] Corners { get; }

    /// <summary>The triangles of each of the renderer's materials.</summary>
    internal (int First, int Count)[] Parts { get; }

    /// <summary>Around all triangles, in the shape's own space.</summary>
    public Bounds Bounds { get; }

    public int Triangles => Corners.Length / 3;

    /// <summary>Layout of the buffer on the card; filled at the first drawing.</summary>
    internal uint Layout
    {
        get
        {
            if (_engine == Card.Times) return _card.Layout;
            _engine = Card.Times;
            _card = Card.NewMeshBuffer(Corners);
            return _card.Layout;
        }
    }

    internal override void Release()
    {
        if (Card.Ready && _engine == Card.Times) Card.FreeBuffer(_card);
    }
}
