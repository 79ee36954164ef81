using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <remarks>Screens of the tasting board.</remarks>
public sealed partial class BriskoDelightManager
{
    /// <summary>Collects a reward together with all others that are ready, and shows them in one window.</summary>
    /// <param name="n">See <see cref="CollectBriskoDelightReward"/>.</param>
    /// <param name="onCollected">Called before the window opens, and after a failure.</param>
    public void CollectWithOthers(int n, Action onCollected)
    {
        var count = GetBriskoDelightMilestoneRewards().Length;
        List<int> ready = [n, .. Enumerable.Range(0, count).Where(i => i != n && GetIsNthRewardReadyForCollect(i))];
        // The last reward is ready as soon as all others are collected.
        if (n != count && IsLastRewardWaiting)
            ready.Add(count);
        var (collected, all) = (0, new List<ItemQuantity>());
        Collect();

        void Collect() => CollectBriskoDelightReward(ready[collected], (items, succeeded) =>
        {
            if (succeeded)
            {
                collected++;
                all.AddRange(items ?? []);
                if (collected < ready.Count)
                {
                    Collect();
                    return;
                }
            }
            onCollected();
            if (collected > 0)
                DisplayBriskoDelightRewardModel([.. all], [.. ready.Take(collected)]);
        });
    }

    /// <param name="rewardIndices">See <see cref="CollectBriskoDelightReward"/>.</param>
    public void DisplayBriskoDelightRewardModel(ItemQuantity[] items, params int[] rewardIndices)
    {
        InvokeUtils.ProtectedInvoke(OnRewardCollectedListeners);
        var rewards = GetBriskoDelightMilestoneRewards();
        m_BriskoDelightRewards =
            [.. rewardIndices.Select(i => i == rewards.Length ? GetBriskoDelightMetaReward()! : rewards[i])];
        SceneUtils.DisplayPigOrRewardsModal(
            m_BriskoDelightRewards, items, OnRewardShowCompletedListeners,
            reason: StringManager.Instance.GetString("BriskoDelight:Title"));
    }

    /// <summary>Shows all collected rewards together.</summary>
    public void DisplayBriskoDelightRewardsModel(ItemQuantity[] items) => SceneUtils.DisplayPigOrRewardsModal(
        [
            .. GetBriskoDelightMilestoneRewards().Where((_, i) => GetIsNthRewardReadyForCollect(i)),
            .. IsLastRewardWaiting ? [GetBriskoDelightMetaReward()!] : Array.Empty<RewardForClient>(),
        ],
        items, null,
        reason: StringManager.Instance.GetString("BriskoDelight:Title"));

    /// <summary>Opens the next level with stars to earn.</summary>
    public void PlayLevel()
    {
        if (VenueProgressUtils.FindLevelToEarnStars() is not { venueId: > 0 } level)
            return;
        AudioManager.Instance.PlaySound("event:/sfx/level_select/tap_chapter_play");
        if (level.type == Level.LevelType.infinite)
        {
            InfiniteQuickPlayLevelSelector.Instance.NavigateToMapThenIntro();
            return;
        }
        LevelConfigController.Instance.CallLevelInit(
            level.Path, level.type, null,
            (_, _) =>
            {
                var selection = LevelSelectionController.Instance;
                selection.SelectVenueById(level.venueId);
                selection.SelectChapterById(level.chapterId);
                selection.SelectLevelById(level.levelId);
                DeepLinkHelper.NavigateToMapAndRemovePopups(static _ =>
                    DeepLinkHelper.TryToPushScene(ScenePaths.kLevelIntro));
            },
            HandleFail);
    }

    public void HandleFail(HttpRequest? request, long responseCode, string responseMessage)
    {
        DebugUtils.LogError($"some problem with CallLevelInit request - {request}  responseCode - {responseCode}");
        DebugUtils.LogError($"some problem with CallLevelInit responseMessage - {responseMessage}");
    }

    /// <summary>Shows the number of reached rewards in a progress bar.</summary>
    /// <param name="barMask">Its width determines the visible part of the bar.</param>
    /// <param name="showBarNotch">Marks the positions of all rewards but the last.</param>
    public void ShowProgressBar(
        CanvasTransform? bar, CanvasTransform? barMask, CanvasTransform? fill, bool showBarNotch,
        SceneObject? barNotchPrefab)
    {
        var count = GetBriskoDelightMilestoneRewards().Length;
        if (bar == null || barMask == null || fill == null || count == 0)
            return;
        var reached = fill.Rect.Width * m_BriskoDelightRewardsState!.MilestoneCompleted / count;
        barMask.Size = barMask.Size with { X = reached };
        if (!showBarNotch || barNotchPrefab == null)
            return;
        var size = bar.Rect.Size;
        for (var i = 0; i < count; i++)
        {
            var notch = barNotchPrefab.CopyUnder(bar.SceneObject);
            notch.IsActive = true;
            notch.Transform.LocalPosition = new Vector3((i + 1) * size.X / count - size.X / 2, size.Y / 2, 0);
            var mark = notch.GetComponent<BarNotch>()!;
            if (reached > i * size.X / count)
                mark.On();
            else
                mark.Off();
        }
    }

    /// <summary>Shows the rewards left over after the board has ended.</summary>
    public void ShowCollectAllRewardModal()
    {
        if (GetSecondsRemaining() < 1 && GetReadyToClaimRewardCount() > 0)
            MapContentQueue.TryEnqueue(new MapQContent_BriskoDelightModal());
    }

    /// <summary>
    /// Shows the board to players who have just started a restaurant, if it is new to them or has rewards to collect.
    /// </summary>
    public void ShowBriskoDelightScreenForFirstMilestone()
    {
        if (GetIsUserEligibleForBriskoDelight()
            && (GetReachedRewardCount() == 0 || GetReadyToClaimRewardCount() > 0)
            && VenueProgressUtils.FindLevelToEarnStars() is { chapterId: 1, levelId: 2 })
            MapContentQueue.TryEnqueue(new MapQContent_BriskoDelightScreen(), addToFront: true);
    }

    /// <summary>Shows a newly won restaurant in town.</summary>
    public void ProcessRewardsAfterClaiming()
    {
        if (m_BriskoDelightRewards.SelectMany(static reward => reward.contents)
            .FirstOrDefault(static line => line.type == AwardableItemType.RestaurantRowVenueUnlock) is not { } venue)
            return;
        DashboardManager.Instance.GetDashboardData(null, force: true);
        AudioManager.Instance.PlaySound("event:/sfx/store/store_purchase_success");
        RestaurantRowVenueUnlockedViaModal.Post(venue.refId);
        MapContentQueue.TryEnqueue(new MapQContent_RestaurantRowVenueUnlock(venue.refId), addToFront: true);
        DeepLinkHelper.NavigateToMapAndRemovePopups();
    }
}
