/*
 * Passes a supply entity and its config to the sprite composer whenever the supply component is
 * added, leaving out ticket requests and entities without a config.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Sets the sprite of each supply when it is created or changed.</summary>
public sealed class SupplyConfigSystem(Contexts contexts) : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    private readonly GameContext m_Context = contexts.game;

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.Supply.Added());

    /// <summary>
    /// Execute dereferences the config with a null-forgiving operator, so the config check here
    /// must stay.
    /// </summary>
    protected override bool Filter(GameEntity entity) => SupplyUtils.HasConfig(entity) && !entity.isTicketRequest;

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        foreach (var entity in entities)
            SupplySpriteComposerUtils.TryReplaceSpriteNames(entity, entity.supply.config!, m_Context);
    }
}
