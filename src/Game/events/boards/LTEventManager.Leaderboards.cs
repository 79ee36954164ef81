namespace Marrowick.Game;

/// <summary>
/// The leaderboards of runs and of their levels. Each is kept for a while; a score that the player has just earned is
/// added at once.
/// </summary>
public sealed partial class LTEventManager
{
    private readonly Dictionary<LTEventLevelKey, MarrowickLeaderboardRow[]> m_EventLeaderboards = [];

    /// <summary>A board is asked for anew from then on.</summary>
    private readonly Dictionary<LTEventLevelKey, DateTime> m_NextLeaderboardUpdateTime = [];

    private readonly Dictionary<LTEventLevelKey, int> m_EventLeaderboardLastViewedPlayerPlaces = [];

    private readonly KeyedCallbacks<LTEventLevelKey, Action<bool, LTEventLevelKey>>
        m_OnEventLeaderboardRefreshCompleteActions = new();

    public event Action<LTEventLevelKey>? OnEventLeaderboardRefreshed;

    private static TimeSpan LeaderboardCacheTime =>
        TimeSpan.FromMinutes(StaticConfigController.Instance.GetConstants()?.nipLeaderboardCacheMinutes ?? 0);

    /// <summary>Null before it was asked for.</summary>
    public MarrowickLeaderboardRow[]? GetEventLeaderboard(LTEventLevelKey key) => m_EventLeaderboards.GetValueOrDefault(key);

    public MarrowickLeaderboardRow? GetPlayerRowForEventLeaderboard(LTEventLevelKey key) =>
        Array.Find(GetEventLeaderboard(key) ?? [], static row => row.IsPlayerRow());

    public AssetInfo GetMementoIconAssetForPlayer(LTEventLevelKey key) =>
        MementoIcons.Find(GetPlayerRowForEventLeaderboard(key)?.player?.mementoId ?? 0) ?? MementoIcons.None;

    /// <summary>The earliest date of all for a board that was never there.</summary>
    public DateTime GetLastLeaderboardUpdateTime(LTEventLevelKey key) =>
        m_NextLeaderboardUpdateTime.TryGetValue(key, out var next) ? next - LeaderboardCacheTime : DateTime.MinValue;

    /// <summary>From 1; −1 when the player has not looked at it yet.</summary>
    public int GetLastViewedPlayerPlaceForEventLeaderboard(LTEventLevelKey key) =>
        m_EventLeaderboardLastViewedPlayerPlaces.GetValueOrDefault(key, -1);

    public void SetLastViewedPlayerPlaceForEventLeaderboard(LTEventLevelKey key, int place) =>
        m_EventLeaderboardLastViewedPlayerPlaces[key] = place;

    public void RefreshAndSetLastViewedPlayerPlaceForEventLeaderboard(LTEventLevelKey key) =>
        RefreshEventLeaderboard(key, (succeeded, _) =>
        {
            if (succeeded && GetPlayerRowForEventLeaderboard(key) is { } row)
                SetLastViewedPlayerPlaceForEventLeaderboard(key, row.rank);
        });

    public bool IsRefreshingEventLeaderboard(LTEventLevelKey key) => m_HttpController.IsRequestingEventLeaderboard(key);

    /// <param name="onComplete">Whether there is a board. It may be the one that was there before.</param>
    /// <param name="force">The server is asked in any case.</param>
    public void RefreshEventLeaderboard(
        LTEventLevelKey key, Action<bool, LTEventLevelKey>? onComplete, bool force = false)
    {
        if (!TakesPart(GetEventInstanceWithId(key.eventInstanceId)))
        {
            InvokeUtils.ProtectedInvoke(onComplete, false, key);
            return;
        }
        var lacksPlayer = GetEventInstanceWithId(key.eventInstanceId)!.GetOverallScore() >= 1
            && GetPlayerRowForEventLeaderboard(key) is null;
        if (!lacksPlayer && !force && Now < m_NextLeaderboardUpdateTime.GetValueOrDefault(key))
        {
            InvokeUtils.ProtectedInvoke(onComplete, true, key);
            return;
        }
        m_NextLeaderboardRankUpdateTime.Clear();
        m_OnEventLeaderboardRefreshCompleteActions.Add(key, onComplete, once: true);
        m_HttpController.IssueGetEventLeaderboardRequest(key);
    }

    /// <summary>For a level that was just played; the server tells the true places later.</summary>
    public void AddPlayerLeaderboardScore(LTEventLevelKey key, int score)
    {
        if (GetPlayerRowForEventLeaderboard(key) is not { } own)
            return;
        own.score += score;
        var rows = m_EventLeaderboards[key].OrderByDescending(static row => row.score).ToArray();
        foreach (var (i, row) in rows.Index())
            row.rank = i + 1;
        m_EventLeaderboards[key] = rows;
    }

    /// <summary>New places of a board, also from the answer after a level.</summary>
    public void HandleUpdatedLeaderboardRows(LTEventLevelKey levelKey, MarrowickLeaderboardRow[]? updatedRows)
    {
        if (updatedRows is null)
            return;
        m_EventLeaderboards[levelKey] = updatedRows;
        InvokeUtils.ProtectedInvoke(OnEventLeaderboardRefreshed, levelKey);
        UpdateRank(levelKey, updatedRows);
        m_NextLeaderboardUpdateTime[levelKey] = Now + LeaderboardCacheTime;
    }

    private static bool TakesPart(LTEventInstance? instance) =>
        instance is not null && instance.GetState()?.DidParticipateInEvent() == true && instance.IsUnlockLevelReached();

    /// <summary>With the rest of the manager.</summary>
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

    /// <summary>Forgets those of runs that are gone, which the manager knows no longer.</summary>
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
            foreach (var key in cache.Keys.Where(key => GetEventInstanceWithId(idOf(key)) is null).ToArray())
                cache.Remove(key);
        }
    }

    private void OnGetEventLeaderboardRequestComplete(
        bool succeeded, LTEventLevelKey key, MarrowickLeaderboardRow[]? rows)
    {
        var callbacks = m_OnEventLeaderboardRefreshCompleteActions.Take(key);
        if (succeeded)
            HandleUpdatedLeaderboardRows(key, rows);
        foreach (var callback in callbacks)
            InvokeUtils.ProtectedInvoke(callback, succeeded, key);
    }
}
