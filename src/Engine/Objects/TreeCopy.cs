using System.Runtime.CompilerServices;

namespace Murrel;

/// <summary>
/// Copies an object tree with the public and authored fields of its components. References inside the tree lead into the copy,
/// all others stay; lists and records are copied deeply.
/// </summary>
internal sealed class TreeCopy
{
    readonly List<(Component From, Component To)> _components = [];
    readonly Dictionary<object, object> _records = new(ReferenceEqualityComparer.Instance);

    /// <summary>From each object and component to its copy.</summary>
    public Dictionary<EngineObject, EngineObject> Copies { get; } = new(ReferenceEqualityComparer.Instance);

    /// <summary>The copy belongs to no scene yet. The map leads from each object and component to its copy.</summary>
    public static SceneObject Make(SceneObject original, out Dictionary<EngineObject, EngineObject> copies)
    {
        var copy = new TreeCopy();
        var root = copy.Shape(original);
        copy.Fill();
        copies = copy.Copies;
        return root;
    }

    /// <summary>Makes all objects and components; their fields have the values of their constructors.</summary>
    public SceneObject Shape(SceneObject original)
    {
        var o = SceneObject.Loose(original.ObjectName, original.Active);
        o.Tag = original.Tag;
        o.Layer = original.Layer;
        o.LocalPosition = original.LocalPosition;
        o.LocalRotation = original.LocalRotation;
        o.LocalScale = original.LocalScale;
        Copies.Add(original, o);
        foreach (var from in original.ComponentList)
        {
            var to = (Component)DataFields.New(from.GetType());
            to.ObjectName = from.ObjectName;
            o.AddLoose(to);
            Copies.Add(from, to);
            _components.Add((from, to));
        }
        foreach (var child in original.ChildList) o.AddLoose(Shape(child));
        return o;
    }

    /// <summary>Copies the values of all components.</summary>
    public void Fill()
    {
        foreach (var (from, to) in _components)
        {
            to.SwitchedOn = from.SwitchedOn;
            foreach (var field in DataFields.Of(from.GetType()).All) field.Copy(from, to, this);
        }
    }

    /// <summary>The copy of something inside the tree, or the thing itself.</summary>
    public EngineObject? Counterpart(EngineObject? x) => x is not null && Copies.TryGetValue(x, out var copy) ? copy : x;

    /// <summary>A record that two fields share is shared in the copy as well.</summary>
    public object Record(object record)
    {
        if (_records.TryGetValue(record, out var copy)) return copy;
        var type = record.GetType();
        copy = type.IsValueType ? RuntimeHelpers.GetObjectValue(record) : DataFields.New(type);
        if (!type.IsValueType) _records.Add(record, copy);
        foreach (var field in DataFields.Of(type).All) field.Copy(record, copy, this);
        return copy;
    }
}
