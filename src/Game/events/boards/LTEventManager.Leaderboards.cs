/*
 * Keeps leaderboards in memory per run and level, together with the time from which each may be
 * requested again. A refresh either answers from this cache or registers its callback and issues a
 * request, whose completion handler stores the rows, raises the refresh event and then runs the
 * callbacks. Rows that arrive by another way enter through the same storing method, which also
 * corrects the player's rank for that level. Resetting and dropping stale runs cover the rank and
 * streak caches too, so a new cache keyed by run has to be added to both.
 */
namespace Marrowick.Game;

/// <summary>
/// Leaderboards of runs and their levels, cached for a while. A score that the player has just earned is added at once.
/// </summary>
public sealed partial class LTEventManager
{
    private readonly Dictionary<LTEventLevelKey, MarrowickLeaderboardRow[]> m_EventLeaderboards = [];

    /// <summary>Time from which a leaderboard is requested again.</summary>
    private readonly Dictionary<LTEventLevelKey, DateTime> m_NextLeaderboardUpdateTime = [];

    /// <summary>
    /// Storing new rows leaves this alone, so it keeps the earlier place until a caller sets
    /// another.
    /// </summary>
    private readonly Dictionary<LTEventLevelKey, int> m_EventLeaderboardLastViewedPlayerPlaces = [];

    /// <summary>
    /// Callbacks waiting for a response, by leaderboard. The completion handler takes them out
    /// before it runs them.
    /// </summary>
    private readonly KeyedCallbacks<LTEventLevelKey, Action<bool, LTEventLevelKey>>
        m_OnEventLeaderboardRefreshCompleteActions = new();

    public event Action<LTEventLevelKey>? OnEventLeaderboardRefreshed;

    /// <summary>
    /// Zero without constants. A leaderboard is then due again as soon as it is stored, so each
    /// refresh sends a request.
    /// </summary>
    private static TimeSpan LeaderboardCacheTime =>
        TimeSpan.FromMinutes(StaticConfigController.Instance.GetConstants()?.nipLeaderboardCacheMinutes ?? 0);

    /// <summary>Returns null before it has been requested.</summary>
    public MarrowickLeaderboardRow[]? GetEventLeaderboard(LTEventLevelKey key) => m_EventLeaderboards.GetValueOrDefault(key);

    public MarrowickLeaderboardRow? GetPlayerRowForEventLeaderboard(LTEventLevelKey key) =>
        Array.Find(GetEventLeaderboard(key) ?? [], static row => row.IsPlayerRow());

    /// <summary>
    /// A missing leaderboard, row or player counts as id 0, and an id without an icon gives the
    /// icon for none.
    /// </summary>
    public AssetInfo GetMementoIconAssetForPlayer(LTEventLevelKey key) =>
        MementoIcons.Find(GetPlayerRowForEventLeaderboard(key)?.player?.mementoId ?? 0) ?? MementoIcons.None;

    /// <summary>Returns <see cref="DateTime.MinValue"/> for a leaderboard that was never loaded.</summary>
    public DateTime GetLastLeaderboardUpdateTime(LTEventLevelKey key) =>
        m_NextLeaderboardUpdateTime.TryGetValue(key, out var next) ? next - LeaderboardCacheTime : DateTime.MinValue;

    /// <summary>Returns a place from 1, or −1 when the player has not seen the leaderboard yet.</summary>
    public int GetLastViewedPlayerPlaceForEventLeaderboard(LTEventLevelKey key) =>
        m_EventLeaderboardLastViewedPlayerPlaces.GetValueOrDefault(key, -1);

    public void SetLastViewedPlayerPlaceForEventLeaderboard(LTEventLevelKey key, int place) =>
        m_EventLeaderboardLastViewedPlayerPlaces[key] = place;

    public void RefreshAndSetLastViewedPlayerPlaceForEventLeaderboard(LTEventLevelKey key) =>
        RefreshEventLeaderboard(key, (succeeded, _) =>
        {
            // Success may mean cached rows without the player. The place viewed before is kept
            // then.
            if (succeeded && GetPlayerRowForEventLeaderboard(key) is { } row)
                SetLastViewedPlayerPlaceForEventLeaderboard(key, row.rank);
        });

    public bool IsRefreshingEventLeaderboard(LTEventLevelKey key) => m_HttpController.IsRequestingEventLeaderboard(key);

    /// <param name="onComplete">Called with whether there is a leaderboard, which may be the cached one.</param>
    /// <param name="force">Ignores the cache.</param>
    public void RefreshEventLeaderboard(
        LTEventLevelKey key, Action<bool, LTEventLevelKey>? onComplete, bool force = false)
    {
        // Also rules out a missing run, which the score check below relies on.
        if (!TakesPart(GetEventInstanceWithId(key.eventInstanceId)))
        {
            InvokeUtils.ProtectedInvoke(onComplete, false, key);
            return;
        }
        // A player with points belongs on the leaderboard, so rows without them are out of date
        // even within the cache time. With a score of 0 their absence is normal, and the cache
        // holds.
        var lacksPlayer = GetEventInstanceWithId(key.eventInstanceId)!.GetOverallScore() >= 1
            && GetPlayerRowForEventLeaderboard(key) is null;
        // A leaderboard that was never loaded has the default time, the earliest possible, so it
        // is always requested.
        if (!lacksPlayer && !force && Now < m_NextLeaderboardUpdateTime.GetValueOrDefault(key))
        {
            InvokeUtils.ProtectedInvoke(onComplete, true, key);
            return;
        }
        // Makes the ranks of all runs due again, not just those of this run, so that they are not
        // served from before this request.
        m_NextLeaderboardRankUpdateTime.Clear();
        m_OnEventLeaderboardRefreshCompleteActions.Add(key, onComplete, once: true);
        // The callback is registered first, so that it is already waiting when the request
        // completes.
        m_HttpController.IssueGetEventLeaderboardRequest(key);
    }

    /// <summary>Estimates the player's place after a level, until the server sends the real ones.</summary>
    public void AddPlayerLeaderboardScore(LTEventLevelKey key, int score)
    {
        if (GetPlayerRowForEventLeaderboard(key) is not { } own)
            return;
        // This is the row object inside the cached array, so the sort below already sees the new
        // score. With scores 90, 70 and 50, a player at 50 who earns 30 has 80 and moves from
        // place 3 to 2.
        own.score += score;
        // The sort is stable: on equal scores the player stays below a row that was above them.
        var rows = m_EventLeaderboards[key].OrderByDescending(static row => row.score).ToArray();
        foreach (var (i, row) in rows.Index())
            row.rank = i + 1;
        m_EventLeaderboards[key] = rows;
    }

    /// <summary>Handles new rows, including those in the response after a level.</summary>
    public void HandleUpdatedLeaderboardRows(LTEventLevelKey levelKey, MarrowickLeaderboardRow[]? updatedRows)
    {
        // A response without rows keeps the cached ones and does not extend their time.
        if (updatedRows is null)
            return;
        // Stored before the event is raised, so that its handlers read the new rows.
        m_EventLeaderboards[levelKey] = updatedRows;
        InvokeUtils.ProtectedInvoke(OnEventLeaderboardRefreshed, levelKey);
        UpdateRank(levelKey, updatedRows);
        m_NextLeaderboardUpdateTime[levelKey] = Now + LeaderboardCacheTime;
    }

    /// <summary>
    /// The player must have joined the run and reached the level that unlocks it. A run without a
    /// state counts as not joined.
    /// </summary>
    private static bool TakesPart(LTEventInstance? instance) =>
        instance is not null && instance.GetState()?.DidParticipateInEvent() == true && instance.IsUnlockLevelReached();

    /// <summary>
    /// Forgets waiting callbacks without calling them, here and for ranks and streaks.
    /// </summary>
    private void ResetLeaderboards()
    {
        m_EventLeaderboards.Clear();
        m_NextLeaderboardUpdateTime.Clear();
        m_EventLeaderboardLastViewedPlayerPlaces.Clear();
        m_OnEventLeaderboardRefreshCompleteActions.Clear();
        ResetRanks();
        m_EventBonusStreaks.Clear();
        m_OnEventBonusStreaksRefreshCompleteActions.Clear();
    }

    /// <summary>Drops leaderboards of runs that no longer exist.</summary>
    private void DropStaleLeaderboards()
    {
        Drop(m_EventLeaderboards, static key => key.eventInstanceId);
        Drop(m_NextLeaderboardUpdateTime, static key => key.eventInstanceId);
        Drop(m_EventLeaderboardLastViewedPlayerPlaces, static key => key.eventInstanceId);
        Drop(m_EventLeaderboardRanks, static id => id);
        Drop(m_NextLeaderboardRankUpdateTime, static id => id);
        Drop(m_EventBonusStreaks, static id => id);

        void Drop<TKey, TValue>(Dictionary<TKey, TValue> cache, Func<TKey, int> idOf) where TKey : notnull
        {
            // The keys are copied first, because the loop removes entries from the dictionary that
            // they come from.
            foreach (var key in cache.Keys.Where(key => GetEventInstanceWithId(idOf(key)) is null).ToArray())
                cache.Remove(key);
        }
    }

    private void OnGetEventLeaderboardRequestComplete(
        bool succeeded, LTEventLevelKey key, MarrowickLeaderboardRow[]? rows)
    {
        // Taken out before anything runs, so that a callback which refreshes again waits for the
        // next response instead of joining this list.
        var callbacks = m_OnEventLeaderboardRefreshCompleteActions.Take(key);
        if (succeeded)
            HandleUpdatedLeaderboardRows(key, rows);
        // Runs after the rows are stored, so callbacks can read them. A failure leaves the cached
        // rows and their time unchanged.
        foreach (var callback in callbacks)
            InvokeUtils.ProtectedInvoke(callback, succeeded, key);
    }
}
