using Marrowick.Engine;
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>
/// While player and heroine do nothing, one place hops from time to time at which a tap would help. Who keeps
/// her busy never sees it.
/// </summary>
public sealed class Invitations : Component
{
    private const float Patience = 1.8f;

    private float m_IdleSeconds;

    private static GameContext Context => Contexts.sharedInstance.game;

    protected override void Frame()
    {
        var heroine = Context.GetGroup(GameMatcher.PlayerAvatar).First;
        var isIdle = heroine is { hasDestination2D: false, hasCountdown: false }
            && Context is { isPaused: false, isTapDuringThisFrame: false, hasLevelEndDelay: false };
        m_IdleSeconds = isIdle ? m_IdleSeconds + Runtime.Clock.FrameTime : 0;
        if (m_IdleSeconds < Patience)
            return;
        m_IdleSeconds = 0;
        PlaceMotion.Beckon(
            TableToMend() ?? RoomToClean() ?? TableToServe(heroine!) ?? TableToAsk() ?? StationToVisit(heroine!) ?? TableToClear()
            ?? FreeTable());
    }

    private static GameEntity[] All(IMatcher<GameEntity> matcher) => Context.GetGroup(matcher).GetEntities();

    private static IEnumerable<GameEntity> WaitingTables() => All(GameMatcher.CustomerStation)
        .Where(table => GameNodeUtils.FoundAny(table, Context, CustomerUtils.IsWaitingForRequest));

    private static GameEntity? TableToMend() =>
        Array.Find(All(GameMatcher.CustomerStation), CustomerStationBreakerUtils.IsStationExactlyBroken);

    private static GameEntity? RoomToClean() => Array.Find(All(GameMatcher.LootSpawnInterceptor), static room =>
        StationUtils.IsInState(room, StationState.WaitingForRequest));

    private static GameEntity? TableToServe(GameEntity heroine) => WaitingTables()
        .FirstOrDefault(table => CustomerStationUtils.HasAnyExactRequestMatchForDeliverer(heroine, table, Context));

    private static GameEntity? TableToAsk() => Array.Find(All(GameMatcher.CustomerStation), static table =>
        GameNodeUtils.FoundAny(table, Context, static entity =>
            CustomerUtils.HasCustomerState(entity, CustomerState.Requesting)));

    private static GameEntity? StationToVisit(GameEntity heroine)
    {
        var wishes = new List<GameEntity>();
        CustomerRequestLayoutUtils.GetCurrentRequestsFromStation(WaitingTables().FirstOrDefault(), Context, wishes);
        if (wishes is not [var wish, ..])
            return null;
        var ready = Array.Find(All(GameMatcher.SupplyStation), place =>
            EntitySupplyUtils.GetSupplyId(ContainerUtils.GetOccupant(place, Context))
            == EntitySupplyUtils.GetSupplyId(wish));
        if (ready is not null)
            return ready;
        var held = ContainerUtils.GetOccupants(heroine, Context);
        var station = SourceOf(EntitySupplyUtils.GetSupplyId(wish), EntitySupplyUtils.GetSupplyIds(held));
        return station is { isInstantDispenserStation: true } && !held.Contains(null)
            ? All(GameMatcher.DiscardStation).FirstOrDefault()
            : station;
    }

    /// <summary>The station that makes it, or first that of an ingredient which she lacks.</summary>
    private static GameEntity? SourceOf(int supplyId, int[] heldIds)
    {
        var station = All(GameMatcher.StationConfig)
            .Where(station => StationUtils.Makes(station.stationConfig.config, supplyId))
            .OrderByDescending(HasDishReady)
            .FirstOrDefault();
        var ingredients = StationUtils.GetIngredientIdsWithOutput(
            station?.stationConfig.config!.recipes ?? [], supplyId, excludesBindToCustomerStation: false);
        return ingredients.Except(heldIds).ToArray() is [var lacking, ..] ? SourceOf(lacking, heldIds) : station;
    }

    /// <summary>As an oven may have.</summary>
    private static bool HasDishReady(GameEntity station) =>
        GameNodeUtils.HasMinChildren(StationUtils.FindSupplyProcessingSlot(station, Context), 1, Context);

    private static GameEntity? TableToClear() =>
        Array.Find(All(GameMatcher.CustomerStation), table => InventoryFilterUtils.FoundAnyLootRoot(table, Context));

    private static GameEntity? FreeTable() =>
        CustomerUtils.GetMovableCustomer(All(GameMatcher.CustomerParty)) is { } party
            ? Array.Find(
                All(GameMatcher.CustomerStation), table => CustomerStationUtils.IsOccupiable(table, Context)
                    && CustomerStationUtils.CanAccomodateCustomerParty(table, party, Context))
            : null;
}
