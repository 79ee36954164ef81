using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Checks whether any boost in the level has a certain effect.</summary>
public sealed class ActiveBoostEffects(GameContext context)
{
    private readonly Group<GameEntity> m_Boosted = context.GetGroup(GameMatcher.ActiveBoosts);

    /// <summary>
    /// Returns whether the effect is active. Effects that serve automatically are disabled during tutorials.
    /// </summary>
    public bool IsEffectActive(BoostEffect.Type type) =>
        !(type is BoostEffect.Type.AutoMod or BoostEffect.Type.AutoServe && TutorialManager.Instance.InTutorialMode)
        && EntityBoostUtils.AnyEffectHasPositiveValueInSelectedVenue(m_Boosted.GetEntities(), type);
}
