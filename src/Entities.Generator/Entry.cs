using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp.Syntax;

namespace Marrowick.Entities.Generator;

/// <summary>An entry of a component table.</summary>
/// <param name="ClassName">"" when the argument names no class.</param>
/// <param name="Type">Null for a class that does not exist, or will only be generated.</param>
internal sealed record Entry(string ClassName, INamedTypeSymbol? Type, Place Place)
{
    /// <summary>Name without the suffix "Component".</summary>
    public string Name { get; } = ClassName.Without("Component");

    /// <summary>Location of the class, or else of the entry.</summary>
    public Place Declaration => Type?.Locations[0] is { IsInSource: true } location ? Place.Of(location) : Place;

    public static Entry Read(AttributeArgumentSyntax argument, SemanticModel semantics)
    {
        var place = Place.Of(argument.GetLocation());
        if (argument.Expression is not TypeOfExpressionSyntax { Type: var syntax }) return new("", null, place);
        var type = semantics.GetTypeInfo(syntax).Type;
        return new(type?.Name ?? "", type is IErrorTypeSymbol ? null : type as INamedTypeSymbol, place);
    }
}
