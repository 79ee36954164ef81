/*
 * Brings a pot's Quantity and its child units to the same number. If a RefillableSupplyDelta is
 * present, the target is the quantity plus that delta; otherwise the node has changed and the
 * units themselves are counted. Apply creates or removes units, writes the quantity and starts the
 * next timer run if the pot should still refill. Cleanup then removes the deltas, so that none is
 * applied again later.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Keeps a pot's displayed quantity and its units in sync when either changes.</summary>
public sealed class RefillableSupplyDeltaSystem(Contexts contexts)
    : ObservableReactiveSystem<GameEntity>(contexts.game), ICleanupSystem
{
    private readonly GameContext m_Context = contexts.game;
    private readonly Group<GameEntity> m_Changes = contexts.game.GetGroup(GameMatcher.RefillableSupplyDelta);

    public void Cleanup()
    {
        // Removing the component takes the entity out of the group, so First moves on until the
        // group is empty.
        while (m_Changes.First is { } supply)
            supply.RemoveRefillableSupplyDelta();
    }

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.Node.Added(), GameMatcher.RefillableSupplyDelta.Added());

    protected override bool Filter(GameEntity entity) =>
        entity is { hasRefillableSupply: true, hasQuantity: true, hasLocationEntity: true };

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        foreach (var supply in entities)
        {
            if (RefillableSupplyUtils.GetHome(supply, m_Context) is not { } station)
                continue;
            if (StationUtils.GetSupplyForStationOutputOrAssert(station) is { } output)
                Apply(supply, output, StationUtils.GetStationLevel(station)?.maxCapacity ?? 0);
            else
                DebugUtils.LogError($"Ignoring. Expected supply for station {StationUtils.GetStation(station)}");
        }
    }

    private void Apply(GameEntity supply, Supply output, int max)
    {
        // Children with another supply id are neither counted nor removed.
        var units = GameNodeUtils.GetChildren(supply, m_Context)
            .FindAll(unit => EntitySupplyUtils.GetSupplyId(unit) == output.id);
        var amount = supply.quantity.amount;
        // With amount 2 and delta 1 the target is 3. If a unit is then taken without a delta, 2
        // units remain against an amount of 3, and the quantity follows down to 2.
        var target = supply.hasRefillableSupplyDelta ? amount + supply.refillableSupplyDelta.value : units.Count;
        if (target >= max)
            RefillableSupplyUtils.SetShouldRefill(supply, false);
        var next = Math.Clamp(target, 0, max);
        if (next > 0)
            ContainerUtils.SetParentEnabled(supply, true, m_Context);
        // Also lets the system settle: once the delta is gone, a run caused by the changes below
        // finds as many units as the amount says and stops here.
        if (next == amount)
            return;

        if (next < amount && supply.hasRefillableSupplyAudio)
            RefillableSupplyUtils.PlaySound(supply, supply.refillableSupplyAudio.deliverSupplyRefill);
        // At most one of the two steps has an effect. With 3 units and next at 1, Math.Max gives 0
        // new units and Take gives 2 to remove; with 1 unit and next at 3, two are created and
        // Take gets a negative count, which yields nothing.
        EntitySupplyUtils.CreateSupplyChildren(
            supply, Enumerable.Repeat(output.id, Math.Max(next - units.Count, 0)), m_Context);
        foreach (var surplus in units.Take(units.Count - next))
            EntityAssetPoolerUtils.Remove(surplus);
        supply.ReplaceQuantity(next);
        if (next > 0 && next < amount)
            RefillableSupplyUtils.ExplainIfUnwanted(supply, m_Context);
        if (next == max && next > amount)
            StationUtils.TellOfRefill(output);
        // Read after SetShouldRefill above, so a pot that has reached its capacity does not start
        // another run.
        if (supply.refillableSupply.shouldRefill)
            RefillableSupplyUtils.StartRefillableSupplyRefill(supply, m_Context);
    }
}
