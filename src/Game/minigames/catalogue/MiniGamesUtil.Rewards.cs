/*
 * Words and pictures a game's prize, and claims prizes with their reward windows. ClaimReward
 * handles one game: it checks that a claim is due, sends it, logs it and shows the result.
 * ClaimRewards handles a list by calling itself with the rest each time a reward window closes.
 * Both send through ClaimRewardRequest and display through ShowReward, whose closing callback
 * drives whatever comes next.
 */
namespace Marrowick.Game;

/// <remarks>Describes and collects rewards.</remarks>
public static partial class MiniGamesUtil
{
    /// <summary>Returns the contents of the game's prize, with their pictures.</summary>
    public static string DescribePrize(MiniGame game) => IconUtils.FormatItemQuantitiesWithInlineIconTag(
        [.. game.Reward.SelectMany(static reward => reward.GetItemQuantities())], " ");

    /// <summary>Says how many wins the game's prize still needs.</summary>
    public static string DescribeWayToPrize(MiniGame game)
    {
        // With 5 wins required, 3 won leaves 2 and gives the text with a number, 4 won leaves 1
        // and gives the last-win text, and 5 or more leaves 0 or less and gives the text for a
        // prize already reached.
        var missing = CountMissingWins(game);
        var (strings, prize) = (StringManager.Instance, DescribePrize(game));
        return missing switch
        {
            > 1 => strings.GetString("minigame:intro:prize", [StringUtils.FormatNumber(missing), prize]),
            1 => strings.GetString("minigame:intro:lastwin", [prize]),
            _ => strings.GetString("minigame:outro:prize", [prize]),
        };
    }

    /// <summary>The same beside a picture of the prize.</summary>
    public static string DescribeMissingWins(MiniGame game) => CountMissingWins(game) is > 1 and var missing
        ? StringManager.Instance.GetString("minigame:card:wins", [StringUtils.FormatNumber(missing)])
        : StringManager.Instance.GetString("minigame:card:lastwin");

    /// <summary>
    /// An unknown game sends an empty list of reward ids, never null.
    /// </summary>
    public static void ClaimRewardRequest(int instanceId, Action<bool, int, ItemQuantity[]?>? onComplete) =>
        Manager.IssueRewardClaimRequest(instanceId, GetMinigameOfId(instanceId)?.rewardIds ?? [], onComplete);

    public static void ClaimLeaderboardRewardRequest(
        string tag, IReadOnlyList<int> rewardIds, Action<bool, string, ItemQuantity[]?>? onComplete) =>
        Manager.IssueLeaderboardRewardClaimRequest(tag, rewardIds, onComplete);

    /// <param name="onComplete">Called when the player has seen the reward, or when there is none.</param>
    public static void ClaimReward(int instanceId, Action? onComplete)
    {
        // An unknown game, an unfinished one and an already claimed one send no request, but still
        // call back at once so that the caller's flow goes on.
        if (GetMinigameOfId(instanceId) is not { } game || !IsMiniGameCompleted(instanceId)
            || IsRewardClaimedForMiniGame(instanceId))
        {
            InvokeUtils.ProtectedInvoke(onComplete);
            return;
        }
        ClaimRewardRequest(instanceId, (succeeded, id, rewards) =>
        {
            // A reply for another game counts like a failure: nothing is logged or shown, and the
            // caller goes on.
            if (!succeeded || id != instanceId)
            {
                InvokeUtils.ProtectedInvoke(onComplete);
                return;
            }
            // Logged only after a successful claim; a game called "Star Hop" gives
            // "StarHop.Reward".
            LogEvent(game, "Reward");
            ShowReward(game, rewards, onComplete);
        });
    }

    /// <summary>Collects rewards one after another, and pauses other town popups meanwhile.</summary>
    public static void ClaimRewards(List<int> instanceIds)
    {
        const MapQueuePauseSource source = MapQueuePauseSource.MiniGameBulkRewardsClaiming;
        // Ends the recursion, since neither null nor an empty list matches. [7, 8, 9] claims 7 and
        // leaves [8, 9] as a new list, so the caller's list stays unchanged.
        if (instanceIds is not [var instanceId, .. var others])
            return;
        var queue = MapContentQueue.Instance;
        if (queue != null)
            queue.Pause(source);
        ClaimRewardRequest(instanceId, (succeeded, _, rewards) =>
        {
            // A failed claim is skipped without a retry, so that it does not hold up the rest.
            if (succeeded)
                ShowReward(GetMinigameOfId(instanceId), rewards, GoOn);
            else
                GoOn();
        });

        void GoOn()
        {
            // Unpauses before the next claim pauses again, so that each pause has its counterpart.
            // After the last reward the recursion returns before pausing, which leaves the queue
            // running.
            if (queue != null)
                queue.Unpause(source);
            ClaimRewards(others);
        }
    }

    private static int CountMissingWins(MiniGame game) =>
        MiniGamesDataUtil.GetIntParameter(game.instanceId, ParameterName.Winsrequired)
        - GetWinsForMiniGame(game.instanceId);

    private static void ShowReward(MiniGame? game, ItemQuantity[]? rewards, Action? onClosed) =>
        SceneUtils.DisplayPigOrRewardsModal(
            game?.Reward, rewards, onClosed,
            reason: game is null ? "" : StringManager.Instance.GetString(game.miniGameNameLoc));

    /// <summary>Returns each thing in a reward.</summary>
    internal static IEnumerable<(AssetInfo? Icon, int Quantity)> GetPrizes(RewardForClient reward)
    {
        // Several items keep their own icons. A single item takes the reward's icon, which may be
        // a piggy bank, and a reward without items still gives one entry with quantity 1.
        var items = reward.GetItemQuantities();
        return items.Length > 1
            ? items.Select(static item => (item.GetIcon("default"), item.quantity))
            : [(GetRewardIcon(reward), items.FirstOrDefault()?.quantity ?? 1)];
    }

    /// <summary>Returns the piggy bank's own icon, or else that of the first item.</summary>
    public static AssetInfo? GetRewardIcon(RewardForClient reward)
    {
        // An undefined quality means that there is no piggy bank to show; without items either,
        // the result is null.
        var quality = SceneUtils.DeterminePigQuality([reward]);
        return quality == StaticConfig.QualityType.kUndefined
            ? reward.GetItemQuantities().FirstOrDefault()?.GetIcon("default")
            : ItemQuantity.GetAssetInfoForPigOfQuality(quality);
    }
}
