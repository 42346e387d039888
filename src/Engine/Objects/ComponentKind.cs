/*
 * Reflects over a component class once and keeps the result per type, so that callers can pass
 * over callbacks a class does not have. Of is the only way to an instance, as the constructor is
 * private.
 */
using System.Collections.Concurrent;
using System.Reflection;

namespace Murrel;

/// <summary>What is the same for all components of one class: its order and which callbacks it has at all.</summary>
internal sealed class ComponentKind
{
    static readonly ConcurrentDictionary<Type, ComponentKind> Kinds = new();

    public readonly int Order;
    public readonly bool HasStart, HasStep, HasFrame, HasLate;

    ComponentKind(Type type)
    {
        // The attribute is inherited: a class without its own takes the order of its nearest base
        // class that has one.
        Order = type.GetCustomAttribute<OrderAttribute>()?.Order ?? 0;
        HasStart = Overrides(type, nameof(Component.Start));
        HasStep = Overrides(type, nameof(Component.Step));
        HasFrame = Overrides(type, nameof(Component.Frame));
        HasLate = Overrides(type, nameof(Component.Late));
    }

    public static ComponentKind Of(Type type) => Kinds.GetOrAdd(type, static t => new ComponentKind(t));

    static bool Overrides(Type type, string callback)
    {
        for (var t = type; t is not null && t != typeof(Component); t = t.BaseType)
        {
            // Looks at one level at a time, so an override in a middle class counts too. The base
            // definition tells a real override from a new method that merely has the same name.
            var own = t.GetMethod(callback,
                BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly, Type.EmptyTypes);
            if (own is not null && own.GetBaseDefinition().DeclaringType == typeof(Component)) return true;
        }
        return false;
    }
}
