using System.Collections.Immutable;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.Diagnostics;

namespace Marrowick.Engine.Rules;

/// <summary>
/// Suppresses warnings such as "never assigned" for fields that are set before their first use: authored ones by the
/// scene or template, those of entity components by the generated accessors. Avoids <c>= null!</c> for all of them.
/// </summary>
[DiagnosticAnalyzer(LanguageNames.CSharp)]
public sealed class FilledFieldSuppressor : DiagnosticSuppressor
{
    // Not initialised, never used, never assigned, could be read-only, unused.
    private static readonly ImmutableDictionary<string, SuppressionDescriptor> s_Suppressions =
        new[] { "CS8618", "CS0169", "CS0649", "IDE0044", "IDE0051" }.ToImmutableDictionary(
            id => id,
            id => new SuppressionDescriptor("MWS" + id, id, "Filled before the first use."));

    public override ImmutableArray<SuppressionDescriptor> SupportedSuppressions { get; } = [.. s_Suppressions.Values];

    public override void ReportSuppressions(SuppressionAnalysisContext context)
    {
        var authored = context.Compilation.GetTypeByMetadataName("Marrowick.Engine.AuthoredAttribute");
        var engineObject = context.Compilation.GetTypeByMetadataName("Marrowick.Engine.EngineObject");
        var entityComponent = context.Compilation.GetTypeByMetadataName("Marrowick.Entities.IComponent");

        foreach (var diagnostic in context.ReportedDiagnostics)
        {
            if (FieldOf(diagnostic, context) is { IsStatic: false } field && IsFilled(field))
                context.ReportSuppression(Suppression.Create(s_Suppressions[diagnostic.Id], diagnostic));
        }

        bool IsFilled(IFieldSymbol field) =>
            authored is not null && field.GetAttributes().Any(a => a.AttributeClass?.Is(authored) == true)
            || field.DeclaredAccessibility == Accessibility.Public
            && (engineObject is not null && field.ContainingType.Is(engineObject)
                || entityComponent is not null && field.ContainingType.AllInterfaces.Contains(entityComponent));
    }

    private static IFieldSymbol? FieldOf(Diagnostic diagnostic, SuppressionAnalysisContext context)
    {
        // In a class with a constructor, the warning is located there, and the field is an additional location.
        var place = diagnostic.AdditionalLocations.FirstOrDefault() ?? diagnostic.Location;
        if (place.SourceTree is not { } tree)
            return null;
        var node = tree.GetRoot(context.CancellationToken).FindNode(place.SourceSpan);
        return context.GetSemanticModel(tree).GetDeclaredSymbol(node, context.CancellationToken) as IFieldSymbol;
    }
}
