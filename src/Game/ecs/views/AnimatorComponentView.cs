/*
 * Uses the Animator on the same object when none is authored.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

public sealed class AnimatorComponentView : AComponentView<AnimatorComponent>
{
    protected override void Complete()
    {
        if (m_Component.animator == null)
            m_Component.animator = GetComponent<Animator>();
    }
}
