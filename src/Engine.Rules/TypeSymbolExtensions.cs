using Microsoft.CodeAnalysis;

namespace Marrowick.Engine.Rules;

internal static class TypeSymbolExtensions
{
    /// <summary>
    /// Returns true for the same type, for subclasses, and for type parameters constrained to either.
    /// </summary>
    public static bool Is(this ITypeSymbol type, INamedTypeSymbol ancestor)
    {
        if (type is ITypeParameterSymbol parameter)
            return parameter.ConstraintTypes.Any(t => t.Is(ancestor));
        for (var t = type; t is not null; t = t.BaseType)
        {
            if (SymbolEqualityComparer.Default.Equals(t, ancestor))
                return true;
        }
        return false;
    }
}
