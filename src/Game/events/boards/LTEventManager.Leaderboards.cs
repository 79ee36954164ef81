namespace Marrowick.Game;

/// <summary>Leaderboards, ranks and streaks. Nobody keeps any yet.</summary>
public sealed partial class LTEventManager
{
    [Unbuilt("events")]
    public MarrowickLeaderboardRow[]? GetEventLeaderboard(LTEventLevelKey key) => null;

    [Unbuilt("events")]
    public MarrowickLeaderboardRow? GetPlayerRowForEventLeaderboard(LTEventLevelKey key) => null;

    [Unbuilt("events")]
    public void RefreshEventLeaderboard(
        LTEventLevelKey key, Action<bool, LTEventLevelKey>? onComplete, bool force = false) =>
        InvokeUtils.ProtectedInvoke(onComplete, false, key);

    /// <summary>New places of a leaderboard.</summary>
    [Unbuilt("events")]
    public void HandleUpdatedLeaderboardRows(LTEventLevelKey levelKey, MarrowickLeaderboardRow[]? updatedRows) { }

    [Unbuilt("events")]
    public void RefreshEventBonusStreaksForEventInstances(DateTime now) { }

    [Unbuilt("events")]
    public LTEventBonusStreak? GetBonusStreakForEventInstanceWithId(int eventInstanceId, int streakNumber) => null;

    /// <summary>With the rest of the manager.</summary>
    [Unbuilt("events")]
    private void ResetLeaderboards() { }

    /// <summary>Forgets those of runs that are gone, which the manager knows no longer.</summary>
    [Unbuilt("events")]
    private void DropStaleLeaderboards() { }

    [Unbuilt("events")]
    private void OnGetEventLeaderboardRequestComplete(
        bool succeeded, LTEventLevelKey key, MarrowickLeaderboardRow[]? rows) { }

    [Unbuilt("events")]
    private void OnGetEventBonusStreaksRequestComplete(
        bool succeeded, int eventInstanceId, LTEventBonusStreak[]? streaks, int currentStreak) { }

    [Unbuilt("events")]
    private void OnGetEventLeaderboardRanksRequestComplete(
        bool succeeded, int eventInstanceId, LTEventLevelRank[]? ranks) { }
}
