/*
 * Starts animations by name and calls back when they end. The Play overloads check that the
 * animation exists, set it and then register the callback, while PlaySequence sets the flags of
 * the figure and hands it the labels. The callbacks all go through CallOnce, which listens to the
 * Completed event of the animation state and detaches at the first entry that meets its condition.
 * A host without a state gets no callback, so it must be initialised before one is registered.
 */
using System.Diagnostics.CodeAnalysis;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Plays animations of figures and reports when they end.</summary>
public static partial class SkeletonUtils
{
    /// <returns>Whether the figure has the animation. If it was the last one requested, it simply continues.</returns>
    public static bool Play(
        [NotNullWhen(true)] SkeletonAnimation? animation, string? state, Action<string>? onPlaybackComplete)
    {
        // A figure that is not initialised fails this check too, since FindAnimation requires
        // IsValid.
        if (animation == null || !AssertHasAnimationName(animation, state))
            return false;
        SetAnimationName(animation, state);
        if (onPlaybackComplete is not null)
            SetOnAnimationComplete(animation, onPlaybackComplete);
        return true;
    }

    public static bool Play(
        [NotNullWhen(true)] SkeletonAnimation? animation, string? state, bool animationLoop,
        Action<string>? onPlaybackComplete)
    {
        if (animation == null)
        {
            DebugUtils.LogError(
                $"SpineUtils.Play: Expected skeleton animation was defined. state={DataUtils.ToString(state)}");
            return false;
        }
        // Must precede the call, because the AnimationName setter passes this flag on to the
        // track. If the name is the last one requested, the setter does nothing and the running
        // entry keeps its old loop setting.
        animation.loop = animationLoop;
        return Play(animation, state, onPlaybackComplete);
    }

    public static bool Play(
        [NotNullWhen(true)] SkeletonGraphic? graphic, string? state, bool isLooped, Action<string>? onPlaybackComplete)
    {
        if (graphic == null || !AssertHasAnimationName(graphic, state))
            return false;
        SetAnimationName(graphic, state, isLooped);
        if (onPlaybackComplete is not null)
            SetOnAnimationComplete(graphic, onPlaybackComplete);
        return true;
    }

    /// <summary>Plays the animation on all figures that have it.</summary>
    public static void TryPlay(IEnumerable<SkeletonAnimation> skeletons, string animationName, bool looping)
    {
        foreach (var skeleton in skeletons)
        {
            // Checking first leaves the loop flag of figures without the animation untouched and
            // skips null figures without an error.
            if (AssertHasAnimationName(skeleton, animationName))
                Play(skeleton, animationName, looping, null);
        }
    }

    /// <param name="onPlaybackComplete">Called when the last animation has ended for the first time.</param>
    public static bool PlaySequence(
        SkeletonAnimation? animation, IReadOnlyList<string>? labelSequence, bool willLoopFinalLabel,
        Action<string>? onPlaybackComplete)
    {
        // Only the first label is checked. A later one that is missing is noticed when its turn
        // comes.
        if (animation == null || labelSequence is not [var first, ..] || !AssertHasAnimationName(animation, first))
            return false;
        // The flags come first because TrySetAnimationSequence reads loopFinal for a sequence of
        // one. With a looping final label, ["idle"] loops at once, whereas ["in", "idle"] plays
        // "in" once and loops "idle" when PlayNext reaches it.
        animation.playSequence = true;
        animation.loopFinal = willLoopFinalLabel;
        animation.TrySetAnimationSequence(labelSequence);
        if (onPlaybackComplete is not null)
            SetOnAnimationSequenceComplete(animation, onPlaybackComplete);
        return true;
    }

    /// <summary>
    /// Leaves playSequence as it is, unlike PlaySequence. SetOnAnimationSequenceComplete calls back
    /// only while that flag is true.
    /// </summary>
    public static void SetAnimationSequence(SkeletonAnimation animation, IReadOnlyList<string>? states) =>
        animation.TrySetAnimationSequence(states);

    public static void SetAnimationName(SkeletonAnimation animation, string? state)
    {
        // Must come first, since the setter below does not play anything while playSequence is
        // true. Starting a sequence has also cleared the stored name, so even the animation that
        // the sequence was playing counts as new.
        animation.ClearAnimationSequence();
        animation.AnimationName = state;
    }

    public static void SetAnimationName(SkeletonGraphic graphic, string state, bool isLooped)
    {
        graphic.StartingAnimation = state;
        graphic.StartingLoop = isLooped;
        // Restarts the animation even if the name is unchanged, unlike the setter used for
        // SkeletonAnimation. Without a state, only the starting values above are stored.
        graphic.State?.SetAnimation(0, state, isLooped);
    }

    /// <summary>Calls back once, at the end of the current run.</summary>
    public static void SetOnAnimationComplete(SkeletonAnimation animation, Action<string> onPlaybackComplete) =>
        CallOnce(animation, entry => entry.Animation.Name == animation.AnimationName, onPlaybackComplete);

    /// <summary>
    /// The name is compared at completion, not at registration. If another animation is started
    /// before the end, the callback waits for that one and receives its name.
    /// </summary>
    public static void SetOnAnimationComplete(SkeletonGraphic graphic, Action<string> onPlaybackComplete) =>
        CallOnce(graphic, entry => entry.Animation.Name == graphic.StartingAnimation, onPlaybackComplete);

    /// <summary>
    /// Both index and name are needed. In ["a", "b", "a"], the index is only 1 when the first "a"
    /// is reported, so the matching name does not count yet. In ["in", "idle"], PlayNext has
    /// already moved the index to 1 when the end of "in" is reported here, and only the name holds
    /// the call back until "idle" ends.
    /// </summary>
    public static void SetOnAnimationSequenceComplete(SkeletonAnimation animation, Action<string> onPlaybackComplete) =>
        CallOnce(
            animation,
            // For a sequence with a single animation, the index has already been advanced.
            entry => animation.playSequence && animation.sequenceIdx >= animation.StateSequence.Count - 1
                && animation.StateSequence is [.., var last] && entry.Animation.Name == last,
            onPlaybackComplete);

    public static SkeletonClip? FindAnimation(SkeletonAnimation? animation, string? animationName) =>
        animation != null && animation.IsValid ? FindAnimation(animation.Data, animationName) : null;

    /// <summary>
    /// Needs only the data, so it also finds animations of a graphic that has no state yet.
    /// </summary>
    public static SkeletonClip? FindAnimation(SkeletonGraphic? graphic, string? animationName) =>
        graphic == null ? null : FindAnimation(graphic.Data, animationName);

    public static SkeletonClip? FindAnimation(AnimationState? state, string? animationName) =>
        FindAnimation(state?.Data, animationName);

    /// <summary>
    /// Despite the name, this neither throws nor logs; it only returns the result.
    /// </summary>
    public static bool AssertHasAnimationName(
        SkeletonAnimation? animation, [NotNullWhen(true)] string? animationName) =>
        FindAnimation(animation, animationName) is not null;

    public static bool AssertHasAnimationName(SkeletonGraphic? graphic, [NotNullWhen(true)] string? animationName) =>
        FindAnimation(graphic, animationName) is not null;

    /// <summary>Returns whether the main track's animation has reached its end at least once.</summary>
    public static bool IsCurrentStateComplete(SkeletonAnimation? animation)
    {
        // A figure without a state, or with nothing on the main track, counts as not complete.
        if (animation != null)
            return GetTrack(animation.State, 0) is { IsComplete: true };
        DebugUtils.LogError("SkeletonUtils.IsPlaying: Expected skeleton animation was defined.");
        return false;
    }

    private static SkeletonClip? FindAnimation(SkeletonData? data, string? animationName) =>
        data == null || string.IsNullOrEmpty(animationName) ? null : data.FindClip(animationName);

    /// <summary>Calls back once, at the first end that meets the condition.</summary>
    private static void CallOnce(ISkeletonHost host, Func<TrackEntry, bool> isMeant, Action<string> call)
    {
        if (host.State is not { } state)
            return;
        state.Completed += Listen;

        void Listen(TrackEntry entry)
        {
            // Entries that do not match leave the listener attached, so it waits for a later one.
            if (!Live.Exists(host) || !isMeant(entry))
                return;
            // Detaches before the call, so that a callback that leads to another completion is not
            // run a second time.
            state.Completed -= Listen;
            call(entry.Animation.Name);
        }
    }
}
