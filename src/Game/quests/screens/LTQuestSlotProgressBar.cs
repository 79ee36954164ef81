/*
 * Draws how far a quest chain has come and places a reward icon for each quest along the bar.
 * Populate sets the fill and the count, FindRewards collects the data from configuration and known
 * rewards, and Show lays out the icons. Rewards that lack an icon are requested, and the answer
 * leads to a second Populate that requests nothing further.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Progress of a quest chain, with the reward of each quest.</summary>
public sealed class LTQuestSlotProgressBar : Component
{
    [Authored] internal FillBar m_BarFillSlider = null!;
    [Authored] internal Label m_ProgressCountText = null!;

    /// <summary>Template inside the bar.</summary>
    [Authored] internal LTQuestSlotProgressBarReward m_BarRewardPrefab = null!;
    [Authored] internal SceneObject m_BarRewardsRoot = null!;
    [Authored] internal CanvasTransform m_BarRewardsStartPosMarker;
    [Authored] internal CanvasTransform m_BarRewardsEndPosMarker;

    /// <summary>
    /// Copies of the template, reused between calls. The list only grows; copies that are not
    /// needed are hidden.
    /// </summary>
    private readonly List<LTQuestSlotProgressBarReward> m_BarRewards = [];

    /// <param name="attemptToLoadMissingRewards">Requests rewards whose icons are not known yet.</param>
    public void Populate(LTActiveQuests? questChain, bool attemptToLoadMissingRewards)
    {
        if (questChain is null)
            return;
        var (completed, total) = (questChain.GetNumCompletedQuests(), questChain.QuestCount);
        // With 2 of 5 quests completed the bar is filled to 0.4 and the text gets 3 and 5, the
        // quest being worked on. With all 5 completed the minimum keeps it at 5 of 5. A chain
        // without quests counts as full, which avoids dividing by zero.
        m_BarFillSlider.Share = total < 1 ? 1 : (float)completed / total;
        m_ProgressCountText.Localize("LTQuestSlot:Current", Math.Min(completed + 1, total), total);
        var rewards = FindRewards(questChain);
        // Rewards without an icon are left out for now. The others keep their places, because
        // positions come from the quest's place in the chain.
        Show([.. rewards.Where(static reward => reward.icon is not null)]);

        // Only a positive id can be requested; a quest without one simply gets no icon.
        var missing = rewards.Where(static reward => reward is { icon: null, rewardId: > 0 })
            .Select(static reward => reward.rewardId).ToArray();
        if (attemptToLoadMissingRewards && missing.Length > 0)
            RewardManager.Instance.LoadUncachedRewards(missing, isKnown =>
            {
                // The bar may have been destroyed before the answer arrives. Passing false
                // prevents an endless round of requests if an icon is still missing.
                if (isKnown && Live.Exists(this))
                    Populate(questChain, attemptToLoadMissingRewards: false);
            });
    }

    /// <summary>
    /// Only copies are to be seen, and Show activates each one itself.
    /// </summary>
    protected override void Created() => m_BarRewardPrefab.SceneObject.IsActive = false;

    /// <summary>
    /// An icon override goes before the reward's own icon. The second of four quests sits at (1 +
    /// 1) / 4 = 0.5 and the last at 1. Quests without configuration are dropped, but the rest keep
    /// their index.
    /// </summary>
    private static BarReward[] FindRewards(LTActiveQuests chain) =>
    [
        .. from place in chain.LTConfig.questChainIds.Index()
        let quest = StaticConfigController.Instance.GetQuestConfigById(place.Item)
        where quest is not null
        select new BarReward(
            quest.id,
            quest.rewardId,
            quest.GetRewardIconOverride("default")
                ?? (quest.rewardId > 0
                    ? RewardManager.Instance.GetRewardSync(quest.rewardId)?.GetFirstItemIcon("default")
                    : null),
            RewardManager.Instance.GetRewardSync(quest.rewardId)?.contents.FirstOrDefault()?.quantity ?? 0,
            QuestManager.Instance.IsQuestWithIdCompleted(quest.id),
            (place.Index + 1f) / chain.QuestCount),
    ];

    private void Show(BarReward[] rewards)
    {
        var start = PlaceOf(m_BarRewardsStartPosMarker);
        var way = PlaceOf(m_BarRewardsEndPosMarker) - start;
        // Runs to the longer of the two lists: with 3 rewards and 5 copies, the last two copies
        // are hidden.
        for (var i = 0; i < Math.Max(rewards.Length, m_BarRewards.Count); i++)
        {
            if (i >= rewards.Length)
            {
                m_BarRewards[i].SceneObject.IsActive = false;
                continue;
            }
            // The index rises by one, so at most one copy is missing at a time and the access
            // below stays in range.
            if (i == m_BarRewards.Count)
                m_BarRewards.Add(m_BarRewardPrefab.SceneObject.CopyUnder(m_BarRewardsRoot)
                    .GetComponent<LTQuestSlotProgressBarReward>()!);
            var icon = m_BarRewards[i];
            icon.SceneObject.IsActive = true;
            // From a start at x = 10 to an end at x = 210, a share of 0.5 gives x = 110.
            icon.Place.AnchoredPosition = start + Math.Clamp(rewards[i].barPosInPercent, 0, 1) * way;
            icon.Populate(rewards[i].icon, rewards[i].quantity, rewards[i].isCollected, rewards[i].questId);
        }
        m_BarFillSlider.SetMarks(
            rewards.Select(static reward => reward.barPosInPercent), m_BarRewardPrefab.Place.Size.X / 2);
    }

    private static Vector2 PlaceOf(CanvasTransform marker) => marker.AnchoredPosition;

    /// <param name="barPosInPercent">Position on the bar from 0 to 1.</param>
    private readonly record struct BarReward(
        int questId, int rewardId, AssetInfo? icon, int quantity, bool isCollected, float barPosInPercent);
}
