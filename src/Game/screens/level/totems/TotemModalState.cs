/*
 * Pairs a boost type with whether it has expired; the lookup compares types only and treats a null
 * list as empty.
 */
namespace Marrowick.Game;

/// <summary>Start or end of a totem.</summary>
public readonly record struct TotemModalState(TotemBoostType totemType, bool isExpired)
{
    public static bool ListHasTotemType(IEnumerable<TotemModalState>? totems, TotemBoostType totemType) =>
        totems?.Any(totem => totem.totemType == totemType) ?? false;
}
