/*
 * Shows one milestone reward on the completion bar as locked, next, ready or collected, and
 * handles taps on it. The state is not stored but worked out from the store response at each use,
 * so RefreshUI has to run after that response changes. A tap on a ready reward requests all due
 * rewards one after the other and then shows them together, while a tap on one that is not ready
 * opens a bubble that says what is missing. Populate must come first, as the state depends on the
 * milestone it sets.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Reward for a number of upgrades. It shakes while it can be collected.</summary>
public sealed class VenueStoreCompletionRewardsMilestoneUI : Component
{
    private const string Shake = "CompletionRewardShake";

    private const float SecondsUntilRetry = 0.1f;

    [Authored] internal SceneObject m_BubbleAttachPoint;
    [Authored] internal SceneObject m_CollectedCheckmark;
    [Authored] internal SceneObject m_BadgeIcon;
    [Authored] internal SceneObject m_LockIcon;

    /// <summary>Number of upgrades that are missing, in place of the lock on the next reward.</summary>
    [Authored] internal Label m_MissingText;

    [Authored] internal Animator m_Animator;
    [Authored] internal Button m_Button;
    [Authored] internal Image m_Icon;
    [Authored] internal Label m_QuantityText;

    [Authored] internal Image m_Plate;

    /// <summary>Sprites for locked, ready and collected.</summary>
    [Authored] internal Sprite[] m_Plates = [];

    // In canvas units; −1 for no minimum.
    [Authored] internal Vector2 m_IconMinSizeConstraints = -Vector2.One;
    [Authored] internal Vector2 m_IconMaxSizeConstraints = -Vector2.One;

    private UpgradeMilestone? m_Milestone;
    private int m_MilestoneIndex;

    private static VenueStoreResponse? Store => VenueStoreManager.Instance.VenueStoreResponse;

    /// <summary>
    /// The store lists collected milestones by their required number of upgrades, so that number
    /// serves as the key. Without a milestone or a store the result is false.
    /// </summary>
    public bool IsCollected =>
        m_Milestone is { } milestone && Store?.MilestonesCollected.Contains(milestone.upgradeRequired) == true;

    private bool IsReady => !IsCollected && m_Milestone is { } milestone && Store is { } store
        && store.NumUpgradesCompleted >= milestone.upgradeRequired;

    /// <summary>Number of upgrades that the next reward still needs; null for all others.</summary>
    private int? Missing =>
        m_Milestone is { } milestone && Store is { } store && milestone.upgradeRequired == store.UpgradeMilestones
            .Select(static other => other.upgradeRequired).Where(needed => needed > store.NumUpgradesCompleted)
            .DefaultIfEmpty().Min()
            ? milestone.upgradeRequired - store.NumUpgradesCompleted
            : null;

    /// <summary>
    /// The index only names the button and identifies the tutorial trigger; the milestone decides
    /// everything else.
    /// </summary>
    public void Populate(int milestoneIndex, UpgradeMilestone milestone)
    {
        (m_MilestoneIndex, m_Milestone) = (milestoneIndex, milestone);
        RefreshUI();
    }

    public void RefreshUI()
    {
        m_Button.SceneObject.Name = $"milestone_{m_MilestoneIndex}_button";
        SceneNodeView.SetActive(m_CollectedCheckmark, IsCollected);
        SceneNodeView.SetActive(m_BadgeIcon, IsReady);
        // The lock is left for rewards beyond the next one. With 7 upgrades bought and rewards at
        // 5, 10 and 20, the first has a badge or checkmark, the second has 3 missing, and the
        // third is locked.
        SceneNodeView.SetActive(m_LockIcon, !IsCollected && !IsReady && Missing is null);
        // Switches the parent, so that whatever surrounds the text disappears with it.
        SceneNodeView.SetActive(m_MissingText.SceneObject.Parent, Missing is not null);
        if (Missing is { } missing)
            m_MissingText.Text = Describe(missing);
        // The array needs three sprites in this order, since the state is used as the index.
        m_Plate.Sprite = m_Plates[IsCollected ? 2 : IsReady ? 1 : 0];
        m_Animator.IsEnabled = IsReady;
        if (IsReady)
        {
            // Refreshes can come often, so a shake that is already running must not begin anew.
            m_Animator.Play(Shake, restarts: false);
            TutorialManager.Instance.Trigger(
                new TutorialTrigger(TutorialTriggerType.Other, m_MilestoneIndex.ToString()));
        }
        LoadIcon();
    }

    public void OnButtonPressed()
    {
        if (m_Milestone is not { } milestone || IsCollected)
            return;
        if (IsReady)
            CollectAll();
        else
            Explain(milestone);
    }

    /// <summary>Names the chapter to go on in if there is nothing left to buy in this one.</summary>
    private static string Describe(int missing) => FindOtherChapter() is { } other
        ? StringManager.Instance.GetString("VenueStore:InChapter", other)
        : StringManager.Instance.GetString("VenueStore:Missing", missing);

    /// <summary>
    /// Null if no chapter is selected or if VenueStoreOrder finds no other one; callers then fall
    /// back to the text with the number of upgrades.
    /// </summary>
    private static int? FindOtherChapter() =>
        LevelSelectionController.Instance.SelectedChapter is { } chapter
        && VenueStoreOrder.FindOtherChapter(Store!, chapter) is { } other
            ? VenueStoreRegularCell.GetChapterNumber(other)
            : null;

    private void LoadIcon()
    {
        // Only the first item of the reward is described: by its duration if it has one, otherwise
        // by its quantity with a plus sign. This is written at each refresh, unlike the icon,
        // which is kept once it has a sprite.
        if (m_Milestone?.reward is { contents: [var item, ..] })
            m_QuantityText.Text = item.GetItemQuantity().GetDurationText() ?? "+" + StringUtils.FormatNumber(item.quantity);
        if (m_Icon.Sprite != null || m_Milestone?.reward is not { } reward)
            return;
        // The icon stays hidden until its sprite has arrived and its size is set. If loading
        // fails, it remains hidden.
        SceneNodeView.SetActive(m_Icon, false);
        IconUtils.LoadImageAsync(
            m_Icon, reward.GetIcon("venue_store") ?? reward.GetFirstItemIcon("venue_store"), (icon, isLoaded) =>
            {
                if (!isLoaded || icon == null)
                    return;
                var size = icon.Sprite!.Size * Canvas.UnitsPerWorldUnit;
                // One factor applies to both sides, so the proportions of the sprite are kept
                // while the size is brought towards the limits.
                icon.Transform.SizeDelta = size * MathUtils.ConstrainSizeWithUniformScaling(
                    size, m_IconMinSizeConstraints, m_IconMaxSizeConstraints);
                SceneNodeView.SetActive(icon, true);
            });
    }

    private void Explain(UpgradeMilestone milestone)
    {
        var pool = SceneObject.FindAbove<MessageBubblePool>();
        var bubble = pool == null ? null : pool.GetBubbleFromPool();
        if (bubble != null)
        {
            var other = FindOtherChapter();
            bubble.Transform.Position = m_BubbleAttachPoint.Transform.Position;
            // Another chapter to go on in takes precedence over the count. Otherwise the singular
            // text is for milestones that need fewer than two upgrades. The arguments are the
            // upgrades needed, those bought, and the other chapter or 0.
            bubble.DisplayMessage(StringManager.Instance.GetString(
                other is not null ? "VenueStore:MilestoneLocked:OtherChapter"
                    : milestone.upgradeRequired < 2 ? "VenueStore:MilestoneLocked:MessageSingular"
                    : "VenueStore:MilestoneLocked:MessagePlural",
                milestone.upgradeRequired, Store?.NumUpgradesCompleted ?? 0, other ?? 0));
        }
        SceneObject.SiblingIndex = int.MaxValue;
        AudioManager.Instance.PlaySound("event:/sfx/store/store_info_bubble");
    }

    /// <summary>Collects this and all other rewards that are due, and shows them in one window.</summary>
    private void CollectAll()
    {
        // CollectAll can also be run by the delayed retry below, when this marker may be gone
        // already.
        if (!Live.Exists(this) || LevelSelectionController.Instance.GetSelectedLevelInfo() is not { } level)
            return;
        // The store may still be loading. A second request for the same rewards would be refused with an error message.
        if (HttpUtils.AreRequestsActiveOrPending())
        {
            DelayedCallbackExecutor.Instance.Add(CollectAll, SecondsUntilRetry);
            return;
        }
        // The queue is a copy, so taking milestones from it leaves the manager's collection alone,
        // and changes to that collection don't disturb the requests under way.
        var due = new Queue<UpgradeMilestone>(VenueStoreManager.Instance.MilestonesToCollect);
        Collect(level, due, [], [], []);
    }

    /// <summary>
    /// Sends one request at a time: the callback of each sends the next, until the queue is empty
    /// or a request fails. Rewards and items add up over the calls, but the totems are those of the
    /// latest response.
    /// </summary>
    private static void Collect(
        LevelInfo level, Queue<UpgradeMilestone> due, List<RewardForClient> rewards, List<ItemQuantity> items,
        ActiveTotemBoost[] totems)
    {
        if (!due.TryDequeue(out var milestone))
        {
            Show(rewards, items, totems);
            return;
        }
        VenueStoreUpgradeMilestoneHttpController.Instance.IssueVenueStoreUpgradeMilestoneCollectRequest(
            level, milestone.upgradeRequired, (isDone, response) =>
            {
                if (!isDone)
                {
                    // Shows what was collected so far and sends no further requests. If the third
                    // of three fails, the window has the rewards of the first two.
                    Show(rewards, items, totems);
                    return;
                }
                HudDeferredCurrency.Add(response!.Rewards);
                // This list holds the reward as the milestone defines it, while the items below
                // are what the response says was granted.
                if (milestone.reward is { } reward)
                    rewards.Add(reward);
                items.AddRange(response.Rewards);
                HudDeferredCurrency.HoldEnergy(items);
                Collect(level, due, rewards, items, response.ActiveTotems);
            });
    }

    private static void Show(List<RewardForClient> rewards, List<ItemQuantity> items, ActiveTotemBoost[] totems)
    {
        // If the first request fails, there is nothing to show. Leaving here also keeps the empty
        // totem list, with which CollectAll starts, from replacing the player's boosts.
        if (items.Count == 0)
            return;
        // The player has just clicked them and needs no reason, which would wait for a further click.
        SceneUtils.DisplayPigOrRewardsModal(
            rewards, items, () => PlayerDataController.Instance.ReplaceActiveTotemBoosts(totems));
        AudioManager.Instance.PlaySound("event:/sfx/general_ui/modal_generic_invoke_3");
    }
}
