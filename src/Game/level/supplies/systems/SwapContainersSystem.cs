/*
 * Turns a visit to a container place into a transfer between its slots and the visitor's hands.
 * Execute finds the station and its slots, and Visit tries the outcomes in a fixed order: pick up,
 * put down or swap, report full hands, put a pot back, explain why nothing happened. Pickups and
 * swaps update the hand's pickup tracker, which ChooseHand reads on later visits to decide what to
 * give away. Initialize must run before the first swap, because it creates the spare container
 * that Swap is given.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>
/// Lets visitors of a container take something out, put something down or, failing both, see that their hands are full.
/// </summary>
public sealed class SwapContainersSystem(Contexts contexts)
    : ObservableReactiveSystem<GameEntity>(contexts.game), IInitializeSystem, ITearDownSystem
{
    private readonly GameContext m_Context = contexts.game;
    /// <summary>
    /// Tells HoldsUnwantedSupply which supplies are currently requested.
    /// </summary>
    private readonly Group<GameEntity> m_Requests = SupplyUtils.GetRequestGroup(contexts.game);
    private readonly Group<GameEntity> m_Supplies = SupplyUtils.GetSupplyGroup(contexts.game);

    /// <summary>What the cook is making or will make.</summary>
    private readonly Group<GameEntity> m_Tickets = contexts.game.GetGroup(GameMatcher.TicketRequest);

    private GameEntity? m_SwapContainer;

    public void Initialize() => m_SwapContainer = ContainerUtils.Create(m_Context);

    public void TearDown()
    {
        GameEntityLink.Destroy(m_SwapContainer);
        m_SwapContainer = null;
    }

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.Visited.Added());

    /// <summary>
    /// Visits are ignored once the level end delay is present.
    /// </summary>
    protected override bool Filter(GameEntity entity) =>
        !m_Context.hasLevelEndDelay && entity.hasVisited && (entity.hasNode || entity.hasContainer);

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        foreach (var visited in entities)
        {
            var station = FindStation(visited);
            var slots = ContainerUtils.GetContainers(station, m_Context);
            // The visitor is looked up at the visited place, although the slots may belong to the
            // filled place beside it. Slots without a visitor do nothing; no slots but a disabled
            // container gives a denial.
            if (slots.Count > 0 && StationUtils.GetVisitor(visited, m_Context) is { } guest)
                Visit(station, slots, guest);
            else if (slots.Count == 0
                && GameNodeUtils.FoundAny(station, m_Context, ContainerUtils.HasDisabledContainer))
                StationUtils.Deny(station, "HelperNotReady");
        }
    }

    private static GameEntity? FirstFull(List<GameEntity> containers) =>
        ContainerUtils.GetFirstOccupied(containers, true);

    private static GameEntity? FirstEmpty(List<GameEntity> containers) =>
        ContainerUtils.GetFirstOccupied(containers, false);

    /// <summary>The cook puts a dish on any free place. So a visit to an empty one is for the dish beside it.</summary>
    private GameEntity FindStation(GameEntity visited) =>
        SupplyDequeueSystem.IsOnCooksCounter(visited, m_Context) && ContainerUtils.AllEmpty(visited, m_Context)
            ? SupplyDequeueSystem.FindFilledPlace(visited, m_Context) ?? visited
            : visited;

    private void Visit(GameEntity station, List<GameEntity> slots, GameEntity guest)
    {
        var hands = ContainerUtils.GetContainers(guest, m_Context);
        // Picking up comes first, so a swap needs hands that are all full or slots that are all
        // empty. If putting down fails while a slot is full, the request goes to
        // HandleHandsFullSystem, which may free a hand. The last two branches are reached only
        // with empty slots.
        if (FirstFull(slots) is { } offered && FirstEmpty(hands) is not null)
            PickUp(station, slots, hands,
                fillsEveryHand: ContainerUtils.GetSupplyStackableQuantity(offered, m_Context) > 1);
        else if (TryPutDown(station, slots, hands))
            return;
        else if (FirstFull(slots) is not null)
            guest.ReplaceGuestContainerRequestFull(hands, slots);
        else if (slots.Exists(IsPotStand))
            RefillableSupplyUtils.PutBack(guest, m_Context);
        else if (slots.TrueForAll(static slot => !slot.container.acceptsDropoffs))
            StationUtils.Deny(station, ExplainNothing(station, slots));
    }

    /// <returns>Empty if there is nothing to explain, such as for a place on the luggage cart.</returns>
    private string ExplainNothing(GameEntity station, List<GameEntity> slots) =>
        StationUtils.FindSupplier(station, m_Context) is not null ? "HelperNotReady"
        : IsRack(slots) ? "HelperRackEmpty"
        : station.isSupplyTransferRecipientStation ? "HelperNothingMade"
        : !SupplyDequeueSystem.IsOnCooksCounter(station, m_Context) ? ""
        : m_Tickets.Count > 0 ? "HelperNotReady"
        : IsAnyCooksDishReady() ? ""
        : "HelperNothingOrdered";

    /// <summary>
    /// A slot with no list of accepted types gives null here, which counts as false.
    /// </summary>
    private static bool IsPotStand(GameEntity slot) =>
        slot.container.typesAccepted?.Contains(nameof(GameMatcher.RefillableSupply)) == true;

    /// <summary>Returns whether an oven fills the slots without an order.</summary>
    private static bool IsRack(List<GameEntity> slots) =>
        slots.Exists(static slot => GameEntityTagUtils.HasTag(slot, GameEntityTag.StationStorageSlot));

    /// <summary>Returns whether a dish of the cook is on another plate or in the heroine's hand.</summary>
    private bool IsAnyCooksDishReady() =>
        m_Supplies.GetEntities().Any(static dish => SupplyUtils.GetConfig(dish) is { isHelperOrder: true });

    private void PickUp(GameEntity station, List<GameEntity> slots, List<GameEntity> hands, bool fillsEveryHand)
    {
        // Must precede the transfers, since afterwards the stand no longer holds the occupant to
        // be noted.
        if (slots.Find(IsPotStand) is { } stand)
            RefillableSupplyUtils.NoteTaken(ContainerUtils.GetOccupant(stand, m_Context), m_Context);
        // Slot and hand are searched anew on each pass. With 3 full slots and 2 empty hands, a
        // stackable supply moves twice, any other once. A failed transfer also ends the loop;
        // otherwise the same pair would be tried again without end.
        while (FirstFull(slots) is { } slot && FirstEmpty(hands) is { } hand
            && ContainerUtils.Transfer(slot, hand, m_Context))
        {
            ContainerUtils.UpdatePickupTracker(hand, station);
            if (!fillsEveryHand)
                break;
        }
        // Outside the loop, so filling several hands counts as one use.
        NoteUse(station, slots);
    }

    private bool TryPutDown(GameEntity station, List<GameEntity> slots, List<GameEntity> hands)
    {
        GameEntity?[] choices = [FirstEmpty(slots), FirstFull(slots)];
        // Only the first empty and the first full slot are candidates, in that order. For slots
        // [full, empty] that both accept drop-offs, the empty one is the target and nothing is
        // swapped. A null candidate fails the pattern.
        if (choices.FirstOrDefault(slot => slot is { container.acceptsDropoffs: true }) is not { } target
            || ChooseHand(station, target, hands) is not { } hand)
            return false;
        // A plain put-down neither counts as a use nor updates a tracker, since the hand receives
        // nothing.
        if (ContainerUtils.IsEmpty(target))
            return ContainerUtils.Transfer(hand, target, m_Context);
        ContainerUtils.Swap(hand, target, m_SwapContainer!, m_Context);
        // The hand now holds something from this station, so the next ChooseHand here groups it
        // under supplies taken here.
        ContainerUtils.UpdatePickupTracker(hand, station);
        NoteUse(station, slots);
        return true;
    }

    /// <summary>
    /// Chooses the hand to empty: the newest supply from another station, preferably one that nobody ordered. Otherwise
    /// the oldest one taken here, so that repeated visits cycle through all supplies.
    /// </summary>
    private GameEntity? ChooseHand(GameEntity station, GameEntity target, List<GameEntity> hands)
    {
        // The lookup keeps the descending order within each group. Key true means taken at this
        // station; a hand without a tracker counts as index 0 and as coming from elsewhere.
        var byOrigin = hands
            .Where(hand => ContainerUtils.IsOccupied(hand) && ContainerUtils.CanAcceptType(hand, target, m_Context))
            .OrderByDescending(hand => hand.hasPickupTracker ? hand.pickupTracker.globalPickupIndex : 0)
            .ToLookup(hand => hand.hasPickupTracker && hand.pickupTracker.pickupStationEntityId == station.id.value);
        // With indices 7 and 5 from elsewhere, 7 is chosen, unless only 5 is unrequested. With
        // only 6 and 3 taken here, the last one, 3, is chosen. A missing key gives an empty
        // sequence, and null means that no hand qualifies.
        return byOrigin[false].FirstOrDefault(HoldsUnwantedSupply) ?? byOrigin[false].FirstOrDefault()
            ?? byOrigin[true].LastOrDefault();
    }

    /// <summary>
    /// A supply without a config is not counted as unwanted.
    /// </summary>
    private bool HoldsUnwantedSupply(GameEntity hand) =>
        SupplyUtils.GetConfig(ContainerUtils.GetOccupant(hand, m_Context)) is { } supply
        && !EntitySupplyUtils.GetSupplyIds(m_Requests.GetEntities()).Contains(supply.id);

    private void NoteUse(GameEntity station, List<GameEntity> slots)
    {
        if (!station.hasStationConfig)
            return;
        StationUtils.CountUse(station);
        // Only a station emptied by this visit goes back to waiting, and only from the occupied
        // state.
        if (FirstFull(slots) is null)
            StationUtils.ReplaceStationState(
                station, StationState.WaitingForRequest, requiredState: StationState.Occupied);
    }
}
