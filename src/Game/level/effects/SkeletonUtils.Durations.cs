namespace Marrowick.Game;

/// <summary>
/// Durations of animations and of the blending between them, which are shared by all figures with the same data.
/// </summary>
public static partial class SkeletonUtils
{
    /// <summary>Returns 0 if the figure lacks the animation.</summary>
    public static float GetAnimationDuration(SkeletonAnimation? skeletonAnimation, string? animationName) =>
        FindAnimation(skeletonAnimation, animationName)?.Duration ?? 0;

    public static float GetSequenceDuration(
        SkeletonAnimation? skeletonAnimation, IReadOnlyList<string>? animationSequence) =>
        (animationSequence ?? []).Sum(name => GetAnimationDuration(skeletonAnimation, name));

    public static void SetAnimationDuration(SkeletonAnimation? skeletonAnimation, string animationName, float duration)
    {
        if (FindAnimation(skeletonAnimation, animationName) is { } animation
            && !MathUtils.Approximately(animation.Duration, duration))
            animation.Duration = Math.Max(0, duration);
    }

    /// <summary>Sets the blending time between the animation at the index and the previous one.</summary>
    public static void SetMixToDuration(
        SkeletonAnimation? skeletonAnimation, IReadOnlyList<string> animationNames, int mixToIndex, float mixDuration)
    {
        if (mixToIndex <= 0 || mixToIndex >= animationNames.Count)
            return;
        if (skeletonAnimation != null && skeletonAnimation.State is { } state)
            state.Data.SetMix(animationNames[mixToIndex - 1], animationNames[mixToIndex], mixDuration);
    }
}
