/*
 * Runs when a treat gets its bonus, and hides those that are still pending while setting their
 * stands to Holding. PlaceBonusAtEmptyCustomerStationSystem later shows the treat again and
 * recognises the Holding state when it releases the stand.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Keeps the treat on its stand while no table is free.</summary>
public sealed class HoldCustomerPlacementBonusSystem(Contexts contexts)
    : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    private readonly GameContext m_Context = contexts.game;

    /// <summary>
    /// Placing a treat removes its pending component, which takes it out of this group. What
    /// remains is finished but has no table yet.
    /// </summary>
    private readonly Group<GameEntity> m_Items = contexts.game.GetGroup(
        GameMatcher.AllOf(GameMatcher.PendingCustomerBonusItem, GameMatcher.CustomerPlacementBonus));

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.CustomerPlacementBonus.Added());

    /// <summary>
    /// The triggering entity doesn't matter, because Execute goes through the whole group.
    /// </summary>
    protected override bool Filter(GameEntity entity) => m_Items.Count > 0;

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        foreach (var item in m_Items.GetEntities())
        {
            // The stand shows that it holds a treat.
            EntityGameObjectUtils.SetActive(item, false);
            if (item.hasLocationEntity)
                m_Context.GetEntityWithId(item.locationEntity.locationEntityId)
                    ?.ReplaceStationState(StationState.Holding);
        }
    }
}
