/*
 * Books in each supply that has landed on an input station, then runs the auto-mod boost once for
 * the whole batch. Land updates the station's quantity and state and merges the arrival, through
 * SupplyModUtils, into supplies that lay there before. The boost comes last, so it works on the
 * merged supplies.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Combines a landed supply with the one on the station, then lets the boost add what is missing.</summary>
public sealed class TryToModAndAutoModOnFlyFinishedSystem(Contexts contexts)
    : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    private readonly GameContext m_Context = contexts.game;
    private readonly ActiveBoostEffects m_Boosts = new(contexts.game);
    private readonly Group<GameEntity> m_BaseIngredients = contexts.game.GetGroup(GameMatcher.BaseIngredientStation);
    private readonly Group<GameEntity> m_Inputs = contexts.game.GetGroup(GameMatcher.SupplyInputStation);
    private readonly Group<GameEntity> m_Collectors = contexts.game.GetGroup(GameMatcher.OrderCollectorStation);

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.FlyFinished.Added());

    protected override bool Filter(GameEntity entity) =>
        entity is { hasFlyFinished: true, hasNode: true } && SupplyUtils.HasConfig(entity);

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        foreach (var arrival in entities)
        {
            if (arrival.hasFlyFinished && StationUtils.FindParentStation(arrival, m_Context)
                is { hasSupplyInputStation: true, hasFullRefillStation: false } station)
                Land(arrival, station, entities);
        }
        if (m_Boosts.IsEffectActive(BoostEffect.Type.AutoMod))
            AutoModUtils.TryToAutoMod(
                m_Context, [], [.. m_BaseIngredients.GetEntities()], [.. m_Inputs.GetEntities()],
                [.. m_Collectors.GetEntities()]);
    }

    private void Land(GameEntity arrival, GameEntity station, List<GameEntity> arrivals)
    {
        if (station.hasQuantity && arrival is { hasQuantity: true, quantity.amount: > 0 and var amount })
            station.ReplaceQuantity(station.quantity.amount + amount);
        // Processing is kept, so that a landing does not end the work of a running station.
        if (!StationUtils.IsInState(station, StationState.Processing))
            station.ReplaceStationState(StationState.Occupied);
        var there = GameNodeUtils.FindAlloc(station, m_Context, InputStationUtils.IsStationarySupply);
        // Leaves out the arrival itself and the others of this batch, which get their own turn in
        // Execute.
        foreach (var existing in there.Where(supply => !arrivals.Contains(supply)))
        {
            var arrivedId = EntitySupplyUtils.GetSupplyId(arrival);
            if (EntitySupplyUtils.GetSupplyId(existing) == arrivedId)
                continue;
            var result = SupplyModUtils.Mod(existing, arrivedId, SupplyModUtils.ModOperationType.Composite);
            // The arrival is used up even without a result; the existing supply then stays as it
            // is.
            EntityAssetPoolerUtils.Remove(arrival);
            if (result is null)
                return;
            existing.ReplaceSupply(result);
            // The merged supply is the arrival of the next round. With 1 and 2 lying there and 5
            // landing, 1 and 5 become X on the first entity; then 2 and X are combined on the
            // second, and the first is removed.
            arrival = existing;
        }
    }
}
