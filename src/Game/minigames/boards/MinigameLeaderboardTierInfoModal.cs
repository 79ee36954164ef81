/*
 * Lists what each tier of a leaderboard wins, one set of labels per tier. Open pushes the scene
 * and passes the data to Populate, which looks up each tier and leaves the writing to Show.
 * Missing data closes the window again, while a tier without a reward is logged and its labels
 * stay as they were.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Rewards for the places of a mini-game leaderboard.</summary>
public sealed class MinigameLeaderboardTierInfoModal : Component
{
    [Authored] internal WindowMotion m_Window = null!;

    // One per tier.
    [Authored] internal AsyncImageLAF?[] m_RewardImages = [];
    [Authored] internal Label?[] m_RewardValues = [];
    [Authored] internal Label?[] m_RankRanges = [];
    [Authored] internal Label?[] m_DiscountTexts = [];
    [Authored] internal Label?[] m_TotemMinuteTexts = [];

    /// <summary>Says what the discounts are for.</summary>
    [Authored] internal Label m_DiscountNote = null!;

    private MinigameLeaderboardData? m_MinigameLeaderboardData;

    public static void Open(MinigameLeaderboardData data)
    {
        SceneUtils.PushAndFill<MinigameLeaderboardTierInfoModal>(
            ScenePaths.kMinigameLeaderboardTierInfoModal, modal => modal.Populate(data));
        AudioManager.Instance.PlaySound("event:/sfx/general_ui/modal_generic_invoke");
    }

    public void Populate(MinigameLeaderboardData? minigameLeaderboardData)
    {
        m_MinigameLeaderboardData = minigameLeaderboardData;
        if (minigameLeaderboardData is null)
        {
            DismissModal();
            return;
        }
        m_DiscountNote.SceneObject.IsActive = MiniGamePrizeLabels.IsDiscountShown;
        // Tiers count from 1, array slots from 0. The length of m_RankRanges sets the number of
        // tiers, and Show uses the same index in the other arrays, so those must be at least as
        // long.
        for (var i = 0; i < m_RankRanges.Length; i++)
        {
            if (m_MinigameLeaderboardData!.GetRewardTier(i + 1) is { reward: { } reward } tier)
                Show(i, tier, reward);
            else
                DebugUtils.LogError($"Got invalid reward for event leaderboard tier: {i}");
        }
    }

    public void DismissModal()
    {
        if (m_Window.IsClosing)
            return;
        AudioManager.Instance.PlaySound("event:/sfx/general_ui/modal_generic_dismiss_1");
        m_Window.Leave();
    }

    protected override void Enabled() =>
        AndroidBackButtonManager.Instance.RegisterBackButtonAction(DismissModal, popActionOnBackButtonPressed: false);

    protected override void Disabled() => AndroidBackButtonManager.UnregisterBackButtonAction(DismissModal);

    private void Show(int index, MinigameLeaderboardTier tier, RewardForClient reward)
    {
        var (image, value, range) = (m_RewardImages[index], m_RewardValues[index], m_RankRanges[index]);
        if (image != null)
            image.SetSpriteAsync(MiniGamesUtil.GetPrizeRewardAsset(tier.min));
        // Uses the first item's quantity, or 1 when the reward has no contents.
        if (value != null)
            value.Text = StringUtils.FormatNumber(reward.contents.FirstOrDefault()?.quantity ?? 1);
        // A tier from 51 to 5000 shows "51+", while one that ends at exactly 999 still shows its
        // range.
        if (range != null)
            range.Text = tier.max > LastShownRank
                ? StringUtils.FormatNumbers($"{tier.min}+")
                : LeaderboardPrizes.GetRankRange(tier.min, tier.max);
        var discount = m_DiscountTexts[index];
        // Has to run before the lines below, which copy the visibility it gives the discount label
        // to that label's parent.
        MiniGamePrizeLabels.Show(tier.min, discount, m_TotemMinuteTexts[index]);
        // The tag goes with its text.
        if (discount != null)
            discount.SceneObject.Parent!.IsActive = discount.SceneObject.IsActive;
    }

    /// <summary>Ranges that reach beyond it have no end.</summary>
    private const int LastShownRank = 999;
}
