/*
 * Resolves the authored container objects to entity ids before the component is added.
 */
using Marrowick.Engine;

namespace Marrowick.Game;

public sealed class SupplyQueueComponentView : AComponentView<SupplyQueueComponent>
{
    [Authored] internal SceneObject?[] m_ContainerObjects = [];

    protected override void Complete() => m_Component.containerIds = GameEntityLink.GetEntityIds(m_ContainerObjects);
}
