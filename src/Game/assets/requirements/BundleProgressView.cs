/*
 * Feeds the combined progress of its sets into ProgressTracker, which drives the loading bar.
 * Enabled subscribes the tracker to retry and connection events, sets up the controller and the
 * bar, then reports progress once before the first Frame. Frame repeats the report and advances
 * the tracker's time, until Disabled removes the subscriptions.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Shows the loading progress of the game. Its presence starts the loading of bundles.</summary>
public sealed class BundleProgressView : Component
{
    [Authored] internal List<AssetRequirementSet> m_ScheduledSets = [];

    /// <summary>Template, or a bar in the scene.</summary>
    [Authored] internal AssetLoadingProgressBar loadingDialogPrefab;

    private float m_ScheduledSetsProgress;

    public LoadingProgressTracker ProgressTracker { get; } = new();

    public IReadOnlyList<AssetRequirementSet> ScheduledSets
    {
        get => m_ScheduledSets;
        set => m_ScheduledSets = [.. value];
    }

    public static LoadingProgressTracker? GetLoadingProgresTracker(BundleProgressView? progressView) =>
        progressView == null ? null : progressView.ProgressTracker;

    /// <summary>Tracks only this set from now on.</summary>
    public void ReplaceScheduledSet(AssetRequirementSet singleSet) => m_ScheduledSets = [singleSet];

    protected override void Enabled()
    {
        BundleErrorView.OnRetry += ProgressTracker.OpenIfIncomplete;
        HttpUtils.AddListenerToConnectionLost(ProgressTracker.Close, ProgressTracker.OpenIfIncomplete);
        DLCController.Instance.Setup();
        ProgressTracker.SetupProgressBar(loadingDialogPrefab);
        UpdateProgress();
    }

    protected override void Frame()
    {
        UpdateProgress();
        ProgressTracker.UpdateTime(Runtime.Clock.FrameTime);
    }

    protected override void Disabled()
    {
        BundleErrorView.OnRetry -= ProgressTracker.OpenIfIncomplete;
        // Removal needs the same pair of delegates as in Enabled, which works because
        // ProgressTracker keeps one instance for the view's lifetime.
        HttpUtils.RemoveListenerFromConnectionLost(ProgressTracker.Close, ProgressTracker.OpenIfIncomplete);
    }

    private void UpdateProgress()
    {
        const float LeastStep = 0.0001f;
        var progress = AssetRequirementSet.GetProgress(m_ScheduledSets);
        // The comparison is with the last accepted value, so small steps add up: after 0.5,
        // 0.50006 is ignored but 0.50012 is accepted.
        if (Math.Abs(progress - m_ScheduledSetsProgress) >= LeastStep)
            m_ScheduledSetsProgress = progress;
        ProgressTracker.SetProgressSlice(
            LoadingProgressTracker.ProgressSliceType.AssetRequirementSet, m_ScheduledSetsProgress);
    }
}
