/*
 * Reacts when a guest entity gets a new customer state. The guest's location gives the station,
 * and the first authored trigger for that guest state gives the station's new state. Reactions for
 * the whole batch are worked out before one is applied.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Changes a station's state according to that of its guests, as defined by authored triggers.</summary>
public sealed class StationStateCustomerTriggerSystem(Contexts contexts)
    : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    private readonly GameContext m_Context = contexts.game;

    private readonly Group<GameEntity> m_Triggers =
        contexts.game.GetGroup(GameMatcher.StationStateCustomerTrigger);

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.CustomerState.Added());

    /// <summary>
    /// FindReaction reads both components without checking them again.
    /// </summary>
    protected override bool Filter(GameEntity entity) => entity is { hasCustomerState: true, hasLocationEntity: true };

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        // Determine all reactions first, since each change could affect the others.
        var reactions = entities.Select(FindReaction).ToArray();
        // Applied in batch order, so if two guests at one station both cause a reaction, the later
        // one decides its state.
        foreach (var reaction in reactions)
            reaction?.Station.ReplaceStationState(reaction.Value.State);
    }

    private (GameEntity Station, StationState State)? FindReaction(GameEntity customer)
    {
        // Without triggers, without a station at the guest's location, or with a station out of
        // service, nothing changes.
        if (m_Triggers.Count == 0
            || m_Context.GetEntityWithId(customer.locationEntity.locationEntityId) is not { } station
            || CustomerStationBreakerUtils.IsStationOutOfService(station))
            return null;
        // The triggers of all entities form one list, and the first match wins. Duplicates for a
        // state have no effect.
        var trigger = m_Triggers.GetEntities()
            .SelectMany(static entity => entity.stationStateCustomerTrigger.triggers)
            .FirstOrDefault(trigger => trigger.customerTrigger == customer.customerState.state);
        return trigger is null ? null : (station, trigger.stationState);
    }
}
