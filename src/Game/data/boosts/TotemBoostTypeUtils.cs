/*
 * Maps the type names used in the configuration to TotemBoostType.
 */
namespace Marrowick.Game;

public static class TotemBoostTypeUtils
{
    public static TotemBoostType Parse(string text)
    {
        switch (text)
        {
            case "freePlay": return TotemBoostType.FreePlay;
            case "goldDrop": return TotemBoostType.GoldDrop;
            case "frenzyUp": return TotemBoostType.Frenzy;
            case "episodeCurrency": return TotemBoostType.EpisodeCurrency;
            // The match is exact and case-sensitive, so "FreePlay" ends here too. The error is
            // logged, not thrown, and the boost still loads with type Unknown.
            default:
                DebugUtils.LogError(
                    $"Can't parse unhandled totem boost type '{text}'! Do you need to add a switch case for this?");
                return TotemBoostType.Unknown;
        }
    }
}
