using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>The week's leaderboard of all mini-games.</summary>
[Unbuilt("arcade")]
public sealed class MinigameLeaderboardModal : Component
{
    /// <param name="onDone">Whether it has been shown.</param>
    public static void Open(MinigameLeaderboardData? data, Action? onDone, bool forceRefresh) =>
        InvokeUtils.ProtectedInvoke(onDone);
}
