/*
 * Answers requests raised when a visit or an instant dispenser finds no free hand. Execute asks
 * FreeOneOf to fling one refillable supply back to its station, then completes the pickup or the
 * dispensing with the freed hand. If no hand can be freed, Refuse tells the player with a
 * notification, a sound and, in some venues, a word over the place. Cleanup then strips both kinds
 * of request, handled or not, so none is carried over. SwapContainersSystem raises the guest kind,
 * passing the hands and the visited slots along.
 */
using Marrowick.Engine;
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>
/// Frees a hand by sending a refillable supply back to its station. If that is impossible, informs the player.
/// </summary>
public sealed class HandleHandsFullSystem(Contexts contexts)
    : ObservableReactiveSystem<GameEntity>(contexts.game), ICleanupSystem
{
    private readonly GameContext m_Context = contexts.game;
    private readonly Group<GameEntity> m_Guests = contexts.game.GetGroup(GameMatcher.GuestContainerRequestFull);
    private readonly Group<GameEntity> m_Dispensers = contexts.game.GetGroup(GameMatcher.InstantDispenserRequestFull);

    /// <summary>
    /// Says why the heroine does not take something over the place to which she was sent, where the player looks, and in a banner
    /// how to free a hand.
    /// </summary>
    public static void Refuse(GameEntity place, GameContext context)
    {
        // The first true condition wins. Where dirty dishes cannot be shown, the plates text is
        // used whatever she carries. Otherwise one held supply whose config is neither a helper
        // order nor bound to a customer station is enough for the general text; if there is none,
        // the text about serving is used.
        var text = !LevelSelectionController.Instance.CanShowDirtyDishesForSelectedVenue() ? "LOC_PLATES_FULL_NOTIFICATION"
            : HoldsWaste(context) ? "LOC_HANDS_FULL_NOTIFICATION"
            : "LOC_HANDS_FULL_SERVE_NOTIFICATION";
        InGameNotificationUtils.Add(StringManager.Instance.GetString(text), "HandsFull");
        AudioManager.Instance.PlaySound("event:/sfx/general_ui/tap_generic_negative_2");
        OnHandsFullEvent.Post();
        // Elsewhere the plates are full, not her hands.
        if (LevelSelectionController.Instance.CanShowDirtyDishesForSelectedVenue())
            ShowWord(GameEntityLink.GetLinkedGameObject(place));
    }

    public void Cleanup()
    {
        // Removing the component takes the entity out of the group, so First moves on to the next
        // one and the loop ends at null. A body that left the component in place would never
        // finish.
        while (m_Guests.First is { } guest)
            guest.RemoveGuestContainerRequestFull();
        while (m_Dispensers.First is { } dispenser)
            dispenser.RemoveInstantDispenserRequestFull();
    }

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.GuestContainerRequestFull.Added(), GameMatcher.InstantDispenserRequestFull.Added());

    protected override bool Filter(GameEntity entity) =>
        entity.hasGuestContainerRequestFull || entity.hasInstantDispenserRequestFull;

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        foreach (var entity in entities)
        {
            // An entity with both requests is treated as a guest request only, and Cleanup drops
            // the other one.
            var isHandled = entity.hasGuestContainerRequestFull
                ? TryPickUp(entity.guestContainerRequestFull)
                : TryDispense(entity);
            if (!isHandled)
                Refuse(FindRefused(entity), m_Context);
        }
    }

    /// <summary>
    /// Picks where the word appears: for visited slots [empty, full] it is the second one. If no
    /// slot is occupied, or for a dispenser request, it is the requesting entity itself.
    /// </summary>
    private static GameEntity FindRefused(GameEntity entity) => entity.hasGuestContainerRequestFull
        && entity.guestContainerRequestFull.visitedContainers.FirstOrDefault(ContainerUtils.IsOccupied) is { } slot
            ? slot
            : entity;

    /// <summary>Only the latest word is visible, since those of neighbouring places would overlap.</summary>
    private static void ShowWord(SceneObject? place)
    {
        if (place == null)
            return;
        var last = GameState.Of<LastWord>();
        // Hides the previous word before its replacement is requested, so two are not on show
        // together.
        if (last.Shown != null)
            last.Shown.SceneObject.IsActive = false;
        // The result can be null and is stored even then, so the next call has no old word to
        // hide.
        last.Shown = FlashAnimPooler.Instance.WillPutWhenEnded(AssetInBundle.InGame("HandsFullTextAnim"), place);
        if (last.Shown != null)
            last.Shown.Play("full", playLooped: false);
    }

    /// <summary>Returns whether the heroine carries anything that a bin takes.</summary>
    private static bool HoldsWaste(GameContext context) =>
        context.GetGroup(GameMatcher.PlayerAvatar).First is { } heroine
        && GameNodeUtils.FindAlloc(heroine, context, DeliveryUtils.HasSupply)
            .Exists(static held => held.supply.config is { isHelperOrder: false, isBindToCustomerStation: false });

    /// <summary>
    /// Returns true as soon as a hand is free, even if no visited slot holds something that this
    /// hand accepts. In that case nothing is transferred, but the player gets no refusal either,
    /// since the flung supply has already changed the situation.
    /// </summary>
    private bool TryPickUp(GuestContainerRequestFullComponent request)
    {
        if (FreeOneOf(request.guestContainers) is not { } hand)
            return false;
        // Searched only after the fling, because the type check needs the hand that was actually
        // freed.
        var slot = request.visitedContainers.FirstOrDefault(
            slot => ContainerUtils.IsOccupied(slot) && ContainerUtils.CanAcceptType(slot, hand, m_Context));
        if (slot is not null)
        {
            ContainerUtils.Transfer(slot, hand, m_Context);
            var station = StationUtils.FindParentConfig(slot, m_Context);
            ContainerUtils.UpdatePickupTracker(hand, station);
            StationUtils.CountUse(station);
        }
        return true;
    }

    private bool TryDispense(GameEntity dispenser)
    {
        var request = dispenser.instantDispenserRequestFull;
        if (FreeOneOf(request.guestContainers) is not { } hand)
            return false;
        // An id without a config dispenses nothing, yet the method still returns true because the
        // hand was freed.
        if (StaticConfigController.Instance.GetSupplyById(request.supplyId) is { } supply)
            InstantDispenserStationSystem.DispenseSupply(supply, dispenser, hand, m_Context);
        return true;
    }

    /// <summary>
    /// The predicate has a side effect: it flings the supply. FirstOrDefault stops at the first
    /// success, so at most one hand is emptied; if the first hand fails and the second succeeds, a
    /// third is not touched. A query that tests all hands would empty more than one.
    /// </summary>
    private GameEntity? FreeOneOf(List<GameEntity> hands) =>
        hands.FirstOrDefault(hand => RefillableSupplyUtils.TryFlingRefillableSupplyToStation(hand, m_Context));

    private sealed class LastWord
    {
        public FlashAnimController? Shown;
    }
}
