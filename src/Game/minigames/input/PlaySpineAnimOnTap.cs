/*
 * Activates the skeleton's object on a tap, and hides it again once more than m_StopAfter seconds
 * have passed since the last tap.
 */
using System.Numerics;
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Shows an animation for some time after each tap.</summary>
public sealed class PlaySpineAnimOnTap : Component, ITapListener
{
    [Authored] internal SkeletonAnimation spine = null!;

    /// <summary>Seconds.</summary>
    [Authored] internal float m_StopAfter = 2;

    private float m_T;

    public void Tapped(Vector2 position)
    {
        GameObjectUtils.LazySetActive(spine.SceneObject, true);
        // Each tap restarts the time: with 2 seconds, taps at 0 and 1.5 keep the animation visible
        // until about 3.5.
        m_T = 0;
    }

    protected override void Started() => spine.SceneObject.IsActive = false;

    protected override void Frame()
    {
        m_T += Runtime.Clock.FrameTime;
        if (m_T > m_StopAfter)
            GameObjectUtils.LazySetActive(spine.SceneObject, false);
    }
}
