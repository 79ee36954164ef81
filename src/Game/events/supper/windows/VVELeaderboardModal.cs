using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>The leaderboard of a venue event.</summary>
public sealed class VVELeaderboardModal : LeaderboardModal
{
    /// <summary>Says after a shift what the place means. Empty otherwise.</summary>
    [Authored] internal Label m_News;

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
                modal.Populate(instance, onDone);
                modal.m_News.Text = Phase1.GetPlaceInEvent();
            },
            () => InvokeUtils.ProtectedInvoke(onDone));

    protected override void Frame()
    {
        base.Frame();
        // Both have the same place.
        SceneNodeView.SetActive(m_News, !m_RefreshLeaderboardButton.SceneObject.IsActive);
    }
}
