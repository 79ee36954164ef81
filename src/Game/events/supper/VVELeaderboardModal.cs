namespace Marrowick.Game;

/// <summary>The leaderboard of a venue event. There is none yet.</summary>
[Unbuilt("events")]
public static class VVELeaderboardModal
{
    /// <param name="onDoneAction">The window is gone again, or could not be opened.</param>
    public static void Open(LTEventInstance? eventInst, Action? onDoneAction = null) =>
        InvokeUtils.ProtectedInvoke(onDoneAction);
}
