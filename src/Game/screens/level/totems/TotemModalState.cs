namespace Marrowick.Game;

/// <summary>News of a totem.</summary>
public readonly record struct TotemModalState(TotemBoostType totemType, bool isExpired)
{
    public static bool ListHasTotemType(IEnumerable<TotemModalState>? totems, TotemBoostType totemType) =>
        totems?.Any(totem => totem.totemType == totemType) ?? false;
}
