/*
 * Lends figures from the pool and hands them back when their animation completes.
 * GetAndPutInPoolOnComplete fetches the object and registers its return,
 * ResetPlayAndPutInPoolOnComplete then restarts the animation, and TryPlacePooledSkeletonAt also
 * moves the figure. Callers only borrow the figure, so they should not hold on to it beyond that
 * completion.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Pooled figures that are shown for one animation.</summary>
public static partial class SkeletonUtils
{
    public static SkeletonAnimation? GetAndPutInPoolOnComplete(AssetPath pooledPath)
    {
        var owner = AssetPooler.Instance.GetFromPool<SceneObject>(pooledPath, loadImmediateFallback: true);
        if (owner == null)
        {
            DebugUtils.LogError(
                $"SkeletonUtils.GetAndPutOnComplete: Object not found by pooler or loader. pooledPath={pooledPath}");
            return null;
        }
        var animation = owner.FindBelow<SkeletonAnimation>();
        if (animation == null)
        {
            DebugUtils.LogError(
                $"SkeletonUtils.GetAndPutOnComplete: Skeleton Animation not on skeletonOwner. pooledPath={pooledPath}");
            // No listener has been registered at this point, so the object has to be returned by
            // hand.
            PutInPool(pooledPath, owner);
            return null;
        }
        PutOnComplete(animation, pooledPath, owner);
        return animation;
    }

    public static SkeletonAnimation? ResetPlayAndPutInPoolOnComplete(AssetPath pooledPath)
    {
        var animation = GetAndPutInPoolOnComplete(pooledPath);
        ResetPlay(animation);
        return animation;
    }

    public static SkeletonAnimation? TryPlacePooledSkeletonAt(
        AssetPath skeletonPath, Transform? transform, Vector3 offset)
    {
        // Checked before the pool is asked, so that a missing target takes nothing out.
        if (transform == null)
            return null;
        var animation = ResetPlayAndPutInPoolOnComplete(skeletonPath);
        // The position is copied once, so the figure does not follow the target, and the target's
        // rotation does not turn the offset.
        if (animation != null)
            animation.Transform.Position = transform.Position + offset;
        return animation;
    }

    public static void PutOnComplete(SkeletonAnimation animation, AssetPath pooledPath, SceneObject skeletonOwner) =>
        SetOnAnimationComplete(animation, _ => PutInPool(pooledPath, skeletonOwner));

    /// <summary>Restarts the current animation.</summary>
    public static bool ResetPlay(SkeletonAnimation? animation) =>
        animation != null && animation.AnimationName is { Length: > 0 } name
        && animation.TrySetAnimation(name, animation.loop) is not null;

    private static void PutInPool(AssetPath path, SceneObject owner)
    {
        // This runs at a later completion, when the owner may no longer exist.
        if (owner != null)
            AssetPooler.Instance.PutOrDestroy(path, owner);
    }
}
