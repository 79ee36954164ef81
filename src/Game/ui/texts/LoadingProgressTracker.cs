namespace Marrowick.Game;

/// <summary>Makes one bar of several things that load. It never goes back, and never stands quite still.</summary>
public sealed class LoadingProgressTracker
{
    /// <summary>Shares of the bar a second, where the bar is behind.</summary>
    private const float CatchUpToRawSpeed = 4;

    /// <summary>Where nothing moves, the bar creeps on, ever slower, to <see cref="MaxEstimatedProgress"/>.</summary>
    private const float EstimateFutureSpeed = 0.0625f;

    private const float MaxEstimatedProgress = 0.9f;

    private readonly Dictionary<ProgressSliceType, float> m_Slices = [];
    private AssetLoadingProgressBar? m_ProgressBar;
    private float m_EstimatedProgress;
    private bool m_IsComplete;
    private bool m_WasComplete;

    /// <summary>Time to set the slices anew.</summary>
    public event Action? BeforeUpdate;

    /// <summary>The bar is gone, whatever has become of the loading.</summary>
    public event Action? OnReset;

    /// <summary>All is loaded. Raised with every update from then on.</summary>
    public event Action? OnComplete;

    public enum ProgressSliceType
    {
        None,
        AssetRequirementSet,
        Configs,
    }

    /// <summary>Who follows nothing waits for nothing.</summary>
    public static bool Complete(LoadingProgressTracker? tracker) => tracker is null or { m_WasComplete: true };

    /// <summary>Shows the first bar that it is given, or a copy of it if that is a template.</summary>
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

    /// <summary>Without a bar there is nothing to see.</summary>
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

    /// <param name="progress">From 0 to 1.</param>
    public void SetProgressSlice(ProgressSliceType sliceType, float progress) => m_Slices[sliceType] = progress;

    /// <summary>Each frame.</summary>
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
        // A bar is seen full before it goes.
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
