/*
 * Sends animation requests to an entity's animator, its skeleton, or both. Skeleton methods
 * resolve the figure through FigureOf and hand it to SkeletonUtils, even when it is null. Animate
 * joins both results with a non-short-circuit |, so the skeleton plays even if the animator
 * already did.
 */
namespace Marrowick.Game;

/// <summary>Plays animations on an entity's animator or skeleton. Methods return whether there was one.</summary>
public static class EntityAnimatorUtils
{
    /// <summary>Plays the state on animator and skeleton.</summary>
    public static bool Animate(GameEntity entity, string state) =>
        AnimateMecanim(entity, state) | AnimateSpine(entity, state);

    public static bool AnimateMecanim(GameEntity entity, string state)
    {
        // The flag is checked first; the object behind an existing component can still be null.
        var animator = entity.hasAnimator ? entity.animator.animator : null;
        if (animator == null)
            return false;
        animator.Play(state);
        return true;
    }

    public static bool AnimateSpine(GameEntity entity, string state, Action<string>? onAnimateComplete = null) =>
        SkeletonUtils.Play(FigureOf(entity), state, onAnimateComplete);

    public static bool AnimateSkeletonSequence(
        GameEntity entity, IReadOnlyList<string> stateSequence, bool loopFinalState,
        Action<string>? onAnimateComplete = null) =>
        SkeletonUtils.PlaySequence(FigureOf(entity), stateSequence, loopFinalState, onAnimateComplete);

    public static bool SetAnimationLoop(GameEntity entity, bool loop) => SkeletonUtils.SetLoop(FigureOf(entity), loop);

    public static bool SetAnimationTimeScale(GameEntity entity, float timeScale) =>
        SkeletonUtils.SetTimeScale(FigureOf(entity), timeScale);

    /// <summary>
    /// Returns true once there is a figure and a non-empty skin name; the result does not tell
    /// whether the skin exists.
    /// </summary>
    public static bool SetSkin(GameEntity? entity, string? skin)
    {
        var figure = FigureOf(entity);
        if (figure == null || string.IsNullOrEmpty(skin))
            return false;
        SkeletonUtils.SetSkin(figure, skin);
        return true;
    }

    /// <summary>
    /// A null entity fails the pattern and yields null.
    /// </summary>
    private static SkeletonAnimation? FigureOf(GameEntity? entity) =>
        entity is { hasSkeleton: true } ? entity.skeleton.animation : null;
}
