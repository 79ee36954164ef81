/*
 * Converts the authored state names of a layout into animator hashes on its first setup, so that
 * Animate can compare and play hashes.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

public sealed class CustomerRequestLayoutAnimatorComponentView : AComponentView<CustomerRequestLayoutAnimatorComponent>
{
    [Authored] internal CustomerStateAnimatorTriggerStateName[] m_TriggerStateNames = [];

    public override void Setup()
    {
        // HasSetup is tested before the base call, which comes last.
        if (!HasSetup && m_Component.animator != null)
            m_Component.triggerStateHashes = CustomerRequestLayoutUtils.StringsToHashes(m_TriggerStateNames);
        base.Setup();
    }
}
