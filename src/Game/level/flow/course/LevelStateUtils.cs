using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Phases of a level between its start and its end.</summary>
public static class LevelStateUtils
{
    private const float LastSeconds = 5;

    /// <summary>Matches from the moment at which the end is decided.</summary>
    public static readonly IMatcher<GameEntity> EndedOrEnding =
        GameMatcher.AnyOf(GameMatcher.LevelEndDelay, GameMatcher.LevelEnded);

    /// <summary>Number of parties that the server has assigned to this level.</summary>
    public static int NumParties =>
        LevelConfigController.Instance.CurrentStartResponse?.GetPartiesFromResponse().Length ?? 0;

    /// <summary>Returns whether time is running out, or nobody is left to be served.</summary>
    public static bool IsAlmostOver(GameContext context)
    {
        if (context.GetGroup(GameMatcher.LevelTimerStarted).First is { hasCountdown: true } clock
            && CountdownSystem.GetTimeRemaining(clock) <= LastSeconds)
            return true;
        return context.hasCustomerCounter && context.customerCounter.value >= Math.Max(NumParties, 1)
            && Array.TrueForAll(
                context.GetGroup(GameMatcher.CustomerState).GetEntities(),
                static party => CustomerUtils.IsInLeavingState(party) || CustomerUtils.IsFinishingLastRequest(party));
    }
}
