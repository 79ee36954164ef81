/*
 * Controls what plays on the tracks of a figure, and at which speed, strength and time. GetTrack
 * is the null-tolerant way to the current entry, which the methods for mixing and track time then
 * modify in place. BlendAnimation builds on PlayLoop, and ScrubAnimationTo chooses an animation,
 * sets its time and forces an update without advancing time. Track 0 is the main one, which
 * AnimationName reads.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Animation tracks: content, speed and position.</summary>
public static partial class SkeletonUtils
{
    /// <returns>Whether the value has changed.</returns>
    public static bool SetLoop(SkeletonAnimation? animation, bool loop)
    {
        if (animation == null || animation.loop == loop)
            return false;
        // Only the flag changes. An entry that is already playing keeps its own loop setting until
        // the animation is set again.
        animation.loop = loop;
        return true;
    }

    /// <returns>Whether the value has changed.</returns>
    public static bool SetTimeScale(SkeletonAnimation? animation, float timeScale)
    {
        if (animation == null || MathUtils.Approximately(animation.TimeScale, timeScale))
            return false;
        animation.TimeScale = timeScale;
        return true;
    }

    /// <summary>Stops all animations and returns the figure to its setup pose.</summary>
    public static void ClearState(SkeletonAnimation animation)
    {
        animation.State?.ClearTracks();
        animation.Skeleton?.ResetSlots();
    }

    /// <summary>Plays an animation, unless it is already playing on the track.</summary>
    public static TrackEntry? PlayLoop(AnimationState? state, string animationName, int track, bool loop)
    {
        if (state is null)
            return null;
        // An unknown name is logged and leaves the track as it was.
        if (FindAnimation(state, animationName) is not { } animation)
        {
            DebugUtils.LogError($"Missing animation. animationState={state} animationName={animationName}");
            return null;
        }
        // Returning the current entry avoids a restart, but its loop setting then stays as it is.
        // Asking for "idle" with loop false while "idle" loops on that track returns the looping
        // entry.
        return GetTrack(state, track) is { } entry && entry.Animation == animation
            ? entry
            : state.SetAnimation(track, animation, loop);
    }

    /// <summary>Plays an animation on top of the others.</summary>
    public static void BlendAnimation(
        SkeletonAnimation skeleton, string animationName, int blendTrack, float blendAlpha)
    {
        // The alpha is also set on an entry that was already playing, so repeated calls can change
        // the strength without restarting the animation.
        if (PlayLoop(skeleton.State, animationName, blendTrack, loop: true) is { } entry)
            entry.Alpha = blendAlpha;
    }

    public static TrackEntry? GetTrack(AnimationState? state, int track) => state?.GetCurrent(track);

    /// <param name="mixDuration">Seconds in which the current animation fades out.</param>
    public static void SetEmptyAnimation(AnimationState? state, int track, float mixDuration = 0)
    {
        // A track that is already empty is left alone, so repeated calls do not start the fade
        // anew. A null state yields no entry, so the state is not null in the body.
        if (GetTrack(state, track) is { } entry && entry.Animation != AnimationState.Empty)
            state!.SetEmptyAnimation(track, mixDuration);
    }

    /// <param name="applyImmediately">True to update the figure before the next frame.</param>
    public static void SetCurrentMixDuration(
        SkeletonAnimation? skeletonAnimation, int trackIndex, float mixDuration, bool applyImmediately)
    {
        if (skeletonAnimation == null || GetTrack(skeletonAnimation.State, trackIndex) is not { } entry)
            return;
        entry.MixDuration = mixDuration;
        // An update by zero seconds applies the change to the figure without advancing its
        // animation.
        if (applyImmediately)
            skeletonAnimation.UpdateBy(0);
    }

    public static void SetCurrentTrackTime(SkeletonAnimation? skeletonAnimation, int trackIndex, float time01)
    {
        // The fraction refers to the played range, and its start is not added. With a range from
        // 0.5 to 2.5 seconds, 0.25 gives a track time of 0.5, and 1.5 is clamped to 1 and gives 2.
        if (skeletonAnimation != null && GetTrack(skeletonAnimation.State, trackIndex) is { } entry)
            entry.TrackTime = Math.Clamp(time01, 0, 1) * (entry.AnimationEnd - entry.AnimationStart);
    }

    /// <summary>Shows the pose at a given point of an animation.</summary>
    public static void ScrubAnimationTo(SkeletonAnimation? skeletonAnimation, string animName, float time01)
    {
        if (skeletonAnimation == null)
            return;
        // While the same animation is being scrubbed, this is skipped and only the time moves.
        if (skeletonAnimation.AnimationName != animName)
        {
            // Clears the other tracks too, so that nothing is layered over the scrubbed pose.
            skeletonAnimation.State?.ClearTracks();
            skeletonAnimation.AnimationName = animName;
        }
        // The time has to be set before the next call, whose update shows the pose. Its mix
        // duration of 0 keeps the previous animation from blending in.
        SetCurrentTrackTime(skeletonAnimation, 0, time01);
        SetCurrentMixDuration(skeletonAnimation, 0, 0, applyImmediately: true);
    }

    public static void GoToInterpolatedTime(SkeletonAnimation? skeleton, string animationName, float normalizedTime)
    {
        // A match implies an initialised figure, so its state exists. The track is restarted on
        // each call, and the time is not clamped: 1.25 of a 2 second animation gives 2.5. No
        // update is forced here, unlike in ScrubAnimationTo.
        if (FindAnimation(skeleton, animationName) is { } animation)
            skeleton!.State!.SetAnimation(0, animation, loop: true).TrackTime = animation.Duration * normalizedTime;
    }

    /// <summary>Advances the animation, so that several figures do not move in sync.</summary>
    /// <returns>Offset in seconds.</returns>
    public static float OffsetAnimations(SkeletonAnimation skeleton, string animationName, float normalizedDuration)
    {
        const string Name = "SpineUtils.OffsetAnimations";
        if (MathUtils.Approximately(normalizedDuration, 0))
            return 0;
        // A value out of range is reported but still used.
        if (normalizedDuration is < 0 or > 1)
            DebugUtils.LogError($"{Name}: Expected normalized duration between 0 and 1. Got {normalizedDuration}.");
        if (!skeleton.IsValid)
        {
            DebugUtils.LogError(
                $"{Name}: Expected skeleton was initialized. Otherwise the update might be impossible or overwritten.");
            return 0;
        }
        if (FindAnimation(skeleton, animationName) is not { } animation)
        {
            DebugUtils.LogError($"{Name}: Expected to find animation. animationName={animationName}");
            return 0;
        }
        var time = animation.Duration * normalizedDuration;
        // The name only supplies the duration; the update advances whatever the figure is playing.
        // For a 2 second animation, 0.25 advances by 0.5 seconds.
        skeleton.UpdateBy(time);
        return time;
    }
}
