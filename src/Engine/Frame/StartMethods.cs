/*
 * Finds the static methods that carry the start mark and calls them for each new engine. The
 * search goes through the raw metadata of each assembly and its sorted result is kept for the
 * whole process, so Find can do the slow part early on another thread. Run, the last step of the
 * engine's constructor, then only walks the list, or searches first if nobody has.
 */
using System.Reflection;
using System.Reflection.Metadata;
using System.Reflection.Metadata.Ecma335;

namespace Murrel;

/// <summary>Runs the methods marked with <see cref="AtStartAttribute"/> in all assemblies that use the engine.</summary>
internal static class StartMethods
{
    /// <summary>
    /// Sorted by Order, then class name, then method name, so equal orders still run in a fixed
    /// sequence. Marked compares bare names only; the attribute lookup here drops marks of another
    /// type with the same name.
    /// </summary>
    static readonly Lazy<(MethodInfo Method, bool TakesEngine)[]> Methods = new(() =>
    [
        .. from assembly in EngineTypes.Assemblies
           from method in Marked(assembly)
           let mark = method.GetCustomAttribute<AtStartAttribute>()
           where mark is not null
           orderby mark.Order, method.DeclaringType!.FullName, method.Name
           select (method, method.GetParameters().Length == 1)
    ]);

    /// <summary>
    /// Those with a mark of that name, out of the table of all marks. Asking each method of each class takes several times as long.
    /// </summary>
    static unsafe List<MethodInfo> Marked(Assembly assembly)
    {
        var found = new List<MethodInfo>();
        if (!assembly.TryGetRawMetadata(out byte* tables, out int length)) return found;
        var reader = new MetadataReader(tables, length);
        foreach (var handle in reader.CustomAttributes)
        {
            var mark = reader.GetCustomAttribute(handle);
            // The table also holds marks on types, parameters and assemblies, hence the check of
            // the parent.
            if (mark.Parent.Kind == HandleKind.MethodDefinition && reader.StringComparer.Equals(NameOf(mark), nameof(AtStartAttribute)))
                found.Add((MethodInfo)assembly.ManifestModule.ResolveMethod(reader.GetToken(mark.Parent))!);
        }
        return found;

        StringHandle NameOf(CustomAttribute mark)
        {
            // The constructor is a definition if the attribute's class lies in this same assembly,
            // otherwise a reference.
            var type = mark.Constructor.Kind == HandleKind.MethodDefinition
                ? reader.GetMethodDefinition((MethodDefinitionHandle)mark.Constructor).GetDeclaringType()
                : reader.GetMemberReference((MemberReferenceHandle)mark.Constructor).Parent;
            return type.Kind switch
            {
                HandleKind.TypeDefinition => reader.GetTypeDefinition((TypeDefinitionHandle)type).Name,
                HandleKind.TypeReference => reader.GetTypeReference((TypeReferenceHandle)type).Name,
                _ => default,
            };
        }
    }

    public static void Find() => _ = Methods.Value;

    public static void Run(Engine engine)
    {
        foreach (var (method, takesEngine) in Methods.Value)
        {
            try
            {
                method.Invoke(null, takesEngine ? [engine] : null);
            }
            catch (TargetInvocationException e) when (e.InnerException is not null)
            {
                // Throws the method's own exception with its stack trace kept; the remaining
                // methods do not run and the engine's constructor fails.
                System.Runtime.ExceptionServices.ExceptionDispatchInfo.Throw(e.InnerException);
            }
        }
    }
}
