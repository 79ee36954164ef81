using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Seats guests with the auto-seat ability immediately, without the player's help.</summary>
public sealed class AutoOccupyAbilitySystem : ObservableReactiveSystem<GameEntity>
{
    /// <summary>Said by the helper when a guest has gone to a table.</summary>
    internal const string Explanation = "HelperPlaceTaken";

    private const string Remark = "CustomerChoosesPlace";

    private static readonly Func<GameEntity, bool> s_IsAutoOccupyAbility = static entity => entity.isAutoOccupyAbility;

    private readonly GameContext m_Context;
    private readonly Group<GameEntity> m_Customers;
    private readonly Group<GameEntity> m_Stations;

    /// <summary>Tables where all guests seat themselves.</summary>
    private readonly Group<GameEntity> m_SelfService;

    public AutoOccupyAbilitySystem(Contexts contexts)
        : base(contexts.game)
    {
        m_Context = contexts.game;
        m_Customers = m_Context.GetGroup(GameMatcher.CustomerState);
        m_Stations = CustomerStationUtils.GetAllCustomerStations(m_Context);
        m_SelfService = m_Context.GetGroup(GameEntityTagMatcher.AllOf(GameEntityTag.AutoOccupyCustomerStation));
        CustomerStationUtils.BeforeMemberMovedToSlot -= PlaceAutoOccupyParticle;
        CustomerStationUtils.BeforeMemberMovedToSlot += PlaceAutoOccupyParticle;
    }

    public static bool CanAutoSeatCustomer(GameEntity? party) =>
        party is { isAutoOccupyAbility: true } && CustomerUtils.ReadyToTravelAndInBounds(party);

    public GameEntity? GetReadyToTravelCustomer() => Array.Find(
        m_Customers.GetEntities(), static party => CustomerUtils.HasCustomerState(party, CustomerState.ReadyToTravel));

    /// <summary>
    /// Seats the party at a random table, preferring single tables for single guests, and then those whose colour nobody
    /// in line has.
    /// </summary>
    public void TryAutoSeatCustomerGroup(GameEntity party)
    {
        var stations = Array.FindAll(m_Stations.GetEntities(), IsFree);
        RandomUtils.Shuffle(stations);
        stations = [.. stations.OrderBy(station => IsWanted(station, party))];
        var single = CustomerUtils.MinSlotsForParty(party) <= 1
            ? Array.Find(stations, IsSingleCapacityCustomerStation)
            : null;
        var station = single ?? Array.Find(
            stations,
            station => !IsSingleCapacityCustomerStation(station)
                && CustomerStationUtils.CanAccomodateCustomerParty(station, party, m_Context));
        if (station is not null)
            CustomerStationUtils.OccupyUnaided(party, station, m_Context);
        if (m_SelfService.Count > 0)
            return;
        if (station is null)
        {
            // Before the player clicks a table for the guest.
            SpeechBubbleUtils.Add(
                m_Context, ReactionType.Customer, Remark, party.id.value,
                layoutAnimSuffix: SpeechBubbleSystem.HasBeenSaid(Remark) ? "" : HelperUtils.Staying);
            return;
        }
        CustomerStationUtils.RememberOwnChoice(station);
        if (!SpeechBubbleSystem.HasBeenSaid(Remark) && !SpeechBubbleSystem.HasBeenSaid(Explanation))
            // At a table, the guest's own words would cover it, and the praise for its colour.
            HelperUtils.AddSpeechBubble(m_Context, Explanation);
    }

    internal static void PoolAutoOccupyParticle(CharacterAbility ability)
    {
        if (ability is AutoSeatAbility)
            AssetPooler.Instance.PoolAsync(AssetInBundle.kParticleBurstTeleportPath, 1);
    }

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) => new(
        context, GameMatcher.CustomerState.AddedOrRemoved(), GameMatcher.StationState.Added(),
        GameMatcher.InventoryItem.Removed(), GameMatcher.Lootable.Removed(), GameMatcher.Destination2D.Removed());

    protected override bool Filter(GameEntity entity) =>
        CanAutoSeatCustomer(entity.hasCustomerState ? entity : GetReadyToTravelCustomer());

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        if (GetReadyToTravelCustomer() is { } party)
            TryAutoSeatCustomerGroup(party);
    }

    /// <summary>Plays the effect at the old and the new position.</summary>
    private static void PlaceAutoOccupyParticle(GameEntity traveler, GameEntity destination)
    {
        if (GameNodeUtils.FindInParents(traveler, Contexts.sharedInstance.game, s_IsAutoOccupyAbility) is null)
            return;
        CustomerUtils.TryPlacePooledSkeletonAt(traveler);
        CustomerUtils.TryPlacePooledSkeletonAt(destination);
    }

    private bool IsSingleCapacityCustomerStation(GameEntity station) =>
        CustomerStationUtils.MaxCustomerCapacity(station, m_Context) == 1;

    /// <summary>Whether the table suits others in line, who can only sit at one of this size.</summary>
    private bool IsWanted(GameEntity station, GameEntity party) => Array.Exists(
        m_Customers.GetEntities(),
        other => other != party && other.hasCustomerParty && CustomerUtils.IsInLineState(other)
            && TableChoice.FindColourFor(station, other) != StationColor.kNone
            && CustomerStationUtils.CanAccomodateCustomerParty(station, other, m_Context));

    private bool IsFree(GameEntity station) =>
        CustomerStationUtils.IsOccupiable(station, m_Context)
        && !InventoryFilterUtils.FoundAnySpawnedLoot(station, m_Context);
}
