/*
 * Answers whether a type is an engine object and whether it is an interface that some engine
 * object implements. The first answer comes from walking up the base types. The second comes from
 * a set gathered from the classes of this compilation and of the assemblies that refer to the
 * engine. Gathering is slow, so it waits for the first interface asked about, and Lazy then shares
 * the one set among threads.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using Microsoft.CodeAnalysis;

namespace Murrel.Analysis;

/// <summary>Tells engine objects, and the interfaces behind which one may stand, from all other types.</summary>
sealed class EngineTypes
{
    readonly Compilation _compilation;
    readonly INamedTypeSymbol _engineObject;
    readonly Lazy<HashSet<ISymbol>> _interfaces;

    public EngineTypes(Compilation compilation, INamedTypeSymbol engineObject)
    {
        _compilation = compilation;
        _engineObject = engineObject;
        _interfaces = new(FindInterfaces);
    }

    /// <summary>An engine object, or a type parameter that can only be one.</summary>
    public bool IsObject(ITypeSymbol type)
    {
        // A type parameter has no base type to walk, so its constraints decide. With T : U and U :
        // EngineObject, the recursion goes through U.
        if (type is ITypeParameterSymbol parameter) return parameter.ConstraintTypes.Any(IsObject);
        for (ITypeSymbol? t = type; t is not null; t = t.BaseType)
            if (SymbolEqualityComparer.Default.Equals(t, _engineObject)) return true;
        return false;
    }

    /// <summary>An interface of this solution that an engine object implements.</summary>
    public bool IsInterface(ITypeSymbol type) => type.TypeKind == TypeKind.Interface && _interfaces.Value.Contains(type.OriginalDefinition);

    HashSet<ISymbol> FindInterfaces()
    {
        var engine = _engineObject.ContainingAssembly;
        // Leaves out assemblies that do not name the engine as a reference, which keeps the walk
        // away from the .NET libraries. The same list filters the interfaces below: IDisposable on
        // an engine class does not get in.
        var ours = _compilation.SourceModule.ReferencedAssemblySymbols
            .Where(a => SymbolEqualityComparer.Default.Equals(a, engine)
                || a.Modules.Any(m => m.ReferencedAssemblies.Any(r => r.Name == engine.Name)))
            .Append(_compilation.Assembly)
            .ToArray();
        // Holds original definitions, as IsInterface looks them up: a class that implements
        // IHolder<int> makes IHolder<string> count too.
        var found = new HashSet<ISymbol>(SymbolEqualityComparer.Default);
        foreach (var type in ours.SelectMany(a => TypesIn(a.GlobalNamespace)))
            if (type.TypeKind == TypeKind.Class && IsObject(type))
                foreach (var i in type.AllInterfaces)
                    if (ours.Contains(i.ContainingAssembly, SymbolEqualityComparer.Default)) found.Add(i.OriginalDefinition);
        return found;
    }

    /// <summary>
    /// A type is a container as well, so nested types are found at any depth.
    /// </summary>
    static IEnumerable<INamedTypeSymbol> TypesIn(INamespaceOrTypeSymbol container)
    {
        foreach (var member in container.GetMembers())
        {
            if (member is INamedTypeSymbol type) yield return type;
            if (member is INamespaceOrTypeSymbol inner)
                foreach (var t in TypesIn(inner)) yield return t;
        }
    }
}
