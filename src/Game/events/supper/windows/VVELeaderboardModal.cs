using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>The leaderboard of a venue event.</summary>
public sealed class VVELeaderboardModal : LeaderboardModal
{
    /// <summary>Says what the player's place means.</summary>
    [Authored] internal Label m_News;

    private bool m_IsAfterShift;

    /// <inheritdoc cref="LeaderboardModal.Open(LTEventInstance?, Action?)"/>
    public static new void Open(LTEventInstance? eventInst, Action? onDoneAction = null) =>
        Open(ScenePaths.kVVELeaderboardModal, eventInst, onDoneAction);

    /// <summary>Shows the place that a shift has brought.</summary>
    /// <param name="onDone">Called when the window is gone, or could not be opened.</param>
    public static void OpenAfterShift(LTEventInstance instance, Action onDone) =>
        SceneUtils.PushAndFill<VVELeaderboardModal>(
            ScenePaths.kVVELeaderboardModal,
            modal =>
            {
                modal.m_IsAfterShift = true;
                modal.Populate(instance, onDone);
                modal.m_News.Text = Phase1.GetPlaceInEvent();
            },
            () => InvokeUtils.ProtectedInvoke(onDone));

    private protected override void Explain(MarrowickLeaderboardRow[] rows)
    {
        if (!m_IsAfterShift)
            m_News.Text = m_EventInstance?.IsActive(Now) == true ? Phase1.GetNextPrizeInEvent(m_EventInstance, rows) : "";
    }
}
