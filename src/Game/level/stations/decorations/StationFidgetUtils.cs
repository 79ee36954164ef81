/*
 * Sets the random delay between fidgets and plays a randomly chosen one.
 * StationFidgetLevelStartSystem may use StartTimer for the first delay, and StationFidgetSystem
 * calls TryPlay and then StartTimer in each round. Both need an entity with a
 * stationFidgetAnimation.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Fidgets: occasional animations of idle objects.</summary>
public static class StationFidgetUtils
{
    public static void StartTimer(GameEntity entity)
    {
        var fidget = entity.stationFidgetAnimation;
        entity.ReplaceCountdown(Runtime.Random.Range(fidget.minDelay, fidget.maxDelay));
    }

    public static void TryPlay(GameEntity entity, GameContext context)
    {
        var fidget = entity.stationFidgetAnimation;
        // If states are required, an object without a parent station, or whose station has no
        // state, does not play.
        if (fidget.fidgetStates.Length == 0 || !IsStationReady(entity, fidget.requiredStationStates, context))
            return;
        var state = RandomUtils.Choose(entity, fidget.fidgetStates);
        // Only the last state loops, so the fidget runs once and the object returns to idling.
        EntityAnimatorUtils.AnimateSkeletonSequence(entity, [state, fidget.idleState], loopFinalState: true);
        EntityAnimatorUtils.AnimateMecanim(entity, state);
    }

    /// <param name="states">Empty for any state.</param>
    private static bool IsStationReady(GameEntity entity, StationState[] states, GameContext context) =>
        states.Length == 0
        || StationUtils.FindParentStation(entity, context) is { hasStationState: true } station
        && states.Contains(station.stationState.value);
}
