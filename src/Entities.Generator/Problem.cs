using Microsoft.CodeAnalysis;

namespace Marrowick.Entities.Generator;

/// <summary>A mistake in a declaration, told where it is to be mended.</summary>
internal sealed record Problem(DiagnosticDescriptor Rule, Place Place, EquatableArray<string> Names)
{
    public Diagnostic ToDiagnostic() => Diagnostic.Create(Rule, Place.ToLocation(), [.. Names]);
}
