using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Mat that is rolled up as far as the finger has moved.</summary>
public struct RollingMat
{
    public Animator? progressAnimator;
    public SkeletonAnimation? skeleton;
    public string rollUpName;

    /// <summary>Idle animations while no guest is waiting for the dish, and while one is.</summary>
    public string notReadyName;

    public string readyName;

    private bool m_PreviousStationWouldServe;
    private bool m_PreviousTouching;

    public readonly void InterpolateAnimatorToProgress(float progress)
    {
        if (progressAnimator == null)
            return;
        progressAnimator.SetNormalisedTime(progress);
        progressAnimator.Speed = 0;
    }

    public void InterpolateSkeletonAnimation(bool stationWouldServe, float progress)
    {
        if (progress > 0)
        {
            m_PreviousTouching = true;
            SkeletonUtils.GoToInterpolatedTime(skeleton, rollUpName, Math.Clamp(progress, 0, 1));
        }
        else if (m_PreviousTouching || stationWouldServe != m_PreviousStationWouldServe)
        {
            (m_PreviousTouching, m_PreviousStationWouldServe) = (false, stationWouldServe);
            if (skeleton != null)
                SkeletonUtils.PlaySequence(
                    skeleton, [stationWouldServe ? readyName : notReadyName], true, null);
        }
    }
}
