using System.Collections.Immutable;
using System.Linq;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.Diagnostics;

namespace Murrel.Analysis;

/// <summary>
/// Content files give <c>[Data]</c> fields their values, so the compiler's "never assigned" and "not initialised" are wrong there.
/// </summary>
[DiagnosticAnalyzer(LanguageNames.CSharp)]
public sealed class AuthoredFields : DiagnosticSuppressor
{
    static readonly ImmutableArray<SuppressionDescriptor> All = ImmutableArray.Create(
        new SuppressionDescriptor("MURREL101", "CS0649", "Content files assign this field."),
        new SuppressionDescriptor("MURREL102", "CS8618", "Content files assign this field."));

    public override ImmutableArray<SuppressionDescriptor> SupportedSuppressions => All;

    public override void ReportSuppressions(SuppressionAnalysisContext context)
    {
        var data = context.Compilation.GetTypeByMetadataName("Murrel.DataAttribute");
        if (data is null) return;
        foreach (var diagnostic in context.ReportedDiagnostics)
        {
            // With a constructor written out, the compiler complains there and names the field as a further place.
            foreach (var place in diagnostic.AdditionalLocations.Prepend(diagnostic.Location))
            {
                if (place.SourceTree is not { } tree) continue;
                var node = tree.GetRoot(context.CancellationToken).FindNode(place.SourceSpan);
                if (context.GetSemanticModel(tree).GetDeclaredSymbol(node, context.CancellationToken) is not IFieldSymbol field) continue;
                if (!field.GetAttributes().Any(a => SymbolEqualityComparer.Default.Equals(a.AttributeClass, data))) continue;
                context.ReportSuppression(Suppression.Create(All.First(s => s.SuppressedDiagnosticId == diagnostic.Id), diagnostic));
                break;
            }
        }
    }
}
