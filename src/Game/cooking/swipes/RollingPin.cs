/*
 * Turns the change in a swipe's progress into one of three spins and plays the skeleton animation
 * that belongs to it. UpdateSpin keeps the result in currentSpin, which UpwardSwipe reads
 * afterwards to decide whether the mat's animator has to move.
 */
namespace Marrowick.Game;

/// <summary>Pin that turns while a mat is rolled.</summary>
public struct RollingPin
{
    public SkeletonAnimation? skeleton;
    public string idleName;
    public string rollForwardName;
    public string rollBackwardName;
    public Spin currentSpin;

    /// <summary>
    /// Near-zero changes are tested first, so float noise gives Idle; 0.02 gives RollForward, -0.02
    /// RollBackward.
    /// </summary>
    public static Spin CategorizeSpinByDelta(float deltaProgress) => MathUtils.Approximately(deltaProgress, 0)
        ? Spin.Idle
        : deltaProgress > 0 ? Spin.RollForward : Spin.RollBackward;

    public readonly string GetSpinName(Spin spin) => spin switch
    {
        Spin.RollForward => rollForwardName,
        Spin.RollBackward => rollBackwardName,
        _ => idleName,
    };

    public readonly void AnimateBySpin(Spin spin)
    {
        // Called on every update, so an animation that is already playing must not be started
        // again.
        if (skeleton != null && skeleton.AnimationName != GetSpinName(spin))
            SkeletonUtils.PlaySequence(skeleton, [GetSpinName(spin)], true, null);
    }

    public void UpdateSpin(float deltaProgress)
    {
        currentSpin = CategorizeSpinByDelta(deltaProgress);
        AnimateBySpin(currentSpin);
    }
}
