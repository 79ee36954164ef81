namespace Marrowick.Game;

/// <summary>
/// Combines the progress of several loading tasks into one bar, which never moves backwards or stops completely.
/// </summary>
public sealed class LoadingProgressTracker
{
    /// <summary>Progress per second while the bar is behind the real value.</summary>
    private const float CatchUpToRawSpeed = 4;

    /// <summary>
    /// Speed at which the bar continues without real progress, slowing down towards <see cref="MaxEstimatedProgress"/>.
    /// </summary>
    private const float EstimateFutureSpeed = 0.0625f;

    private const float MaxEstimatedProgress = 0.9f;

    private readonly Dictionary<ProgressSliceType, float> m_Slices = [];
    private AssetLoadingProgressBar? m_ProgressBar;
    private float m_EstimatedProgress;
    private bool m_IsComplete;
    private bool m_WasComplete;

    /// <summary>Raised before each update, so that listeners can set their progress.</summary>
    public event Action? BeforeUpdate;

    /// <summary>Raised when the bar is closed, whether or not loading was complete.</summary>
    public event Action? OnReset;

    /// <summary>Raised on each update once everything is loaded.</summary>
    public event Action? OnComplete;

    public enum ProgressSliceType
    {
        None,
        AssetRequirementSet,
        Configs,
    }

    /// <summary>Returns true for null.</summary>
    public static bool Complete(LoadingProgressTracker? tracker) => tracker is null or { m_WasComplete: true };

    /// <summary>Uses the first bar passed, or a copy if it is a template.</summary>
    public void SetupProgressBar(AssetLoadingProgressBar? bar)
    {
        if (m_ProgressBar == null && bar != null)
        {
            m_ProgressBar = SceneNodeView.IsPrefab(bar.SceneObject)
                ? bar.SceneObject.Copy().GetComponent<AssetLoadingProgressBar>()
                : bar;
        }
        Open();
    }

    public void Open() => SetProgressBarVisible(true);

    /// <summary>Does nothing without a bar.</summary>
    public void SetProgressBarVisible(bool isVisible) => SceneNodeView.SetActive(m_ProgressBar, isVisible);

    public void OpenIfIncomplete()
    {
        if (!m_WasComplete)
            Open();
    }

    public void Close()
    {
        SetProgressBarVisible(false);
        InvokeUtils.ProtectedInvoke(OnReset);
    }

    /// <param name="progress">0 to 1.</param>
    public void SetProgressSlice(ProgressSliceType sliceType, float progress) => m_Slices[sliceType] = progress;

    /// <summary>Call once a frame.</summary>
    public void UpdateTime(float deltaTime)
    {
        InvokeUtils.ProtectedInvoke(BeforeUpdate);
        var raw = 1f;
        foreach (var progress in m_Slices.Values)
            raw = Math.Min(raw, progress);
        m_EstimatedProgress = Math.Max(m_EstimatedProgress, Estimate(raw, deltaTime));
        if (m_ProgressBar != null)
            m_ProgressBar.SetProgress(m_EstimatedProgress);

        m_WasComplete = m_IsComplete;
        // Wait until the bar is visibly full.
        m_IsComplete = raw >= 1 && (m_ProgressBar == null || m_EstimatedProgress >= 1);
        if (!m_WasComplete)
            return;
        Close();
        InvokeUtils.ProtectedInvoke(OnComplete);
    }

    private float Estimate(float raw, float deltaTime)
    {
        var room = MaxEstimatedProgress - m_EstimatedProgress;
        if (raw > m_EstimatedProgress)
            return Math.Min(raw, m_EstimatedProgress + CatchUpToRawSpeed * deltaTime);
        return raw > 0 && room > 0 ? m_EstimatedProgress + room * room * room * deltaTime * EstimateFutureSpeed : 0;
    }
}
