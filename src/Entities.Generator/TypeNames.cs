using Microsoft.CodeAnalysis;

namespace Marrowick.Entities.Generator;

/// <summary>Writes type names as short as possible in the file of the context class.</summary>
internal sealed class TypeNames(SemanticModel semantics, int position, int visibility)
{
    private static readonly SymbolDisplayFormat s_Format = SymbolDisplayFormat.MinimallyQualifiedFormat
        .AddMiscellaneousOptions(
            SymbolDisplayMiscellaneousOptions.IncludeNullableReferenceTypeModifier
            | SymbolDisplayMiscellaneousOptions.EscapeKeywordIdentifiers);

    private readonly Dictionary<ITypeSymbol, string> m_Names = new(SymbolEqualityComparer.IncludeNullability);

    /// <summary>
    /// The compiler reports fields whose type is unknown or less accessible than the context. The replacement "dynamic"
    /// avoids further errors in generated code.
    /// </summary>
    public string Of(ITypeSymbol type)
    {
        if (m_Names.TryGetValue(type, out string name)) return name;
        name = IsUsable(type) ? type.ToMinimalDisplayString(semantics, position, s_Format)
            : type.NullableAnnotation == NullableAnnotation.Annotated ? "dynamic?"
            : "dynamic";
        m_Names.Add(type, name);
        return name;
    }

    private bool IsUsable(ITypeSymbol type) => type switch
    {
        IArrayTypeSymbol array => IsUsable(array.ElementType),
        IErrorTypeSymbol error => error.Arity == 0 && WillExist(error.Name),
        INamedTypeSymbol named => Symbols.Visibility(named) >= visibility && named.TypeArguments.All(IsUsable),
        _ => true,
    };

    /// <summary>Recognises types that will be generated: entities, views and listener interfaces.</summary>
    private bool WillExist(string name) =>
        name.EndsWith("View", StringComparison.Ordinal) && IsDeclared(name.Without("View"))
        || name.EndsWith("Entity", StringComparison.Ordinal) && IsDeclared(name.Without("Entity") + "Context")
        || name.EndsWith("Listener", StringComparison.Ordinal)
            && IsDeclared(name.Substring(1).Without("Listener") + "Component");

    private bool IsDeclared(string name) => !semantics.LookupNamespacesAndTypes(position, name: name).IsEmpty;
}
