/*
 * Finds code that would make a second run of a game differ from the first, along two separate
 * paths. Look judges single operations: it builds the full name of the property, method or
 * constructor used and compares it with fixed names. LookAtState works on a whole type: it lists
 * the static members that can be set, notes which of them an [AtStart] method assigns, and reports
 * the rest at the end of the type. What it notes belongs to that one type, so several types can be
 * analysed at once.
 */
using System.Collections.Concurrent;
using System.Collections.Generic;
using System.Collections.Immutable;
using System.Linq;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.Diagnostics;
using Microsoft.CodeAnalysis.Operations;

namespace Murrel.Analysis;

/// <summary>
/// A game can be played again exactly, and one test leaves nothing to the next: time, chance and files come from the engine, and static
/// state begins anew with each engine. Refuses what goes round that. Switched on for the game in <c>.editorconfig</c>.
/// </summary>
[DiagnosticAnalyzer(LanguageNames.CSharp)]
public sealed class RepeatableGames : DiagnosticAnalyzer
{
    public static readonly DiagnosticDescriptor OnTime = Rule("MURREL003", "{0} differs from run to run. Take the time from Clock.");
    public static readonly DiagnosticDescriptor OnChance = Rule("MURREL004", "{0} cannot be repeated. Take chance from Dice.");
    public static readonly DiagnosticDescriptor OnFiles = Rule("MURREL005", "{0} goes round the player's folder of a test. Use Files.");
    public static readonly DiagnosticDescriptor OnState = Rule("MURREL006",
        "{0} keeps its value from one engine to the next. Set it in a static method marked [AtStart].");

    /// <summary>
    /// Compared with the containing type's display string, a dot and the member's name, so an entry
    /// must be written out in exactly that way.
    /// </summary>
    static readonly ImmutableHashSet<string> Times = ImmutableHashSet.Create(
        "System.DateTime.Now", "System.DateTime.UtcNow", "System.DateTime.Today", "System.DateTimeOffset.Now",
        "System.DateTimeOffset.UtcNow", "System.Environment.TickCount", "System.Environment.TickCount64");

    /// <summary>
    /// Compared with the type alone. Static members and constructors are refused; a call on an
    /// existing FileInfo is not, as its creation has been reported where it was written.
    /// </summary>
    static readonly ImmutableHashSet<string> FileTypes = ImmutableHashSet.Create(
        "System.IO.File", "System.IO.Directory", "System.IO.FileInfo", "System.IO.DirectoryInfo", "System.IO.FileStream");

    static DiagnosticDescriptor Rule(string id, string message) =>
        new(id, "A game can be played again exactly", message, "Replay", DiagnosticSeverity.Error, isEnabledByDefault: false);

    public override ImmutableArray<DiagnosticDescriptor> SupportedDiagnostics { get; } =
        ImmutableArray.Create(OnTime, OnChance, OnFiles, OnState);

    public override void Initialize(AnalysisContext context)
    {
        context.ConfigureGeneratedCodeAnalysis(GeneratedCodeAnalysisFlags.None);
        context.EnableConcurrentExecution();
        context.RegisterOperationAction(Look, OperationKind.PropertyReference, OperationKind.Invocation, OperationKind.ObjectCreation);
        context.RegisterSymbolStartAction(LookAtState, SymbolKind.NamedType);
    }

    static void Look(OperationAnalysisContext context)
    {
        ISymbol? member = context.Operation switch
        {
            IPropertyReferenceOperation property => property.Property,
            IInvocationOperation call => call.TargetMethod,
            IObjectCreationOperation made => made.Constructor,
            _ => null,
        };
        if (member?.ContainingType is not { } type) return;
        string owner = type.ToDisplayString(), name = $"{owner}.{member.Name}";
        // For new Random(5) the owner is System.Random and the member .ctor, so it is refused even
        // with a fixed seed. Random.Shared is refused as static, while Next on an instance passes.
        // As && binds before ||, Guid.NewGuid is tested by its name alone.
        var rule = Times.Contains(name) ? OnTime
            : owner == "System.Random" && (member.IsStatic || member.Name == ".ctor") || name == "System.Guid.NewGuid" ? OnChance
            : FileTypes.Contains(owner) && (member.IsStatic || member.Name == ".ctor") ? OnFiles
            : null;
        if (rule is null) return;
        // The message then says "new Random" and not "Random..ctor".
        string told = member.Name == ".ctor" ? $"new {type.Name}" : $"{type.Name}.{member.Name}";
        context.ReportDiagnostic(Diagnostic.Create(rule, context.Operation.Syntax.GetLocation(), told));
    }

    static void LookAtState(SymbolStartAnalysisContext context)
    {
        var type = (INamedTypeSymbol)context.Symbol;
        ISymbol[] state = [.. type.GetMembers().Where(CanBeSet)];
        if (state.Length == 0) return;

        // Used as a set; the values mean nothing. Methods of one type may be analysed at the same
        // time, so an ordinary set would not do.
        var begun = new ConcurrentDictionary<ISymbol, bool>(SymbolEqualityComparer.Default);
        context.RegisterOperationAction(c =>
        {
            // Just plain and deconstructing assignments are listened to. A count += 1 in a start
            // method builds on the old value, so it does not count as a new beginning.
            if (!IsAtStart(c.ContainingSymbol)) return;
            foreach (var target in Targets(((IAssignmentOperation)c.Operation).Target)) begun[target] = true;
        }, OperationKind.SimpleAssignment, OperationKind.DeconstructionAssignment);
        context.RegisterSymbolEndAction(c =>
        {
            // Must wait for the end of the type: before that, an [AtStart] method further down
            // might not have been seen.
            foreach (var one in state)
                if (!begun.ContainsKey(one)) c.ReportDiagnostic(Diagnostic.Create(OnState, one.Locations[0], one.Name));
        });
    }

    /// <summary>
    /// The hidden field of an automatic property is implicitly declared and drops out here, so that
    /// the property is reported once, under its own name. A property with written accessors has no
    /// such field; the field it uses is judged by itself.
    /// </summary>
    static bool CanBeSet(ISymbol member) => member is { IsStatic: true, IsImplicitlyDeclared: false } && member switch
    {
        IFieldSymbol field => !field.IsConst && !field.IsReadOnly,
        // Only an automatic property keeps something itself.
        IPropertySymbol { SetMethod: not null } property => property.ContainingType.GetMembers().OfType<IFieldSymbol>()
            .Any(field => SymbolEqualityComparer.Default.Equals(field.AssociatedSymbol, property)),
        _ => false,
    };

    /// <summary>
    /// Goes by the short name of the attribute, whatever its namespace.
    /// </summary>
    static bool IsAtStart(ISymbol method) => method.GetAttributes().Any(mark => mark.AttributeClass?.Name == "AtStartAttribute");

    /// <summary>
    /// Takes (a, (b, c)) = ... apart into a, b and c; locals and discards yield nothing. A chain
    /// such as a = b = 0 needs no care, being two assignments that each arrive here.
    /// </summary>
    static IEnumerable<ISymbol> Targets(IOperation target) => target switch
    {
        ITupleOperation several => several.Elements.SelectMany(Targets),
        IMemberReferenceOperation member => [member.Member],
        _ => [],
    };
}
