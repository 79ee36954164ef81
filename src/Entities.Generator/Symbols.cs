/*
 * Looks up the framework's types once per compilation and answers questions about components by
 * comparing symbols with them. One Find overload gets a framework type by its metadata name, the
 * other searches a symbol for an attribute of such a type. The constructor reads the members of
 * Entity straight away, so the compilation must know that type. An instance belongs to one
 * compilation, because symbols of different compilations do not compare equal in general.
 */
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;

namespace Marrowick.Entities.Generator;

/// <summary>Types of the entity framework in the current compilation.</summary>
internal sealed class Symbols(Compilation compilation)
{
    private readonly INamedTypeSymbol m_Component = Find(compilation, "IComponent");
    private readonly INamedTypeSymbol m_DataKind = Find(compilation, "DataKindAttribute");
    private readonly INamedTypeSymbol m_Unique = Find(compilation, "UniqueAttribute");
    private readonly INamedTypeSymbol m_CapitalName = Find(compilation, "CapitalNameAttribute");
    private readonly INamedTypeSymbol m_Derived = Find(compilation, "DerivedAttribute");
    private readonly INamedTypeSymbol m_ChangeEvent = Find(compilation, "ChangeEventAttribute");

    /// <summary>Names of the members that every entity inherits.</summary>
    public IEnumerable<string> EntityMembers { get; } = Find(compilation, "Entity").GetMembers()
        .Concat(compilation.ObjectType.GetMembers())
        .Select(member => member.Name)
        .Distinct();

    /// <summary>
    /// AllInterfaces includes inherited interfaces, so a class whose base class implements
    /// IComponent passes too.
    /// </summary>
    public bool IsComponent(INamedTypeSymbol type) =>
        type is { TypeKind: TypeKind.Class, IsGenericType: false }
        && type.AllInterfaces.Contains(m_Component, SymbolEqualityComparer.Default);

    /// <summary>Returns true when generated code can call a parameterless constructor.</summary>
    public bool CanMake(INamedTypeSymbol type) => type.InstanceConstructors.Any(constructor =>
        constructor.Parameters.IsEmpty && compilation.IsSymbolAccessibleWithin(constructor, compilation.Assembly));

    public bool IsDataKind(ISymbol type) => Find(type, m_DataKind) is not null;

    public bool IsUnique(ISymbol type) => Find(type, m_Unique) is not null;

    public bool HasCapitalName(ISymbol type) => Find(type, m_CapitalName) is not null;

    public bool IsDerived(ISymbol member) => Find(member, m_Derived) is not null;

    public ChangeEvent? ChangeEventOf(ISymbol type)
    {
        if (Find(type, m_ChangeEvent) is not { ConstructorArguments.Length: 1 } attribute) return null;
        var target = attribute.ConstructorArguments[0];
        // ToCSharpString writes enum values with their namespace.
        // Marrowick.Entities.ListenerTarget.Any becomes ListenerTarget.Any, which compiles because
        // TableReader adds a using for that namespace.
        return new ChangeEvent(
            target.IsNull ? "default" : target.ToCSharpString().Replace("Marrowick.Entities.", ""),
            attribute.NamedArguments.Any(argument => argument is { Key: "OwnSystem", Value.Value: true }));
    }

    /// <summary>Returns 2 for public, 1 for internal and 0 for less.</summary>
    public static int Visibility(INamedTypeSymbol type)
    {
        // Protected internal counts as internal because the whole assembly can reach it.
        // Protected, private protected and private give 0.
        int own = type.DeclaredAccessibility switch
        {
            Accessibility.Public => 2,
            Accessibility.Internal or Accessibility.ProtectedOrInternal => 1,
            _ => 0,
        };
        // A type is no more visible than the types around it: a public class nested in an internal
        // one gives Math.Min(2, 1) = 1.
        return type.ContainingType is null ? own : Math.Min(own, Visibility(type.ContainingType));
    }

    /// <summary>
    /// GetAttributes returns only what is applied to the symbol itself, so a derived component does
    /// not take over the attributes of its base class.
    /// </summary>
    private static AttributeData? Find(ISymbol symbol, INamedTypeSymbol attributeClass) => symbol.GetAttributes()
        .FirstOrDefault(attribute => SymbolEqualityComparer.Default.Equals(attribute.AttributeClass, attributeClass));

    private static INamedTypeSymbol Find(Compilation compilation, string name) =>
        compilation.GetTypeByMetadataName($"Marrowick.Entities.{name}")!;
}
