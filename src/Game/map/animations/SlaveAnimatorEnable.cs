using Marrowick.Engine;

namespace Marrowick.Game;

/// <summary>Runs the object's animator only while another object is active.</summary>
public sealed class SlaveAnimatorEnable : Component
{
    [Authored] internal SceneObject target;

    private Animator? m_Animator;

    protected override void Started()
    {
        m_Animator = GetComponent<Animator>();
        IsEnabled = m_Animator != null;
    }

    protected override void Frame()
    {
        if (m_Animator != null)
            m_Animator.IsEnabled = target.IsActiveInTree;
    }
}
