/*
 * Starts the configured animation on each entity with a level end action once the outro flag is
 * set. The flagged entity serves only as the signal; the objects to animate come from a separate
 * group.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Plays the end-of-level animations of objects in the venue.</summary>
public sealed class LevelOutroAnimationSystem(Contexts contexts) : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    private readonly Group<GameEntity> m_Actions = contexts.game.GetGroup(GameMatcher.LevelEndAction);

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.LevelOutroAnimation.Added());

    protected override bool Filter(GameEntity entity) => entity.isLevelOutroAnimation;

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        foreach (var entity in m_Actions.GetEntities())
        {
            var action = entity.levelEndAction;
            // Objects that are inactive, or that lack an animator or an animation name, are
            // skipped, so the rest of the venue still plays.
            if (SceneNodeView.GetActive(GameEntityLink.GetLinkedGameObject(entity))
                && action.animator != null && !string.IsNullOrEmpty(action.animationName))
                action.animator.Play(action.animationName);
        }
    }
}
