using Microsoft.CodeAnalysis;

namespace Marrowick.Entities.Generator;

/// <summary>Writes types as short as they can be written in the file of the context class.</summary>
internal sealed class TypeNames(SemanticModel semantics, int position)
{
    private static readonly SymbolDisplayFormat s_Format = SymbolDisplayFormat.MinimallyQualifiedFormat
        .AddMiscellaneousOptions(
            SymbolDisplayMiscellaneousOptions.IncludeNullableReferenceTypeModifier
            | SymbolDisplayMiscellaneousOptions.EscapeKeywordIdentifiers);

    private readonly Dictionary<ITypeSymbol, string> m_Names = new(SymbolEqualityComparer.IncludeNullability);

    /// <summary>
    /// A type that doesn't exist is reported where it is declared to be used; as "dynamic" it causes no further
    /// errors in generated code.
    /// </summary>
    public string Of(ITypeSymbol type)
    {
        if (m_Names.TryGetValue(type, out string name)) return name;
        name = Exists(type) ? type.ToMinimalDisplayString(semantics, position, s_Format)
            : type.NullableAnnotation == NullableAnnotation.Annotated ? "dynamic?"
            : "dynamic";
        m_Names.Add(type, name);
        return name;
    }

    private bool Exists(ITypeSymbol type) => type switch
    {
        IArrayTypeSymbol array => Exists(array.ElementType),
        IErrorTypeSymbol error => error.Arity == 0 && WillExist(error.Name),
        INamedTypeSymbol named => named.TypeArguments.All(Exists),
        _ => true,
    };

    /// <summary>Generated types don't exist yet for the generator: entities and listener interfaces.</summary>
    private bool WillExist(string name) =>
        name.EndsWith("Entity", StringComparison.Ordinal) && IsDeclared(name.Without("Entity") + "Context")
        || name.EndsWith("Listener", StringComparison.Ordinal)
            && IsDeclared(name.Substring(1).Without("Listener") + "Component");

    private bool IsDeclared(string name) => !semantics.LookupNamespacesAndTypes(position, name: name).IsEmpty;
}
