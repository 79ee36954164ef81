/*
 * Keeps the games, the player's progress and the callbacks of waiting callers, and offers lookups
 * and requests based on them. Initialize has to run before the first request, because it creates
 * the controller that sends them. FetchMinigames either answers from known data or queues its
 * callback and sends a request; the other requests store their callback first and then send.
 * Answers arrive in the methods handed to the controller. Successful answers about a game replace
 * m_PlayerData before the callback runs, so lookups inside it see the new progress.
 */
namespace Marrowick.Game;

/// <summary>
/// Knows the mini-games and the player's progress, and sends all requests about them. Each kind of request stores a
/// single callback, that of the last caller.
/// </summary>
public sealed partial class MiniGamesManager : ASingleton<MiniGamesManager>, IInitialize
{
    /// <summary>
    /// Passed to callbacks as the instance id when a request has failed.
    /// </summary>
    private const int NoGame = -1;

    /// <summary>
    /// The games of m_MiniGamesList by instance id; DoPostProcessing refills both together.
    /// </summary>
    private readonly Dictionary<int, MiniGame> m_MiniGames = [];
    private readonly List<MiniGame> m_MiniGamesList = [];
    /// <summary>
    /// Unlike the single callbacks below, these are queued, since several callers can wait for one
    /// answer.
    /// </summary>
    private readonly Queue<Action<bool>> m_OnGetMinigamesCompleteActions = new();

    private AssetRequirementSet? m_AssetRequirementSet;
    private MiniGameHttpController m_HttpController = null!;
    /// <summary>
    /// Null until the first answer; the lookups below then return 0 or false.
    /// </summary>
    private MiniGamesPlayerData? m_PlayerData;
    /// <summary>
    /// The first flag tells that an answer has arrived, even one without games.
    /// </summary>
    private bool m_IsDataAvailable, m_Initialized;
    private Action<bool, int, ItemQuantity[]?>? m_MinigameRewardClaimAction;
    private Action<bool, int, bool, ItemQuantity[]?>? m_PurchaseMinigameplayAction;
    private Action<bool, int, bool>? m_MinigameContinuePlayAction, m_MinigameCompleteAction, m_MinigameStartAction;

    /// <summary>Event above whose home screen the list was open when the current game was chosen.</summary>
    internal LTEventInstance? EventBehindList { get; set; }

    /// <summary>How far the list was scrolled when the current game was chosen, in canvas units.</summary>
    internal float PositionInList { get; set; }

    /// <summary>In server order.</summary>
    public IReadOnlyList<MiniGame> AllMiniGamesList => m_MiniGamesList;

    /// <summary>
    /// Needs both the switch in the configuration and the player's unlock; false while no
    /// configuration is loaded.
    /// </summary>
    public static bool IsFeatureAvailable() =>
        StaticConfigController.Instance.Config is { constants.miniGamesEnabled: true }
        && FeatureUnlockManager.Instance.GetIsFeatureUnlocked(FeatureUnlockType.MiniGames);

    public void Initialize()
    {
        if (m_Initialized)
            return;
        m_Initialized = true;
        m_AssetRequirementSet = AssetRequirementSet.GetInstance(AssetRequirementNames.kMinigameDLC);
        Reset();
    }

    /// <summary>
    /// Leaves m_Initialized set, so a later Initialize does not reset again.
    /// </summary>
    public override void ForgetPlayer() => Reset();

    private void Reset()
    {
        // A new controller also starts without cached streaks and without a pending request for
        // the games.
        m_HttpController = new MiniGameHttpController(
            GetMiniGamesRequestDelegate, OnRewardClaimed, OnLeaderboardRewardClaimed, OnPlayPurchased,
            OnPlayContinued, OnPlayCompleted, OnPlayStarted, OnLeaderboardReceived, OnStreaksReceived);
        ResetAllData(true);
    }

    /// <summary>Sends a request if no games are known, or all known ones have ended.</summary>
    /// <param name="onComplete">Called with whether the games are known.</param>
    public void FetchMinigames(bool force, Action<bool>? onComplete)
    {
        var now = ServerTimeController.Instance.GetServerDateTime();
        // TrueForAll is true for an empty list as well, so an answer without games is requested
        // again at the next call.
        if (m_IsDataAvailable && m_MiniGamesList.TrueForAll(game => game.HasEnded(now)))
            m_IsDataAvailable = false;
        // If the feature is unavailable, nothing is sent and the callback receives whether games
        // are known from before.
        if (m_IsDataAvailable || !IsFeatureAvailable())
        {
            AnnounceGames();
            // Boards without rows are still loading or were invalidated by a completed play, so
            // they have nothing to announce.
            foreach (var board in m_TagWiseLeaderboardData.Values.Where(static board => board.rows is not null))
                AnnounceRewards(board);
            InvokeUtils.ProtectedInvoke(onComplete, m_IsDataAvailable);
            return;
        }
        // Queued before sending, so that the callback is there whenever the answer comes.
        RegisterForNextGetMinigame(onComplete);
        m_HttpController.IssueGetMiniGamesRequest(force);
    }

    /// <summary>Loads games and progress again, even if they are known.</summary>
    public void ReloadMinigames()
    {
        // Without this, FetchMinigames would answer from the known games.
        m_IsDataAvailable = false;
        FetchMinigames(force: true, null);
    }

    public void RegisterForNextGetMinigame(Action<bool>? onComplete)
    {
        if (onComplete is not null)
            m_OnGetMinigamesCompleteActions.Enqueue(onComplete);
    }

    public MiniGame? GetMiniGameOfId(int instanceId) => m_MiniGames.GetValueOrDefault(instanceId);

    /// <summary>
    /// OnPlayCompleted compares this number before and after the new progress is stored to detect a
    /// win.
    /// </summary>
    public int GetWinsForMiniGame(int instanceId) => m_PlayerData?.wins.GetValueOrDefault(instanceId) ?? 0;

    public int GetBestScore(int instanceId) =>
        m_PlayerData?.cummulativeScores.GetValueOrDefault(instanceId).score ?? 0;

    /// <summary>
    /// After a start, false means that the play was used up; after a continue or a purchase, true
    /// means that the player may play.
    /// </summary>
    public bool IsPlayUnlockedForMiniGame(int instanceId) =>
        m_PlayerData?.playUnlocked.GetValueOrDefault(instanceId) ?? false;

    /// <summary>
    /// An empty array counts as not claimed.
    /// </summary>
    public bool IsRewardClaimedForMiniGame(int instanceId) =>
        m_PlayerData?.rewardClaimed.GetValueOrDefault(instanceId) is { Length: > 0 };

    /// <summary>Returns false for an unknown game.</summary>
    public bool IsMiniGameCompleted(int instanceId) =>
        m_PlayerData?.wins.TryGetValue(instanceId, out var wins) == true
        && MiniGamesDataUtil.GetMinigameParamsHelper(instanceId) is not null
        && wins >= MiniGamesDataUtil.GetWinsRequired(instanceId);

    /// <summary>
    /// The callback receives the success, the instance id and whether the play was used up.
    /// </summary>
    public void IssueMinigameStartPlayRequest(int instanceId, Action<bool, int, bool>? onComplete)
    {
        m_MinigameStartAction = onComplete;
        m_HttpController.IssueMinigameStartRequest(instanceId);
    }

    /// <summary>
    /// The last value given to the callback is not the won passed here, but whether the number of
    /// wins in the server's progress rose, such as from 2 to 3.
    /// </summary>
    public void IssueMinigameCompleteRequest(int instanceId, Score score, bool won, Action<bool, int, bool>? onComplete)
    {
        m_MinigameCompleteAction = onComplete;
        // The points of this play count there, so it is loaded again when it is shown.
        if (CurrentEpisodeLeaderboard is { } board)
            board.rows = null;
        m_HttpController.IssueMinigameCompleteRequest(instanceId, score, won);
    }

    public void IssueMinigameContinuePlayRequest(int instanceId, Action<bool, int, bool>? onComplete)
    {
        m_MinigameContinuePlayAction = onComplete;
        m_HttpController.IssueMinigameContinuePlayRequest(instanceId);
    }

    /// <summary>
    /// The price is deducted from the player's items before the callback receives it; after a
    /// failure it is null.
    /// </summary>
    public void IssuePurchaseMinigameplayRequest(int instanceId, Action<bool, int, bool, ItemQuantity[]?>? onComplete)
    {
        m_PurchaseMinigameplayAction = onComplete;
        m_HttpController.IssuePurchaseMinigameplayRequest(instanceId);
    }

    /// <summary>
    /// The callback receives the rewards once they have been applied to the client's data, or null
    /// after a failure.
    /// </summary>
    public void IssueRewardClaimRequest(
        int instanceId, IReadOnlyList<int> rewardIds, Action<bool, int, ItemQuantity[]?>? onComplete)
    {
        m_MinigameRewardClaimAction = onComplete;
        m_HttpController.IssueMiniGamesRewardClaimRequest(instanceId, rewardIds);
    }

    /// <summary>
    /// Clears only the lookup by id when new games replace the old, and everything below when the
    /// player is forgotten.
    /// </summary>
    private void ResetAllData(bool all)
    {
        m_MiniGames.Clear();
        // A refresh must stop here: its queued callbacks are called only after DoPostProcessing,
        // and the progress was stored just before, so clearing either would lose them.
        if (!all)
            return;
        m_IsDataAvailable = false;
        m_OnGetMinigamesCompleteActions.Clear();
        m_MinigameRewardClaimAction = null;
        m_PurchaseMinigameplayAction = null;
        m_MinigameContinuePlayAction = m_MinigameCompleteAction = m_MinigameStartAction = null;
        ResetLeaderboards();
        m_MiniGamesList.Clear();
        m_PlayerData = null;
        MiniGamesDataUtil.ResetData();
    }
}
