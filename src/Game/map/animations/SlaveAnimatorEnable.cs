using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Lets the animator of its object run only while something else is there.</summary>
public sealed class SlaveAnimatorEnable : Component
{
    [Authored] internal SceneObject? target;

    private Animator? m_Animator;

    protected override void Started()
    {
        m_Animator = GetComponent<Animator>();
        IsEnabled = m_Animator != null && target != null;
    }

    protected override void Frame()
    {
        if (target != null && m_Animator != null)
            m_Animator.IsEnabled = target.IsActiveInTree;
    }
}
