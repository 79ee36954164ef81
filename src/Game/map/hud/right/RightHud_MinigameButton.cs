/*
 * Leads the player to the leaderboard of the current episode while its end is near. SecondsLeft is
 * the common source: ShouldShow tests it against the window, UpdateTimeLeft displays it and Open
 * requires it to be above 0. A tap navigates to the mini-games tab of the progress modal and, once
 * there, shows the leaderboard.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>
/// Opens the weekly leaderboard of mini-games on its last day. Earlier, the way there is through the games.
/// </summary>
public sealed class RightHud_MinigameButton : MapHudItemView
{
    [Authored] internal AssetRequirementSet[] m_AssetRequirements = [];
    [Authored] internal Label m_EventTimeLeftLabel;
    [Authored] internal string m_TapSound = "event:/sfx/general_ui/tap_generic_positive_3";

    private int m_LastEventSecondsLeft = -1;

    /// <summary>
    /// Rounds up, so 0.4 seconds give 1. Without a current leaderboard the result is 0, which makes
    /// ShouldShow false and blocks the tap.
    /// </summary>
    private static int SecondsLeft => MiniGamesManager.Instance.CurrentEpisodeLeaderboard is { } board
        ? (int)Math.Ceiling(MiniGamesUtil.GetTimeUntilRewardCollectionAllowed(
            board.tag, ServerTimeController.Instance.GetServerDateTime()))
        : 0;

    public static bool ShouldShow() =>
        StaticConfigController.Instance.GetConstants() is { miniGamesLeaderboardEnabled: true }
        && MiniGamesUtil.IsFeatureAvailable()
        && SecondsLeft is > 0 and <= LastHours;

    public void OnTapped()
    {
        AudioManager.Instance.PlaySound(m_TapSound);
        Open();
    }

    protected override void Enabled() => UpdateTimeLeft();

    protected override void Frame() => UpdateTimeLeft();

    private void Open()
    {
        // The upper limit of the window is not tested again, only that time remains. If the
        // navigation fails, no leaderboard is requested and the progress modal is not popped.
        if (IsFree(Open, m_AssetRequirements) && SecondsLeft > 0)
            DeepLinkHelper.DeepLinkToProgressModal(ProgressModal.Tab.MiniGames, onNavigationCompleted: static hasArrived =>
            {
                // The player came from the town and returns there.
                if (hasArrived)
                    MiniGamesManager.Instance.ShowCurrentLeaderboard(static () =>
                        SceneManager.Instance.PopScene(ScenePaths.kProgressModal, allowWhenTransitioning: true));
            });
    }

    private void UpdateTimeLeft()
    {
        var seconds = SecondsLeft;
        if (seconds == m_LastEventSecondsLeft)
            return;
        m_LastEventSecondsLeft = seconds;
        ShowTimeLeft(m_EventTimeLeftLabel, seconds);
    }
}
