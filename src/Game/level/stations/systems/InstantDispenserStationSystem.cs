/*
 * Handles visits to instant dispensers. Execute uses up the visit and then tests the reasons not
 * to dispense in a fixed order: no stock, enough supplies for the requests, a second click, and
 * the limit for held supplies. If none applies, DispenseSupply fills the first free hand; without
 * a free hand, the request is recorded on the station as a component. DispenseSupply is static and
 * also accepts a plain node as parent.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Puts a dispenser's supply into the visitor's first free hand.</summary>
public sealed class InstantDispenserStationSystem(Contexts contexts)
    : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    /// <summary>Duration of the dispensing animation, which does not delay anyone.</summary>
    private const float DispensingSeconds = 0.75f;

    private readonly GameContext m_Context = contexts.game;

    /// <param name="parent">A container or any other entity.</param>
    public static GameEntity? DispenseSupply(
        Supply supply, GameEntity stationEntity, GameEntity parent, GameContext context)
    {
        // Tested before anything is spawned, so an invalid parent costs no stock and does not
        // count as a use.
        if (!parent.hasContainer && !parent.hasNode)
        {
            DebugUtils.LogError("InstantDispenserStationSystem: invalid parent for dispensed supply");
            return null;
        }
        var template = GetTemplate(supply, stationEntity);
        var entity = parent.hasContainer
            ? EntitySupplyUtils.SpawnInContainer(parent, supply, context, template)
            : EntitySupplyUtils.SpawnInNode(parent, supply, context, template);
        StationUtils.CountUse(stationEntity);
        ContainerUtils.UpdatePickupTracker(parent, stationEntity);
        // The stock is not tested here. Execute turns away visitors of an empty station
        // beforehand, and any other caller has to do so too, as an amount of 0 would become -1.
        if (stationEntity.hasQuantity)
            stationEntity.ReplaceQuantity(stationEntity.quantity.amount - 1);
        if (stationEntity.hasColor)
            entity.ReplaceColor(StationUtils.TakeNextColor(stationEntity));
        if (!stationEntity.hasFullRefillStation)
            Animate(stationEntity);
        return entity;
    }

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.Visited.Added());

    protected override bool Filter(GameEntity entity) =>
        !m_Context.hasLevelEndDelay
        && entity is { hasVisited: true, isInstantDispenserStation: true, hasStationConfig: true };

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        foreach (var station in entities)
        {
            // The hands are collected while the station still has its visit. The visit is removed
            // before the checks, so a denied one is used up as well.
            var hands = ContainerUtils.GetContainers(StationUtils.GetVisitor(station, m_Context), m_Context);
            station.RemoveVisited();
            if (StationUtils.GetSupplyForStationOutputOrAssert(station) is not { } supply)
                continue;
            // A stand that does not refill itself is filled by the heroine.
            if (StationUtils.IsOutOfStock(station))
                StationUtils.Deny(station, station.hasFullRefillStation ? "HelperNotReady" : "HelperStandEmpty");
            else if (IsEveryRequestCovered(supply))
                StationUtils.Deny(station, "HelperNotNeeded");
            else if (IsSecondClick(station, supply))
                continue;
            else if (IsOverLimit(station, hands, supply))
            {
                // At the limit, a click on a supply that is of no use at the moment gives one back
                // instead of being denied.
                if (IsUnusable(supply))
                    TakeBack(station, hands, supply);
                else
                    StationUtils.Deny(station);
            }
            else if (ContainerUtils.GetFirstOccupied(hands, isOccupied: false) is { } hand)
                DispenseSupply(supply, station, hand, m_Context);
            else
                station.ReplaceInstantDispenserRequestFull(hands, supply.id);
        }
    }

    private static void Animate(GameEntity station)
    {
        // A running countdown is neither extended nor restarted when another supply follows
        // quickly.
        if (station.hasCountdown)
            return;
        station.AddCountdown(DispensingSeconds);
        StationUtils.PassThrough(station, StationState.Requesting, StationState.WaitingForRequest);
    }

    private static AssetPath GetTemplate(Supply supply, GameEntity station)
    {
        // The station's own template takes precedence, even for a supply that is bound to a table.
        if (station is { hasSupplyPrefabCustomizer: true, supplyPrefabCustomizer: var own })
            return new AssetPath(own.bundleName, own.assetName);
        return supply.isBindToCustomerStation ? SupplyUtils.GetPreparedPrefabPath(supply.id) : AssetInBundle.kSupply;
    }

    /// <summary>
    /// Returns whether there are already enough of a supply that is bound to a table. Such supplies are dispensed only
    /// as often as requested.
    /// </summary>
    private bool IsEveryRequestCovered(Supply supply)
    {
        if (!supply.isBindToCustomerStation)
            return false;
        // Compares the units that exist with the pending requests. With 3 requests and 2 units, 2
        // >= 3 fails and another supply is dispensed; at 3 units the next visitor is denied.
        // Without any request, 0 >= 0 already denies.
        var asked = SupplyUtils.GetRequestGroup(m_Context).GetEntities().Where(DeliveryUtils.IsPendingSupplyRequest)
            .Count(IsThis);
        return SupplyUtils.GetSupplyGroup(m_Context).GetEntities().Where(IsThis).Sum(SupplyUtils.GetUnits) >= asked;

        bool IsThis(GameEntity entity) => EntitySupplyUtils.GetSupplyId(entity) == supply.id;
    }

    /// <summary>
    /// With a maximum of 1, a visitor who holds one such supply is at the limit. A station without
    /// the component has no limit.
    /// </summary>
    private bool IsOverLimit(GameEntity station, List<GameEntity> hands, Supply supply) =>
        station.hasLimitDispensedSupplies
        && ContainerUtils.GetSupplyCount(hands, supply.id, m_Context) >= station.limitDispensedSupplies.maxHeldSupplies;

    /// <summary>Returns whether the station that the ingredient refills still has enough.</summary>
    private bool IsUnusable(Supply supply) => StationUtils.FindRefilledWith(supply, m_Context) is { } refilled
        && !StationUtils.CanStartFullRefill(refilled, canHotSwap: true, m_Context);

    /// <summary>The second click of a double click must not undo the first.</summary>
    private bool IsSecondClick(GameEntity station, Supply supply) =>
        station is { hasLimitDispensedSupplies: true, hasCountdown: true } && IsUnusable(supply);

    private void TakeBack(GameEntity station, List<GameEntity> hands, Supply supply)
    {
        // First throws if no hand holds the supply, so this method may only be called when one
        // does.
        var returned = hands.Select(hand => ContainerUtils.GetOccupant(hand, m_Context))
            .First(held => held is not null && EntitySupplyUtils.GetSupplyId(held) == supply.id)!;
        ContainerUtils.Remove(returned, m_Context);
        EntityAssetPoolerUtils.Remove(returned);
        // Starts the countdown that IsSecondClick looks for, so a quick further click does not
        // dispense the returned supply again.
        Animate(station);
    }
}
