/*
 * Matches the requests of waiting customer stations with available dishes and flings each match to
 * its station. Every run starts from the current state: it lists held and ready supplies, sorts
 * the stations by happiness and serves them in turn. Take uses up the lists, and Dispense is the
 * last resort. Throw then marks the station with isIncomingSupplyFling, which keeps it out of
 * later runs until the flag is removed, and that removal triggers this system again.
 */
using System.Numerics;
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Sends finished dishes to the guests who ordered them, the least happy first.</summary>
public sealed class AutoDeliverSuppliesFlingSystem(Contexts contexts)
    : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    private const int NoSource = -1;
    private const float Angle = 45;
    private const float Speed = 25;

    private static readonly Vector3 s_FreshSize = new(0.4f);

    private readonly GameContext m_Context = contexts.game;
    private readonly Group<GameEntity> m_Containers = contexts.game.GetGroup(GameMatcher.Container);
    private readonly Group<GameEntity> m_CustomerStations = contexts.game.GetGroup(GameMatcher.CustomerStation);

    private readonly Group<GameEntity> m_Slots =
        contexts.game.GetGroup(GameEntityTagMatcher.AllOf(GameEntityTag.StationSupplyProcessingSlot));

    private readonly Group<GameEntity> m_Dispensers = contexts.game.GetGroup(
        GameMatcher.AllOf(GameMatcher.StationConfig, GameMatcher.InstantDispenserStation));

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) => new(
        context, GameMatcher.Supply.Added(), GameMatcher.RequestList.Added(), GameMatcher.Countdown.Removed(),
        GameMatcher.IncomingSupplyFling.Removed());

    /// <summary>
    /// Countdowns and supplies exist on many entities, so only those that can make a delivery
    /// possible pass, and only while the boost is on.
    /// </summary>
    protected override bool Filter(GameEntity entity) =>
        m_Context.isAutoDeliverSupplies
        && (entity.hasSupply || entity.isTimedModStation || entity.hasRequestList || entity.hasCustomerStation);

    /// <summary>Checks the whole venue once, whatever the trigger.</summary>
    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        // Supplies are removed from these lists when thrown, so that none is used twice.
        var held = m_Containers.GetEntities().Select(container => ContainerUtils.GetOccupant(container, m_Context))
            .OfType<GameEntity>().Where(DeliveryUtils.HasSupply).ToList();
        var ready = m_Slots.GetEntities().Select(GetReadySupply).OfType<GameEntity>().ToList();
        var requests = ListPool<Supply>.SharedInstance.Take();
        // A station without a meter counts as 0 and is served first: 80, none and 30 are served as
        // none, 30, 80. The array fixes the selection before Throw changes the flag that IsWaiting
        // reads.
        foreach (var station in m_CustomerStations.GetEntities().Where(IsWaiting).OrderBy(GetHappiness).ToArray())
        {
            requests.Clear();
            CustomerStationUtils.AppendSupplyRequests(station, m_Context, requests);
            foreach (var supply in requests)
            {
                // Held dishes go first, then ones ready in a slot; a dispenser is used only if
                // both lists lack the dish. A request that cannot be met is skipped and the next
                // one tried.
                if ((Take(held, supply) ?? Take(ready, supply) ?? Dispense(supply)) is { } found)
                    Throw(found, station);
            }
        }
        ListPool<Supply>.SharedInstance.Return(requests);
    }

    private static GameEntity? Take(List<GameEntity> supplies, Supply wanted)
    {
        // Only the first match is taken, so two requests for the same dish need two supplies.
        var index = supplies.FindIndex(supply => EntitySupplyUtils.GetSupplyId(supply) == wanted.id);
        if (index < 0)
            return null;
        var found = supplies[index];
        supplies.RemoveAt(index);
        return found;
    }

    /// <summary>
    /// The recipe must have an empty ingredient list, as nothing is prepared or used up here.
    /// </summary>
    private static bool Offers(GameEntity dispenser, Supply wanted) =>
        !StationUtils.IsOutOfStock(dispenser) && dispenser.stationConfig.config is { } station
        && Array.Exists(station.recipes, recipe => recipe.supplyId == wanted.id && recipe.ingredients is []);

    /// <summary>
    /// The slot must have exactly one child, and that must be a supply. A countdown on the station
    /// above means that the dish is still in progress; a slot without such a station counts as
    /// ready.
    /// </summary>
    private GameEntity? GetReadySupply(GameEntity slot) =>
        GameNodeUtils.GetChildren(slot, m_Context) is [var only] && DeliveryUtils.HasSupply(only)
        && GameNodeUtils.FindInParents(slot, m_Context, static entity => entity.hasStationConfig)
            is not { hasCountdown: true }
            ? only
            : null;

    /// <summary>
    /// The flag is checked once per run, so several dishes can still be thrown to one station in
    /// the same run.
    /// </summary>
    private bool IsWaiting(GameEntity station) =>
        !station.isIncomingSupplyFling
        && GameNodeUtils.FindFirst(station, m_Context, CustomerPartyUtils.HasCustomerParty) is { } party
        && CustomerUtils.IsWaitingForRequest(party);

    private float GetHappiness(GameEntity station) =>
        GameNodeUtils.FindFirst(station, m_Context, EntityHappinessUtils.IsHappinessMeter)?.happiness.currentPercent
        ?? 0;

    private GameEntity? Dispense(Supply wanted)
    {
        // Only the first dispenser that offers the dish is asked. It is null as well if that one
        // hands out nothing.
        if (Array.Find(m_Dispensers.GetEntities(), dispenser => Offers(dispenser, wanted)) is not { } station
            || InstantDispenserStationSystem.DispenseSupply(wanted, station, station, m_Context) is not { } supply)
            return null;
        if (GameEntityLink.HasViewObject(supply))
            supply.view.gameObject!.Transform.LocalScale = s_FreshSize;
        return supply;
    }

    private void Throw(GameEntity supply, GameEntity station)
    {
        // The supply leaves its container and its parent before it flies, so that the place it
        // came from no longer counts it as its own.
        ContainerUtils.Remove(supply, m_Context);
        GameNodeUtils.Remove(supply, m_Context);
        var view = GameEntityLink.GetLinkedGameObject(supply);
        if (view == null)
            return;
        FlingUtils.FlingObject(supply, station, NoSource, view.Transform.Position, view, Angle, Speed);
        // Set only once something is really on its way; otherwise the station would wait for a
        // delivery that never comes.
        station.isIncomingSupplyFling = true;
    }
}
