/*
 * Caches one array of level ranks per run and requests it again once its time has passed. A single
 * rank is looked up in the cached leaderboard first and in this array second, because the
 * leaderboard may hold a newer estimate. The two are kept in step from the other side as well:
 * when leaderboard rows arrive, the matching entry here is replaced. Requesting any leaderboard
 * also clears the times here, so the next refresh of ranks asks the server.
 */
namespace Marrowick.Game;

/// <summary>Player's ranks in the levels of a run, without the whole leaderboards.</summary>
public sealed partial class LTEventManager
{
    /// <summary>
    /// By run id. Entries are replaced within the array, so a caller that keeps the array sees
    /// later ranks.
    /// </summary>
    private readonly Dictionary<int, LTEventLevelRank[]> m_EventLeaderboardRanks = [];

    private readonly KeyedCallbacks<int, Action<bool, int>> m_OnEventLeaderboardRanksRefreshCompleteActions = new();

    /// <summary>Time from which ranks are requested again, by run id.</summary>
    private readonly Dictionary<int, DateTime> m_NextLeaderboardRankUpdateTime = [];

    /// <summary>Receives the id of the run.</summary>
    public event Action<int>? OnEventLeaderboardRanksRefreshed;

    public LTEventLevelRank[]? GetLeaderboardRanksForEventInstanceWithId(int eventInstanceId) =>
        m_EventLeaderboardRanks.GetValueOrDefault(eventInstanceId);

    /// <summary>Returns 0 for a level without a rank, and −1 while ranks are unknown.</summary>
    public int GetLeaderboardRankForEventInstanceWithId(int eventInstanceId, LevelPath level)
    {
        // This row already includes points added after a level, which the ranks below do not.
        if (GetPlayerRowForEventLeaderboard(new LTEventLevelKey(eventInstanceId, level)) is { } row)
            return row.rank;
        // A level that is not found yields a default entry, whose rank is 0.
        return GetLeaderboardRanksForEventInstanceWithId(eventInstanceId) is { } ranks
            ? Array.Find(ranks, entry => entry.level == level).rank
            : -1;
    }

    public void RefreshEventLeaderboardRanks(int eventInstanceId, Action<bool, int>? onComplete, bool force = false)
    {
        // Reaching the unlock level is enough here; unlike for leaderboards, the player need not
        // have joined. A missing run fails too.
        if (GetEventInstanceWithId(eventInstanceId)?.IsUnlockLevelReached() != true)
        {
            InvokeUtils.ProtectedInvoke(onComplete, false, eventInstanceId);
            return;
        }
        if (!force && Now < m_NextLeaderboardRankUpdateTime.GetValueOrDefault(eventInstanceId))
        {
            InvokeUtils.ProtectedInvoke(onComplete, true, eventInstanceId);
            return;
        }
        m_OnEventLeaderboardRanksRefreshCompleteActions.Add(eventInstanceId, onComplete);
        m_HttpController.IssueGetEventLeaderboardRanksRequest(eventInstanceId);
    }

    private void ResetRanks()
    {
        m_EventLeaderboardRanks.Clear();
        m_OnEventLeaderboardRanksRefreshCompleteActions.Clear();
        m_NextLeaderboardRankUpdateTime.Clear();
    }

    /// <summary>Ranks a player who is not on the leaderboard after everybody on it.</summary>
    private void UpdateRank(LTEventLevelKey key, MarrowickLeaderboardRow[] rows)
    {
        var ranks = GetLeaderboardRanksForEventInstanceWithId(key.eventInstanceId);
        var index = ranks is null ? -1 : Array.FindIndex(ranks, entry => entry.level == key.level);
        if (index < 0)
            return;
        var own = Array.FindIndex(rows, static row => row.IsPlayerRow());
        // Relies on the rows being sorted from the best. A player at index 4 gets place 5; one who
        // is missing from 50 rows gets 51.
        var place = own < 0 ? rows.Length + 1 : own + 1;
        // An unchanged place raises no event, which spares listeners a needless update.
        if (ranks![index].rank == place)
            return;
        ranks[index] = new LTEventLevelRank(key.level, place);
        InvokeUtils.ProtectedInvoke(OnEventLeaderboardRanksRefreshed, key.eventInstanceId);
    }

    private void OnGetEventLeaderboardRanksRequestComplete(
        bool succeeded, int eventInstanceId, LTEventLevelRank[]? ranks)
    {
        var callbacks = m_OnEventLeaderboardRanksRefreshCompleteActions.Take(eventInstanceId);
        if (succeeded)
        {
            // Success without ranks is stored as an empty array, so levels then report 0, for no
            // rank, rather than −1, for unknown.
            m_EventLeaderboardRanks[eventInstanceId] = ranks ?? [];
            InvokeUtils.ProtectedInvoke(OnEventLeaderboardRanksRefreshed, eventInstanceId);
        }
        foreach (var callback in callbacks)
            InvokeUtils.ProtectedInvoke(callback, succeeded, eventInstanceId);
        m_NextLeaderboardRankUpdateTime[eventInstanceId] = Now + LeaderboardCacheTime;
    }
}
