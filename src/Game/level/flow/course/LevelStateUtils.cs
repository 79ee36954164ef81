using Marrowick.Entities;

namespace Marrowick.Game;

/// <summary>Where a level stands between its start and its end.</summary>
public static class LevelStateUtils
{
    /// <summary>Something matches from the moment in which the end is decided.</summary>
    public static readonly IMatcher<GameEntity> EndedOrEnding =
        GameMatcher.AnyOf(GameMatcher.LevelEndDelay, GameMatcher.LevelEnded);

    /// <summary>As the server has dealt them for this level.</summary>
    public static int NumParties =>
        LevelConfigController.Instance.CurrentStartResponse?.GetPartiesFromResponse().Length ?? 0;
}
