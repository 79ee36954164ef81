/*
 * Handles a visit to a timed station in one of two ways, chosen by isLockPlayerWhileActive. A
 * locking station uses the visitor's ingredients in place and holds the visitor for the processing
 * time. Other stations have a slot: a visit collects what is in it, or uses ingredients to start a
 * new supply there, or both. A visit that achieves nothing ends in Refuse, and one to a busy
 * station is denied outright.
 */
using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>
/// Processes supplies over time, as in an oven. At some stations, such as the griddle, the visitor has to stay until
/// the end.
/// </summary>
public sealed class VisitTimedModStationSystem(Contexts contexts) : ObservableReactiveSystem<GameEntity>(contexts.game)
{
    private readonly GameContext m_Context = contexts.game;
    private readonly CarriedIngredients m_Ingredients = new(contexts.game);

    protected override Collector<GameEntity> GetTrigger(Context<GameEntity> context) =>
        new(context, GameMatcher.Visited.Added());

    /// <summary>
    /// The config is required here because the methods below dereference it without a check.
    /// </summary>
    protected override bool Filter(GameEntity entity) =>
        entity is { hasVisited: true, isTimedModStation: true, hasStationConfig: true, stationConfig.config: not null };

    protected override void Execute(List<GameEntity> entities)
    {
        base.Execute(entities);
        foreach (var station in entities)
        {
            // The busy check comes first, so a supply can't be taken from the slot or replaced
            // while the station is working.
            if (StationUtils.IsBusy(station) || StationUtils.GetVisitor(station, m_Context) is not { } visitor)
                StationUtils.Deny(station);
            else if (!TryServe(station, visitor))
                Refuse(station, visitor);
        }
    }

    /// <summary>
    /// Chooses the reason shown for a failed visit. At a slot station with no free hand the hands
    /// are to blame; in the other cases a missing ingredient is.
    /// </summary>
    private void Refuse(GameEntity station, GameEntity visitor)
    {
        // An oven also refuses full hands.
        if (!station.stationConfig.config!.isLockPlayerWhileActive && ContainerUtils.GetFirstOccupied(
            ContainerUtils.GetContainers(visitor, m_Context), isOccupied: false) is null)
            HandleHandsFullSystem.Refuse(station, m_Context);
        else
            StationUtils.DenyWithoutIngredient(station);
    }

    private bool TryServe(GameEntity station, GameEntity visitor)
    {
        if (!station.stationConfig.config!.isLockPlayerWhileActive)
            return TryUseSlot(station, visitor);
        // The ingredients change in the visitor's hands, so there is no slot to fill and the
        // output id isn't needed.
        if (!m_Ingredients.TryUse(station, visitor, inPlace: true, mustUseAny: false, out _))
            return false;
        Hold(station, visitor);
        return true;
    }

    /// <summary>
    /// Starts the countdowns of station and visitor. They end in the same frame, so that both are free together.
    /// </summary>
    private void Hold(GameEntity station, GameEntity visitor)
    {
        // With no level, or a time of zero or less, the ingredients have already been used and
        // nobody has to wait.
        if (StationUtils.GetStationLevel(station) is not { processingTimeInMilliseconds: > 0 } level)
            return;
        // Dividing by a float keeps fractions: 1500 ms gives 1.5 seconds, where integer division
        // would give 1.
        var seconds = level.processingTimeInMilliseconds / 1000f;
        // Visitor and station get the same number of seconds. Changing just one of them would free
        // one before the other.
        LevelPauseUtils.PausePathing(visitor, seconds);
        StationUtils.StartStationTimer(station, m_Context, seconds);
        StationUtils.PassThrough(station, StationState.Processing, StationState.WaitingForRequest);
    }

    /// <summary>Picks up the finished supply. With full hands, this requires a recipe that frees one of them.</summary>
    private bool TryUseSlot(GameEntity station, GameEntity visitor)
    {
        if (StationUtils.FindSupplyProcessingSlot(station, m_Context) is not { } slot)
            return false;
        // A filled slot holds a finished supply, since busy stations were turned away earlier.
        var isFilled = GameNodeUtils.HasMinChildren(slot, 1, m_Context);
        // With a free hand the visit ends after the pickup. Starting the next supply takes another
        // visit.
        if (isFilled && TryFetch(station, slot, visitor))
            return true;
        // Reached with an empty slot, or with a filled one that could not be fetched. In the
        // second case mustUseAny is set, because a hand comes free only if the recipe takes
        // something from it.
        if (!m_Ingredients.TryUse(station, visitor, inPlace: false, mustUseAny: isFilled, out var outputId))
            return false;
        // The finished supply has to leave before the new one is spawned into the same slot. This
        // second attempt uses the hand that the recipe has just emptied.
        if (isFilled)
            TryFetch(station, slot, visitor);
        EntitySupplyUtils.SpawnInNode(slot, outputId, m_Context, AssetInBundle.kSupplyWithPlate);
        StationUtils.ProcessStationTimer(station, m_Context);
        return true;
    }

    /// <summary>
    /// Returns false without moving anything if no hand is free, so it can be tried again after
    /// ingredients have been used.
    /// </summary>
    private bool TryFetch(GameEntity station, GameEntity slot, GameEntity visitor)
    {
        var hands = ContainerUtils.GetContainers(visitor, m_Context);
        if (ContainerUtils.GetFirstOccupied(hands, isOccupied: false) is not { } hand
            || !ContainerUtils.TransferFromNode(slot, hand, m_Context))
            return false;
        // Recorded after the transfer succeeded, so a failed attempt doesn't count as this hand's
        // latest pickup.
        ContainerUtils.UpdatePickupTracker(hand, station);
        return true;
    }
}
