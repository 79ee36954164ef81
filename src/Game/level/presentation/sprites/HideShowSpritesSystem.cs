/*
 * Turns the renderers below an entity off when it becomes hidden and on again when the flag is
 * removed.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

public sealed class HideShowSpritesSystem(Contexts contexts) : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.Hidden.AddedOrRemoved());

    /// <summary>
    /// Hidden is not tested here, because both its addition and its removal must get through.
    /// </summary>
    protected override bool Filter(GameEntity entity) => entity.hasView;

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        foreach (var entity in entities)
            EntitySupplyUtils.EnableRenderersInChildren(entity, !entity.isHidden);
    }
}
