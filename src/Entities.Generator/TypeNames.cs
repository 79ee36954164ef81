using Microsoft.CodeAnalysis;

namespace Marrowick.Entities.Generator;

/// <summary>Writes types as short as they can be written in the file of the context class.</summary>
internal sealed class TypeNames(SemanticModel semantics, int position)
{
    private static readonly SymbolDisplayFormat s_Format = SymbolDisplayFormat.MinimallyQualifiedFormat
        .AddMiscellaneousOptions(
            SymbolDisplayMiscellaneousOptions.IncludeNullableReferenceTypeModifier
            | SymbolDisplayMiscellaneousOptions.EscapeKeywordIdentifiers);

    /// <summary>
    /// A type that doesn't exist is reported where it is declared to be used; as "dynamic" it causes no further
    /// errors in generated code.
    /// </summary>
    public string Of(ITypeSymbol type) =>
        Exists(type) ? type.ToMinimalDisplayString(semantics, position, s_Format) : "dynamic";

    private bool Exists(ITypeSymbol type) => type switch
    {
        IArrayTypeSymbol array => Exists(array.ElementType),
        IErrorTypeSymbol error => WillExist(error.Name),
        INamedTypeSymbol named => named.TypeArguments.All(Exists),
        _ => true,
    };

    /// <summary>Generated types don't exist yet for the generator: entities and listener interfaces.</summary>
    private bool WillExist(string name) =>
        IsDeclared(name.Without("Entity") + "Context")
        || name.StartsWith("I", StringComparison.Ordinal) && IsDeclared(name.Substring(1).Without("Listener") + "Component");

    private bool IsDeclared(string name) => !semantics.LookupNamespacesAndTypes(position, name: name).IsEmpty;
}
