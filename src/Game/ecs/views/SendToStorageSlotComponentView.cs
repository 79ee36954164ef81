/*
 * Resolves the authored source and destination objects to two separate id lists during setup,
 * before the component is added.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

public sealed class SendToStorageSlotComponentView : AComponentView<SendToStorageSlotComponent>
{
    [Authored] internal SceneObject?[] m_Sources = [];
    [Authored] internal SceneObject?[] m_Destinations = [];

    protected override void Complete()
    {
        m_Component.sourceIds = GameEntityLink.GetEntityIds(m_Sources);
        m_Component.destinationIds = GameEntityLink.GetEntityIds(m_Destinations);
    }
}
