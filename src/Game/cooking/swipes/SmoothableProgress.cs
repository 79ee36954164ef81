namespace Marrowick.Game;

/// <summary>
/// Progress of a swipe, smoothed: it follows the finger up at once, but goes back at a limited speed after release.
/// </summary>
public sealed class SmoothableProgress
{
    /// <summary>Progress per second.</summary>
    private const float m_MinSmoothingVelocity = -4;

    private float m_PreviousProgress;
    private bool m_IsSmoothingAnimatedProgress;

    /// <summary>True in the frame in which the top is reached.</summary>
    public bool FinishedThisUpdate { get; private set; }

    /// <summary>Smoothed progress to display.</summary>
    public float AnimatedProgress { get; private set; }

    public float DeltaAnimatedProgress { get; private set; }

    /// <param name="nextProgress">Finger position along the swipe, from 0 to 1.</param>
    public void UpdateSmoothing(float nextProgress, float positiveDeltaTime)
    {
        DeltaAnimatedProgress = nextProgress - AnimatedProgress;
        if (IsUnrolling(nextProgress))
        {
            SmoothProgress(nextProgress, positiveDeltaTime);
            return;
        }
        AnimatedProgress = nextProgress;
        m_IsSmoothingAnimatedProgress = false;
    }

    public void SmoothProgress(float nextProgress, float positiveDeltaTime)
    {
        m_IsSmoothingAnimatedProgress = true;
        if (DeltaAnimatedProgress / positiveDeltaTime >= m_MinSmoothingVelocity)
        {
            AnimatedProgress = nextProgress;
            return;
        }
        DeltaAnimatedProgress = m_MinSmoothingVelocity * positiveDeltaTime;
        AnimatedProgress += DeltaAnimatedProgress;
    }

    public bool IsUnrolling(float nextProgress)
    {
        var previous = m_PreviousProgress;
        m_PreviousProgress = nextProgress;
        // A finger resting at the top finishes only once.
        FinishedThisUpdate = nextProgress >= 1 && previous < 1;
        return nextProgress >= 1 || previous > 0 && nextProgress <= 0
            || m_IsSmoothingAnimatedProgress && DeltaAnimatedProgress < 0;
    }
}
