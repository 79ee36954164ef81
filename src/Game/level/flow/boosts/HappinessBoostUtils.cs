using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>A boost can let all guests of a level arrive in a better mood.</summary>
public sealed class HappinessBoostUtils(GameContext context)
{
    private readonly Group<GameEntity> m_Effects = context.GetGroup(GameMatcher.InitialHappinessBoostEffect);

    public bool IsHappinessBoostActive => m_Effects.Count > 0;

    /// <summary>In points of percent.</summary>
    public uint InitialHappinessLevelIncrease => m_Effects.First?.initialHappinessBoostEffect.value ?? 0;
}
