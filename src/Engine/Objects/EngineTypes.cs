/*
 * Finds the engine's users by a search that starts from the loaded assemblies and follows the
 * references of each user found. Both results are made on first use and then kept, so assemblies
 * loaded later do not appear.
 */
using System.Reflection;

namespace Murrel;

/// <summary>All types of the engine and of the assemblies beside the program that use it.</summary>
public static class EngineTypes
{
    static readonly Lazy<List<Assembly>> Users = new(Search);
    static readonly Lazy<Type[]> Found = new(() => [.. Users.Value.SelectMany(a => a.GetTypes())]);

    public static IReadOnlyList<Type> All => Found.Value;

    internal static IReadOnlyList<Assembly> Assemblies => Users.Value;

    static List<Assembly> Search()
    {
        var engine = typeof(EngineTypes).Assembly;
        var seen = new HashSet<string> { engine.FullName! };
        var users = new List<Assembly> { engine };
        var open = new Queue<Assembly>(AppDomain.CurrentDomain.GetAssemblies());
        while (open.TryDequeue(out var assembly))
        {
            // Drops repeats, which also ends circles of references; the engine is in the set from
            // the start, so it is listed once.
            if (!seen.Add(assembly.FullName!)) continue;
            var references = assembly.GetReferencedAssemblies();
            if (!Array.Exists(references, r => r.Name == engine.GetName().Name)) continue;
            users.Add(assembly);
            // A referenced assembly may not be loaded yet, so it is loaded here and tested in its
            // turn. References of assemblies that do not use the engine directly are not followed.
            foreach (var reference in references)
                if (!reference.Name!.StartsWith("System", StringComparison.Ordinal)) open.Enqueue(Assembly.Load(reference));
        }
        return users;
    }
}
