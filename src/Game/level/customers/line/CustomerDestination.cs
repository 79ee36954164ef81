using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Whether there is room for one more party.</summary>
public sealed class CustomerDestination(GameContext context)
{
    private readonly Group<GameEntity> m_CustomerStations = context.GetGroup(GameMatcher.CustomerStation);

    private readonly Group<GameEntity> m_WalkingParties =
        context.GetGroup(GameMatcher.AllOf(GameMatcher.CustomerParty, GameMatcher.Destination2D));

    private readonly Group<GameEntity> m_WaitStations =
        context.GetGroup(GameMatcher.AllOf(GameMatcher.CustomerWaitStation, GameMatcher.Node));

    /// <summary>Then that says who comes next, and who goes where.</summary>
    public bool HasLine => m_WaitStations.Count > 0;

    /// <summary>Some party walks there.</summary>
    public bool IsAnyDestination(GameEntity entity) =>
        CustomerStationUtils.GetCustomerWithDestination(entity, m_WalkingParties.GetEntities()) is not null;

    public bool IsWaitStationOccupied(GameEntity position) =>
        CustomerUtils.FoundCustomerRegardlessOfState(position, context);

    public bool IsWaitStationUnreserved(GameEntity position) => !IsWaitStationOccupied(position) && IsClear(position);

    public bool IsCustomerStationUnreserved(GameEntity station) =>
        CustomerStationUtils.IsOccupiable(station, context) && IsClear(station);

    /// <summary>Where there is a line, only the line counts.</summary>
    public bool IsAnyDestinationUnreserved() => HasLine
        ? m_WaitStations.GetEntities().Any(IsWaitStationUnreserved)
        : m_CustomerStations.GetEntities().Any(IsCustomerStationUnreserved);

    private bool IsClear(GameEntity place) =>
        !InventoryFilterUtils.FoundAnySpawnedLoot(place, context) && !IsAnyDestination(place);
}
