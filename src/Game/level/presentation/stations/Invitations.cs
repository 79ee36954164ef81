using Marrowick.Engine;
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>
/// Highlights one place at which a tap would help when both the player and the heroine are idle, where to put a dish down
/// when her hands are full, where to get what a station needs first, and which tables have enough chairs.
/// A table at which she stands with what its guests have just ordered hops at once, since players expect her to hand it over
/// by herself.
/// </summary>
public sealed class Invitations : Component
{
    /// <summary>State of a slot in an order bubble.</summary>
    public const string kWishState = "Wish";

    private const float IdleTime = 1.8f;

    /// <summary>Number of times that a place hops after a refusal. Its explanation is visible for as long.</summary>
    private const int HopsAfterRefusal = 3;

    private const float SecondsPerHop = 0.9f;

    private const string ServeMe = "IdleReminderServeMe";

    private float m_IdleSeconds, m_SecondsSinceHop;
    private int m_HopsLeft;

    /// <summary>Number of times that the table beside the heroine has hopped for what she carries.</summary>
    private int m_HopsBeside;

    private Func<GameEntity, IEnumerable<GameEntity?>> m_FindBetterPlaces = static _ => [];

    private static GameContext Context => Contexts.sharedInstance.game;

    protected override void Enabled()
    {
        GameEventManager.AddObserver<OnHandsFullEvent>(OnHandsFull);
        GameEventManager.AddObserver<OnIngredientMissingEvent>(OnIngredientMissing);
        GameEventManager.AddObserver<OnTableTooSmallEvent>(OnTableTooSmall);
    }

    protected override void Disabled()
    {
        GameEventManager.RemoveObserver<OnHandsFullEvent>(OnHandsFull);
        GameEventManager.RemoveObserver<OnIngredientMissingEvent>(OnIngredientMissing);
        GameEventManager.RemoveObserver<OnTableTooSmallEvent>(OnTableTooSmall);
    }

    protected override void Frame()
    {
        var heroine = Context.GetGroup(GameMatcher.PlayerAvatar).First;
        m_SecondsSinceHop += Runtime.Clock.FrameTime;
        if (m_HopsLeft > 0 && m_SecondsSinceHop >= SecondsPerHop && heroine is not null)
        {
            (m_HopsLeft, m_SecondsSinceHop, m_IdleSeconds) = (m_HopsLeft - 1, 0, 0);
            foreach (var place in m_FindBetterPlaces(heroine))
                PlaceMotion.Beckon(place);
        }
        var isIdle = heroine is { hasDestination2D: false, hasCountdown: false }
            && Context is { isPaused: false, isTapDuringThisFrame: false, hasLevelEndDelay: false }
            && !TutorialManager.Instance.InTutorialMode;
        if (isIdle && TableBeside(heroine!) is { } beside)
        {
            if (m_SecondsSinceHop >= SecondsPerHop)
                AskToServe(beside);
            return;
        }
        m_HopsBeside = 0;
        m_IdleSeconds = isIdle ? m_IdleSeconds + Runtime.Clock.FrameTime : 0;
        if (m_IdleSeconds < IdleTime)
            return;
        m_IdleSeconds = 0;
        var invited = TableToMend() ?? RoomToClean() ?? TableToServe(heroine!) ?? TableToAsk();
        if (invited is null && StationToVisit(heroine!) is { } station)
        {
            invited = station;
            if (!station.hasDiscardStation)
                LetHop(FirstWishes().FirstOrDefault());
        }
        PlaceMotion.Beckon(invited ?? TableToClear() ?? FreeTables().FirstOrDefault());
    }

    /// <summary>Shows for whom the station hops: the dish in the order does so too.</summary>
    private static void LetHop(GameEntity? wish)
    {
        var dish = GameEntityLink.GetLinkedGameObject(wish);
        var slot = dish == null ? null : dish.FindAbove<Animator>();
        if (slot != null && slot.Has(kWishState))
            slot.Play(kWishState);
    }

    /// <summary>Lets the guests say once in each run of the game what the hops mean.</summary>
    private void AskToServe(GameEntity table)
    {
        (m_SecondsSinceHop, m_IdleSeconds) = (0, 0);
        PlaceMotion.Beckon(table);
        if (++m_HopsBeside > 1 && !SpeechBubbleSystem.HasBeenSaid(ServeMe)
            && GameNodeUtils.FindFirst(table, Context, CustomerPartyUtils.HasCustomerParty) is { } party)
            SpeechBubbleUtils.Add(Context, ReactionType.Customer, ServeMe, party.id.value);
    }

    private void OnHandsFull(GameEvent gameEvent) => HopAfterRefusal(static heroine =>
        [TableToServe(heroine) ?? All(GameMatcher.DiscardStation).FirstOrDefault()]);

    private void OnIngredientMissing(GameEvent gameEvent)
    {
        var missing = (OnIngredientMissingEvent)gameEvent;
        HopAfterRefusal(heroine =>
        {
            var held = EntitySupplyUtils.GetSupplyIds(ContainerUtils.GetOccupants(heroine, Context));
            if (!held.Contains(missing.supplyId))
                LetHop(WishesOf(missing.table).Find(wish => EntitySupplyUtils.GetSupplyId(wish) == missing.supplyId));
            return [PlaceToGet(missing.supplyId, held)];
        });
    }

    private void OnTableTooSmall(GameEvent gameEvent) => HopAfterRefusal(static _ => FreeTables());

    private void HopAfterRefusal(Func<GameEntity, IEnumerable<GameEntity?>> findBetterPlaces) =>
        (m_FindBetterPlaces, m_HopsLeft, m_SecondsSinceHop) = (findBetterPlaces, HopsAfterRefusal, SecondsPerHop);

    private static GameEntity[] All(IMatcher<GameEntity> matcher) => Context.GetGroup(matcher).GetEntities();

    private static IEnumerable<GameEntity> WaitingTables() => All(GameMatcher.CustomerStation)
        .Where(table => GameNodeUtils.FoundAny(table, Context, CustomerUtils.IsWaitingForRequest));

    private static GameEntity? TableToMend() =>
        Array.Find(All(GameMatcher.CustomerStation), CustomerStationBreakerUtils.IsStationExactlyBroken);

    private static GameEntity? RoomToClean() => Array.Find(All(GameMatcher.LootSpawnInterceptor), static room =>
        StationUtils.IsInState(room, StationState.WaitingForRequest));

    private static GameEntity? TableToServe(GameEntity heroine) => WaitingTables()
        .FirstOrDefault(table => CustomerStationUtils.HasAnyExactRequestMatchForDeliverer(heroine, table, Context));

    /// <summary>Returns the table at which the heroine stands if its guests wait for something that she carries.</summary>
    private static GameEntity? TableBeside(GameEntity heroine) =>
        Context.GetEntityWithId(LastVisit.StationId) is { hasCustomerStation: true } table
        && GameNodeUtils.FoundAny(table, Context, CustomerUtils.IsWaitingForRequest)
        && CustomerStationUtils.HasAnyExactRequestMatchForDeliverer(heroine, table, Context)
            ? table
            : null;

    private static GameEntity? TableToAsk() => Array.Find(All(GameMatcher.CustomerStation), static table =>
        GameNodeUtils.FoundAny(table, Context, static entity =>
            CustomerUtils.HasCustomerState(entity, CustomerState.Requesting)));

    private static GameEntity? StationToVisit(GameEntity heroine)
    {
        var wishes = FirstWishes();
        if (wishes is not [var wish, ..])
            return null;
        var held = ContainerUtils.GetOccupants(heroine, Context);
        // Such as a dish for guests who have left.
        if (wishes.Count > held.Count(static dish => dish is null)
            && held.Any(static dish => dish is not null && !IsWanted(EntitySupplyUtils.GetSupplyId(dish))))
            return All(GameMatcher.DiscardStation).FirstOrDefault();
        if (held.Contains(null) && FindLying(EntitySupplyUtils.GetSupplyId(wish)) is { } place)
            return StationUtils.FindParentStation(place) ?? place;
        var station = SourceOf(EntitySupplyUtils.GetSupplyId(wish), EntitySupplyUtils.GetSupplyIds(held));
        return station is { isInstantDispenserStation: true } && !held.Contains(null)
            ? All(GameMatcher.DiscardStation).FirstOrDefault()
            : station;
    }

    /// <summary>Returns what the heroine has to bring to the first table that waits for her.</summary>
    private static List<GameEntity> FirstWishes() => WaitingTables()
        .Select(static table => WishesOf(table).FindAll(static wish => SupplyUtils.GetConfig(wish) is not { isAutoServe: true }))
        .FirstOrDefault(static wishes => wishes.Count > 0, []);

    private static List<GameEntity> WishesOf(GameEntity? table)
    {
        var wishes = new List<GameEntity>();
        CustomerRequestLayoutUtils.GetCurrentRequestsFromStation(table, Context, wishes);
        return wishes;
    }

    /// <summary>Returns whether guests wait for the supply, or for something made of it.</summary>
    private static bool IsWanted(int supplyId)
    {
        var stations = All(GameMatcher.StationConfig);
        return EntitySupplyUtils.GetSupplyIds(WaitingTables().SelectMany(WishesOf)).Any(wish =>
            wish == supplyId || Array.Exists(stations, station => StationUtils.GetIngredientIdsWithOutput(
                station.stationConfig.config?.recipes ?? [], wish, excludesBindToCustomerStation: false).Contains(supplyId)));
    }

    /// <summary>
    /// Returns the container that holds the supply, such as a counter, tray or rack, ignoring the heroine's hands.
    /// </summary>
    private static GameEntity? FindLying(int supplyId) => Array.Find(All(GameMatcher.Container), place =>
        EntitySupplyUtils.GetSupplyId(ContainerUtils.GetOccupant(place, Context)) == supplyId
        && GameNodeUtils.FindInParents(place, Context, static parent => parent.hasPlayerAvatar) is null);

    /// <summary>Returns where a supply lies or is made; nothing once the heroine has it.</summary>
    private static GameEntity? PlaceToGet(int supplyId, int[] heldIds)
    {
        if (heldIds.Contains(supplyId))
            return null;
        return FindLying(supplyId) is { } place
            ? StationUtils.FindParentStation(place) ?? place
            : SourceOf(supplyId, heldIds);
    }

    /// <summary>Returns the station that makes the supply, or that of a missing ingredient.</summary>
    private static GameEntity? SourceOf(int supplyId, int[] heldIds)
    {
        var station = All(GameMatcher.StationConfig)
            .Where(station => StationUtils.Makes(station.stationConfig.config, supplyId))
            .OrderByDescending(HowReady)
            .FirstOrDefault();
        var ingredients = StationUtils.GetIngredientIdsWithOutput(
            station?.stationConfig.config!.recipes ?? [], supplyId, excludesBindToCustomerStation: false);
        if (station is { isInstantModExternalSupplyStation: true } && ingredients.Any(id => FindLying(id) is not null))
            return station;
        return ingredients.Except(heldIds).ToArray() is [var lacking, ..] ? SourceOf(lacking, heldIds) : station;
    }

    /// <summary>
    /// Ranks stations: those with finished supplies first, then those that can make some, then empty ones.
    /// </summary>
    private static int HowReady(GameEntity station) => station switch
    {
        { hasQuantity: true, quantity.amount: > 0 } => 2,
        { hasSupplyGeneratorStation: true } or { isInstantModExternalSupplyStation: true } => 1,
        _ => HasDishReady(station) ? 2 : 0,
    };

    /// <summary>Returns whether a finished dish is on the station, as in an oven.</summary>
    private static bool HasDishReady(GameEntity station) =>
        GameNodeUtils.HasMinChildren(StationUtils.FindSupplyProcessingSlot(station, Context), 1, Context);

    private static GameEntity? TableToClear() =>
        Array.Find(All(GameMatcher.CustomerStation), table => InventoryFilterUtils.FoundAnyLootRoot(table, Context));

    /// <summary>Returns the free tables with enough chairs for the next party, the best one first.</summary>
    private static IEnumerable<GameEntity> FreeTables() =>
        CustomerUtils.GetMovableCustomer(All(GameMatcher.CustomerParty)) is { } party
            ? TableChoice.FindFor(party)
            : [];
}
