using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>
/// When a member has played what was asked for once, his party goes back to the animation of its state.
/// </summary>
public sealed class RemoveCustomerAnimationOverrideSystem(Contexts contexts)
    : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    private readonly GameContext m_Context = contexts.game;

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.Countdown.Removed());

    protected override bool Filter(GameEntity entity) => entity is { hasCountdown: false, hasSkeleton: true };

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        foreach (var member in entities)
        {
            GameNodeUtils.FindInParents(member, m_Context, entity => entity.hasCustomerAnimationOverride)
                ?.RemoveCustomerAnimationOverride();
        }
    }
}
