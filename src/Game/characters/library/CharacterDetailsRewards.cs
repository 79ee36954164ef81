/*
 * Shows one page of a guest's level rewards, with one level for each reward item, and a bar for
 * the progress within that page. Populate picks the page from the guest's level, Show fills each
 * item and notes the cell of the next reward, and SetProgressBar sets the bar last. The index into
 * the reward ids is compared with the level: lower ones are claimed, the equal one is next and
 * higher ones are locked.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Rewards for a guest's levels. The next one is highlighted.</summary>
public sealed class CharacterDetailsRewards : Component
{
    private const int MostProgress = 4;

    [Authored] internal ProgressBarMeter rewardProgressBar;

    /// <summary>Each has a <see cref="CharacterLevelUpReward"/>. Sorted by level.</summary>
    [Authored] internal SceneObject?[] rewardItems = [];

    /// <summary>
    /// Set by Show for the item whose index equals the guest's level. It stays null when that item
    /// is hidden or has no cell.
    /// </summary>
    public CharacterLevelUpReward? NextCharacterLevelUpReward { get; private set; }

    public static void SetEnabledInChildren<T>(SceneObject? root, bool enabled) where T : Component
    {
        if (root == null)
            return;
        foreach (var part in root.FindAllBelow<T>(withInactive: true))
            part.IsEnabled = enabled;
    }

    public void Populate(CharacterData characterData, Character characterConfig)
    {
        var ids = CharacterDataUtils.GetAllCharacterLevelRewardIds(characterConfig);
        var (level, count) = (characterData.Level, rewardItems.Length);
        if (count == 0)
            return;
        // Integer division rounds the level down to the start of its page: with 4 items, level 6
        // gives 4, so indexes 4 to 7 are shown.
        var start = level / count * count;
        // Past the last id the page moves back to the final ids: with 12 ids and 4 items, level 12
        // gives 12, which becomes 8.
        if (start >= ids.Length)
            start = ids.Length - count;
        NextCharacterLevelUpReward = null;
        for (var i = 0; i < count; i++)
        {
            if (rewardItems[i] is var item && item != null)
                Show(item, start + i, level, ids);
        }
        // Both arguments are one higher, which cancels out: level 6 on the page from 4 gives 7 - 5
        // = 2 steps of 4.
        SetProgressBar(level + 1, start + 1);
    }

    public void SetProgressBar(int nextReward, int startingReward) =>
        rewardProgressBar.SetProgress(new ProgressUnit(nextReward - startingReward, MostProgress));

    private void Show(SceneObject item, int index, int level, int[] ids)
    {
        // Index 0 and indexes outside the ids give null, which hides the item below.
        var reward = index > 0 && index < ids.Length ? RewardManager.Instance.GetRewardSync(ids[index]) : null;
        item.IsActive = reward is not null;
        var cell = item.FindBelow<CharacterLevelUpReward>(withInactive: true);
        if (reward is null || cell == null)
            return;
        SetEnabledInChildren<CharacterLevelUpRewardsInfoButton>(item, reward.ContainsLootTable());
        if (index == level)
            NextCharacterLevelUpReward = cell;
        cell.SetClaimState(
            index == level ? CharacterLevelUpReward.ClaimState.NextToBeClaimed
                : index < level ? CharacterLevelUpReward.ClaimState.Claimed : CharacterLevelUpReward.ClaimState.Locked,
            reward.GetIcon(index == level ? "selected" : "default"), reward);
    }
}
