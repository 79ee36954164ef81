namespace Marrowick.Game;

/// <summary>The boost effect that stands for a class of ability.</summary>
public sealed class BoostEffectLink(Type sourceType, BoostEffect.Type effectType)
{
    public static bool TryFindEffectType(Type sourceType, BoostEffectLink[]? effectLinks, ref BoostEffect.Type foundType);
}
