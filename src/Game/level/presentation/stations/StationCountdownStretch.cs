/*
 * Fits animations into the seconds that GetTimeLeft reads from a station, either by changing the
 * speed of everything or by changing the length of one animation in a sequence.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Stretches a station's animations to its countdown.</summary>
internal static class StationCountdownStretch
{
    /// <summary>
    /// Times up to this count as none, which keeps zero out of the divisions by timeLeft. If a
    /// station has a remaining time, that alone decides, even when its countdown has a longer
    /// total.
    /// </summary>
    private const float MinSeconds = 0.001f;

    /// <summary>Returns null when no time is left.</summary>
    public static float? GetTimeLeft(GameEntity? station) => station switch
    {
        { hasTimeRemaining: true, timeRemaining.time: > MinSeconds and var left } => left,
        { hasTimeRemaining: false, hasCountdown: true, countdown.totalTime: > MinSeconds and var all } => all,
        _ => null,
    };

    public static void StretchTimeScale(
        SkeletonAnimation? skeleton, Animator? animator, string[] sequence, float timeLeft)
    {
        // A sequence of 6 seconds with 3 seconds left gets the scale 2.
        if (skeleton != null)
            SkeletonUtils.SetTimeScale(skeleton, SkeletonUtils.GetSequenceDuration(skeleton, sequence) / timeLeft);
        // Without a current state the quotient is 1, the normal speed.
        if (animator != null)
            animator.Speed = (animator.CurrentState()?.Length ?? timeLeft) / timeLeft;
    }

    /// <summary>Stretches one animation of the sequence to fill the remaining time.</summary>
    public static void StretchMix(SkeletonAnimation? skeleton, string[] sequence, int index, float timeLeft)
    {
        if (skeleton == null)
            return;
        // With animations of 1, 2 and 1 seconds, index 1 and 10 seconds left, the others take 2
        // and this one gets 8. The sum has to be taken before the duration is changed below.
        var others = SkeletonUtils.GetSequenceDuration(skeleton, sequence)
            - SkeletonUtils.GetAnimationDuration(skeleton, sequence[index]);
        SkeletonUtils.SetAnimationDuration(skeleton, sequence[index], timeLeft - others);
        SkeletonUtils.SetMixToDuration(skeleton, sequence, index, timeLeft - others);
    }
}
