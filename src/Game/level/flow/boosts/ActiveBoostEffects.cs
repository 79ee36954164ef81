using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Whether any boost of the level has an effect.</summary>
public sealed class ActiveBoostEffects(GameContext context)
{
    private readonly Group<GameEntity> m_Boosted = context.GetGroup(GameMatcher.ActiveBoosts);

    /// <summary>What would do the player's work for him waits until he has learned it.</summary>
    public bool IsEffectActive(BoostEffect.Type type) =>
        !(type is BoostEffect.Type.AutoMod or BoostEffect.Type.AutoServe && TutorialManager.Instance.InTutorialMode)
        && EntityBoostUtils.AnyEffectHasPositiveValueInSelectedVenue(m_Boosted.GetEntities(), type);
}
