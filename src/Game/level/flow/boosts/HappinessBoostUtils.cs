using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Boost that increases the initial happiness of all guests.</summary>
public sealed class HappinessBoostUtils(GameContext context)
{
    private readonly Group<GameEntity> m_Effects = context.GetGroup(GameMatcher.InitialHappinessBoostEffect);

    public bool IsHappinessBoostActive => m_Effects.Count > 0;

    /// <summary>Percentage points.</summary>
    public uint InitialHappinessLevelIncrease => m_Effects.First?.initialHappinessBoostEffect.value ?? 0;
}
