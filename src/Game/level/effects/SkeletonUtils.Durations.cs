namespace Marrowick.Game;

/// <summary>
/// How long animations take, and how long they go over into each other: the same for all figures with the same data.
/// </summary>
public static partial class SkeletonUtils
{
    /// <summary>0 for one that the figure lacks.</summary>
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

    /// <summary>How long the animation at an index takes over from the one before it.</summary>
    public static void SetMixToDuration(
        SkeletonAnimation? skeletonAnimation, IReadOnlyList<string> animationNames, int mixToIndex, float mixDuration)
    {
        if (mixToIndex <= 0 || mixToIndex >= animationNames.Count)
            return;
        if (skeletonAnimation != null && skeletonAnimation.State is { } state)
            state.Data.SetMix(animationNames[mixToIndex - 1], animationNames[mixToIndex], mixDuration);
    }
}
