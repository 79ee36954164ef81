/*
 * Shows rewards as copies of a template and, on confirmation, sends them flying to the HUD and
 * closes the scene. SetInfo stores the start point and, through PopulateRewards, the list that
 * OnConfirmButtonPressed reads later. While the window is enabled, the back key confirms as well.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Shows a guest's reward for a new level, which then flies to the HUD.</summary>
public sealed class CollectRewardModal : Component
{
    [Authored] internal AsyncImageLAF rewardBundleImage;
    [Authored] internal SceneObject rewardContent;

    /// <summary>Template that contains an item display.</summary>
    [Authored] internal SceneObject rewardObjectPrefab;

    [Authored] internal CollectToHUD m_CollectToHUD;

    private ItemQuantity[] m_Rewards = [];
    private Transform? m_RewardFeedbackSpawnPoint;

    /// <param name="rewardFeedbackSpawnPoint">Start of the flying icons; null for the window.</param>
    public void SetInfo(CharacterData characterData, ItemQuantity[] rewards, Transform? rewardFeedbackSpawnPoint)
    {
        // Without a reward to claim, or an icon for it, the picture stays as it is.
        if (CharacterDataUtils.GetCharacterRewardToClaim(characterData.id)?.GetIcon() is { } icon)
            rewardBundleImage.SetSpriteAsync(icon);
        m_RewardFeedbackSpawnPoint = rewardFeedbackSpawnPoint;
        PopulateRewards([.. ItemQuantity.ConsolidateItemQuantities(rewards)]);
    }

    public void PopulateRewards(ItemQuantity[] rewards)
    {
        // Kept whole: loot tables get no display below, but are still handed to the HUD animation.
        m_Rewards = rewards;
        foreach (var reward in rewards.Where(static reward => reward.type != AwardableItemType.LootTable))
        {
            var made = rewardObjectPrefab.CopyUnder(rewardContent);
            // The copy may be as inactive as its template, which is also why the search below
            // includes inactive objects.
            made.IsActive = true;
            made.Transform.LocalScale = System.Numerics.Vector3.One;
            var display = made.FindBelow<ItemDisplay>(withInactive: true);
            if (display != null)
                display.Populate(reward, reward.GetAssetInfo("default"), reward.quantity, "", null);
        }
    }

    public void OnConfirmButtonPressed()
    {
        // Must come before PopScene, because the icons may start from this window's own Transform.
        m_CollectToHUD.SpawnEarnedItems(
            m_RewardFeedbackSpawnPoint == null ? Transform : m_RewardFeedbackSpawnPoint, m_Rewards);
        AudioManager.Instance.PlaySound("event:/sfx/general_ui/tap_generic_positive_2");
        SceneManager.Instance.PopScene(SceneObject.Scene, allowWhenTransitioning: true);
        RewardCollectedEvent.Post();
    }

    protected override void Enabled() =>
        AndroidBackButtonManager.Instance.RegisterBackButtonAction(OnConfirmButtonPressed, true);

    protected override void Disabled() => AndroidBackButtonManager.UnregisterBackButtonAction(OnConfirmButtonPressed);
}
