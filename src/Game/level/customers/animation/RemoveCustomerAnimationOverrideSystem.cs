/*
 * Takes the removal of a countdown from an entity with a skeleton as the end of its one-time
 * animation, and removes the override from the nearest parent that has one.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Returns a party to the animation of its state when a member has finished a one-time animation.</summary>
public sealed class RemoveCustomerAnimationOverrideSystem(Contexts contexts)
    : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    private readonly GameContext m_Context = contexts.game;

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.Countdown.Removed());

    /// <summary>
    /// Checked again because a new countdown may have been set since the trigger.
    /// </summary>
    protected override bool Filter(GameEntity entity) => entity is { hasCountdown: false, hasSkeleton: true };

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        foreach (var member in entities)
        {
            // The first member to finish ends the override for the whole party; if no parent has
            // one any more, nothing happens.
            GameNodeUtils.FindInParents(member, m_Context, entity => entity.hasCustomerAnimationOverride)
                ?.RemoveCustomerAnimationOverride();
        }
    }
}
