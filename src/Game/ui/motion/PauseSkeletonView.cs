/*
 * Pauses skeletons by setting their time scale to 0, and restores the saved scale, or 1 if none
 * was saved.
 */
namespace Marrowick.Game;

public sealed class PauseSkeletonView : APauseAnimator<SkeletonAnimation>
{
    /// <summary>Original speeds of skeletons that did not run at 1.</summary>
    private readonly Dictionary<SkeletonAnimation, float> m_SavedTimeScales = [];

    public override void Clear()
    {
        base.Clear();
        m_SavedTimeScales.Clear();
    }

    protected override bool Pause(SkeletonAnimation controller)
    {
        // Read first, as the next call overwrites it.
        var timeScale = controller.TimeScale;
        if (!SkeletonUtils.SetTimeScale(controller, 0))
            return false;
        // Resume falls back to 1, so a scale of 0.5 is stored but 1 is not.
        if (!MathUtils.Approximately(timeScale, 1))
            m_SavedTimeScales[controller] = timeScale;
        return true;
    }

    protected override bool Resume(SkeletonAnimation controller) =>
        SkeletonUtils.SetTimeScale(controller, m_SavedTimeScales.GetValueOrDefault(controller, 1));
}
