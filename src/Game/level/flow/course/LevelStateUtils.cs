using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Phases of a level between its start and its end.</summary>
public static class LevelStateUtils
{
    /// <summary>Matches from the moment at which the end is decided.</summary>
    public static readonly IMatcher<GameEntity> EndedOrEnding =
        GameMatcher.AnyOf(GameMatcher.LevelEndDelay, GameMatcher.LevelEnded);

    /// <summary>Number of parties that the server has assigned to this level.</summary>
    public static int NumParties =>
        LevelConfigController.Instance.CurrentStartResponse?.GetPartiesFromResponse().Length ?? 0;
}
