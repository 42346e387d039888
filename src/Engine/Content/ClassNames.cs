/*
 * Turns a class name from a content file into a type: the candidates with that simple name are
 * looked up, then narrowed by the written part of the namespace and by the kind asked for. A
 * single match is the answer and is kept for later calls. None or several become a fault at the
 * place of the name, and the caller gets null.
 */
namespace Murrel;

/// <summary>Finds classes by the names that content files give them: as much of the namespace as it takes to be unique.</summary>
internal static class ClassNames
{
    static readonly Lazy<ILookup<string, Type>> BySimpleName = new(() =>
        EngineTypes.All.Where(t => t is { IsInterface: false, IsGenericTypeDefinition: false }
            && !t.IsDefined(typeof(System.Runtime.CompilerServices.CompilerGeneratedAttribute), false))
            .ToLookup(t => t.Name));

    /// <summary>
    /// Only successes are kept, so a wrong name faults again at each place that uses it.
    /// </summary>
    static readonly System.Collections.Concurrent.ConcurrentDictionary<(string Name, Type Kind), Type> Known = new();

    public static void FindAll() => _ = BySimpleName.Value;

    /// <summary>The one class of a kind with that name, or null after a fault.</summary>
    public static Type? Find(Written name, Type kind) => Find(name, name.Text, kind);

    public static Type? Find(Written at, string name, Type kind)
    {
        if (Known.TryGetValue((name, kind), out var known)) return known;
        string simple = name[(name.LastIndexOf('.') + 1)..];
        // The point put before both sides lets only whole parts match: "Fx.Door" finds
        // "Murrel.Fx.Door" but not "Murrel.SideFx.Door".
        var named = BySimpleName.Value[simple]
            .Where(t => simple == name || ("." + FullName(t)).EndsWith("." + name, StringComparison.Ordinal)).ToArray();
        // Abstract classes drop out here but stay in named, so their names get the "is not" fault
        // below.
        var found = Array.FindAll(named, t => !t.IsAbstract && kind.IsAssignableFrom(t));
        if (found.Length == 1) return Known[(name, kind)] = found[0];
        if (found.Length > 1)
            at.Fault($"There are several classes \"{name}\": {string.Join(", ", found.Select(FullName).Order(StringComparer.Ordinal))}. "
                + $"Write more of the name.");
        else if (named.Length > 0)
            at.Fault($"\"{name}\" is not {Article(kind)}.");
        else
            at.Fault($"There is no class \"{name}\"."
                + Nearest.To(name, EngineTypes.All
                    .Where(t => !t.IsAbstract && kind.IsAssignableFrom(t) && !t.IsDefined(typeof(OutdatedAttribute), false))
                    .Select(t => t.Name)));
        return null;
    }

    /// <summary>What a type is to an author.</summary>
    public static string Article(Type kind) =>
        kind == typeof(string) ? "a text"
        : kind == typeof(bool) ? "true or false"
        : kind.IsPrimitive ? "a number"
        : "aeiouAEIOU".Contains(kind.Name[0]) ? $"an {kind.Name}" : $"a {kind.Name}";

    /// <summary>
    /// .NET puts a plus between outer and nested class; content files use a point.
    /// </summary>
    static string FullName(Type type) => type.FullName!.Replace('+', '.');
}
