/*
 * Caches one MinigameLeaderboardData per tag and fills it from two answers: rows and tiers from
 * one, streaks from the other. UseEpisodeTags creates the entries when the games arrive and
 * requests each leaderboard. OnLeaderboardReceived fills the entry and asks for the streaks, which
 * OnStreaksReceived adds to the same object. An answer for a tag without an entry counts as a
 * failure, so the entry must exist before its request is sent. Callbacks for both are kept per
 * tag, whereas reward claims share a single one.
 */
namespace Marrowick.Game;

/// <remarks>Weekly leaderboards, identified by the tags in the configuration.</remarks>
public sealed partial class MiniGamesManager
{
    /// <summary>
    /// A missing entry means that the tag is unknown or its reward has been claimed.
    /// </summary>
    private readonly Dictionary<string, MinigameLeaderboardData> m_TagWiseLeaderboardData = [];
    /// <summary>
    /// A later call for the same tag replaces the callback of an earlier one that is still waiting.
    /// </summary>
    private readonly Dictionary<string, Action<bool, MinigameLeaderboardData?>?> m_MinigameGetLeaderboardActions = [];
    private readonly Dictionary<string, Action<bool, MinigameLeaderboardData?>?> m_MinigamebonusStreakActions = [];

    private string m_CurrentEpisodeTag = "";
    private Action<bool, string, ItemQuantity[]?>? m_MinigameLeaderboardRewardClaimAction;

    /// <summary>Leaderboard of the current week.</summary>
    public MinigameLeaderboardData? CurrentEpisodeLeaderboard => GetCachedMinigameLeaderboardData(m_CurrentEpisodeTag);

    public void ShowCurrentLeaderboard(Action? onOpened = null) =>
        MinigameLeaderboardModal.Open(CurrentEpisodeLeaderboard, null, false, onOpened);

    public MinigameLeaderboardData? GetCachedMinigameLeaderboardData(string tag) =>
        m_TagWiseLeaderboardData.GetValueOrDefault(tag);

    /// <param name="forceRefresh">Ignores the cached leaderboard.</param>
    public void FetchMinigameLeaderboardData(
        string tag, Action<bool, MinigameLeaderboardData?>? onComplete, bool forceRefresh)
    {
        // A call without a tag fails at once, without a request.
        if (tag.Length == 0)
        {
            InvokeUtils.ProtectedInvoke(onComplete, false, null);
            return;
        }
        if (forceRefresh)
        {
            m_MinigameGetLeaderboardActions[tag] = onComplete;
            m_HttpController.IssueMiniGameLeaderboardGetRequest(tag);
            return;
        }
        // Streaks still within their cooldown are written into the cached entry during this call,
        // so the callback below already sees them; otherwise they follow later.
        IssueGetMinigameBonusStreakRequest(tag, null);
        // Reports success even if nothing is cached for the tag, so the caller must check the data
        // for null.
        InvokeUtils.ProtectedInvoke(onComplete, true, GetCachedMinigameLeaderboardData(tag));
    }

    public void IssueGetMinigameBonusStreakRequest(string tag, Action<bool, MinigameLeaderboardData?>? onComplete)
    {
        // Stored before the request, because cached streaks are answered before the next call
        // returns.
        m_MinigamebonusStreakActions[tag] = onComplete;
        m_HttpController.IssueGetMinigameBonusStreaksRequest(tag, forceRefresh: false);
    }

    public void IssueLeaderboardRewardClaimRequest(
        string tag, IReadOnlyList<int> rewardIds, Action<bool, string, ItemQuantity[]?>? onComplete)
    {
        m_MinigameLeaderboardRewardClaimAction = onComplete;
        m_HttpController.IssueMiniGamesLeaderboardRewardClaimRequest(tag, rewardIds);
    }

    private void ResetLeaderboards()
    {
        m_MinigameLeaderboardRewardClaimAction = null;
        m_MinigameGetLeaderboardActions.Clear();
        m_MinigamebonusStreakActions.Clear();
        m_TagWiseLeaderboardData.Clear();
    }

    /// <summary>Loads the leaderboards with uncollected rewards.</summary>
    private void UseEpisodeTags(string[] tagIds)
    {
        var config = StaticConfigController.Instance.Config;
        if (config is not { constants.miniGamesLeaderboardEnabled: true })
            return;
        // The server sends tag ids; the date ranges needed below are in the configuration.
        TagUtils.ResolveTagIdReferences(config, tagIds, out var tags);
        var now = ServerTimeController.Instance.GetServerDateTime();
        foreach (var tag in tags)
        {
            // Of several active tags, the last one becomes the current week.
            if (tag.dateRange.IsDefined && tag.dateRange.IsActive(now))
                m_CurrentEpisodeTag = tag.id;
            // The empty entry must be there before the request, as OnLeaderboardReceived ignores
            // rows for a tag that has none.
            m_TagWiseLeaderboardData[tag.id] = new MinigameLeaderboardData { tag = tag.id };
            FetchMinigameLeaderboardData(
                tag.id,
                (succeeded, data) =>
                {
                    if (succeeded && data is not null)
                        AnnounceRewards(data);
                },
                forceRefresh: true);
        }
    }

    /// <summary>
    /// Goes in front of the content already waiting in the queue.
    /// </summary>
    private void AnnounceRewards(MinigameLeaderboardData board) =>
        MapContentQueue.TryEnqueue(
            new MapQContent_MinigamesClaimLeaderboardReward(board, m_AssetRequirementSet), addToFront: true);

    private void OnLeaderboardReceived(bool succeeded, MiniGameLeaderboardGetResponse response)
    {
        // Null after a failure, and also if the entry was removed while the request was pending;
        // the callback then receives false.
        var data = succeeded ? GetCachedMinigameLeaderboardData(response.tag) : null;
        if (data is not null)
        {
            (data.rows, data.tiers) = (response.leaderboardRows, response.leaderboardTiers);
            foreach (var tier in data.tiers)
                tier.DoPostProcessing(RewardManager.Instance.GetRewardAsync);
            // The streaks may be added to this object only after the callback below has received
            // it.
            IssueGetMinigameBonusStreakRequest(response.tag, null);
            // With 5 cache minutes, an answer at 12:00 sets 12:05; without constants, the time is
            // now.
            data.SetNextLeaderboardUpdateTime(ServerTimeController.Instance.GetServerDateTime()
                .AddMinutes(StaticConfigController.Instance.GetConstants()?.nipLeaderboardCacheMinutes ?? 0));
        }
        // Removed before it is called, so that a callback may request the same tag again without
        // losing its new entry.
        if (m_MinigameGetLeaderboardActions.Remove(response.tag, out var finished))
            InvokeUtils.ProtectedInvoke(finished, data is not null, data);
    }

    private void OnStreaksReceived(bool succeeded, GetMinigameBonusStreaksResponse response)
    {
        var data = succeeded ? GetCachedMinigameLeaderboardData(response.tag) : null;
        if (data is not null)
            (data.bonusStreakNumber, data.bonusStreaks) = (response.currentBonusStreak, response.bonusStreaks);
        if (m_MinigamebonusStreakActions.Remove(response.tag, out var finished))
            InvokeUtils.ProtectedInvoke(finished, data is not null, data);
    }

    /// <summary>The caller shows the rewards and adds them to the inventory.</summary>
    private void OnLeaderboardRewardClaimed(bool succeeded, MiniGameLeaderboardRewardClaimResponse? response)
    {
        if (!succeeded || response is null)
        {
            InvokeUtils.ProtectedInvoke(m_MinigameLeaderboardRewardClaimAction, false, "", null);
            return;
        }
        // Dropped so that FetchMinigames does not announce a reward that has been collected.
        m_TagWiseLeaderboardData.Remove(response.tag);
        InvokeUtils.ProtectedInvoke(m_MinigameLeaderboardRewardClaimAction, true, response.tag, response.Rewards);
    }
}
