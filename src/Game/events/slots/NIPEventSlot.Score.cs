/*
 * Shows energy, score, rank and streak on the slot and fetches the player's leaderboard row.
 * Refresh calls RefreshLeaderboardRow before ShowScore, because the rank text depends on the row
 * and on the two request flags. While the request runs, Frame animates dots through MoveDots; its
 * callback then puts the rank or a dash in their place.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <remarks>Player's score, shown while the event runs.</remarks>
public partial class NIPEventSlot
{
    private const float SecondsPerDot = 0.35f;

    [Authored] internal SceneObject m_StatDisplays;

    /// <summary>Score and rank, once the player has a score.</summary>
    [Authored] internal SceneObject m_Result = null!;
    [Authored] internal Label m_EnergyBalanceText;
    [Authored] internal AsyncImageLAF m_ProjectPointsIcon;
    [Authored] internal Label m_EventOverallScoreText;

    /// <summary>Shows dots while the server is asked.</summary>
    [Authored] internal Label m_LeaderboardPositionText;

    /// <summary>Badge for successful events in a row.</summary>
    [Authored] internal SceneObject m_StreakBonusBadge;
    [Authored] internal Label m_StreakBonusText;

    private readonly DotProgressTextAnim m_LoadingLeaderboardPosAnim = new(1, 3, SecondsPerDot, '.');
    private MarrowickLeaderboardRow? m_PlayerLeaderboardRow;
    private bool m_RequestedPlayerLBRow, m_PlayerLBRowRequestComplete;

    public int GetCurrentEventStreak => EventInstance?.GetCurrentBonusStreakNumber() ?? 0;

    public int GetEventOverallScore => EventInstance?.GetOverallScore() ?? 0;

    /// <summary>
    /// True only from the request until a row is there or the callback has run.
    /// </summary>
    private bool IsLoadingRow =>
        m_PlayerLeaderboardRow is null && m_RequestedPlayerLBRow && !m_PlayerLBRowRequestComplete;

    private void ShowScore()
    {
        var energy = PlayerDataController.Instance.GetEnergyAmount(EnergyType, updatePredictedBalance: true);
        m_EnergyBalanceText.Text = StringUtils.FormatNumber(energy);
        m_ProjectPointsIcon.SetSpriteAsync(EventTemplate?.GetCurrency()?.GetIcon("default"));
        m_EventOverallScoreText.Text = StringUtils.FormatNumber(GetEventOverallScore);
        // With a score of 0 the result is hidden, though the rank is still written into its label.
        GameObjectUtils.LazySetActive(m_Result, GetEventOverallScore > 0);
        ShowRank();
        var streak = GetCurrentEventStreak;
        GameObjectUtils.LazySetActive(m_StreakBonusBadge, streak > 0);
        m_StreakBonusText.Text = StringUtils.FormatNumber(streak);
    }

    /// <summary>
    /// A row gives its rank. Without one, dots mean that the answer is pending and "-" that there
    /// is no request or no row.
    /// </summary>
    private void ShowRank() => m_LeaderboardPositionText.Text = m_PlayerLeaderboardRow switch
    {
        { rank: var rank } => StringUtils.FormatNumber(rank),
        null => IsLoadingRow ? m_LoadingLeaderboardPosAnim.GetCurrentString() : "-",
    };

    private void MoveDots()
    {
        // Outside loading the dots stand still and the label is not rewritten each frame.
        if (!IsLoadingRow)
            return;
        m_LoadingLeaderboardPosAnim.Update(Runtime.Clock.FrameTime);
        ShowRank();
    }

    /// <summary>Requests the row once per start of the event.</summary>
    private void RefreshLeaderboardRow(DateTime now)
    {
        // Clearing the flags along with the row lets the next active run send a request again.
        if (EventInstance is not { } instance || !instance.IsActive(now))
        {
            (m_PlayerLeaderboardRow, m_RequestedPlayerLBRow, m_PlayerLBRowRequestComplete) = (null, false, false);
            return;
        }
        var key = new LTEventLevelKey(instance.instanceId);
        m_PlayerLeaderboardRow = LTEventManager.Instance.GetPlayerRowForEventLeaderboard(key);
        // Also ends the call made from the callback below: the flag is set by then, so a missing
        // row does not lead to another request.
        if (m_PlayerLeaderboardRow is not null || m_RequestedPlayerLBRow)
            return;
        // Set before the call, so that a callback that runs at once already finds it.
        m_RequestedPlayerLBRow = true;
        LTEventManager.Instance.RefreshEventLeaderboard(key, (_, _) =>
        {
            // The slot may have been destroyed before the answer arrives.
            if (!Live.Exists(this))
                return;
            // Has to come before ShowRank, which would otherwise go on showing dots if the answer
            // held no row.
            m_PlayerLBRowRequestComplete = true;
            // Takes the time anew, since the event may have ended during the request; the row is
            // then cleared.
            RefreshLeaderboardRow(Now);
            ShowRank();
        });
    }
}
