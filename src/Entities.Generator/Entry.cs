using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp.Syntax;

namespace Marrowick.Entities.Generator;

/// <summary>One place of a component table.</summary>
/// <param name="ClassName">Empty if no class is named here.</param>
/// <param name="Type">None for a class that doesn't exist, or not yet because it is generated.</param>
internal sealed record Entry(string ClassName, INamedTypeSymbol? Type, Place Place)
{
    /// <summary>The component's short name.</summary>
    public string Name { get; } = ClassName.Without("Component");

    /// <summary>Where the class is declared, or else this place.</summary>
    public Place Declaration => Type?.Locations[0] is { IsInSource: true } location ? Place.Of(location) : Place;

    public static Entry Read(AttributeArgumentSyntax argument, SemanticModel semantics)
    {
        var place = Place.Of(argument.GetLocation());
        if (argument.Expression is not TypeOfExpressionSyntax { Type: var syntax }) return new("", null, place);
        var type = semantics.GetTypeInfo(syntax).Type;
        return new(type?.Name ?? "", type is IErrorTypeSymbol ? null : type as INamedTypeSymbol, place);
    }
}
