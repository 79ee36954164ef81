using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>What things do now and then when nobody needs them.</summary>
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
        if (fidget.fidgetStates.Length == 0 || !IsStationReady(entity, fidget.requiredStationStates, context))
            return;
        var state = RandomUtils.Choose(entity, fidget.fidgetStates);
        EntityAnimatorUtils.AnimateSkeletonSequence(entity, [state, fidget.idleState], loopFinalState: true);
        EntityAnimatorUtils.AnimateMecanim(entity, state);
    }

    /// <param name="states">None: it does not matter.</param>
    private static bool IsStationReady(GameEntity entity, StationState[] states, GameContext context) =>
        states.Length == 0
        || StationUtils.FindParentStation(entity, context) is { hasStationState: true } station
        && states.Contains(station.stationState.value);
}
