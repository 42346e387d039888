using System.Reflection;

namespace Murrel;

/// <summary>
/// A value of one object that a clip writes. Of any object: x, y, z, position, turnX, turnY, turnZ (degrees), scale, scaleX, scaleY,
/// scaleZ and active; names that begin with "_" belong to its material. All others are public members of its components, as alpha,
/// color or sprite: the first component that has it is meant, or the one whose class is named before it, as <c>Lamp.Glow.Strength</c>.
/// </summary>
internal abstract class Channel
{
    /// <summary>What it writes; the same for two clips that move the same.</summary>
    public abstract (object Owner, string Member) Place { get; }

    /// <summary>Keeps the present value, to blend from it.</summary>
    public abstract void Remember();

    /// <summary>With a share below 1, what is still missing comes from the value that stands there, or from the remembered one.</summary>
    public abstract void Write(float time, float share = 1, bool fromMemory = false);

    /// <summary>Null with a sentence when there is no such thing below the object, or when the values do not suit it.</summary>
    public static Channel? Bind(SceneObject root, ClipTrack track, out string? fault)
    {
        fault = null;
        string path = track.Target;
        int dot = path.LastIndexOf('.');
        string member = path[(dot + 1)..], where = dot < 0 ? "" : path[..dot], kind = "";
        var o = where.Length == 0 ? root : root.Child(where);
        if (o == null)
        {
            int second = where.LastIndexOf('.');
            kind = where[(second + 1)..];
            o = second < 0 ? root : root.Child(where[..second]);
        }
        if (o == null)
        {
            fault = $"There is no \"{where}\" below \"{root.ObjectName}\".";
            return null;
        }
        var channel = kind.Length == 0 ? Own(o, member, track) ?? (member.StartsWith('_') ? OfMaterial(o, member, track) : null) : null;
        if (channel is not null) return channel;

        foreach (var component in o.ComponentList)
        {
            if (kind.Length > 0 && component.GetType().Name != kind) continue;
            if (OfComponent(component, member, track) is { } found) return found;
        }
        fault = kind.Length == 0 || o.ComponentList.Exists(c => c.GetType().Name == kind)
            ? $"\"{o.ObjectName}\" has no \"{member}\" that takes the values of \"{path}\"."
            : $"There is no \"{where}\" below \"{root.ObjectName}\".";
        return null;
    }

    static Channel? Own(SceneObject o, string member, ClipTrack track) => member switch
    {
        "x" or "y" when o.Get<Box>() != null => Hung(o.Get<Box>()!, member, track),
        "x" => Of(o, "x", track, () => o.LocalPosition.X, v => o.LocalPosition = o.LocalPosition with { X = v }),
        "y" => Of(o, "y", track, () => o.LocalPosition.Y, v => o.LocalPosition = o.LocalPosition with { Y = v }),
        "z" => Of(o, "z", track, () => o.LocalPosition.Z, v => o.LocalPosition = o.LocalPosition with { Z = v }),
        "position" => Of(o, member, track, () => o.LocalPosition, v => o.LocalPosition = v),
        "turnX" or "turnY" or "turnZ" => Turn(o, member, track),
        "scale" => Of(o, member, track, () => o.LocalScale.X, v => o.LocalScale = new(v)),
        "scaleX" => Of(o, member, track, () => o.LocalScale.X, v => o.LocalScale = o.LocalScale with { X = v }),
        "scaleY" => Of(o, member, track, () => o.LocalScale.Y, v => o.LocalScale = o.LocalScale with { Y = v }),
        "scaleZ" => Of(o, member, track, () => o.LocalScale.Z, v => o.LocalScale = o.LocalScale with { Z = v }),
        "active" => Of(o, member, track, () => o.Active, v => o.Active = v),
        _ => null,
    };

    /// <summary>In the interface places count from the anchors, so that they suit any shape of the window.</summary>
    static Channel<float>? Hung(Box box, string member, ClipTrack track) => member == "x"
        ? Of(box, member, track, () => box.AnchoredPosition.X, v => box.AnchoredPosition = box.AnchoredPosition with { X = v })
        : Of(box, member, track, () => box.AnchoredPosition.Y, v => box.AnchoredPosition = box.AnchoredPosition with { Y = v });

    static Channel<float>? Turn(SceneObject o, string member, ClipTrack track)
    {
        int axis = member[^1] - 'X';
        // Degrees cannot be read back from a rotation one by one, so those written last are remembered.
        return Of(o, member, track, () => Turned.Of(o)[axis], v =>
        {
            var degrees = Turned.Of(o);
            degrees[axis] = v;
            Turned.Set(o, degrees);
        });
    }

    static Channel? OfMaterial(SceneObject o, string member, ClipTrack track)
    {
        var renderer = o.Get<Renderer>();
        if (renderer == null) return null;
        return track.HasNumbers
            ? Of(renderer, member, track, () => renderer.Material.NumberOf(member), v => renderer.Material.Set(member, v))
            : Of(renderer, member, track, () => renderer.Material.ColorOf(member), v => renderer.Material.Set(member, v));
    }

    static Channel? OfComponent(Component component, string member, ClipTrack track)
    {
        const BindingFlags wanted = BindingFlags.Instance | BindingFlags.Public;
        string upper = char.ToUpperInvariant(member[0]) + member[1..];
        var type = component.GetType();
        var property = type.GetProperty(upper, wanted) ?? type.GetProperty(member, wanted);
        if (property is { GetMethod.IsPublic: true, SetMethod.IsPublic: true })
            return (Channel?)Make(nameof(OfProperty), property.PropertyType).Invoke(null, [component, property, track]);
        return DataFields.Of(type).Named(member) is { } field
            ? (Channel?)Make(nameof(OfField), field.Type).Invoke(null, [component, field, track])
            : null;
    }

    static MethodInfo Make(string name, Type type) =>
        typeof(Channel).GetMethod(name, BindingFlags.Static | BindingFlags.NonPublic)!.MakeGenericMethod(type);

    static Channel<T>? OfProperty<T>(Component component, PropertyInfo property, ClipTrack track) =>
        Of(component, property.Name, track, property.GetMethod!.CreateDelegate<Func<T>>(component),
            property.SetMethod!.CreateDelegate<Action<T>>(component));

    static Channel<T>? OfField<T>(Component component, DataField field, ClipTrack track) =>
        Of(component, field.Name, track, () => field.Of<T>(component), v => field.Of<T>(component) = v);

    static Channel<T>? Of<T>(EngineObject owner, string member, ClipTrack track, Func<T> get, Action<T> set) =>
        track.As<T>() is { } keys ? new Channel<T>(owner, member, keys, get, set) : null;
}

internal sealed class Channel<T>(EngineObject owner, string member, Keys<T> keys, Func<T> get, Action<T> set) : Channel
{
    T _remembered = default!;

    public override (object, string) Place => (owner, member);

    public override void Remember() => _remembered = get();

    public override void Write(float time, float share, bool fromMemory)
    {
        if (owner.Gone) return;
        var value = keys.At(time);
        if (share < 1)
        {
            if (Mixing<T>.Between is { } between) value = between(fromMemory ? _remembered : get(), value, share);
            else if (share < 0.5f) return;
        }
        set(value);
    }
}
