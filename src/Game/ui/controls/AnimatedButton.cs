/*
 * Plays the configured animator state whenever the button is clicked, while the component is
 * enabled.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Restarts an animation on each press.</summary>
public sealed class AnimatedButton : Component
{
    [Authored] internal Animator m_Animator;

    /// <summary>Name of the animator state.</summary>
    [Authored] internal string m_ClickAnimation = "";

    [Authored] internal Button m_Button;
    private int m_ClickAnimationId;

    public void RestartAnimation() => m_Animator.Play(m_ClickAnimationId);

    protected override void Enabled()
    {
        // The animator is played by this id, so a changed name takes effect only when the
        // component is enabled again.
        m_ClickAnimationId = Animator.HashOf(m_ClickAnimation);
        m_Button.Clicked.Add(RestartAnimation);
    }

    protected override void Disabled() => m_Button.Clicked.Remove(RestartAnimation);
}
