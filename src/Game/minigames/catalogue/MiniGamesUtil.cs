/*
 * Gives screens one place to ask about mini-games and to send requests, and passes these on to the
 * MiniGamesManager singleton. Requests return nothing; their results arrive through the callback
 * that the caller hands in. Beyond forwarding, the code here words scores, leads the player back
 * to the list of games, loads the sound bank and logs events. It stores no play data itself, so
 * each answer is as current as the manager's.
 */
namespace Marrowick.Game;

/// <summary>Queries about mini-games for screens.</summary>
public static partial class MiniGamesUtil
{
    /// <summary>
    /// Shared by LoadAudioBank and IsAudioLoaded, which must name the same bank, or the check would
    /// not reflect the load.
    /// </summary>
    private const string SoundBank = "SFX_Minigames";

    /// <summary>Returns a copy.</summary>
    public static List<MiniGame> AllMiniGamesList => [.. Manager.AllMiniGamesList];

    /// <summary>Games that can be played now.</summary>
    public static IEnumerable<MiniGame> OpenGames
    {
        get
        {
            // The time is read once when the property is read, but the filter runs only when the
            // result is enumerated. A result kept for later therefore tests the games against the
            // old time, and enumerating it twice filters twice; read the property again for a
            // fresh answer.
            var now = ServerTimeController.Instance.GetServerDateTime();
            return Manager.AllMiniGamesList.Where(game => game.IsUnlockLevelReached() && game.IsActive(now));
        }
    }

    /// <summary>
    /// Looked up at each use instead of being stored, so that a replaced instance is picked up.
    /// </summary>
    private static MiniGamesManager Manager => MiniGamesManager.Instance;

    public static void FetchMinigames(bool force, Action<bool>? onComplete) => Manager.FetchMinigames(force, onComplete);

    public static MiniGame? GetMinigameOfId(int instanceId) => Manager.GetMiniGameOfId(instanceId);

    public static bool IsMiniGameCompleted(int instanceId) => Manager.IsMiniGameCompleted(instanceId);

    /// <summary>
    /// CountMissingWins subtracts this from the required wins to choose the prize texts.
    /// </summary>
    public static int GetWinsForMiniGame(int instanceId) => Manager.GetWinsForMiniGame(instanceId);

    /// <summary>Returns the best score of this week, even of a lost play.</summary>
    public static int GetBestScore(int instanceId) => Manager.GetBestScore(instanceId);

    public static bool IsPlayUnlockedForMiniGame(int instanceId) => Manager.IsPlayUnlockedForMiniGame(instanceId);

    public static bool IsRewardClaimedForMiniGame(int instanceId) => Manager.IsRewardClaimedForMiniGame(instanceId);

    /// <summary>
    /// Asks the type and not its instance, so this does not go through Manager as the other queries
    /// do.
    /// </summary>
    public static bool IsFeatureAvailable() => MiniGamesManager.IsFeatureAvailable();

    /// <summary>
    /// Depends on the feature alone and not on OpenGames, so the tab can show while no game is
    /// open.
    /// </summary>
    public static bool CanShowMinigameTabInProgressModal() => IsFeatureAvailable();

    /// <summary>Returns the required score as text.</summary>
    public static string GetTarget(int instanceId) => MiniGamesDataUtil.GetTarget(instanceId);

    /// <param name="target">Left out unless it is a number.</param>
    public static string DescribeScore(int score, string target) => int.TryParse(target, out var goal)
        ? StringUtils.FormatNumbers($"{score}/{goal}")
        : StringUtils.FormatNumber(score);

    /// <returns>Null without an opponent.</returns>
    public static string? DescribeOpponent(int? score) => score is { } number
        ? StringManager.Instance.GetString("minigame:5:opponent", [StringUtils.FormatNumber(number)])
        : null;

    public static void MinigameStartRequest(int instanceId, Action<bool, int, bool>? onComplete) =>
        Manager.IssueMinigameStartPlayRequest(instanceId, onComplete);

    public static void MinigameContinuePlayRequest(int instanceId, Action<bool, int, bool>? onComplete) =>
        Manager.IssueMinigameContinuePlayRequest(instanceId, onComplete);

    /// <summary>
    /// The score and the win are passed on separately, and neither is derived from the other here;
    /// the caller decides on the win before calling.
    /// </summary>
    public static void MinigameCompleteRequest(
        int instanceId, Score score, bool won, Action<bool, int, bool>? onComplete) =>
        Manager.IssueMinigameCompleteRequest(instanceId, score, won, onComplete);

    public static void PurchaseMinigameplayRequest(
        int instanceId, Action<bool, int, bool, ItemQuantity[]?>? onComplete) =>
        Manager.IssuePurchaseMinigameplayRequest(instanceId, onComplete);

    public static void FetchMinigameLeaderboardData(
        string tag, Action<bool, MinigameLeaderboardData?>? onComplete, bool forceRefresh) =>
        Manager.FetchMinigameLeaderboardData(tag, onComplete, forceRefresh);

    /// <summary>Leads from a game back to the list of games, where the player opened it: in town or at an event.</summary>
    public static void ReturnToList(Action<bool> onArrived)
    {
        // Kept in a local because the callback needs the same value after the navigation, to tell
        // whether there was an event to fail at.
        var home = Manager.EventBehindList;
        // Without an event, the first result is final. With an event, a failure leads to a second
        // try without it, and that result is reported whatever it is. Each path reports to
        // onArrived only once, so callers need not expect a false before a true.
        DeepLinkHelper.DeepLinkToProgressModal(ProgressModal.Tab.MiniGames, home, hasArrived =>
        {
            // The event may have ended.
            if (hasArrived || home is null)
                onArrived(hasArrived);
            else
                DeepLinkHelper.DeepLinkToProgressModal(ProgressModal.Tab.MiniGames, onNavigationCompleted: onArrived);
        });
    }

    public static void OpenGameOutro(
        MiniGame? miniGame, int score, string target, bool won, Action<bool>? onCompleted, string? reason = null,
        int? opponentScore = null) =>
        MiniGameOutro.Show(miniGame, score, target, won, onCompleted, reason, opponentScore);

    /// <summary>Returns true when the mini-games' sounds are available.</summary>
    public static bool IsAudioLoaded() => AudioBankUtils.Instance.IsBankLoaded(SoundBank);

    /// <summary>
    /// Reports no outcome; callers learn from IsAudioLoaded whether the bank is ready.
    /// </summary>
    public static void LoadAudioBank() => AudioBankUtils.Instance.LoadBank(SoundBank);

    /// <summary>Removes spaces, which event names must not contain.</summary>
    internal static void LogEvent(MiniGame miniGame, string what) => SwrveManager.Instance.LogEvent(
        StringManager.Instance.GetString(miniGame.miniGameNameLoc).Replace(" ", "", StringComparison.Ordinal)
        + $".{what}");
}
