/*
 * Translates an ability's class into a boost effect by searching links that the caller supplies.
 */
namespace Marrowick.Game;

/// <summary>Boost effect that corresponds to a class of ability.</summary>
public sealed class BoostEffectLink(Type sourceType, BoostEffect.Type effectType)
{
    private readonly Type m_SourceType = sourceType;
    private readonly BoostEffect.Type m_EffectType = effectType;

    public static bool TryFindEffectType(
        Type sourceType, BoostEffectLink[]? effectLinks, ref BoostEffect.Type foundType)
    {
        // The first link with exactly this class wins; a null array counts as no match.
        var link = effectLinks?.FirstOrDefault(link => link.m_SourceType == sourceType);
        if (link != null)
            foundType = link.m_EffectType;
        // On false, foundType still has the caller's value.
        return link != null;
    }
}
