/*
 * Seats parties at tables and settles what goes with it: payout, treat, happiness and colour. A
 * tap goes through ConsumeTappedIfWillOccupy, which finds a free table under the tapped entity and
 * the party that may move, and then either refuses the table or calls Occupy. OccupyUnaided
 * reaches the same method after clearing the fast service timer, while TryVisit only marks the
 * table as visited. Occupy attaches the party to the table before it compares colours, and marks
 * the table as occupied last. ExpectToOccupy checks the result of a tap afterwards and keeps the
 * ids of parties that are still expected in the game state.
 */
namespace Marrowick.Game;

/// <summary>Seating of a party at a table.</summary>
public static partial class CustomerStationUtils
{
    /// <summary>
    /// Seconds between collecting a treat and removing its entity. Its quantity is already zero
    /// during this time, so it cannot be collected twice.
    /// </summary>
    private const float TreatLeavesAfter = 0.5f;

    /// <summary>
    /// Finds the party already heading for this table, or null. The tap handler uses it to keep a
    /// second party from being sent to a table that is still empty but already claimed.
    /// </summary>
    public static GameEntity? GetCustomerWithDestination(GameEntity station, GameEntity[] customers) =>
        Array.Find(customers, customer => DestinationEquals(customer, station));

    /// <summary>Returns whether guests seat themselves here. Tables and their colours are then not up to the player.</summary>
    public static bool DoGuestsSeatThemselves(GameContext context) => Array.Exists(
        context.GetGroup(GameMatcher.CustomerStation).GetEntities(),
        static table => GameEntityTagUtils.HasTag(table, GameEntityTag.AutoOccupyCustomerStation));

    /// <summary>
    /// Compares entity ids, not positions. A traveller without a destination matches no table.
    /// </summary>
    public static bool DestinationEquals(GameEntity traveler, GameEntity destination) =>
        traveler.hasDestination2D && traveler.destination2D.entityId == destination.id.value;

    /// <summary>Adds the payout of the table's upgrade level to the party's bill.</summary>
    public static void PayForStation(GameEntity customer, GameEntity station, GameContext context)
    {
        // A table without a parent level adds nothing to the bill.
        if (StationUtils.FindParentLevel(station, context) is { } level)
            CustomerUtils.AddPendingEarnings(customer, level.payout);
    }

    /// <summary>Returns the colour of the first member who has one.</summary>
    public static StationColor GetFirstCustomerColor(GameEntity? customer, GameContext context) =>
        ColorUtils.GetCustomerColor(customer, context, ColorUtils.HasColor);

    /// <summary>Seats the first party in line when a free table is tapped. Other taps are not consumed.</summary>
    public static void ConsumeTappedIfWillOccupy(
        List<GameEntity> tappedEntities, GameEntity[] customers, GameContext context)
    {
        // The movable party is looked up again for each tap, because an earlier tap in the same
        // list may have seated the previous one.
        foreach (var tapped in tappedEntities)
        {
            // The tap stays set when any of these checks fails, so other code can still react to
            // it. A table that is occupied, locked or already the destination of a party therefore
            // does not swallow the tap.
            if (!tapped.isTapped
                || FindFirstOccupiableCustomerStationInTree(tapped, context) is not { } station
                || GetCustomerWithDestination(station, customers) is not null
                || CustomerUtils.GetMovableCustomer(customers) is not { } customer)
                continue;
            // From here on the tap counts as used, even if the party is not seated below.
            tapped.isTapped = false;
            // A party with this ability is not seated by a tap. The tap has no further effect
            // here.
            if (customer.isAutoOccupyAbility)
                continue;
            // Size is checked only after the tap is consumed, so that a table that is too small
            // answers with a refusal. Three guests at a table with seat lists for two and four are
            // refused as well, because a list must match the party exactly.
            if (!CanAccomodateCustomerParty(station, customer, context))
            {
                Refuse(customer, station, context);
                continue;
            }
            if (RefusedSwap.TryRefuseTable(station, customer, context))
                continue;
            ChainBonusUtils.Add(context, ChainBonusState.Seat, customer);
            Occupy(customer, station, context, multipleSlotMayOccupySingle: false);
            ExpectToOccupy(customer, station);
        }
    }

    /// <summary>
    /// True once a visit with an arriving party is marked on the table, which both TryVisit and
    /// Occupy do. The table must also have been visited in general.
    /// </summary>
    public static bool WouldOccupy(GameEntity station) => station
        is { hasCustomerStation: true, hasVisited: true, hasCustomerVisited: true, customerVisited.arriving: true };

    /// <summary>
    /// A party that has left the line is taken as seated. This looks only at the party's state, not
    /// at a table.
    /// </summary>
    public static bool MightHaveOccupied(GameEntity customer) => !CustomerUtils.IsInLineState(customer);

    /// <summary>Logs an error if a party assigned to a table neither sits there nor is on its way.</summary>
    public static void ExpectToOccupy(GameEntity customer, GameEntity station)
    {
        // Either sign is enough: the party is out of the line, or the table has an arriving visit.
        // Only if both are missing does the check go on to log and remember the party.
        if (MightHaveOccupied(customer) || WouldOccupy(station))
            return;
        var who = $"\n    movableCustomer={customer}\n    freeCustomerStation={station}";
        if (!DestinationEquals(customer, station))
            DebugUtils.LogError(
                $"The customer will not occupy, because the destination is not set to the station.{who}");
        // Add returns false for an id that is already in the set. The first unresolved check of
        // party 7 stores the id silently, and a second one logs the error.
        if (!GameState.Of<Expected>().CustomerIds.Add(customer.id.value))
            DebugUtils.LogError($"Customer already expected to occupy station.{who}");
    }

    /// <summary>Collects the treat waiting on the table for the party.</summary>
    /// <returns>Whether there was a treat.</returns>
    public static bool CollectCustomerPlacementBonus(GameEntity customer, GameEntity station, GameContext context)
    {
        // Searches everything below the table, so the treat need not be its direct child.
        if (GameNodeUtils.FindFirst(station, context, IsWaitingTreat) is not { } item)
            return false;
        var bonus = item.customerPlacementBonus;
        CustomerLootUtils.TryAddInstantLoot(customer, context, bonus.instantCoins, bonus.instantHearts);
        AudioManager.Instance.PlaySound(bonus.collectItemSfx, obj: GameEntityLink.GetLinkedGameObject(item));
        // Zero makes IsWaitingTreat reject the item at once, although its entity stays until the
        // delayed removal.
        item.ReplaceQuantity(0);
        DelayedCallbackExecutor.Instance.Add(() => RemoveTreat(item, context), TreatLeavesAfter);
        return true;
    }

    /// <summary>
    /// Marks the arrival without seating anybody. Customers without a party and tables that are not
    /// free are ignored.
    /// </summary>
    public static void TryVisit(GameEntity customer, GameEntity station, GameContext context)
    {
        if (customer.hasCustomerParty && IsOccupiable(station, context))
            station.ReplaceCustomerVisited(newArriving: true);
    }

    /// <summary>Seats a party that needs no help, so the player gets no bonus for good service.</summary>
    public static void OccupyUnaided(GameEntity customer, GameEntity station, GameContext context)
    {
        if (customer.hasFastServiceTimer)
            customer.ReplaceFastServiceTimer(0, newVisibleOnScreen: false);
        Occupy(customer, station, context, multipleSlotMayOccupySingle: false);
    }

    /// <summary>Seats the party immediately. All ways of seating end here.</summary>
    public static void Occupy(
        GameEntity customer, GameEntity station, GameContext context, bool multipleSlotMayOccupySingle)
    {
        if (!customer.hasCustomerState)
            DebugUtils.LogError($"CustomerStation.Occupy: Expected customer has state. customerEntity={customer}");
        // The party has arrived, so its destination must not keep the table reserved in
        // GetCustomerWithDestination.
        DestinationUtils.Remove(customer);
        PayForStation(customer, station, context);
        CustomerUtils.UpdateCustomerNotificationLocations(customer, station, context);
        if (CollectCustomerPlacementBonus(customer, station, context))
            customer.ReplaceCustomerAnimationOverride(CustomerAnimationOverrideType.Cheer, default);
        station.isIncomingSupplyFling = false;
        if (CustomerUtils.GetLocation(customer, context) != station)
            customer.ReplaceLocationEntity(station.id.value);
        // Makes the party a child of the table even if no seat list fits. In that case the
        // members' objects stay where they are.
        PositionCustomers(customer, station, context, multipleSlotMayOccupySingle);
        ThinkAboutRequest(customer);
        CompareColors(customer, station, context);
        CustomerUtils.EndLeaveAngryEffect(station, context);
        // Without loaded constants the welcome is worth zero happiness.
        var welcome = StaticConfigController.Instance.GetConstants()?.happinessChangeOccupyStation ?? 0;
        EntityHappinessUtils.Add(customer, welcome, context, playAnim: false);
        SpeechBubbleUtils.Hide(context, ReactionType.Customer, customer.id.value);
        station.ReplaceCustomerVisited(newArriving: true);
        // IsOccupiable now rejects the table by its state, so no further party is seated here.
        station.ReplaceStationState(StationState.Occupied);
    }

    /// <summary>
    /// The quantity must be above zero, since a collected treat keeps its bonus component until it
    /// is removed.
    /// </summary>
    private static bool IsWaitingTreat(GameEntity entity) => entity is
    {
        hasCustomerPlacementBonus: true, hasQuantity: true, quantity.amount: > 0,
    };

    /// <summary>Removes the treat, unless the level has ended in the meantime.</summary>
    private static void RemoveTreat(GameEntity item, GameContext context)
    {
        // The callback runs later, when the entity may already be disabled. Removing it again
        // would touch an entity that is no longer in play.
        if (!item.isEnabled)
            return;
        GameNodeUtils.Remove(item, context);
        EntityAssetPoolerUtils.Remove(item);
    }

    /// <summary>
    /// Tells the player three ways: a bubble at the party, an event, and a denied status on the
    /// table. The party keeps its place in line.
    /// </summary>
    private static void Refuse(GameEntity customer, GameEntity station, GameContext context)
    {
        SpeechBubbleUtils.Add(context, ReactionType.Customer, "CustomerNeedLargeStation", customer.id.value);
        OnTableTooSmallEvent.Post();
        station.ReplaceNotifyStationStatus(StationStatusNotification.ActionDenied);
    }

    /// <summary>
    /// Starts a colour comparison. Tables that are occupied automatically take the guests' colour instead.
    /// </summary>
    private static void CompareColors(GameEntity customer, GameEntity station, GameContext context)
    {
        if (!station.hasColor)
            return;
        // A confirmation left from earlier guests must not count for this party.
        if (station.hasConfirmColorMatch)
            station.RemoveConfirmColorMatch();
        // One comparison per party is enough. A pending one is kept, even if it refers to another
        // table.
        if (customer.hasCheckColorMatch)
            return;
        // A table that the player fills gets a comparison with the party. One that fills itself is
        // recoloured to the first member's colour, unless it accepts all colours, which it then
        // keeps.
        if (!GameEntityTagUtils.HasTag(station, GameEntityTag.AutoOccupyCustomerStation))
            customer.AddCheckColorMatch(station);
        else if (station.color.color != StationColor.kAll)
            station.ReplaceColor(GetFirstCustomerColor(customer, context));
    }

    private sealed class Expected
    {
        /// <summary>
        /// Ids of parties that were checked while neither seated nor marked as arriving.
        /// </summary>
        public HashSet<int> CustomerIds { get; } = [];
    }
}
