namespace Marrowick.Game;

/// <summary>What is rolled up follows the finger at once, but unrolls at its own pace when the finger lets go.</summary>
public sealed class SmoothableProgress
{
    /// <summary>In a second.</summary>
    private const float m_MinSmoothingVelocity = -4;

    private float m_PreviousProgress;
    private bool m_IsSmoothingAnimatedProgress;

    /// <summary>The top has been reached just now.</summary>
    public bool FinishedThisUpdate { get; private set; }

    /// <summary>What is shown.</summary>
    public float AnimatedProgress { get; private set; }

    public float DeltaAnimatedProgress { get; private set; }

    /// <param name="nextProgress">How far the finger is: from 0 to 1.</param>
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
        // A finger that rests at the top has finished once.
        FinishedThisUpdate = nextProgress >= 1 && previous < 1;
        return nextProgress >= 1 || previous > 0 && nextProgress <= 0
            || m_IsSmoothingAnimatedProgress && DeltaAnimatedProgress < 0;
    }
}
