/*
 * Switches the animator off on creation, before Started begins the wait, so it can't run early.
 * After the delay the animator is switched on and this component destroys itself, so the delay
 * applies once.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Delays the start of the object's animator.</summary>
public sealed class DelayAnimation : Component
{
    /// <summary>Seconds.</summary>
    [Authored] internal float delay;

    private Animator? m_Animator;

    protected override void Created()
    {
        m_Animator = GetComponent<Animator>();
        if (m_Animator != null)
            m_Animator.IsEnabled = false;
    }

    protected override void Started() => StartRoutine(BeginLater());

    private IEnumerator<Wait> BeginLater()
    {
        yield return Wait.Seconds(delay);
        if (m_Animator != null)
            m_Animator.IsEnabled = true;
        Destroy();
    }
}
