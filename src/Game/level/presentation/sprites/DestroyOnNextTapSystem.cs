/*
 * Removes all entities marked for it as soon as any entity in the game context is flagged as
 * tapped in this frame.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

public sealed class DestroyOnNextTapSystem(Contexts contexts) : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    private readonly Group<GameEntity> m_Waiting = contexts.game.GetGroup(GameMatcher.DestroyOnNextTap);

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.TapDuringThisFrame.Added());

    protected override bool Filter(GameEntity entity) => entity.isTapDuringThisFrame;

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        // Goes through the marked entities, not the tapped ones, so the tap need not hit what it
        // removes.
        foreach (var entity in m_Waiting.GetEntities())
        {
            // The entity may have been destroyed with its parent.
            if (entity.isDestroyOnNextTap)
                EntityAssetPoolerUtils.Remove(entity);
        }
    }
}
