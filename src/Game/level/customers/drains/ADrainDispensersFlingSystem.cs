/*
 * Runs when a customer state is set or a countdown ends, which lets a refilled dispenser wake a
 * party that is still waiting. Execute picks one party and passes its station to Drain, where the
 * subclass chooses among the dispensers; Empty then clears a dispenser and sends its supplies off
 * through Fling. Fling counts them in a component on the customer station, and while that
 * component exists, Execute starts no further draining there.
 */
using System.Numerics;
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>
/// Serves guests who order the contents of dispensers. Everything flies to their table at once. If all dispensers are
/// empty, they wait for the first one to be refilled.
/// </summary>
/// <param name="drainsAll">True for guests who want all dispensers, false for those who want one.</param>
public abstract class ADrainDispensersFlingSystem(Contexts contexts, bool drainsAll)
    : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    // Words over an emptied dispenser, which say who was there.
    private const string OneTaken = "OneTakenTextAnim";
    private const string AllTaken = "AllTakenTextAnim";
    private const string NoticeLabel = "taken";

    private const int NoSource = -1;
    private const float Angle = 45;
    private const float Speed = 25;

    /// <summary>Scale of supplies that were not in a slot.</summary>
    private const float FlyingSize = 0.4f;

    private readonly Group<GameEntity> m_Drainers = contexts.game.GetGroup(GameMatcher.DispenserDrainerAbility);

    private readonly Group<GameEntity> m_Dispensers = contexts.game.GetGroup(
        GameMatcher.AllOf(GameMatcher.StationConfig, GameMatcher.FullRefillStation)
            .NoneOf(GameMatcher.InstantModStation));

    protected GameContext GameContext { get; } = contexts.game;

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.CustomerState.Added(), GameMatcher.Countdown.Removed());

    /// <summary>
    /// Dispensers matter only while some drainer is present, so the group's count is checked first.
    /// </summary>
    protected override bool Filter(GameEntity entity) =>
        IsWaiting(entity) || m_Drainers.Count > 0 && m_Dispensers.Contains(entity);

    /// <summary>Serves one party at a time.</summary>
    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        // A party from this batch goes first. If only dispensers triggered, a party that has been
        // waiting since earlier is looked up.
        var party = entities.Find(static entity => entity.hasCustomerState)
            ?? Array.Find(m_Drainers.GetEntities(), IsWaiting);
        if (party is not null && CustomerStationUtils.GetStation(party, GameContext) is { } station
            && !station.hasDrainedSuppliesIncoming && SupplyUtils.HasDispenserDrainRequest(station, GameContext))
            Drain(m_Dispensers.GetEntities(), station);
    }

    /// <summary>Ends the words over a dispenser that is full again.</summary>
    internal static void EndNotice(GameEntity dispenser)
    {
        var place = GameEntityLink.GetLinkedGameObject(dispenser);
        if (place == null)
            return;
        // Copied to an array first, so that changes to the children during deactivation cannot
        // disturb the loop.
        foreach (var notice in place.Children.Where(static child => child.Name is OneTaken or AllTaken).ToArray())
            notice.IsActive = false;
    }

    protected abstract void Drain(GameEntity[] dispensers, GameEntity customerStation);

    protected void Empty(GameEntity dispenser, GameEntity customerStation)
    {
        // Decided before the dispenser is emptied, since its quantity would be 0 afterwards. One
        // that was already empty gets no words.
        var place = GameEntityLink.GetLinkedGameObject(dispenser);
        var notice = place != null && StationUtils.GetStationQuantity(dispenser, GameContext) != 0
            ? FlashAnimPooler.Instance.WillPutWhenEnded(AssetInBundle.InGame(drainsAll ? AllTaken : OneTaken), place)
            : null;
        if (notice != null)
        {
            RefillFlinger.EndNotice(place!, GameContext);
            notice.Play(NoticeLabel, playLooped: false);
        }
        // Dispensers with a quantity only count their stock, so supplies must be created for the
        // flight; the others hold real supplies in slots.
        if (dispenser.hasQuantity)
            EmptyStock(dispenser, customerStation);
        else
            EmptySlots(dispenser, customerStation);
    }

    private static void Fling(GameEntity supply, GameEntity customerStation)
    {
        var view = GameEntityLink.GetLinkedGameObject(supply);
        // Without a view nothing can fly, so the supply is removed and not counted as incoming.
        if (view == null)
        {
            EntityAssetPoolerUtils.Remove(supply);
            return;
        }
        FlingUtils.FlingObject(supply, customerStation, NoSource, view.Transform.Position, view, Angle, Speed);
        // Each supply adds one to those already in flight: three in a row leave a pending quantity
        // of 3.
        var others = customerStation.hasDrainedSuppliesIncoming
            ? customerStation.drainedSuppliesIncoming.pendingQuantity
            : 0;
        customerStation.ReplaceDrainedSuppliesIncoming(others + 1);
    }

    /// <summary>
    /// The last condition keeps a system for one kind of drainer from serving the other kind.
    /// </summary>
    private bool IsWaiting(GameEntity entity) =>
        entity is { hasCustomerState: true, hasDispenserDrainerAbility: true }
        && entity.customerState.state == CustomerState.WaitingForRequest
        && entity.dispenserDrainerAbility.drainsAllDispensers == drainsAll;

    private void EmptyStock(GameEntity dispenser, GameEntity customerStation)
    {
        if (StationUtils.IsOutOfStock(dispenser)
            || StationUtils.GetSupplyForStationOutputOrAssert(dispenser) is not { } output)
            return;
        // The amount is read once: a quantity of 3 gives three attempts, whatever dispensing does
        // to the component meanwhile. A failed attempt is skipped.
        for (var left = dispenser.quantity.amount; left > 0; left--)
        {
            var supply = InstantDispenserStationSystem.DispenseSupply(output, dispenser, dispenser, GameContext);
            if (supply is null)
                continue;
            GameNodeUtils.Remove(supply, GameContext);
            var transform = GameEntityLink.GetLinkedTransform(supply);
            if (transform != null)
                transform.LocalScale = new Vector3(FlyingSize);
            Fling(supply, customerStation);
        }
        // Set after the loop, and also when some attempts gave no supply.
        dispenser.ReplaceQuantity(0);
    }

    private void EmptySlots(GameEntity dispenser, GameEntity customerStation)
    {
        foreach (var slot in GameNodeUtils.FindAlloc(dispenser, GameContext, StationUtils.IsSupplySlot))
        {
            // Empty slots and occupants that are not supplies are passed over.
            if (ContainerUtils.GetOccupant(slot, GameContext) is not { hasSupply: true } supply)
                continue;
            // The supply leaves its slot before it flies, and unlike one from stock it keeps its
            // scale.
            ContainerUtils.Remove(supply, GameContext);
            Fling(supply, customerStation);
        }
    }
}
