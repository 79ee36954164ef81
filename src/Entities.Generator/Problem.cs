using Microsoft.CodeAnalysis;

namespace Marrowick.Entities.Generator;

/// <summary>An error in a declaration, with its location.</summary>
internal sealed record Problem(DiagnosticDescriptor Rule, Place Place, EquatableArray<string> Names)
{
    public Diagnostic ToDiagnostic() => Diagnostic.Create(Rule, Place.ToLocation(), [.. Names]);
}
