/*
 * Plays the chosen animation on a second skeleton, looped if so configured, when the base class
 * reports the event observed on the first.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Plays an animation on another figure.</summary>
public sealed class OnSpineEventSkeletonAnimationPlayer : AOnSpineEvent
{
    [Authored] internal SkeletonAnimation m_ReactingSkeleton;
    [Authored] internal string m_ReactingAnimationName = "";
    [Authored] internal bool m_WillReactionLoop;

    protected override void OnEvent() =>
        SkeletonUtils.Play(m_ReactingSkeleton, m_ReactingAnimationName, m_WillReactionLoop, null);
}
