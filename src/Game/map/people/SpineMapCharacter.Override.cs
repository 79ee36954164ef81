/*
 * Lets a cutscene take over the character's animation. PlayOverrideAnimation sets a flag that
 * makes DoUpdate skip its own choice of animation and its turning until ClearOverrideAnimation
 * resets it. Without a figure the request waits, and Show plays it later. A missing animation sets
 * an error flag, which the next request or a clear resets.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <remarks>Animations set by cutscenes in place of walking and idling.</remarks>
public abstract partial class SpineMapCharacter
{
    private bool m_HasOverrideAnimation;
    private bool m_WasOverrideAnimationError;

    /// <summary>Override that is applied when the figure has been loaded.</summary>
    private (string Name, float TimeScale, bool Loop, bool SilentFail)? m_PendingOverride;

    public override bool PlayOverrideAnimation(
        string animName, float timeScale, bool loop, bool silentFail = false, bool dontMix = false)
    {
        (m_HasOverrideAnimation, m_WasOverrideAnimationError) = (true, false);
        var figure = m_SkeletonAnimation;
        if (figure == null)
        {
            // A later request replaces this one. True only means accepted here, as the name is
            // checked once the figure exists.
            m_PendingOverride = (animName, timeScale, loop, silentFail);
            return true;
        }
        m_PendingOverride = null;
        (figure.loop, figure.TimeScale) = (loop, timeScale);
        // A blank name changes loop and speed but leaves the current animation playing.
        if (string.IsNullOrWhiteSpace(animName))
            return true;
        if (SkeletonUtils.AssertHasAnimationName(figure, animName))
        {
            Play(figure, animName, loop);
            if (dontMix && figure.State?.GetCurrent(0) is { } entry)
                entry.MixDuration = 0;
            return true;
        }
        m_WasOverrideAnimationError = true;
        if (!silentFail)
            DebugUtils.LogError(
                $"map character [{SceneObject.Name}] doesn't have an animation [{animName}]", maxRepetitions: 1);
        return false;
    }

    public override bool HasOverrideAnimation() => m_HasOverrideAnimation;

    /// <summary>
    /// A waiting request is not done; without one, a missing figure or an empty track counts as
    /// done.
    /// </summary>
    public override bool IsOverrideAnimationDone() => m_PendingOverride is null
        && (m_SkeletonAnimation == null || m_SkeletonAnimation.State?.GetCurrent(0) is not { IsComplete: false });

    public override bool WasOverrideAnimationError() => m_WasOverrideAnimationError;

    /// <summary>
    /// Does not stop the animation itself; DoUpdate then chooses the next one.
    /// </summary>
    public override void ClearOverrideAnimation() =>
        (m_HasOverrideAnimation, m_PendingOverride, m_WasOverrideAnimationError) = (false, null, false);

    /// <param name="animName">Name of the character's own animation, or a common name.</param>
    public override bool HasAnimation(string animName)
    {
        var lookups = GetComponent<MapCharacterAnimationNameLookups>();
        if (lookups != null && lookups.GetAnimNameForLookup(animName) is { Length: > 0 } own)
            animName = own;
        return m_SkeletonAnimation != null && m_SkeletonAnimation.Data != null
            && m_SkeletonAnimation.Data.FindClip(animName) is not null;
    }
}
