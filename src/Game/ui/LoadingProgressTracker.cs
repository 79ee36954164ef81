namespace Marrowick.Game;

/// <summary>Makes one bar of several things that load.</summary>
public sealed class LoadingProgressTracker
{
    private readonly Dictionary<ProgressSliceType, float> m_Slices = [];

    /// <summary>Time to set the slices anew.</summary>
    public event Action? BeforeUpdate;

    /// <summary>Each frame.</summary>
    public void UpdateTime(float deltaTime) => InvokeUtils.ProtectedInvoke(BeforeUpdate);

    /// <param name="progress">From 0 to 1.</param>
    public void SetProgressSlice(ProgressSliceType sliceType, float progress) => m_Slices[sliceType] = progress;

    public enum ProgressSliceType
    {
        None,
        AssetRequirementSet,
        Configs,
    }
}
