/*
 * Reports as errors the places where C# tests an engine object for null without calling its ==
 * operator. Begin runs once for a compilation, makes one EngineTypes and registers an action for
 * each form of test. Each action comes with a small function that picks the tested type and words
 * the form; the shared On turns that answer into a diagnostic or into nothing. The actions may run
 * at the same time on the one EngineTypes, so that has to stay usable from several threads.
 */
using System;
using System.Collections.Immutable;
using System.Linq;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.Diagnostics;
using Microsoft.CodeAnalysis.Operations;

namespace Murrel.Analysis;

/// <summary>
/// A destroyed engine object equals null through <c>==</c>, but C# never asks that operator for <c>?.</c>, <c>??</c> and
/// patterns, nor for a reference typed as an interface. Refuses all of these.
/// </summary>
[DiagnosticAnalyzer(LanguageNames.CSharp)]
public sealed class DestroyedObjects : DiagnosticAnalyzer
{
    public static readonly DiagnosticDescriptor OnObject = Rule("MURREL001",
        "{0} lets a destroyed {1} through. Compare with == null or != null.");
    public static readonly DiagnosticDescriptor OnInterface = Rule("MURREL002",
        "{0} lets a destroyed object behind {1} through. Ask Alive(...).");

    static DiagnosticDescriptor Rule(string id, string message) =>
        new(id, "Destroyed objects are null only through ==", message, "Life", DiagnosticSeverity.Error, isEnabledByDefault: true);

    public override ImmutableArray<DiagnosticDescriptor> SupportedDiagnostics { get; } = ImmutableArray.Create(OnObject, OnInterface);

    public override void Initialize(AnalysisContext context)
    {
        context.ConfigureGeneratedCodeAnalysis(GeneratedCodeAnalysisFlags.None);
        context.EnableConcurrentExecution();
        context.RegisterCompilationStartAction(Begin);
    }

    static void Begin(CompilationStartAnalysisContext context)
    {
        // Where the engine's type cannot be found nothing is registered, so a project without the
        // engine pays only for this lookup.
        if (context.Compilation.GetTypeByMetadataName("Murrel.EngineObject") is not { } engineObject) return;
        var types = new EngineTypes(context.Compilation, engineObject);

        void On(Func<IOperation, (ITypeSymbol? Type, string Form)> look,
            params OperationKind[] kinds) => context.RegisterOperationAction(c =>
        {
            // A null type is how a look says that the operation is none of its business, as
            // default does below.
            var (type, form) = look(c.Operation);
            if (type is null) return;
            var rule = types.IsObject(type) ? OnObject : types.IsInterface(type) ? OnInterface : null;
            if (rule is not null) c.ReportDiagnostic(Diagnostic.Create(rule, c.Operation.Syntax.GetLocation(), form, type.Name));
        }, kinds);

        On(o => (((IConditionalAccessOperation)o).Operation.Type, "?."), OperationKind.ConditionalAccess);
        On(o => (((ICoalesceOperation)o).Value.Type, "??"), OperationKind.Coalesce);
        On(o => (((ICoalesceAssignmentOperation)o).Target.Type, "??="), OperationKind.CoalesceAssignment);
        On(o => o is IConstantPatternOperation { Value.ConstantValue: { HasValue: true, Value: null } } p
            ? (p.InputType, "The pattern null")
            : default,
            OperationKind.ConstantPattern);
        // With a type in front it is a type test, which is meant to look at the object whatever its state.
        On(o => o is IRecursivePatternOperation { Syntax: Microsoft.CodeAnalysis.CSharp.Syntax.RecursivePatternSyntax { Type: null } } p
            ? (p.InputType, "The pattern { }") : default, OperationKind.RecursivePattern);
        // No operator method means the built-in comparison of references. A field typed as an
        // engine class finds the operator == of that class and passes; one typed as an interface
        // does not and is reported.
        On(o => o is IBinaryOperation { OperatorMethod: null, OperatorKind: BinaryOperatorKind.Equals or BinaryOperatorKind.NotEquals } b
            ? (IsNull(b.RightOperand) ? Given(b.LeftOperand) : IsNull(b.LeftOperand) ? Given(b.RightOperand) : null, "Comparing with null")
            : default,
            OperationKind.Binary);
    }

    static bool IsNull(IOperation operand) => operand.ConstantValue is { HasValue: true, Value: null };

    /// <summary>
    /// For a variable typed as an interface, the compiler may wrap the operand in a conversion to
    /// object, which would hide the interface. Only implicit conversions are peeled off: after a
    /// written cast, (object)x, the type stays object and nothing is reported.
    /// </summary>
    static ITypeSymbol? Given(IOperation operand)
    {
        while (operand is IConversionOperation { IsImplicit: true } conversion) operand = conversion.Operand;
        return operand.Type;
    }
}
