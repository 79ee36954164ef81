/*
 * Shows the score bonus for each streak length and marks the player's own. Started calls Populate,
 * which takes the current episode's leaderboard from the manager, fills the plain and the selected
 * labels with the same percentages, and then shows one of the two for each length. Without a valid
 * leaderboard the authored contents stay.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Explains the score bonus for good weeks in a row.</summary>
public sealed class MinigameStreakInfoModal : Component
{
    [Authored] internal WindowMotion m_Window = null!;
    [Authored] internal AsyncImageLAF? m_PPImage;
    [Authored] internal Label m_PPInfoText;

    // One for each length of a streak. For the player's own, the selected one is shown instead of the other.
    [Authored] internal Label?[] m_StreakPercent = [];
    [Authored] internal Label?[] m_StreakPercentSelected = [];
    [Authored] internal Image?[] m_StreakSelectedImages = [];

    private MinigameLeaderboardData? m_MinigameLeaderboardData;

    public void Populate()
    {
        m_MinigameLeaderboardData ??= MiniGamesManager.Instance.CurrentEpisodeLeaderboard;
        // The window is only opened with a leaderboard.
        if (!MinigameLeaderboardData.IsValid(m_MinigameLeaderboardData))
            return;
        m_PPInfoText.Localize("MinigameStreakInfoModal:PPInfo");
        PopulateStreakPercent(m_StreakPercent);
        PopulateStreakPercent(m_StreakPercentSelected);
        // Turns the streak length into an index: a streak of 2 selects slot 1. A streak of 0 gives
        // −1, which matches no slot, so only the plain labels are visible.
        var own = m_MinigameLeaderboardData!.GetCurrentBonusStreakNumber() - 1;
        // The three arrays share one index, so the label arrays must be at least as long as the
        // images.
        for (var i = 0; i < m_StreakSelectedImages.Length; i++)
        {
            GameObjectUtils.LazySetActive(m_StreakSelectedImages[i], i == own);
            GameObjectUtils.LazySetActive(m_StreakPercentSelected[i], i == own);
            GameObjectUtils.LazySetActive(m_StreakPercent[i], i != own);
        }
    }

    public void PopulateStreakPercent(IReadOnlyList<Label?> labels)
    {
        foreach (var (i, label) in labels.Index())
        {
            if (label != null)
            {
                // Slot 0 stands for a streak of 1. A multiplier of 0.25 becomes 25 for
                // FormatPercent.
                var percent = m_MinigameLeaderboardData!.GetStreakMultiplier(i + 1) * 100;
                label.Text = StringUtils.FormatPercent(percent);
            }
        }
    }

    public void DismissModal()
    {
        if (m_Window.IsClosing)
            return;
        AudioManager.Instance.PlaySound("event:/sfx/general_ui/modal_generic_dismiss");
        m_Window.Leave();
    }

    protected override void Enabled() =>
        AndroidBackButtonManager.Instance.RegisterBackButtonAction(DismissModal, popActionOnBackButtonPressed: false);

    protected override void Started() => Populate();

    protected override void Disabled() => AndroidBackButtonManager.UnregisterBackButtonAction(DismissModal);
}
