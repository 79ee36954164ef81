using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Checks whether there is room for another party.</summary>
public sealed class CustomerDestination(GameContext context)
{
    private readonly Group<GameEntity> m_CustomerStations = context.GetGroup(GameMatcher.CustomerStation);

    private readonly Group<GameEntity> m_WalkingParties =
        context.GetGroup(GameMatcher.AllOf(GameMatcher.CustomerParty, GameMatcher.Destination2D));

    private readonly Group<GameEntity> m_WaitStations =
        context.GetGroup(GameMatcher.AllOf(GameMatcher.CustomerWaitStation, GameMatcher.Node));

    /// <summary>True when guests wait in a line, which then determines the order.</summary>
    public bool HasLine => m_WaitStations.Count > 0;

    /// <summary>Returns whether any party is walking to the entity.</summary>
    public bool IsAnyDestination(GameEntity entity) =>
        CustomerStationUtils.GetCustomerWithDestination(entity, m_WalkingParties.GetEntities()) is not null;

    public bool IsWaitStationOccupied(GameEntity position) =>
        CustomerUtils.FoundCustomerRegardlessOfState(position, context);

    public bool IsWaitStationUnreserved(GameEntity position) => !IsWaitStationOccupied(position) && IsClear(position);

    public bool IsCustomerStationUnreserved(GameEntity station) =>
        CustomerStationUtils.IsOccupiable(station, context) && IsClear(station);

    /// <summary>Returns whether there is a free place, in the line if there is one.</summary>
    public bool IsAnyDestinationUnreserved() => HasLine
        ? m_WaitStations.GetEntities().Any(IsWaitStationUnreserved)
        : m_CustomerStations.GetEntities().Any(IsCustomerStationUnreserved);

    private bool IsClear(GameEntity place) =>
        !InventoryFilterUtils.FoundAnySpawnedLoot(place, context) && !IsAnyDestination(place);
}
