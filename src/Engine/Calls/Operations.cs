using System.Collections.Concurrent;
using System.Reflection;

namespace Murrel;

/// <summary>
/// Leads from a class and a name to its public methods with at most one parameter, or to its settable public property.
/// Serves callback lists, clip events, value tweens and messages.
/// </summary>
public static class Operations
{
    static readonly ConcurrentDictionary<Type, Dictionary<string, Operation[]>> Tables = new();

    /// <summary>All overloads of that name, those without parameter first; none when the class has no such operation.</summary>
    public static IReadOnlyList<Operation> Named(Type type, string name) => Of(type).GetValueOrDefault(name, []);

    /// <summary>Names of all operations of a class.</summary>
    public static IReadOnlyCollection<string> Names(Type type) => Of(type).Keys;

    /// <summary>The operation that takes values of a type, or null.</summary>
    public static Operation? Taking(Type type, string name, Type argument) =>
        Named(type, name).FirstOrDefault(o => o.Parameter == argument) ?? Named(type, name).FirstOrDefault(o => o.Takes(argument));

    /// <summary>The operation that can be called without an argument, or null.</summary>
    public static Operation? Bare(Type type, string name) => Named(type, name).FirstOrDefault(o => o.Parameter is null || o.Optional);

    /// <summary>
    /// Calls an operation on every component of an object that has it. One without parameter is called whatever the argument.
    /// </summary>
    internal static void Send(SceneObject target, string operation, object? argument)
    {
        foreach (var component in target.ComponentList.ToArray())
        {
            if (component.Gone) continue;
            var overloads = Named(component.GetType(), operation);
            if (overloads.Count == 0) continue;
            var fitting = argument is null
                ? overloads.FirstOrDefault(o => o.Parameter is null || o.Optional || !o.Parameter.IsValueType)
                : Taking(component.GetType(), operation, argument.GetType()) ?? overloads.FirstOrDefault(o => o.Parameter is null);
            try
            {
                if (fitting is null)
                    throw new ArgumentException(
                        $"{overloads[0]} takes a {overloads[0].Parameter!.Name}, not {argument?.GetType().Name ?? "nothing"}.");
                if (argument is null && fitting.Optional) fitting.Call(component);
                else fitting.Call(component, argument);
            }
            catch (Exception e)
            {
                Log.Error(e, component);
            }
        }
    }

    static Dictionary<string, Operation[]> Of(Type type) => Tables.GetOrAdd(type, static t => (
        from method in t.GetMethods(BindingFlags.Instance | BindingFlags.Public)
        where method.GetBaseDefinition().DeclaringType != typeof(object) && !method.ContainsGenericParameters
        let parameters = method.GetParameters()
        where parameters.Length <= 1 && !parameters.Any(p => p.ParameterType.IsByRef || p.ParameterType.IsByRefLike)
        let setter = method.IsSpecialName && method.Name.StartsWith("set_", StringComparison.Ordinal)
        where setter || !method.IsSpecialName
        orderby parameters.Length
        group new Operation(setter ? method.Name[4..] : method.Name, method) by setter ? method.Name[4..] : method.Name)
        .ToDictionary(g => g.Key, g => g.ToArray()));
}
